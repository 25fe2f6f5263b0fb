#include "challenges/board.h"

#include <array>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "battle/controller.h"
#include "challenges/chain.h"
#include "challenges/challenges.h"
#include "challenges/medals.h"
#include "record/growth.h"
#include "record/items.h"
#include "record/state.h"
#include "record/when.h"
#include "screen/chrome.h"
#include "screen/creature.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "talk/lacks.h"
#include "talk/way.h"

namespace {

// ---- layout

constexpr int cardWidth = 424, cardHeight = 49;
constexpr double cardLeft = 56;
constexpr ListShape cards = {.left = cardLeft,
                             .top = 48,
                             .thing = {0, 0, cardWidth, cardHeight},
                             .rowsInView = 4,
                             .pitch = 51,
                             .window = {0, 46, screenWidth, 251},
                             .from = 45,
                             .to = 210,
                             .barLength = 189};

constexpr Colour shadow = 0xff2c2c2c, refusal = 0xffff8a70, withoutCoin = 0xff969696;

// Every colour of a pressed card is darkened alike.
Colour dimmed(Colour colour) { return art::mix(colour, black, 0.58); }

// ---- which challenges are offered

// Some wait until the player has met those whom they are about.
bool open(const Challenge& one) {
  static const std::map<int, When> waits = {{14, "done1"},  {55, "done17"},  {80, "done17"},
                                            {81, "done17"}, {92, "medal16"}, {127, "done17"}};
  const auto wait = waits.find(one.id);
  return wait == waits.end() || wait->second.holds();
}

// The groups of a rank are equally likely, and so are the challenges of a group.
const Challenge& drawOffer(int rank) {
  std::array<std::vector<const Challenge*>, 3> groups;
  for (const Challenge& one : allChallenges())
    if (one.rank == rank) groups[std::size_t(one.group - 'A')].push_back(&one);
  const auto& group = groups[std::size_t(randomWhole(0, groups[2].empty() ? 1 : 2))];
  return *group[std::size_t(randomWhole(0, int(group.size()) - 1))];
}

void drawOffers(int rank, Cells<1, 2>& offers) {
  for (;;) {
    const Challenge &one = drawOffer(rank), &other = drawOffer(rank);
    offers[1] = one.id, offers[2] = other.id;
    if (one.id != other.id && open(one) && open(other)) return;
  }
}

// The cards of each rank.
std::array<Cells<1, 2>*, 4> board() {
  return {&global.Chal_Lv01, &global.Chal_Lv02, &global.Chal_Lv03, &global.Chal_Lv04};
}

// Somebody waits for these medals, the player hears of them, and the partner can soon win them. They take turns.
const Challenge* awaited() {
  const auto near = [](const Aim& aim) {
    const Lack first = aim.missing();
    return first.word == "medal" && !isFar(first) && open(*challenge(first.which));
  };
  std::set<int> medals;
  for (const Way& way : waysOn("hint", near)) medals.insert(way.aim.missing().which);
  if (medals.empty()) return nullptr;
  const auto offered = [](int id) {
    return std::ranges::any_of(board(), [id](const auto* offers) { return std::ranges::count(*offers, id) > 0; });
  };
  auto next = std::ranges::find_if(medals, offered);
  if (next != medals.end()) next++;
  return challenge(next == medals.end() ? *medals.begin() : *next);
}

}  // namespace

bool newcomer() { return std::ranges::count(global.medal, 1) == 0; }

// The partner goes from one of its fights to the next with the health that it has left.
bool mayWin(const Challenge& one, const Monster& partner) {
  if (!meetsRestriction(one.restriction, partner)) return false;
  double paid = 0;
  for (const ChallengeOpponent& foe : one.opponents) {
    if (hasLostTo(foe.species, partner)) return false;
    paid += cost(partner, opponentOf(foe));
  }
  return paid < winnable;
}

