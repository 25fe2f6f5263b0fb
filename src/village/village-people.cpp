// Who lives in Log-In Village, and the friend in his house. Their first words stay news until they are heard.
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/quests.h"
#include "talk/answers.h"
#include "talk/way.h"
#include "village/town.h"
#include "world/daylight.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

constexpr double shegoar = 23, gone = 15;  // the stage that takes him away

constexpr Milestone done(int quest) { return {.quest = quest, .finished = true}; }

// Only by night, or only by day: whoever is still there at the other hour goes.
void nightOnly(Character& one) {
  if (!nightOutside()) one.destroy();
}
void dayOnly(Character& one) {
  if (nightOutside()) one.destroy();
}

// After the story she has much to think about, and time to wave.
void muses(Character& guide) {
  constexpr double unhurried = 0.25;
  if (!global.quest_finished[Quest::story]) return;
  if (!shownLine()) guide.image_speed = unhurried;
  if (guide.image_index > guide.sprite->frames - 1) guide.rest = randomWhole(0, 1) ? "think" : "wave";
}

// The friend is always at something else, but whoever speaks to him has his whole attention.
void placeFriend(const Map& map) {
  struct Doing {
    double x, y;
    bool left;
    std::string_view pose;
  };
  constexpr Doing all[] = {{265, 210, false, "idle"},
                           {328, 144, true, "lose"},
                           {200, 224, true, "atk01"},
                           {288, 256, false, "win"},
                           {218, 166, true, "eat"}};
  constexpr double trains = 12;  // where he needs the floor
  if (map.id != friendsHouse) return;
  const bool cleared = global.quest[Quest::story] >= trains;  // the player's chair has come to the window
  spawn<Scenery>(cleared ? 271 : 86, cleared ? 122 : 180, "chair");
  spawn<Scenery>(cleared ? 86 : 124, cleared ? 200 : 184, "chair");
  if (global.quest[Quest::story] >= gone) return;
  const Doing& now = all[randomWhole(0, int(std::size(all)) - 1)];
  auto& friendly = spawn<obj_Zuvo_NPC>(now.x, now.y, shegoar);
  friendly.image_xscale = now.left ? -1 : 1;
  friendly.rest = now.pose;
  constexpr double burntDown = 4.2, shining = 1.8;  // the match on his head
  if (cleared)
    friendly.change(burntDown);
  else
    spawn<Glow>(friendly.x, friendly.y - friendly.spriteHeight(), shining);
}

}  // namespace

