// The first one that is put into the chain tells what can come of it; a card of the result asks for the partners. When
// all are there and everything asked for is met, the button appears.
#include "fusion/fusion.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "evolution/requirements.h"
#include "fusion/ceremony.h"
#include "home/boxes.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "story/guide.h"
#include "tables/items.h"
#include "tables/rooms.h"

namespace {

constexpr Colour shadow = 0xff008000;  // of who is asked for
constexpr int links = 9;               // of the chain: the first, and room for eight partners

Monster& firstOne() { return global.slot[global.BoxSelectedToKavrul[0]]; }
bool chosen(int slot) { return std::ranges::count(global.BoxSelectedToKavrul, slot) > 0; }

// What was chosen among the cards, and what is still missing.
class obj_Show_Kavrul_Evo : public Instance {
 public:
  const Fusion* option = nullptr;

  void create() override {
    onScreen = true;
    sprite = &art::sprite("spr_Kavrul_Result");
  }
  int Show() const { return option ? option->into->id : -1; }
  bool CanEvo() const {
    if (!option || owned(option->chip) < 1) return false;
    for (int i = 0; i < global.KavrulTotalMons; i++)
      if (global.KavrulMatSelected[i] < 0) return false;
    return std::ranges::all_of(option->needs, [](const Requirement& one) { return meets(one, firstOne()); });
  }
  void choose(const Fusion& one) {
    option = &one;
    global.KavrulTotalMons = double(one.members.size());
    int link = 1;
    for (int i = 1; i < links; i++)
      global.KavrulMat[i] = global.KavrulMatSelected[i] = global.BoxSelectedToKavrul[i] = -1;
    for (const int member : one.members)
      if (member != global.KavrulMat[0]) global.KavrulMat[link++] = member;
  }
  void draw(Canvas& canvas) override {
    canvas.draw(*sprite, option ? 0 : 1, x, y);
    if (!option) return write(canvas, x + 182, y + 32, hint(), {.colour = quiet, .align = atMiddle}), void();
    const Species& into = *option->into;
    const bool known = global.bios[into.id] == 2;
    canvas.draw(art::sprite("d" + std::to_string(into.id) + "_figure"), 0, x + 41, y + 38,
                {.blend = known ? white : black});
    write(canvas, x + 84, y + 10, known ? fitting(art::text(), into.name, 88) : "???", {.colour = yellow});
    drawMarks(canvas, x + 176, y + 8, into);
    canvas.draw(art::sprite("spr_CanEvo"), CanEvo() ? 0 : 1, x + 262, y + 8);
    canvas.rectangle({x + 84, y + 24, x + 276, y + 25}, art::shade(art::VIOLET + 4));
    int line = 0;
    const auto condition = [&](const std::string& words, bool met) {
      drawLabel(canvas, x + 84 + line / 2 * 86, y + 32 + line % 2 * 18, words, met ? white : red);
      line++;
    };
    condition("1 " + item(option->chip).name, owned(option->chip) >= 1);
    for (const Requirement& one : option->needs) condition(label(one), meets(one, firstOne()));
  }
  static std::string_view hint() {
    if (global.KavrulMatSelected[0] < 0) return "Choose the first one from its box.";
    return fusionsOf(global.KavrulMatSelected[0]).empty() ? "Nobody can become one with it."
                                                          : "Choose what they shall become.";
  }
  void tell(const Tell& tell) const override {
    tell("Show", Show());
    tell("CanEvo", CanEvo());
  }
};

obj_Show_Kavrul_Evo& result() { return *first<obj_Show_Kavrul_Evo>(); }

// ---- the chain

// A link with the one who stands in it, or the green shadow of the one who is asked for. A tap lets it go; with the
// first one everything is forgotten.
class Link : public Control {
 public:
  const int MyID;
  explicit Link(int number) : MyID(number) { called = number == 0 ? "obj_KavrulSlot01" : "obj_KavrulSlots"; }

