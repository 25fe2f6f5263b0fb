#include "evolution/cards.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/panels.h"
#include "evolution/scene.h"
#include "record/items.h"
#include "record/skills.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "screen/creature.h"
#include "screen/hand.h"
#include "screen/pieces.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/items.h"

namespace {

// ---- layout: two rows, filled column by column

constexpr int cardWidth = 250, cardHeight = 78;
constexpr ListShape cards = {.left = 13,
                             .top = 112,
                             .across = 84,
                             .thing = {0, 0, cardWidth, cardHeight},
                             .perRow = 2,
                             .rowsInView = 2,
                             .pitch = 256,
                             .sideways = true,
                             .window = {0, 0, screenWidth, screenHeight},
                             .from = -cardWidth,
                             .to = screenWidth,
                             .barLength = 150};

constexpr Colour gold = 0xffdde105, darkGold = 0xff828200, unmet = 0xfff77878, darkUnmet = 0xff9f3434;

// Some cards ask for something else while the new species is already owned, or while a certain item is held.
const EvolutionVariant& variantOf(const Evolution& card, const Monster& monster) {
  for (const EvolutionVariant& one : card.variants)
    if ((!one.ifOwned || global.bios[card.into] == 2) && (one.ifHeld == 0 || monster.HeldItem == one.ifHeld))
      return one;
  return card.variants.back();
}

// Yes to the question whether to evolve.
void confirm() {
  global.EvoConfirmStep = 2;
  for (obj_EvoCards& card : all<obj_EvoCards>())
    if (card.ID == global.EvoIDselected) card.CanEvo = true;
  lessonDone();
}

void takeHeldItem(Monster& monster) {
  monster.HeldItem = 0;
  for (const auto value : Monster::worn) monster.*value = 0;
  Side& side = global.side[0];
  side.AtkEXTRA = side.SpAtkEXTRA = side.DefEXTRA = side.SpDefEXTRA = 0;
}

}  // namespace

int canEvolve(const Monster& monster) {
  const auto ready = [&](const Evolution& card) { return meets(variantOf(card, monster), monster); };
  return monster.CanEVOLVE == 0 ? 0 : int(std::ranges::count_if(evolutions(monster.zuvo), ready));
}

Missing missingToEvolve(const Monster& monster) {
  constexpr int tooMuch = 100;
  Missing least{tooMuch, 0};
  if (monster.CanEVOLVE == 0) return least;
  for (const Evolution& card : evolutions(monster.zuvo)) {
    Missing missing;
    for (const Requirement& one : variantOf(card, monster).requirements) {
      if (meets(one, monster)) continue;
      if (one.kind == RequirementKind::thessark)
        missing.thessarks = int(one.a - owned(Item::thessark));
      else
        missing.others += one.kind == RequirementKind::level ? tooMuch : 1;
    }
    least = std::min(least, missing);
  }
  return least;
}

void addEvolutionQuestion() { onYes(evolveNow, confirm); }

void buildEvolutionRoom() {
  global.EvoConfirmStep = global.EvoIDselected = 0;
  spawn<Backdrop>(0, 0, art::sprite("bg_Menu"));
  spawn<obj_Back_Button>(519, 17);
  spawn<obj_CurrentZuvo>(124, 24);
  int place = 0;
  for (const bool ready : {true, false}) {  // what the monster can become at once comes first
    int number = 0;
    for (const Evolution& card : evolutions(active().zuvo)) {
      number++;
      if (meets(variantOf(card, active()), active()) != ready) continue;
      spawn<obj_EvoCards>(cards.x(place), cards.y(place), number);
      place++;
    }
  }
  spawn<ScrollBar>(194, 284, cards, "obj_ScrollBar");
  auto* best = first<obj_EvoCards>();
  if (Hand* hand = handInUse(); hand && best) hand->rest(*best);
  placeLessons();
}

// ---- a card

obj_EvoCards::obj_EvoCards(int number) : ListItem(cards), ID(number) {
  blockedBy = warning | asking | guideThere | changingRoom | modalPanel;
}

void obj_EvoCards::create() {
  if (active().CanEVOLVE == 0) destroy();
}

void obj_EvoCards::step() {
  if (global.EvoConfirmStep == 2 && CanEvo) begin();
  if (global.YesNo == 1) global.EvoConfirmStep = global.EvoIDselected = 0;
  const Monster& monster = active();
  const auto& offered = evolutions(monster.zuvo);
  if (ID > int(offered.size())) return destroy();
  const Evolution& card = offered[std::size_t(ID - 1)];
  target = &species(card.into, Place::evolution);
  offer = &variantOf(card, monster);
}

bool obj_EvoCards::isReady() const { return offer && meets(*offer, active()); }

