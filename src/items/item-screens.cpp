#include "items/item-screens.h"

#include <map>
#include <set>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "art/items/items.h"
#include "items/equipment.h"
#include "items/power-ups.h"
#include "record/growth.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/effects.h"
#include "screen/goods.h"
#include "screen/hand.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "story/guide.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "tables/table.h"

namespace {

// ---- layout

constexpr ListShape shelves = {.left = 322,
                               .top = 72,
                               .across = 40,
                               .thing = {-18, -18, 19, 19},
                               .perRow = 5,
                               .rowsInView = 5,
                               .pitch = 40,
                               .window = {302, 49, 502, 255},
                               .from = 50,
                               .to = 254,
                               .barLength = 203};
constexpr Box partnerPanel{5, 33, 287, 185};
constexpr double partnerX = 67, partnerY = 96;  // the middle of its picture, where sparks fly
constexpr double cardTop = 188;

// ---- what stands on the shelves

constexpr int screens[] = {powerUpRoom, specialFoodRoom, equipmentRoom};

int screenCalled(std::string_view title) {
  for (const int screen : screens)
    if (roomFacts(screen).title == title) return screen;
  complain("no item screen is called \"", title, '"');
}

const std::vector<int>& shelfOf(int screen) {
  static auto all = [] {
    std::map<int, std::vector<int>> shelves;
    for (const auto& row : Table("shelves.tsv")) {
      auto& shelf = shelves[row.read("screen", screenCalled)];
      std::ranges::copy(numbersOf<int>(row.text("things")), std::back_inserter(shelf));
    }
    return shelves;
  }();
  return all[screen];
}

// Sold, but no screen has ever offered them.
constexpr int kept[] = {44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 279};

bool armoury() { return room().number == equipmentRoom; }
// The pictures of a screen: 0 laboratory, 1 kitchen, 2 armoury.
int style() { return room().number - powerUpRoom; }

}  // namespace

void expectThings() {
  std::set<int> offered(std::begin(kept), std::end(kept));
  for (const int screen : screens) offered.insert(shelfOf(screen).begin(), shelfOf(screen).end());
  for (const Item& one : allItems()) {
    const auto wrong = [&one](auto what) { complain("items.tsv: ", one.name, " (", one.id, ") ", what); };
    if (one.description.empty()) wrong("is missing in item-descriptions.tsv");
    if (&art::itemScript(one.id) == &art::itemScript(0)) wrong("is missing in art/items.txt, which draws it");
    if (powerUp(one.id) && !hasEffect(one.id)) wrong("can be used, but items/power-ups.cpp does not say what it does");
    if ((powerUp(one.id) || equipment(one.id)) && !offered.contains(one.id))
      wrong("can be used, but lies on no shelf of shelves.tsv");
  }
}

void buildItemScreen(int number) {
  global.LastEquipRoom = number;
  placeMenuFrame("bg_Item_Wall", number - powerUpRoom);
  spawn<obj_PowerUp_HUD>();
  spawn<ItemCard>(partnerPanel.left, cardTop);
  spawn<obj_EquipButton>(238, 270);
  auto& bar = spawn<ScrollBar>(526, 51, shelves, "obj_PowerUp_Item_HUD");
  const ListItem* mine = nullptr;  // the first: nobody has to look for it behind all that is missing
  for (int place = 0; const int item : shelfOf(number)) {
    const auto& thing = spawn<obj_PowerUp_Item>(shelves.x(place), shelves.y(place), item);
    if (!mine && owned(item) > 0) mine = &thing;
    place++;
  }
  if (mine) bar.reveal(*mine);
  constexpr int equipmentHelp = 2;
  if (number == equipmentRoom) spawn<obj_Help_Button>(486, 17, equipmentHelp);
}

// ---- the partner

void obj_PowerUp_HUD::create() {
  onScreen = true;
  shape = &partnerPanel;
  weight = Weight::grave;
  blockedBy = changingRoom | guideThere;
}

// What was learned from a fragment becomes levels at once.
void obj_PowerUp_HUD::step() {
  Monster& monster = active();
  if (levelUp(monster)) effect("obj_sparks2", partnerX, partnerY).onScreen = true;
  monster.computeStats();
  monster.hp = std::min(monster.hp, monster.maxhp);
}

bool obj_PowerUp_HUD::ready() { return armoury() && active().HeldItem > 0; }

void obj_PowerUp_HUD::act() {
  if (!ready()) return;
  takeOff(active());
  first<ItemCard>()->ID = 0;
  PlaySoundFX("snd_Select");
  handComesBack();
}

