// A shelf of plugs and a console with three ports. A tap on a plug shows what its leader does; "Equip" puts it into
// the first free port, a tap on a port pulls it out again.
#include <algorithm>
#include <array>
#include <vector>

#include "art/interface/buttons.h"
#include "battle/leaders/plugs.h"
#include "leaders/leaders.h"
#include "screen/chrome.h"
#include "screen/list.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "story/guide.h"
#include "tables/leaders.h"
#include "tables/rooms.h"
#include "tables/table.h"
#include "talk/passages.h"

namespace {

constexpr double consoleX = 8, consoleY = 32;
constexpr Colour inUse = 0xff808080;

constexpr ListShape shelf = {.left = 299,
                             .top = 62,
                             .rowsInView = 7,
                             .pitch = 30,
                             .window = {292, 44, 518, 262},
                             .from = 50,
                             .to = 250,
                             .barLength = 196,
                             .notch = 5};
// Whoever is not among them follows at the end.
constexpr int order[] = {8,  39, 33, 34, 46, 5,  6,  11, 10, 21, 38, 26, 44, 24, 25, 27,
                         28, 29, 30, 40, 14, 12, 43, 4,  19, 47, 20, 17, 2,  36, 37, 9,
                         15, 16, 3,  1,  7,  22, 48, 31, 35, 41, 23, 18, 45, 13, 42, 32};

std::array<double*, 3> ports() { return {&global.LeaderSkill_01, &global.LeaderSkill_02, &global.LeaderSkill_03}; }

bool plugged(int leader) {
  for (const double* port : ports())
    if (*port == leader) return true;
  return false;
}

// The screen of the console: who is on offer.
class obj_Leader_HUD : public Instance {
 public:
  int show = 0;  // 0 nobody

  void create() override {
    onScreen = true;
    depth = -100;
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Leader_Console"), 0, x, y);
    const Leader* offered = leader(show);
    if (!offered) {
      const bool any = std::ranges::count(global.LeadSkillUnlocked, 1) > 0;
      write(canvas, x + 139, y + 98, any ? "Choose a leader from the list." : "Leader skills are crafted in the city.",
            {.colour = quiet, .align = atMiddle, .upright = atMiddle});
      return;
    }
    write(canvas, x + 22, y + 18, offered->name, {.colour = yellow});
    std::string words = "Leader Skill: " + offered->skill + "\n\n" + gameText(offered->text);
    if (!offered->more.empty()) words += "\n\n" + gameText(offered->more);
    write(canvas, x + 22, y + 32, words, {.width = 236, .pitch = 10});
    canvas.draw(art::sprite("spr_Leader_Beam"), 0, x + 134, y + 165);
    canvas.draw(art::sprite("d" + std::to_string(offered->species) + "_figure"), 0, x + 134, y + 140,
                {.alpha = 0.9, .blend = 0xffb0fff0});
    canvas.draw(art::sprite("spr_Leader_plugs"), show, x + 118, y + 163);
  }
  void tell(const Tell& tell) const override { tell("show", show); }
};

void offer(int leader) { first<obj_Leader_HUD>()->show = leader; }

// One plug on the shelf. Those that are still to be made are locked; those in a port are grey.
class obj_Leader_Plug : public ListItem {
 public:
  const int MyID;
  explicit obj_Leader_Plug(int leader) : ListItem(shelf), MyID(leader) {}

  void create() override {
    depth = -120;
    sprite = &art::sprite("spr_Leader_Cells");
    blockedBy |= guideThere;
  }
  bool CanUse() const { return global.LeadSkillUnlocked[MyID] == 1; }
  bool offered() const override { return CanUse() && !plugged(MyID); }
  void act() override {
    PlaySoundFX("snd_Pick");
    offer(MyID);
  }
  void drawItem(Canvas& canvas) override {
    canvas.draw(*sprite, CanUse() ? MyID : 0, x, y, {.blend = plugged(MyID) || ImClicked ? inUse : white});
    if (first<obj_Leader_HUD>()->show == MyID) canvas.frame({x - 2, y - 16, x + 214, y + 17}, yellow);
  }
  void tell(const Tell& tell) const override { tell("MyID", MyID); }
};

// One of the three ports. Its plug slides in and out.
class Port : public Control {
 public:
  const int slot;
  explicit Port(int slot) : slot(slot) {
    called = std::array<std::string_view, 3>{"obj_USB01", "obj_USB02", "obj_USB03"}[std::size_t(slot)];
  }

