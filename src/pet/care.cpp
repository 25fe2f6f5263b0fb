#include "pet/care.h"

#include "art/art.h"
#include "pet/balloons.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/items.h"
#include "record/state.h"
#include "record/steps.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "tables/items.h"

// ---- the dragged thing

void obj_Food::create() {
  depth = -1000;  // in the hand, before all that lies on the screen
  sprite = &art::sprite("spr_Items");
  image_index = ID;
  alarm[0] = 200;
}

void obj_Food::step() {
  if (input().pressed) x = pointerX(), y = pointerY();
}

// Held in front of its nose for long, it becomes a wish.
void obj_Food::ring(int) { showBalloon(wantsThat); }

void obj_Food::putDown() {
  const auto* pet = first<obj_Zuvo>();
  bool overTray = false;
  for (const obj_FoodSlot& slot : all<obj_FoodSlot>()) overTray |= slot.under(input().x, input().y);
  const bool remedy = ID == Item::bandage || ID == Item::medicine;
  if (pet && !overTray && overlap(bounds(), pet->bounds()) &&
      (pet->calm() || (pet->acao == obj_Zuvo::knockedOut && remedy)))
    offer();

  if (ID == Item::potty && exists<obj_Coco>()) {
    take(ID);
    sweepAll();
  }
  const auto* floor = first<obj_Floor>();
  if (ID == Item::ball && floor && y < floor->y - 20) {
    global.Mitem[Item::ball] = 0;
    spawn<obj_Ball>(x, y);
  }
  destroy();
}

// What is not needed is refused and stays in the tray.
void obj_Food::offer() {
  const Monster& monster = active();
  bool needed = false;
  switch (ID) {
    case Item::broom:
    case Item::potty:
    case Item::ball: return;
    case Item::bandage: needed = monster.machucado > 0; break;
    case Item::medicine: needed = monster.doente >= 15; break;
    case Item::syrup: needed = monster.doente >= 15 || monster.machucado > 0; break;
    case Item::blueApple: needed = monster.hp < monster.maxhp; break;
    case Item::protein: needed = monster.Energy < 100; break;
    default: needed = monster.fome > 100;
  }
  obj_Zuvo& pet = *first<obj_Zuvo>();
  if (!needed) {
    pet.react(obj_Zuvo::angry, 0);
    showBalloon(refuses);
    return;
  }
  take(ID);
  switch (ID) {
    case Item::bandage: return bandage();
    case Item::medicine: return medicine();
    case Item::syrup: return syrup();
    default: return feed();
  }
}

void obj_Food::feed() {
  obj_Zuvo& pet = *first<obj_Zuvo>();
  pet.IsComendo = ID;
  pet.react(obj_Zuvo::eating, -5);
}

// Harder to put on the stronger the monster is, but the third in a row always holds.
void obj_Food::bandage() {
  constexpr double easy = 20;
  obj_Zuvo& pet = *first<obj_Zuvo>();
  if (random(1, active().level) <= easy || pet.UsedBandage >= 2) {
    pet.UsedBandage = 0;
    active().machucado--;
    active().Friendship += 0.2;
    pet.pleased();
  } else {
    pet.UsedBandage++;
    pet.react(obj_Zuvo::scolded, 0);
    spawn<Mood>(pet.x, pet.headY(), false);
    showBalloon(careFailed);
  }
}

namespace {

void afterMedicine(double hop) {
  obj_Zuvo& pet = *first<obj_Zuvo>();
  if (active().doente < 15) return pet.pleased();
  pet.react(obj_Zuvo::idle, hop);
  pet.alarm[obj_Zuvo::wander] = 15;
  spawn<Mood>(pet.x, pet.headY(), false);
  showBalloon(stillSick);
}

}  // namespace

void obj_Food::medicine() {
  if (pick({1, 1, 2}) == 1) active().doente -= 20, active().Friendship += 0.2;
  afterMedicine(-2);
}

// Strong and bitter: it helps against everything and costs a little friendship.
void obj_Food::syrup() {
  active().Friendship -= 3;
  if (active().doente >= 15) {
    active().doente -= 60;
    afterMedicine(0);
  }
  if (active().machucado >= 1) {
    active().machucado = 0;
    first<obj_Zuvo>()->pleased();
  }
}

void obj_Food::draw(Canvas& canvas) {
  canvas.draw(*sprite, ID, x, y, {.xscale = global.CamMulti, .yscale = global.CamMulti});
}

// ---- the tray

