// Who comes to live in Bralken City, and the one who sleeps in the deep trench.
#include "items/sources.h"
#include "record/items.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "village/town.h"
#include "world/fishing.h"
#include "world/maps.h"
#include "world/scenery.h"
#include "world/tune.h"

namespace {

constexpr double holeFee = 250;
constexpr int pearl = 436;
constexpr double pearlGrows = 40;  // minutes

constexpr Milestone done(int quest) { return {.quest = quest, .finished = true}; }

// Somebody whose first words are news and who opens a shop with them.
Person settler(double id, std::string_view name, double look, int quest, std::string_view words) {
  return {.id = id,
          .name = name,
          .look = look,
          .quest = quest,
          .says = {{.words = words, .sets = done(quest), .also = opensShop}}};
}

void leadsTo(Character& one, int room) {
  one.afterwards([room](Character& guide) {
    RoomTransition(0, room);
    guide.afterwards([](Character&) { restartTune(); });
  });
}

// ---- what the answers do

void clearsRubble(Character& one) {
  one.rest = "atk02";
  one.afterwards([](Character& worker) {
    global.escombros = std::max(0., global.escombros - 1);
    RoomTransition(1, room().number);
    worker.afterwards([](Character& back) { back.rest = "idle"; });
  });
}

struct Catch {
  double upTo;  // of a hundred
  std::initializer_list<int> fish;
};
const Catch catches[] = {{55, {14, 15, 16, 17, 18, 217, 218, 219, 220, 221}},
                         {80, {217, 218, 219, 220, 221}},
                         {95, {260, 261, 262, 263, 264, 265}},
                         {100, {263, 264, 265, 266, 267, 268}}};

// The catch of the day turns into a thing for the bag in the middle of its leap.
class obj_FishingHole_Fish : public LeapingFish {
 public:
  obj_FishingHole_Fish() : LeapingFish(drawCatch()) { canCatch = 0; }
  void create() override {
    LeapingFish::create();
    image_xscale = image_yscale = 1;  // nobody has to hit it
    depth -= 60;
    splash(x, y - 0.1);
  }
  void step() override {
    constexpr double clear = 20;
    LeapingFish::step();
    if (sobe == 1 || farFrom(ystart - Dest) < clear) return;
    hand();
    destroy();
  }