void obj_EvoCards::act() {
  if (!isReady()) return warn(Warning::unfitForEvolution);
  global.EvoConfirmStep = 1;
  global.EvoIDselected = ID;
  askYesNo(evolveNow);
}

// The price is paid now; the monster changes in the middle of the scene.
void obj_EvoCards::begin() {
  global.EvoConfirmStep = global.EvoIDselected = 0;
  spawn<obj_Evo_Screen>(0, 0, *target);
  if (offer->takesItem) takeHeldItem(active());
  for (const Requirement& one : offer->requirements) {
    if (one.kind == RequirementKind::thessark) take(Item::thessark, int(one.a));
    if (one.kind == RequirementKind::accelerator) take(Item::accelerator, int(one.a));
  }
}

void obj_EvoCards::drawItem(Canvas& canvas) {
  if (!offer) return;
  const bool ready = isReady(), known = global.bios[target->id] == 2;
  const Look tint = {.blend = ImClicked ? pressedTint : white};
  canvas.draw(art::panel(cardWidth, cardHeight, ready ? art::Frame::speech : art::Frame::window), x, y, tint);
  canvas.rectangle({x + 8, y + 8, x + 60, y + 56}, art::shade(art::INK + (known ? 3 : 4)), ImClicked ? 0.4 : 1);
  canvas.frame({x + 7, y + 7, x + 61, y + 57}, art::shade(art::INK));
  drawCreature(canvas, target->id, {x + 10, y + 10, x + 58, y + 54},
               {.xscale = -1, .blend = known ? tint.blend : black});

  drawMarks(canvas, x + 5, y + 57, *target, tint);
  canvas.draw(art::sprite("spr_CanEvo"), ready ? 0 : 1, x + 205, y + 6, tint);
  write(canvas, x + 68, y + 11, known ? target->name : "???", {.colour = ImClicked ? darkGold : gold});

  constexpr std::pair<double, double> places[] = {{68, 28}, {68, 45}, {154, 28}, {154, 45}};
  for (std::size_t i = 0; i < offer->requirements.size(); i++) {
    const Requirement& one = offer->requirements[i];
    const bool met = meets(one, active());
    const auto [left, top] = places[i];
    drawLabel(canvas, x + left, y + top, met || has(Skill::strategist) ? label(one) : "???",
              met         ? tint.blend
              : ImClicked ? darkUnmet
                          : unmet);
  }
}

void obj_EvoCards::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("EvoInto", target ? target->id : -4);
  tell("EvoNumber", double(evolutions(active().zuvo).size()));
  tell("CondNumb", offer ? double(offer->requirements.size()) : 0);
  tell("ready", isReady());
  tell("CanEvo", CanEvo);
  tell("ImClicked", ImClicked);
}

// ---- the monster itself

void obj_CurrentZuvo::create() { onScreen = true; }

void obj_CurrentZuvo::draw(Canvas& canvas) {
  const Monster& monster = active();
  canvas.draw(art::panel(290, 82, art::Frame::own), x, y);
  canvas.draw(art::slot(20), x + 6, y + 4);
  drawIcon(canvas, monster, x + 16, y + 14);
  drawMarks(canvas, x + 27, y + 5, monster);

  const auto put = [&](double right, double top, Align side, const std::string& text, Colour colour) {
    write(canvas, x + right, y + top, text, {.colour = colour, .align = side});
  };
  put(118, 7, atEnd, "Lv " + number(monster.level), white);
  put(125, 7, atStart, monster.shownName(), white);

  constexpr int columns[3][3] = {{1, 2, 6}, {3, 9, 4}, {7, 5, 8}};  // the families, from top to bottom
  constexpr double rights[] = {69, 118, 167}, tops[] = {29, 45, 61};
  for (int column = 0; column < 3; column++)
    for (int row = 0; row < 3; row++) {
      const int family = columns[column][row];
      canvas.draw(art::sprite("spr_Family"), family, x + rights[column] - 43, y + tops[row] - 2);
      constexpr double sixFigures = 1e5;  // would not fit beside their mark
      put(rights[column], tops[row], atEnd, shortened(monster.familyExperience(family), sixFigures), gold);
    }
  drawHearts(canvas, x + 216, y + 28, monster);
  put(190, 29, atStart, "Love", quiet);
  put(190, 45, atStart, "Age", quiet);
  put(283, 45, atEnd, number(std::floor(monster.age)) + "/" + number(monster.lifespan), gold);
  put(190, 61, atStart, "Battles won", quiet);
  put(283, 61, atEnd, number(winRatio(monster)) + "%", gold);
  if (exists<obj_EvoCards>()) return;
  write(canvas, 269, 180, "This Zuvoling can't evolve any further.", {.align = atMiddle, .upright = atMiddle});
}