  void create() override {
    onScreen = true;
    sprite = &art::sprite(MyID == 0 ? "spr_Kavrul_First" : "spr_Kavrul_Slots");
    blockedBy |= guideThere | modalPanel;
  }
  bool ready() override { return global.KavrulMatSelected[MyID] != -1; }
  void act() override {
    if (MyID > 0) {
      global.KavrulMatSelected[MyID] = global.BoxSelectedToKavrul[MyID] = -1;
      return;
    }
    forgetFusion();
    result().option = nullptr;
    PlaySoundFX("snd_Clear");
  }
  void draw(Canvas& canvas) override {
    const double asked = global.KavrulMat[MyID], slot = global.BoxSelectedToKavrul[MyID];
    int frame = 0;
    if (MyID > 0) frame = (MyID == links - 1 ? 2 : MyID % 2) + (asked >= 0 ? 0 : 3);
    drawPressed(canvas, *sprite, frame);
    const double middle = x + (MyID == 0 ? 30 : 26), height = y + (MyID == 0 ? 36 : 35);
    if (slot > 0)
      canvas.draw(pictureOf(global.slot[slot], "figure"), 0, middle, height);
    else if (const std::string figure = "d" + number(asked) + "_figure"; art::exists(figure))
      canvas.draw(art::sprite(figure), 0, middle, height, {.blend = shadow});
    else if (asked > 0)  // nobody knows who that may be
      write(canvas, middle, height, "?",
            {.colour = shadow, .align = atMiddle, .upright = atMiddle, .font = art::display()});
  }
  void tell(const Tell& tell) const override { tell("MyID", MyID); }
};

// The box on the right, open.
class Cabinet : public Instance {
 public:
  void create() override { onScreen = true, depth = 10; }
  void draw(Canvas& canvas) override { canvas.draw(art::sprite("spr_Kavrul_Cabinet"), int(global.Box) - 1, x, y); }
};

// A nest of the box: a tap puts its monster into the first free link that asks for it.
class obj_Put_in_Kavrul : public Control {
 public:
  const int StartID;
  explicit obj_Put_in_Kavrul(int nest) : StartID(nest) {}

  void create() override {
    onScreen = true;
    shape = &nestSpace;
    weight = Weight::light;
    blockedBy |= guideThere | modalPanel;
  }
  int MyID() const { return slotOf(StartID); }
  void act() override {
    PlaySoundFX("snd_Pick");
    const double who = global.slot[MyID()].zuvo;
    if (who < 0 || chosen(MyID())) return;
    if (global.KavrulMat[0] < 0) global.KavrulMat[0] = who;
    for (int i = 0; i < links; i++)
      if (global.KavrulMat[i] == who && global.KavrulMatSelected[i] < 0) {
        global.KavrulMatSelected[i] = who;
        global.BoxSelectedToKavrul[i] = MyID();
        return;
      }
  }
  void draw(Canvas& canvas) override { drawNest(canvas, x, ImClicked ? y + 1 : y, MyID(), chosen(MyID())); }
  void tell(const Tell& tell) const override {
    tell("MyID", MyID());
    tell("Selected", chosen(MyID()));
  }
};

// ---- what may come of it

class obj_KavrulOptions : public Control {
 public:
  const int ID;
  explicit obj_KavrulOptions(int number) : ID(number) {}

  void create() override {
    onScreen = true;
    sprite = &art::sprite("spr_Kavrul_Card");
    blockedBy |= guideThere | modalPanel;
  }
  const Fusion* option() const {
    const auto all = fusionsOf(global.KavrulMatSelected[0]);
    return ID <= int(all.size()) ? all[std::size_t(ID - 1)] : nullptr;
  }
  bool ready() override { return option(); }
  void act() override {
    result().choose(*option());
    PlaySoundFX("snd_Select");
  }
  void draw(Canvas& canvas) override {
    const Fusion* mine = option();
    drawPressed(canvas, *sprite, !mine ? 1 : mine == result().option ? 2 : 0);
    if (mine)
      canvas.draw(art::sprite("spr_Icons"), mine->into->id, x, y,
                  {.blend = global.bios[mine->into->id] == 2 ? white : black});
  }
  void tell(const Tell& tell) const override {
    tell("ID", ID);
    tell("EvoInto", option() ? option()->into->id : -4);
  }
};

class obj_Kavrul_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    sprite = &art::button("Fuse", art::ROSE, 160, 30);
    blockedBy |= guideThere | modalPanel;
    step();
  }
  void step() override { visible = ready(); }
  bool ready() override { return result().CanEvo(); }
  void act() override { spawn<obj_KavrulEvo_Screen>(0, 0, *result().option); }
};

void build() {
  forgetFusion();
  auto& wall = spawn<Backdrop>(0, 0, art::sprite("bg_Item_Wall"));
  wall.image_index = 4, wall.image_speed = 0;
  wall.depth = 1000;
  spawn<obj_Back_Button>(519, 17);
  spawn<Link>(8, 5, 0);
  for (int i = 1; i < links; i++) spawn<Link>(18 + 52 * i, 6, i);
  spawn<obj_Show_Kavrul_Evo>(8, 82);
  spawn<obj_Kavrul_Button>(150, 180);
  for (int i = 0; i < 20; i++) spawn<obj_KavrulOptions>(22 + i % 10 * 28.4, 220 + i / 10 * 29, i + 1);
  spawn<Cabinet>(296, 98);
  for (int nest = 0; nest < nestsInBox; nest++)
    spawn<obj_Put_in_Kavrul>(315 + nest % 10 * 22, 117 + nest / 10 * 26, nest + 1);
  for (int box = 1; box <= boxes; box++) spawn<obj_Folder_Box_Mini>(307 + int(19.2 * (box - 1)), 90, box);
  spawn<obj_Help_Button>(519, 52, 3);
}

}  // namespace

void addFusionRoom(World& world) { addRoom(world, fusionRoom, build); }