void obj_PowerUp_HUD::draw(Canvas& canvas) {
  const Monster& monster = active();
  const auto [left, top, right, bottom] = partnerPanel;
  canvas.draw(art::panel(int(right - left), int(bottom - top), art::Frame::speech), left, top);
  canvas.draw(art::sprite("spr_Item_Scene"), style(), left + 3, top + 3);
  canvas.clip({left + 3, top + 3, left + 121, bottom - 3});
  canvas.draw(pictureOf(monster, "stature"), 0, partnerX, partnerY);
  canvas.unclip();
  canvas.draw(art::sprite("spr_Item_Table"), style(), partnerX, 136);
  drawItem(canvas, monster.HeldItem, partnerX, 163, {.slot = 28, .chosen = ImClicked});
  if (const int dish = first<ItemCard>()->ID; dish > 0 && room().number == specialFoodRoom) {
    canvas.ellipse(106, 140, 15, 5, art::shade(art::STONE + 5));
    canvas.ellipse(106, 139, 15, 5, art::shade(art::STONE + 7));
    drawItem(canvas, dish, 106, 130);
  }

  canvas.draw(art::sprite("spr_Item_Cupboard"), style(), 294, 41);

  constexpr double board = 138;
  constexpr int width = 130;
  drawGauge(canvas, board, 52, width, "HP", monster.hp, monster.maxhp, art::LEAF);
  drawGauge(canvas, board, 73, width, "XP", monster.xp, monster.Maxxp, art::BLUE);
  drawStats(canvas, board, 98, monster, {.value = 80, .bonus = width, .condition = 36, .pitch = 17, .rows = 4});
}

// ---- the card

void ItemCard::create() {
  onScreen = true;
  called = armoury() ? "obj_Equipments_Info_HUD" : "obj_PowerUp_Item_Info_HUD";
}

bool ItemCard::suits() const { return armoury() ? canHold(ID, active()) : canUse(ID, active()); }

void ItemCard::draw(Canvas& canvas) {
  canvas.draw(art::paper(282, 104), x, y);
  if (ID == 0)
    return void(write(canvas, x + 141, y + 46, "Choose something from the shelves.",
                      {.colour = paleInk, .align = atMiddle, .shadow = noShadow}));
  std::string name = item(ID).name, does, asks;
  if (const Equipment* worn = equipment(ID)) {
    for (const std::string& effect : worn->effects) does += gameText(effect) + '\n';
    asks = worn->restriction;
  } else if (const PowerUp* used = powerUp(ID)) {
    name = used->name, does = used->text, asks = used->restriction;
  }
  constexpr double middle = 233, height = 34;
  canvas.ellipse(x + middle, y + height, 31, 26, art::shade(art::SAND + 6), .6);
  canvas.draw(art::largeItem(ID, 50), 0, x + middle, y + height);
  write(canvas, x + 13, y + 10, name, {.colour = paleInk, .shadow = noShadow});
  canvas.rectangle({x + 13, y + 21, x + 181, y + 22}, art::shade(art::SAND + 4));
  write(canvas, x + 13, y + 27, does, {.colour = ink, .shadow = noShadow, .width = 180});
  write(canvas, x + 13, y + 84, asks, {.colour = suits() ? paleInk : art::shade(art::FIRE + 3), .shadow = noShadow});
}

void ItemCard::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("Cond", suits());
}

// ---- the shelves

obj_PowerUp_Item::obj_PowerUp_Item(int item) : ListItem(shelves), ID(item) { blockedBy = guideThere; }

bool obj_PowerUp_Item::offered() const { return owned(ID) > 0; }

// Every cell answers a finger by growing dark, even an empty one.
void obj_PowerUp_Item::press() { ImClicked = !blocked(blockedBy); }

void obj_PowerUp_Item::act() {
  if (owned(ID) == 0) return;
  if (ready()) first<ItemCard>()->ID = ID;
  PlaySoundFX("snd_Select");
}

void obj_PowerUp_Item::drawItem(Canvas& canvas) {
  const bool missing = owned(ID) == 0;
  const int bare = 2 * style() + 1;
  drawCell(canvas, *this, "spr_Item_Place", bare - !missing, ID, !missing && first<ItemCard>()->ID == ID);
  if (ID != shelfOf(room().number).back()) return;
  for (double beside = x + shelves.across; beside < shelves.window.right; beside += shelves.across)
    canvas.draw(art::sprite("spr_Item_Place"), bare, beside, y);
}

// ---- the button

void obj_EquipButton::create() {
  onScreen = true;
  sprite = &art::button(armoury() ? "Equip" : "Use", art::LEAF, 72, 24);
  blockedBy = changingRoom | guideThere;
}

bool obj_EquipButton::ready() { return first<ItemCard>()->ID > 0; }

void obj_EquipButton::act() {
  int& chosen = first<ItemCard>()->ID;
  Monster& monster = active();
  if (armoury()) {
    if (!canHold(chosen, monster)) return warn(Warning::cannotHold);
    if (monster.HeldItem != 0) return warn(Warning::alreadyHolding);
    putOn(chosen, monster);
  } else {
    if (!canUse(chosen, monster)) return warn(Warning::cannotUse);
    effect("obj_powerUp_fx", partnerX, partnerY).onScreen = true;
    use(chosen, monster);
  }
  chosen = 0;
  PlaySoundFX("snd_Confirm");
  handComesBack();
}

void obj_EquipButton::draw(Canvas& canvas) {
  if (ready()) canvas.draw(*sprite, ImClicked ? art::down : art::up, x, y);
}