namespace {

constexpr double trayWidth = 335, trayTop = 47, slideSpeed = 30;
constexpr unsigned guarded = guideThere | asking;

enum SlotFrame { careFrame = 0, chosenFrame = 1, foodFrame = 2, toolFrame = 3 };

struct Column {
  int top, bottom;
  SlotFrame frame;
};
// From the edge that slides in, eleven columns 30 pixels apart.
constexpr Column columns[] = {
    {10, 56, toolFrame}, {11, 3, careFrame},  {12, 4, careFrame},  {13, 57, careFrame},
    {1, 2, foodFrame},   {24, 25, foodFrame}, {22, 23, foodFrame}, {16, 21, foodFrame},
    {15, 18, foodFrame}, {14, 17, foodFrame}, {19, 20, foodFrame},
};
constexpr Box arrow{trayWidth, 0, trayWidth + 18, 74}, slotBox{-14, -14, 14, 14};

}  // namespace

void placeTray() {
  spawn<obj_FoodBar>(-trayWidth, trayTop);
  double fromEdge = -16;
  for (const Column& column : columns) {
    spawn<obj_FoodSlot>(0, 69, column.top, fromEdge, column.frame);
    spawn<obj_FoodSlot>(0, 99, column.bottom, fromEdge, column.frame);
    fromEdge -= 30;
  }
}

bool foodInTray() {
  return std::ranges::any_of(columns, [](const Column& one) {
    return one.frame == foodFrame && (owned(one.top) > 0 || owned(one.bottom) > 0);
  });
}

void obj_FoodBar::create() {
  onScreen = true;
  depth = -300;
  sprite = &art::sprite("spr_FoodBar");
  shape = &arrow;
  blockedBy = guarded | changingRoom;
}

void obj_FoodBar::act() {
  Aberto = !Aberto;
  PlaySoundFX(Aberto ? "snd_ZuvoPad_ON" : "snd_ZuvoPad_OFF");
}

// Held by its handle it stands still, or it would slide away from under the finger.
void obj_FoodBar::step() {
  weight = Aberto ? Weight::button : Weight::light;  // closed, it stands for what the partner can be given
  if (!ImClicked) XX = within(XX + (Aberto ? slideSpeed : -slideSpeed), 0, trayWidth);
  if (XX == 0) image_index = 0;
  if (XX == trayWidth) image_index = 1;
  x = XX - trayWidth;
}

void obj_FoodBar::draw(Canvas& canvas) { canvas.draw(*sprite, int(image_index), x, y); }

void obj_FoodBar::tell(const Tell& tell) const {
  tell("Aberto", Aberto);
  tell("XX", XX);
}

void obj_FoodSlot::create() {
  onScreen = true;
  depth = -301;
  sprite = &art::sprite("spr_FoodSlot");
  shape = &slotBox;
  if (ID == Item::ball && global.Tutorial[home] >= Step::playing) global.Mitem[Item::ball] = 1;
  step();
}

void obj_FoodSlot::step() {
  const auto* tray = first<obj_FoodBar>();
  x = fromEdge + (tray ? tray->XX : 0);
}

void obj_FoodSlot::press() {
  if (blocked(guarded)) return;
  pressed = Selected = true;
  if (owned(ID) > 0 && !exists<obj_Food>()) spawn<obj_Food>(pointerX(), pointerY(), ID);
}

// What is used up has nothing to offer, but the ball can be taken back into its empty place.
bool obj_FoodSlot::reachable() {
  return !blocked(guarded) && (owned(ID) > 0 || (ID == Item::ball && exists<obj_Ball>()));
}

void obj_FoodSlot::release() {
  pressed = false;
  if (ID == Item::ball && global.Mitem[Item::ball] == 0) takeBallBack();
}

void obj_FoodSlot::draw(Canvas& canvas) {
  const Monster& monster = active();
  const bool any = owned(ID) > 0;
  canvas.draw(*sprite, frame, x, y, {.blend = pressed ? pressedTint : white});
  const bool counted = ID != Item::broom && ID != Item::ball;
  drawItem(canvas, ID, x, y, counted ? Thing{.count = double(owned(ID))} : Thing{.look = any ? Look{} : missing});
  if (Selected && any) canvas.draw(*sprite, chosenFrame, x, y);
  const Sprite& marks = art::sprite("spr_FoodMarks");
  if (ID == monster.FavoriteFood && monster.knowFAVE == 1) canvas.draw(marks, 3, x - 14, y - 14);
  if (ID == monster.HatedFood && monster.knowHATE == 1) canvas.draw(marks, 4, x - 14, y - 14);
}