 private:
  static int drawCatch() {
    const double luck = random(0, 100);
    return pick(std::ranges::find_if(catches, [luck](const Catch& one) { return luck < one.upTo; })->fish);
  }
  void hand() const {
    effect("obj_CollectItem", x, y);
    give(ID);
    showPickup(ID, 1, x, y);
  }
};

void throwsFish(Character&) {
  for (const Scenery& spot : all<Scenery>())
    if (spot.called == "fishingspot") spawn<obj_FishingHole_Fish>(spot.x + 54, spot.y + 27);
}

// At the fishing hole, and from the one who sleeps on pearls.
void tellOfCityPeople(int item, std::vector<Source>& found) {
  double share = 0, from = 0;
  for (const Catch& one : catches) {
    share += (one.upTo - from) / 100 * double(std::ranges::count(one.fish, item)) / double(one.fish.size());
    from = one.upTo;
  }
  constexpr int angler = 12, sleeper = 46;
  constexpr double oneCatch = 0.3;  // minutes
  if (const Map* city = share > 0 ? townOf("resident", angler, angler) : nullptr)
    found.push_back({"hole", city, residents().at(angler).name, (oneCatch + minutesToEarn(holeFee)) / share});
  if (item == pearl) found.push_back({"present", &maps()[deepTrench], residents().at(sleeper).name, pearlGrows});
}

// What is heard from so many points on.
constexpr int powerMarks[] = {35, 30, 25, 20, 15, 10, 5, 1, 0}, lifeMarks[] = {150, 50, 10, 2, 1, 0};
constexpr std::pair<std::string_view, double Monster::*> powers[] = {{"a116 HP ", &Monster::hpIV},
                                                                     {"a116 Attack ", &Monster::atkIV},
                                                                     {"a116 Sp.Attack ", &Monster::spatkIV},
                                                                     {"a116 Defense ", &Monster::defIV},
                                                                     {"a116 Sp.Defense ", &Monster::spdefIV}};
std::string with(std::string_view words, int number) { return std::string(words) + std::to_string(number); }

void judgesPowers(Character& one) {
  for (const auto& [words, power] : powers)
    for (const int mark : powerMarks)
      if (active().*power >= mark) {
        say(one, with(words, mark));
        break;
      }
  say(one, "a116 farewell"_said);
}

void judgesLives(Character& one) {
  for (const int mark : lifeMarks)
    if (active().Revert >= mark) return say(one, with("a141 ", mark), {.n = active().Revert});
}

void tellsTastes(Character& one) {
  Monster& m = active();
  m.knowFAVE = m.knowHATE = 1;
  for (const auto& [taste, food] : {std::pair{"R60 favourite ", m.FavoriteFood}, {"R60 hated ", m.HatedFood}})
    if (const std::string words = with(taste, int(food)); isSaid(words)) say(one, words);
  say(one, "R60 farewell"_said);
}

void paysBounty(Instance&) {
  global.GlitchesDerrotados = 0;
  payPlayer(std::exchange(global.RecompensaGlitch, 0));
}

void nurseArrives(Instance&) {
  auto& nurse = spawn<obj_Zuvo_NPC>(1053, 264, 56);
  nurse.image_xscale = -1;
  effect("obj_TeleportFX", nurse.x, nurse.y + 1);
}

void doctorGives(Character& one) {
  constexpr int healthDriveS = 308;
  if (global.OneTimeActionNPC[Pause::drivesGiven] > 0) return;
  say(one, "R55 gift"_said);
  gives(one, Pause::drivesGiven, 30, {healthDriveS}, 3, "R55 given"_said);
}

// Once in a while one keeper leaves his shop alone for five minutes, and sings.
void takesBreak(const Map& map) {
  constexpr int zerkraos = 48;
  double& pause = global.OneTimeActionNPC[Pause::singing];
  if (map.id != bralkenCity || !global.quest_finished[21]) return;
  if (pause <= 0 && randomWhole(1, 6) == 1) pause = 5 * 60 * 30;
  for (const Spot& spot : map.spotsOf("spot"))
    if (pause > 0 && spot.name == "drunk") spawn<obj_Zuvo_NPC>(spot.x, spot.y, zerkraos).rest = "drunk";
}

// The sculptor looks for the blood of a great dragon.
constexpr std::string_view dragons[] = {"234 235", "21", "62 63", "124", "125", "201", "168", "362"};
std::string praiseOf(std::string_view dragon) { return "R52.1 match " + std::string(dragon); }
bool isPartner(std::string_view dragon) { return std::ranges::count(numbersOf<int>(dragon), int(active().zuvo)) > 0; }
bool bringsDragon() { return std::ranges::any_of(dragons, isPartner); }
void looksForDragon(Character& one) {
  for (const std::string_view dragon : dragons)
    if (isPartner(dragon)) {
      say(one, "R52.1 match"_said);
      say(one, praiseOf(dragon));
      say(one, "R52.1 inspired"_said);
      global.quest[47] = 2;
      return rebuilds(one);
    }
}

void expectCityWords() {
  expectPassage("R52.2");
  for (const auto& [words, power] : powers)
    for (const int mark : powerMarks) expectPassage(with(words, mark));
  for (const int mark : lifeMarks) expectPassage(with("a141 ", mark));
  for (int food = 14; food <= 25; food++)  // all that anybody may love or hate
    expectPassage(with("R60 favourite ", food)), expectPassage(with("R60 hated ", food));
  for (const std::string_view dragon : dragons) expectPassage(praiseOf(dragon));
}

}  // namespace

