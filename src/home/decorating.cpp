// Five pages on which the player furnishes the main room, in the room itself: its view, its floor, two layers of
// scenery, and the things that stand in it.
#include "art/art.h"
#include "art/places/scenery.h"
#include "home/furniture.h"
#include "home/home.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/list.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/rooms.h"

namespace {

// Each option shows a whole place. Its size is told here, so that only those in view are painted.
constexpr ListShape row = {.left = 61,
                           .top = 40,
                           .thing = {-24, -24, 24, 24},
                           .rowsInView = 9,
                           .pitch = 52,
                           .sideways = true,
                           .window = {32, 8, 506, 74},
                           .from = 38,
                           .to = 500,
                           .barLength = 480};

// What can be chosen on a page. The pictures of the options lie in several rows on their sheet.
struct Page {
  std::string_view title;
  double &choice, &scrolled;
  int first, last;
  int (*icon)(int option);
};
Page pageOf(int number) {
  switch (number) {
    case backdropPage:
      return {"Background", global.MainRoomBG, global.MainRoomBG_Xpos, 22, 50, [](int id) {
                return id <= 42 ? id - 21 : id == 43 ? 64 : id == 44 ? 70 : id == 50 ? 86 : id + 26;
              }};
    case floorPage:
      return {"Floor", global.DecoFloor, global.DecoFloor_Xpos, 0, 19, [](int id) { return id < 19 ? id + 22 : 69; }};
    case sceneryPage1:
      return {"Scenery 01", global.DecoLayer01, global.DecoLayer01_Xpos, 0, 19, [](int id) {
                return id == 0 ? 0 : id <= 11 ? id + 40 : id + 66;
              }};
    default:
      return {"Scenery 02", global.DecoLayer02, global.DecoLayer02_Xpos, 0, 16, [](int id) {
                return id == 0 ? 0 : id <= 12 ? id + 51 : id == 13 ? 65 : id == 16 ? 88 : id + 62;
              }};
  }
}

Page pageHere() { return pageOf(room().number); }

class Wall : public Backdrop {
 public:
  Wall() : Backdrop(art::background(int(global.MainRoomBG))) {}
  void step() override { sprite = &art::background(int(global.MainRoomBG)); }
};

class obj_BG_change_button : public ListItem {
 public:
  const int MyID;
  explicit obj_BG_change_button(int option) : ListItem(row), MyID(option) {}

  void create() override {
    depth = -600;
    sprite = &art::sprite("spr_deco_ICONS");
    image_index = pageHere().icon(MyID);
  }
  void act() override {
    pageHere().choice = MyID;
    PlaySoundFX("snd_Click02");
  }
  void drawItem(Canvas& canvas) override {
    const bool current = pageHere().choice == MyID;
    canvas.draw(*sprite, int(image_index), x, y, {.blend = current || ImClicked ? 0xff808080 : white});
  }
  void tell(const Tell& tell) const override { tell("MyID", MyID); }
};

// Taken by a press, so that it can be dragged into the room at once.
class obj_Placeable_Decos : public ListItem {
 public:
  const Decoration& decoration;
  explicit obj_Placeable_Decos(const Decoration& decoration) : ListItem(row), decoration(decoration) {}

  void create() override {
    depth = -600;
    sprite = &art::sprite("spr_deco_ICONS");
  }
  bool offered() const override { return owned(decoration.item) > 0; }
  void press() override {
    for (const obj_Decoration& one : all<obj_Decoration>())
      if (one.drag) return;  // the hand is full
    ListItem::press();
    if (!ImClicked) return;
    ImClicked = false;
    PlaySoundFX("snd_Click02");
    for (int place = 1; place <= 12; place++) {
      if (global.Deco[place] != 0) continue;
      if (!take(decoration.item)) return;
      global.DecoCount++;
      spawn<obj_Decoration>(input().x, input().y, place, decoration.item).drag = true;
      return;
    }
    warn(Warning::tooManyDecorations);
  }
  void act() override {}
  void drawItem(Canvas& canvas) override {
    if (!offered()) return canvas.draw(art::sprite("spr_bg_LOCKED"), int(World::current().frames * 0.3), x, y);
    canvas.draw(*sprite, decoration.icon, x, y);
    drawAmount(canvas, x + 21, y + 11, "x" + std::to_string(owned(decoration.item)));
  }
  void tell(const Tell& tell) const override { tell("MyID", decoration.item); }
};

// A suitcase: what is dropped on it goes back into the bag.
class obj_Remove_Deco_Button : public Instance {
 public:
  void create() override {
    onScreen = true;
    depth = -590;
    sprite = &art::sprite("spr_Remove_Deco");
    image_speed = 0;
  }
  void step() override {
    image_index = 0;
    for (const obj_Decoration& one : all<obj_Decoration>())
      if (one.drag && overlap(one.bounds(), bounds())) image_index = 1;
  }
};

// The band behind the options, and the plate with the page's name.
class obj_Deco_Scrollbar_MASK : public Instance {
 public:
  void create() override {
    onScreen = true;
    depth = -580;
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Deco_Band"), 0, 0, 0);
    canvas.draw(art::plate(138, 28), 8, 256);
    write(canvas, 77, 270, room().number == decorationPage ? "Decorations" : pageHere().title,
          {.align = atMiddle, .upright = atMiddle, .font = art::display()});
  }
};

void build() {
  spawn<Wall>();
  placeLayers();
  placeFurniture();
  spawn<obj_Deco_Scrollbar_MASK>();
  placePageArrows(backdropPage, decorationPage, 170, 202, 270);
  spawn<obj_Back_Button>(519, 276);
  if (room().number == decorationPage) {
    int n = 0;
    for (const Decoration& one : decorations()) spawn<obj_Placeable_Decos>(row.x(n), row.y(n), one), n++;
    spawn<obj_Remove_Deco_Button>(470, 272);
    auto& bar = spawn<ScrollBar>(29, 84, row, "obj_Decoration_scrollbar", &global.Deco_Xpos);
    bar.depth = -600, bar.follows = false;
    return;
  }
  const Page page = pageHere();
  for (int option = page.first; option <= page.last; option++)
    spawn<obj_BG_change_button>(row.x(option - page.first), row.y(option - page.first), option);
  spawn<ScrollBar>(29, 84, row, "obj_Decoration_scrollbar", &page.scrolled).depth = -600;
}

}  // namespace

void addDecorating(World& world) {
  for (int page = backdropPage; page < decorationPage; page++)
    addRoom(world, page, build, [page, next = 0]() mutable {  // an option shows a whole place, which takes a while
      if (next > row.rowsInView) return false;
      const Page its = pageOf(page);
      art::sprite("spr_deco_ICONS").frame(its.icon(its.first + next++));
      return true;
    });
  addRoom(world, decorationPage, build);
}