const Challenge* challengeToWin(int levelsLater) {
  if (!global.quest_finished[Quest::challenges]) return nullptr;
  Monster partner = active();
  partner.level = std::min(partner.level + levelsLater, highestLevel);
  partner.computeStats();
  for (const auto* offers : board())
    for (const double id : *offers) {
      const Challenge* one = challenge(int(id));
      if (one && global.medal[id] != 1 && global.Money >= one->fee && mayWin(*one, partner)) return one;
    }
  return nullptr;
}

void drawChallengeOffers() {
  const Challenge* const next = awaited();
  const auto draw = [next](int rank) {
    Cells<1, 2>& offers = *board()[std::size_t(rank - 1)];
    drawOffers(rank, offers);
    if (next && next->rank == rank && offers[1] != next->id) offers[2] = next->id;
  };
  for (int rank = 1; rank <= 4; rank++) draw(rank);
  // Nobody waits long for the first medals: one that is or comes within reach is on offer, unless all are too hard.
  constexpr int soon = 2, first = 5;
  const bool waits = global.quest_finished[Quest::challenges] && std::ranges::count(global.medal, 1) < first;
  for (int tries = 100; waits && tries > 0 && !challengeToWin(soon); tries--) draw(1);
}

void buildChallengeBoard() {
  placeMenuFrame();
  first<obj_Back_Button>()->y = 276;  // the corner above belongs to the money
  int place = 0;
  for (const auto* offers : {&global.Chal_Lv01, &global.Chal_Lv02, &global.Chal_Lv03, &global.Chal_Lv04})
    for (const double id : *offers)
      if (challenge(int(id))) spawn<obj_Challange_Button>(cards.x(0), cards.y(place++), int(id));
  spawn<obj_ChallengeHUD>(496, 55);
  spawn<obj_Challenge_Inspect_Menu>(cardLeft, 259);
  spawn<obj_ReRoll_Challenge_Button>(cardLeft + 96, 259);
}

// ---- a card

obj_Challange_Button::obj_Challange_Button(int id) : ListItem(cards), iAm(id), row(*challenge(id)) {
  image_index = row.rank - 1;
  weight = Weight::grave;
  blockedBy = 0;
}

void obj_Challange_Button::act() {
  constexpr double weak = 10;
  if (active().hp <= weak) return warn(Warning::tooWeak);
  if (blocked(changingRoom)) return;
  if (!meetsRestriction(row.restriction)) return warn(Warning::unfitForChallenge);
  if (global.Money < row.fee) return warn(Warning::notEnoughBits);
  start();
}

void obj_Challange_Button::start() {
  if (!startChallenge(row)) return;
  pay(row.fee);
  spawn<obj_bought_text>(525, 25).TotalPrice = row.fee;
  PlaySoundFX("snd_buy");
}

void obj_Challange_Button::drawItem(Canvas& canvas) {
  constexpr art::Ramp frames[] = {art::LEAF, art::BLUE, art::VIOLET, art::FIRE};
  const int rank = row.rank - 1;
  const Look tint = {.blend = ImClicked ? pressedTint : white};
  const auto put = [&](double left, double top, Align side, const std::string& text, Colour colour) {
    write(canvas, x + left, y + top, text,
          {.colour = ImClicked ? dimmed(colour) : colour, .align = side, .shadow = shadow});
  };
  canvas.draw(art::panel(cardWidth, cardHeight, art::Frame(frames[rank])), x, y, tint);
  canvas.draw(art::sprite("spr_Challenge_Rank"), rank, x + 290, y + 20, tint);
  put(20, 5, atStart, row.name, yellow);
  put(225, 6, atEnd, row.level, white);
  put(238, 6, atStart, "Prize", quiet);
  put(299, 6, atEnd, grouped(row.reward), white);
  put(20, 35, atStart, "Entry fee", quiet);
  put(114, 35, atEnd, grouped(row.fee), global.Money < row.fee ? refusal : white);
  const double limit = std::min(202., 284. - art::text().width(row.restriction));
  put(limit - 26, 35, atStart, "Limit", quiet);
  put(limit, 35, atStart, row.restriction,
      row.restriction == "None"           ? white
      : meetsRestriction(row.restriction) ? 0xff8fe06a
                                          : refusal);
  drawMedal(canvas, row, x + 402, y + 24, tint);
  if (global.medal[iAm] == 1) canvas.draw(art::sprite("spr_done_stamp"), 0, x + 337, y + 20, tint);
  double left = x + 28;
  for (const int icon : row.icons) {
    canvas.rectangle({left - 8, y + 17, left + 8, y + 34}, art::shade(art::INK + 4), ImClicked ? 0.4 : 1);
    drawCreature(canvas, icon, {left - 8, y + 17, left + 8, y + 34}, {.blend = black});
    left += 17;
  }
}

