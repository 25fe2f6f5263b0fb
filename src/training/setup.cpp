#include "training/setup.h"

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/species.h"
#include "training/kinds.h"

namespace {

constexpr int labBackground = 47, gymBackground = 6;
constexpr double bulkPrice = 7000, offScreen = -500;
constexpr Colour refused = 0xff969696;

void beginSession() {
  global.TrainBoost = 1;
  global.Step01 = global.Step02 = global.Step03 = notMade;
  global.TrArrowSpeed = 20;
  global.TrBarExtraSize = global.TrainingItemInUse = 0;
}

struct Panel {
  double x, y;
  int width, height;
};
constexpr Panel statsPanel{8, 36, 190, 174}, choicePanel{204, 36, 326, 174}, boostPanel{8, 216, 522, 78};

void heading(Canvas& canvas, const Panel& panel, std::string_view words) {
  canvas.draw(art::panel(panel.width, panel.height), panel.x, panel.y);
  write(canvas, panel.x + panel.width / 2., panel.y + 7, words, {.colour = 0xfffae7ae, .align = atMiddle});
}

}  // namespace

void buildTrainingSetup() {
  const bool bulk = global.BulkTraining == 1;
  spawn<Backdrop>(0, 0, art::background(bulk ? gymBackground : labBackground));
  spawn<obj_Room_Label>(8, 4);
  spawn<obj_Back_Button>(519, 17).BackRoom = homeRoom();
  spawn<obj_TrainingStats_HUD>(statsPanel.x, statsPanel.y);
  constexpr double left = 289, right = 445, top = 81, middle = 367;
  for (int stat = 0; stat < babyTraining; stat++)
    spawn<obj_Training_Buttons>(stat % 2 ? right : left, top + stat / 2 * 48, stat);
  spawn<obj_Training_Buttons>(middle, top + 48, babyTraining);

  const double cloneX = randomWhole(1, 3) == 1 ? 3 : 1;  // a bargain now and then
  double x = 42;
  for (const auto& [item, boost] : {std::pair{5, 2.}, {6, 3.}, {7, 4.}, {8, 5.}, {9, 6.}, {443, cloneX}})
    spawn<obj_TrainingBoost>(std::exchange(x, x + 52), 262, item, boost);
  spawn<obj_TrainingBoost_indicator>(450, 262);
  if (bulk) spawn<GymOffer>(70, 291);
  placeLessons();
  beginSession();
}

// ---- the partner's stats

void obj_TrainingStats_HUD::create() {
  onScreen = true;
  depth = -100;
  alarm[0] = 15;
}

void obj_TrainingStats_HUD::ring(int) {
  image_index = 1 - image_index;  // up and down
  alarm[0] = 15;
}

void obj_TrainingStats_HUD::step() {
  Monster& monster = active();
  monster.computeStats();
  monster.hp = std::min(monster.hp, monster.maxhp);
}

void obj_TrainingStats_HUD::draw(Canvas& canvas) {
  const Monster& monster = active();
  const bool baby = monster.EvoStage == Stage::babyI;
  heading(canvas, choicePanel, baby ? "A Baby I gains experience" : "What shall it train?");
  heading(canvas, boostPanel,
          global.BulkTraining == 1 ? ""
          : baby                   ? "ZuvoClones are for bigger ones"
                                   : "ZuvoClones multiply the result of one training");

  heading(canvas, statsPanel, monster.shownName());
  const double up = 2 * image_index;
  canvas.draw(art::slot(42), x + 10, y + 19);
  canvas.drawPart(pictureOf(monster, "portrait").frame(0), {1, up, 41, up + 40}, x + 11, y + 20);
  drawGauge(canvas, x + 56, y + 28, 122, "HP", monster.hp, monster.maxhp, art::LEAF);
  drawStats(canvas, x + 12, y + 66, monster, {.value = 114, .bonus = 166, .pitch = 20});
}

// ---- what to train

void obj_Training_Buttons::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_Training_Buttons");
  image_index = MyTraining;
  look = sunk;
  if (global.BulkTraining == 1) weight = Weight::grave;  // it costs Bits
  blockedBy = guideThere | changingRoom;
  MaxLv = active().level;
  step();
}

// Babies have one button of their own, and none of the others.
void obj_Training_Buttons::step() {
  if ((MyTraining == babyTraining) != (active().EvoStage == Stage::babyI)) return destroy();
  image_blend = allowed() ? white : refused;
}