void addVillagePeople() {
  expectPassage("R23.8");
  addResidents({
      {.id = 1,
       .name = "Honshyith",
       .look = 583,
       .quest = 2,
       .says = {{.when = "!done2", .words = "R1 welcome", .sets = done(2)},
                {.when = "quest17=16 foes370", .words = "R1.16", .sets = {Quest::story, 17}},
                {.words = "R1 chatter"}}},
      {.id = 2,
       .name = "Drosyix",
       .look = 29,
       .says = {{.when = "quest17=17 foes380", .words = "R2.17", .sets = {Quest::story, 18}},
                {.when = "quest17=24 foes470", .words = "R2.24", .sets = {Quest::story, 25}},
                {.words = "R2 chatter"}}},
      {.id = 3,
       .name = "Grivbriova",
       .look = 584,
       .says = {{.when = "quest17=18 foes390", .words = "R3.18", .sets = {Quest::story, 19}},
                {.when = "village<2", .words = "R3 below 2 residents"},
                {.when = "village<5", .words = "R3 from 2 residents"},
                {.when = "village<10", .words = "R3 from 5 residents"},
                {.words = "R3 from 10 residents"}}},
      {.id = 4, .name = "Madoax", .look = 31, .says = {{.words = "R4 chatter"}}},
      {.id = 5, .name = "Skumzyur", .look = 19, .says = {{.words = "R5 chatter"}}, .lives = nightOnly},
      {.id = 7,
       .name = "Chylbair",
       .look = 36,
       .says = {{.when = "!done4", .words = "R7 welcome", .sets = done(4), .also = opensShop}}},
      {.id = 8,
       .name = "Zinpuax",
       .look = 587,
       .quest = 7,
       .says = {{.when = "quest7=1", .sets = {7, 2}},
                {.when = "quest7=2", .news = true},
                {.when = "!done7", .sets = done(7), .also = opensShop}}},
      {.id = 9,
       .name = "Timdruane",
       .look = 246,
       .quest = 6,
       .says = {{.when = "!done3", .words = "R9 welcome", .sets = {6, 1}, .also = [](Character&) { reach(done(3)); }},
                {.when = "quest6=1", .news = true},
                {.when = "!done6", .words = "R9.3", .sets = done(6), .also = opensShop}}},
      {.id = 10, .name = "Mostraoth", .look = 241, .follows = 9},
      {.id = 15,
       .name = "Shyxgiun",
       .look = 79,
       .says = {{.when = "!done8", .words = "R15 welcome", .sets = done(8), .also = opensShop}}},
      {.id = 16,
       .name = "Vinkroar",
       .look = 2,
       .says = {{.when = "quest17=15 foes360", .words = "R16.15", .sets = {Quest::story, 16}},
                {.words = "R16 chatter"}}},
      {.id = 17, .name = "Trekroir", .look = 216, .says = {{.words = "R17 chatter"}}},
      {.id = 18, .name = "Pinaisk", .look = 229, .says = {{.words = "R18 chatter"}}},
      {.id = 19, .name = "Faevthiax", .look = 41, .says = {{.words = "R19 chatter"}}},
      {.id = 20,
       .name = "Povroix",
       .look = 237,
       .says = {{.when = "!done15", .words = "R20 alone"}, {.words = "R20 reunited"}},
       .lives = [](Character& one) { one.rest = global.quest_finished[15] ? "win" : "lose"; }},
      {.id = 21, .name = "Bajaoth", .look = 280, .rest = "win", .says = {{.words = "R21 chatter"}}},
      {.id = 22, .name = "Xemnoeth", .look = 214, .says = {{.words = "R22 chatter"}}},
      {.id = shegoar,
       .name = "Shegoar",
       .look = 4.1,
       .quest = Quest::story,
       .says = {{.when = "quest17=8", .sets = {Quest::story, 9}},
                {.when = "quest17>=9 quest17<12 !fruitsGiven",
                 .words = "R23 gift",
                 .also =
                     [](Character& one) {
                       gives(one, Pause::fruitsGiven, 30, {250, 251, 252, 253, 255}, 2, "R23 given"_said);
                     }},
                {.when = "quest17>=9 quest17<12", .words = "R23.9 chatter"},
                {.when = "quest17>=12", .words = "R23.12 chatter"}}},
      {.id = 24,
       .name = "Thebeath",
       .look = 571,
       .quest = Quest::challenges,
       .says = {{.when = "done16", .words = "R24 chatter"}, {.when = "quest16=0", .sets = {Quest::challenges, 1}}, {}}},
      {.id = 25,
       .name = "Tavrosk Yelsi",
       .quest = Quest::story,
       .says = {{.when = "quest17=25 foes480",
                 .words = "R25.25",
                 .sets = {.quest = Quest::story, .stage = 26, .opens = bralkenCity}},
                {.when = "quest17=26", .words = "R25.26"},
                {.when = "quest17=28", .words = "R25.28", .sets = {Quest::story, 29, true}},
                {.words = "R25 chatter"}},
       .lives = muses},
      {.id = 35, .name = "Ryrtruos", .look = 215, .says = {{.words = "R35 chatter"}}},
      {.id = 66, .name = "Krarfeka", .look = 233, .says = {{.words = "R66 chatter"}}},
      {.id = 67,
       .name = "Doxriyx",
       .look = 226,
       .rest = "fly",
       .says = {{.words = "R67 chatter"}},
       .lives = [](Character& one) { one.above = 20; }},
      {.id = 68, .name = "Yameova", .look = 288, .rest = "sleep", .says = {{.words = "R68 chatter"}}, .lives = dayOnly},
      {.id = 69, .name = "Faetraeth", .look = 11, .says = {{.words = "R69 chatter"}}},
      {.id = 70, .name = "Jiryok", .look = 244, .says = {{.words = "R70 ask"}}},
      {.id = 71, .name = "Wolkoun", .look = 30, .says = {{.words = "R71 chatter"}}},
  });

  furnish("friend", placeFriend);
  tellAims("friend", [](std::vector<Aim>& aims) {
    if (global.quest[Quest::story] < gone) addAims(aims, maps()[friendsHouse], {}, residents().at(shegoar));
  });
  onMark("fish", [] { return global.PeixesPescados; });

  constexpr int wood = 180, hardwood = 181, goldenAcorn = 81;
  addAnswers({
      {17, {.takes = {{wood, 20}, {hardwood, 3}}, .sets = {7, 3}, .also = rebuilds}},
      {11,
       {.takes = {{wood, 5}},
        .sets = {6, 3},
        .also =
            [](Character& one) {
              one.afterwards([](Character&) {
                PlaySoundFX("snd_stomp");
                RoomTransition(1, room().number);
              });
            }}},
      {59,
       {.takes = {{goldenAcorn, 3}},
        .sets = done(16),
        .also = [](Character&) { global.DesafioTimer = 0; }}},  // the board opens with new offers
  });
}