void obj_Challange_Button::tell(const Tell& tell) const {
  tell("iAm", iAm);
  tell("OponentNum", double(row.opponents.size()));
  tell("Fee", row.fee);
  tell("Reward", row.reward);
  tell("CheckRestriction", meetsRestriction(row.restriction));
  tell("ImClicked", ImClicked);
}

// ---- beside and below the cards

obj_ChallengeHUD::obj_ChallengeHUD() : ScrollBar(cards, "obj_ChallengeHUD") {}

void obj_ChallengeHUD::draw(Canvas& canvas) {
  ScrollBar::draw(canvas);
  canvas.draw(art::panel(116, 24, art::Frame::plain), 412, 9);
  write(canvas, 420, 16, "Bits", {.colour = quiet, .shadow = shadow});
  write(canvas, 517, 16, grouped(global.Money), {.colour = 0xffe7ffff, .align = atEnd, .shadow = 0xff42739c});
}

constexpr Box buttonShape{0, 0, 86, 30};

void obj_ReRoll_Challenge_Button::create() {
  onScreen = true;
  shape = &buttonShape;
  weight = Weight::grave;
  blockedBy = changingRoom;
}

void obj_ReRoll_Challenge_Button::act() {
  if (owned(Item::resetCoin) < 1) return PlaySoundFX("snd_warning");
  global.DesafioTimer = 2;  // the clock draws anew while the gate is still closed
  RoomTransition(5, challengeBoard);
  take(Item::resetCoin);
  PlaySoundFX("snd_Click03");
}

void obj_ReRoll_Challenge_Button::draw(Canvas& canvas) {
  const Sprite& face = art::button("", art::TEAL, int(buttonShape.right), 26);
  const double sink = ImClicked ? 2 : 0;
  canvas.draw(face, ImClicked ? art::down : art::up, x + face.originX, y + face.originY,
              {.blend = owned(Item::resetCoin) < 1 ? withoutCoin : white});
  drawItem(canvas, Item::resetCoin, x + 20, y + 13 + sink);
  write(canvas, x + 77, y + 8 + sink, number(owned(Item::resetCoin)) + "x", {.align = atEnd});
  write(canvas, x + 94, y + 2, "for other challenges now.\nThey change by themselves, too", {.colour = quiet});
}

void obj_Challenge_Inspect_Menu::create() { onScreen = true; }

void obj_Challenge_Inspect_Menu::draw(Canvas& canvas) {
  const Monster& monster = active();
  canvas.draw(art::panel(86, 32, art::Frame::own), x, y);
  canvas.draw(art::sprite("spr_Icons"), int(monster.zuvo), x + 20, y + 16);
  art::drawBar(canvas, x + 36, y + 20, 42, 6, share(monster.hp, monster.maxhp), art::LEAF);
  struct Mark {
    double left;
    bool shown, urgent;
  };
  const Mark marks[] = {{39, monster.fome > 100, monster.fome > 650},
                        {50, monster.machucado > 0, false},
                        {61, monster.doente >= 20, monster.doente >= 60}};
  const int trembling = World::current().frames / 2 % 2 ? 1 : -1;
  for (int i = 0; i < 3; i++)
    if (marks[i].shown)
      canvas.draw(art::sprite("spr_care_mini_icons"), i, x + marks[i].left + (marks[i].urgent ? trembling : 0), y + 8);
}