  void create() override {
    onScreen = true;
    depth = -130;
    sprite = &art::sprite("spr_Leader_Loaded");
    weight = Weight::grave;
    blockedBy |= guideThere;
  }
  double& leader() const { return *ports()[std::size_t(slot)]; }
  void take(int one) {
    constexpr double click = 6;
    leader() = one;
    h = -20, image_alpha = 0;
    alarm[heard] = click;
  }
  void act() override {
    constexpr double out = 8;
    goAway = true;
    alarm[empty] = out;
    offer(0);
    PlaySoundFX("snd_USB_out");
  }
  bool ready() override { return leader() != 0 && !goAway; }
  void ring(int clock) override {
    if (clock == heard) return PlaySoundFX("snd_LeaderUSB_IN");
    leader() = 0;
    goAway = false;
  }
  void step() override {
    constexpr double sliding = 3, fading = 0.2;
    h = within(h + (goAway ? -sliding : sliding), -20, 0);
    image_alpha = within(image_alpha + (goAway ? -fading : fading), 0, 1);
  }
  void draw(Canvas& canvas) override {
    if (leader() == 0) return canvas.draw(*sprite, 0, x, y);
    canvas.draw(*sprite, int(leader()), x - h, y, {.alpha = image_alpha, .blend = ImClicked ? pressedTint : white});
  }

 private:
  enum Clock { empty, heard };
  double h = 0;  // how far it stands out
  bool goAway = false;
};

// A leader in hand goes into the first port that is free.
class obj_Apply_Leader_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    depth = -140;
    sprite = &art::button("Equip", art::LEAF, 80, 24);
    blockedBy |= guideThere;
    step();
  }
  void step() override { visible = first<obj_Leader_HUD>()->show != 0; }
  void act() override {
    PlaySoundFX("snd_Click02");
    const int chosen = std::exchange(first<obj_Leader_HUD>()->show, 0);
    for (Port& port : all<Port>())
      if (port.leader() == 0) return port.take(chosen);
    warn(Warning::noLeaderSlot);
  }
};

void buildChoice() {
  placeMenuFrame();
  spawn<obj_Leader_HUD>(consoleX, consoleY);
  for (const int slot : {0, 1, 2}) spawn<Port>(consoleX + 24 + 88 * slot, consoleY + 205, slot);
  spawn<obj_Apply_Leader_Button>(207, 211);
  auto& bar = spawn<ScrollBar>(527, 56, shelf, "obj_Leader_Scrollbar");
  const obj_Leader_Plug *last = nullptr, *mine = nullptr;  // the first that one has: it opens with it at the top
  std::vector<int> plugs;
  for (const Leader& one : leaders()) plugs.push_back(one.id);
  std::ranges::stable_sort(plugs, {}, [](int leader) { return std::ranges::find(order, leader); });
  for (int n = 0; const int leader : plugs) {
    last = &spawn<obj_Leader_Plug>(shelf.x(n), shelf.y(n), leader);
    if (!mine && last->CanUse()) mine = last;
    n++;
  }
  if (mine) bar.reveal(*last), bar.reveal(*mine);
  spawn<obj_Help_Button>(486, 17, 1);
}

// The save and all pictures know them by number.
void expectLeaders() {
  for (int number = 1; const Leader& one : leaders()) {
    if (one.id != number) complain("leaders.tsv: ", one.name, " must have the id ", number, ", not ", one.id);
    if (!traitOfLeader(one.id))
      complain("leaders.tsv: ", one.name, " (", one.id,
               ") is missing in battle/leaders/rows.cpp, which says what it does");
    number++;
  }
}

}  // namespace

void addLeaderRooms(World& world) {
  expectLeaders();
  addRoom(world, leaderRoom, buildChoice);
}