void addCityPeople() {
  expectCityWords();
  furnish("keeper on a break", takesBreak);
  tellSources("city people", {"hole", "present"}, tellOfCityPeople);
  onMark("glitches", [] { return global.GlitchesDerrotados; });
  onMark("bounty", [] { return global.RecompensaGlitch; });
  onLine("bounty", paysBounty);
  onLine("nurse", nurseArrives);
  onLine("buyswood", [](Instance&) { payPlayer(7500); });
  addResidents({
      settler(26, "Varpear", 606, 18, "R26 welcome"),
      settler(27, "Nevskyul", 52, 19, "R27 welcome"),
      settler(28, "Quelvaka", 350, 22, "R28 welcome"),
      settler(34, "Xarchyos", 604, 38, "R34 welcome"),
      settler(36, "Dineane", 45, 36, "R36 welcome"),
      settler(37, "Bomskuen", 33, 33, "R37 welcome"),
      settler(38, "Dreszyix", 605, 40, "R38 welcome"),
      settler(39, "Junheka", 88, 41, "R39 welcome"),
      settler(44, "Grinshios", 447, 20, "R44 welcome"),
      settler(45, "Niroix (Violet)", 612, 24, "R45 welcome"),
      settler(51, "Pidryeth", 585, 60, "R51 welcome"),
      settler(53, "Mizuix", 617, 58, "R53 welcome"),
      settler(62, "Lastroesh", 620, 55, "R62 welcome"),
      settler(63, "Juxdraok", 433, 23, "R63 welcome"),
      settler(76, "Minioth", 642, 63, "R76 welcome"),
      settler(80, "Gulhoen", 51, 59, "R80 welcome"),
      {.id = 30,
       .name = "Gimhien",
       .look = 602,
       .says = {{.words = "R30 welcome", .sets = {30, 4, true}, .also = opensShop}}},

      // Those who need something first.
      {.id = 29,
       .name = "Thoxzuane",
       .look = 37,
       .quest = 29,
       .says = {{.when = "quest29=4", .sets = {29, 5}},
                {.when = "quest29=5", .news = true},
                {.sets = done(29), .also = opensShop}}},
      {.id = 31,
       .name = "Pamtriel",
       .look = 608,
       .quest = 31,
       .says = {{.when = "quest31=3", .sets = {31, 4}},
                {.when = "quest31=4", .news = true},
                {.sets = done(31), .also = opensShop}}},
      {.id = 32, .name = "Pamtriel", .look = 609, .follows = 31},
      {.id = 33,
       .name = "Mostreisk",
       .look = 82,
       .quest = 39,
       .says = {{.when = "quest39=1", .sets = {39, 2}},
                {.when = "quest39=2", .news = true},
                {.sets = done(39), .also = opensShop}}},
      {.id = 41,
       .name = "Tildiur",
       .look = 610,
       .quest = 32,
       .says = {{.when = "quest32=1", .sets = {32, 2}},
                {.when = "quest32=2", .news = true},
                {.sets = done(32), .also = opensShop}}},
      {.id = 42,
       .name = "Brikleoth",
       .look = 565,
       .says = {{.when = "quest43=0", .words = "R42 alone", .news = true},
                {.words = "R42 reunited",
                 .sets = {42, 2, true},
                 .also =
                     [](Character& one) {
                       reach({43, 2, true});
                       opensShop(one);
                     }}},
       // Without his armour, until his brother has owned up.
       .lives = [](Character& one) { one.rest = global.quest[43] == 0 ? "idle_B" : "idle"; }},
      {.id = 43, .name = "Chunoka", .look = 564, .follows = 42},
      {.id = 64,
       .name = "Broesh",
       .look = 630,
       .quest = 28,
       .says = {{.when = "!done28 quest28=2", .sets = {28, 3}},
                {.when = "!done28 quest28=3", .news = true},
                {.when = "!done28",
                 .sets = done(28),
                 .also =
                     [](Character& one) {
                       constexpr double helper = 65;  // who cannot stop talking
                       opensShop(one);
                       if (one.ID == helper) say(one, "R65 chatter"_said);
                     }},
                {.words = "R65 chatter"}}},
      {.id = 65, .name = "Zulquaka", .look = 574, .follows = 64},
      {.id = 52,
       .name = "Mexdryar",
       .look = 149,
       .quest = 47,
       .says = {{.when = "done47", .words = "R52 chatter"},
                {.when = "quest47=0", .sets = {47, 1}},
                {.when = "quest47=1", .needs = "dragon", .isDone = bringsDragon, .news = true, .also = looksForDragon},
                {.sets = done(47), .also = [](Character& one) { say(one, "R52 chatter"_said); }}},
       .lives = [](Character& one) { one.rest = global.quest[47] == 0 ? "lose" : "idle"; }},

      // Those who do something for the partner.
      {.id = 12,
       .name = "Jekvruos",
       .look = 252,
       .says = {{.when = "!done35", .words = "R12 welcome", .sets = done(35)}, {.words = "R12 ask"}}},
      {.id = 13,
       .name = "Shonuova",
       .look = 125,
       .says = {{.when = "!done45", .words = "R13 welcome", .sets = done(45)},
                {.when = "rubble", .words = "R13 ask"},
                {.words = "R13 cleared"}}},
      {.id = 14,
       .name = "Mirwyen",
       .look = 227,
       .says = {{.when = "!done34", .words = "R14 welcome", .sets = done(34)},
                {.when = "seabass<15", .words = "R14 ask"},
                {.words = "R14 saved", .also = [](Character&) { global.ZuvoSeabass_Spawn = 15; }}},
       .lives =
           [](Character& one) {
             if (one.rest == "win") one.image_speed = 0.2;  // few are so glad of a fish
           }},
      {.id = 47,
       .name = "Dreoth",
       .look = 613,
       .says = {{.when = "!done25", .words = "R47 welcome", .sets = done(25)}, {.words = "R47 ask"}}},
      {.id = 49,
       .name = "Nivreova",
       .look = 616,
       .says = {{.when = "!done52", .words = "R49 welcome", .sets = done(52)}, {.words = "R49 ask"}}},
      {.id = 54,
       .name = "Gravkoyx",
       .look = 615,
       .says = {{.when = "!done27", .words = "R54 welcome", .sets = done(27)}, {.words = "R54 ask"}}},
      {.id = 57,
       .name = "Xomgroith",
       .look = 600,
       .rest = "zen",
       .says = {{.when = "!done51", .words = "R57 welcome", .sets = done(51)},
                {.when = "patience>=5", .words = "a123 limit"},
                {.words = "R57 ask"}}},
      {.id = 58,
       .name = "Tentoesh",
       .look = 38,
       .says = {{.when = "!done26", .words = "R58 welcome", .sets = done(26)},
                {.when = "glitches", .words = "R58 payout", .news = true},
                {.words = "R58 chatter"}}},
      {.id = 59,
       .name = "Zawyka",
       .look = 247,
       .says = {{.when = "!done56", .words = "R59 welcome", .sets = done(56)}, {.words = "R59 ask"}}},
      {.id = 60,
       .name = "Tratroesh",
       .look = 570,
       .says = {{.when = "!done49", .words = "R60 welcome", .sets = done(49)},
                {.words = "R60 greeting", .also = tellsTastes}}},
      {.id = 81,
       .name = "Grontryoth",
       .look = 112,
       .rest = "bored",
       .says = {{.when = "!done66", .words = "R81 welcome", .sets = done(66)}, {.words = "R81 ask"}}},

      // The hospital. Whether the patient lived is never forgotten there.
      {.id = 55,
       .name = "Vrevfien",
       .look = 603,
       .says = {{.when = "!done44 quest44=3", .words = "R55 welcome saved", .sets = done(44)},
                {.when = "!done44", .words = "R55 welcome lost", .sets = done(44)},
                {.when = "quest44=3", .words = "R55 chatter saved", .also = doctorGives},
                {.words = "R55 chatter lost", .also = doctorGives}}},
      {.id = 56,
       .name = "Chumdaos",
       .look = 619,
       .says = {{.when = "quest44=3", .words = "R56 welcome saved", .sets = done(61), .also = opensShop},
                {.words = "R56 welcome lost", .sets = done(61), .also = opensShop}}},
      {.id = 56.1, .name = "Chumdaos", .look = 619, .says = {{.words = "R56.1", .sets = {63, 2}, .also = opensShop}}},

      // And those who just live there.
      {.id = 11, .name = "Honshyith", .look = 583.2, .says = {{.words = "R11 chatter"}}},
      {.id = 40, .name = "Hetreith No. 3", .look = 32, .says = {{.words = "R40 chatter"}}},
      {.id = 48,
       .name = "Zerkraos",
       .look = 614,
       .says = {{.when = "!done21", .words = "R48 welcome", .sets = done(21), .also = opensShop},
                {.words = "R48 chatter"}}},
      {.id = 50, .name = "Fixveith", .look = 239, .says = {{.words = "R50 chatter"}}},
      {.id = 61, .name = "Chaenzaur", .look = 179, .says = {{.words = "R61 chatter"}}},
      {.id = 72, .name = "Shokieth", .look = 631, .says = {{.words = "R72 chatter"}}},
      {.id = 73, .name = "Dipoath", .look = 632, .says = {{.words = "R73 chatter"}}},
      {.id = 74, .name = "Lemreira", .look = 373, .says = {{.words = "R74 chatter"}}},
      {.id = 75,
       .name = "Xuxpuoth",
       .look = 103,
       .says = {{.words = "R75 thanks",
                 .also =
                     [](Character& one) {
                       if (global.OneTimeActionNPC[Pause::thanked] > 0) return;
                       say(one, "R75 gift"_said);
                       gives(one, Pause::thanked, 60, {250, 251, 252, 253, 255}, 5, "R75 given"_said);
                     }}}},
      {.id = 77, .name = "Fostruesh", .look = 13, .says = {{.words = "R77 chatter"}}},
      {.id = 78, .name = "Vryesh", .look = 217, .says = {{.words = "R78 chatter"}}},
      {.id = 79,
       .name = "Jisniok",
       .look = 290,
       .says = {{.when = "ageing", .words = "R79 chatter"},
                {.words = "R79 chatter", .also = [](Character& one) { say(one, "R79 chatter ageless"_said); }}}},

      // In the deep trench. After a first chat it has other things to tell.
      {.id = 46,
       .name = "Chorbiar",
       .look = 611,
       .rest = "sleep",
       .says = {{.when = "chatted", .words = "R46 ask again"}, {.words = "R46 ask"}},
       .lives = liesLikeRock},
  });

  constexpr int wood = 180, hardwood = 181, stone = 177, boulder = 178, seabass = 222, blackZuvotron = 80;
  addAnswers({
      {13, {.bits = holeFee, .also = throwsFish}},
      {14, {.bits = 15000, .also = clearsRubble}},
      {15,
       {.takes = {{seabass, 1}},
        .given = "donated",
        .also =
            [](Character& one) {
              global.ZuvoSeabass_Spawn += 0.5;
              one.rest = "win";
              one.afterwards([](Character& calm) { calm.rest = "idle"; });
            }}},
      {68, {.takes = {{boulder, 30}}, .sets = {29, 6}, .also = rebuilds}},
      {74, {.takes = {{hardwood, 5}, {stone, 15}}, .sets = {31, 5}, .also = rebuilds}},
      {76, {.takes = {{hardwood, 50}}, .sets = {39, 3}, .also = rebuilds}},
      {103,
       {.takes = {{boulder, 10}, {hardwood, 15}},
        .sets = {32, 3},
        .also =
            [](Character& one) {
              one.afterwards([](Character& glad) {
                constexpr int hawkRadish = 196;
                glad.hand(hawkRadish, 10);
                say(glad, "R41 given"_said);
                rebuilds(glad);
              });
            }}},
      {131, {.takes = {{wood, 25}, {stone, 15}}, .sets = {28, 4}, .also = rebuilds}},
      {109, {.also = [](Character&) { global.OneTimeActionNPC[Pause::chatted] = 30 * 60 * 30; }}},
      {111,
       {.when = "!pearlGrowing",
        .also = [](Character& one) { gives(one, Pause::pearlGrowing, pearlGrows, {pearl}, 1, "R46 given"_said); }}},
      {112,
       {.when = "energy>=100",
        .also =
            [](Character& one) {
              global.BulkTraining = 1;
              leadsTo(one, trainingSetup);
            }}},
      {116, {.also = judgesPowers}},
      {119, {.also = [](Character& one) { leadsTo(one, skinRoom); }}},
      {123, {.bits = 25000, .also = [](Character&) { active().MaxPacience++; }}},
      {124,
       {.bits = 1350,
        .receipt = Receipt::none,
        .also = [](Character& one) { one.afterwards([](Character& seller) { seller.hand(blackZuvotron); }); }}},
      {141, {.also = judgesLives}},
  });
}