bool obj_Training_Buttons::allowed() const {
  const Monster& monster = active();
  if (MyTraining == babyTraining) return true;
  if (MyTraining == spiritTraining) return monster.spiritTRAIN < 50 - monster.spirit;
  return MaxLv >= neededLevel();
}

// Every level makes room for five more points.
double obj_Training_Buttons::neededLevel() const { return std::floor(active().*trainings[MyTraining].trained / 5) + 1; }

bool obj_Training_Buttons::atMaximum() const {
  return MyTraining == spiritTraining || active().*trainings[MyTraining].trained >= 500;
}

void obj_Training_Buttons::act() {
  if (!allowed() && atMaximum()) return warn(Warning::statAtMost);
  if (!allowed()) return warn(Warning::levelTooLow, ": it needs level " + number(neededLevel()) + ".");
  begin();
  PlaySoundFX("snd_Click01");
}

void obj_Training_Buttons::begin() {
  const bool bulk = global.BulkTraining == 1;
  if (bulk) {
    if (global.Money >= bulkPrice && autosaves()) keepGame();  // whoever closes it in there keeps the finds of the way
    if (!pay(bulkPrice)) return warn(Warning::notEnoughBits);
    spawn<obj_bought_text>(525, 15).TotalPrice = bulkPrice;
    PlaySoundFX("snd_buy");
  } else {
    if (global.TrainBoost > 1) take(first<obj_TrainingBoost_indicator>()->ID);
    lessonDone();
  }
  global.TraningWhat = MyTraining;
  RoomTransition(5, trainingRoom);
}

// ---- boosters

void obj_TrainingBoost::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_Food_Slot");
  if (global.BulkTraining == 1) x = y = offScreen;
}

bool obj_TrainingBoost::reachable() { return owned(ID) > 0 && !blocked(changingRoom | guideThere); }

void obj_TrainingBoost::release() {
  if (blocked(changingRoom | guideThere)) return;
  if (active().EvoStage == Stage::babyI) return warn(Warning::tooYoungForClones);
  if (owned(ID) <= 0) return;
  PlaySoundFX("snd_Select");
  first<obj_TrainingBoost_indicator>()->ID = ID;
  global.TrainingItemInUse = ID;
  global.TrainBoost = BoostAmount;
}

void obj_TrainingBoost::draw(Canvas& canvas) {
  canvas.draw(*sprite, 0, x, y);
  drawItem(canvas, ID, x, y, {.count = double(owned(ID))});
  if (owned(ID) > 0 && global.TrainBoost == BoostAmount) canvas.draw(*sprite, 1, x, y);
}

void obj_TrainingBoost::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("BoostAmount", BoostAmount);
}

void obj_TrainingBoost_indicator::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("spr_TrainingBoost_indicator");
  global.TrainBoost = 1;
  if (active().EvoStage == Stage::babyI || global.BulkTraining == 1) x = offScreen;
}

bool obj_TrainingBoost_indicator::reachable() { return global.TrainBoost > 1 && !blocked(changingRoom); }

void obj_TrainingBoost_indicator::release() {
  if (global.TrainBoost == 1 || blocked(changingRoom)) return;
  PlaySoundFX("snd_Clear");
  global.TrainBoost = 1;
  global.TrainingItemInUse = 0;
}

void obj_TrainingBoost_indicator::draw(Canvas& canvas) {
  drawSelf(canvas);
  if (global.TrainBoost <= 1) return;
  const Sprite& flare = art::sprite("spr_ItemFlare_FX");
  canvas.draw(flare, int(World::current().frames / 4) % flare.frames, x, y, {.alpha = 0.8});
  canvas.draw(art::sprite("spr_Items"), ID, x, y);
  write(canvas, x + 26, y, "x" + number(global.TrainBoost), {.upright = atMiddle, .font = art::display()});
}

// ---- the gym of the city

void GymOffer::create() {
  onScreen = true;
  depth = -200;
  sprite = &art::sprite("d613_idle");
  image_speed = 0.2;
}

void GymOffer::draw(Canvas& canvas) {
  drawSelf(canvas);
  write(canvas, x + 60, y - 54, "Ten times the result!", {.font = art::display()});
  write(canvas, x + 60, y - 34,
        "One training costs " + grouped(bulkPrice) + " Bits. You have " + grouped(global.Money) + ".");
}
