// The player's skills, on four pages of a tree. Points come with every level of the player; a skill is bought once and
// kept.
#include "art/interface/skills.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "home/home.h"
#include "record/items.h"
#include "screen/chrome.h"
#include "screen/hand.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/rooms.h"
#include "tables/table.h"

namespace {

constexpr double treeX = 10, treeY = 70, panelX = 324;
constexpr Colour lit = 0xff00ff7d, notYet = 0xff6e6e6e;

struct Part {  // how much of a skill
  int skill = 0;
  double value = 1;
  bool owned() const { return global.KelvarSkill[skill] >= value; }
};
struct Node : Part {
  std::string name, description;
  double price = 0;
  std::vector<Part> needs;
  bool open() const { return std::ranges::all_of(needs, &Part::owned); }
};
const std::vector<Node>& nodes() {  // by their pictures
  static const std::vector<Node> all = [] {
    std::vector<Node> all;
    for (const auto& row : Table("skills.tsv")) {
      Node node;
      node.skill = row.whole("skill"), node.value = row.number("value");
      node.name = row.text("name"), node.description = gameText(row.text("description"));
      node.price = row.number("price");
      for (const std::string_view need : wordsOf(row.text("needs"))) {
        constexpr double anything = 0.01;
        const auto [skill, value] = pairOf(need, '*', anything);
        node.needs.push_back({skill, value});
      }
      all.push_back(std::move(node));
    }
    return all;
  }();
  return all;
}

class obj_KelvarSkill_Tree : public Instance {
 public:
  int Show = 0;
  int chosen = -1;  // the picture of a skill

  void create() override { onScreen = true; }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_KS_Tree"), Show, x, y);
    for (const art::SkillWay& way : art::skillWays())
      if (way.page == Show && nodes()[std::size_t(way.from)].owned()) light(canvas, way.points);
  }
  void tell(const Tell& tell) const override { tell("Show", Show); }

 private:
  void light(Canvas& canvas, const std::vector<int>& way) const {
    for (std::size_t i = 0; i + 3 < way.size(); i += 2) {
      const auto [x0, x1] = std::minmax(way[i], way[i + 2]);
      const auto [y0, y1] = std::minmax(way[i + 1], way[i + 3]);
      canvas.rectangle({x + x0 - 1, y + y0 - 1, x + x1 + 2, y + y1 + 2}, lit, .3);
      canvas.rectangle({x + x0, y + y0, x + x1 + 2, y + y1 + 2}, lit);
    }
  }
};
obj_KelvarSkill_Tree& tree() { return *first<obj_KelvarSkill_Tree>(); }
const Node* chosen() { return tree().chosen < 0 ? nullptr : &nodes()[std::size_t(tree().chosen)]; }

class obj_KelvarSkill_Icon : public Control {
 public:
  const int number;
  explicit obj_KelvarSkill_Icon(int number) : number(number) {}

  void create() override {
    onScreen = true;
    depth = -10;
    weight = Weight::light;
    sprite = &art::sprite("spr_KS_Icons");
    step();
  }
  const Node& node() const { return nodes()[std::size_t(number)]; }
  void step() override { visible = ready(); }
  bool ready() override { return art::skillSpots()[std::size_t(number)].page == tree().Show; }
  void act() override {
    tree().chosen = number;
    PlaySoundFX("snd_Select");
  }
  void draw(Canvas& canvas) override {
    if (tree().chosen == number) canvas.draw(art::sprite("spr_KS_Halo"), 0, x, y);
    const bool open = node().open();
    canvas.draw(*sprite, number, x, y,
                {.blend = ImClicked ? (open ? pressedTint : 0xff313131)
                          : open    ? white
                                    : notYet});
    if (node().owned()) canvas.draw(art::sprite("spr_KS_Bought"), 0, x + 40, y + 38);
  }
  void tell(const Tell& tell) const override {
    tell("ID", node().skill);
    tell("SkillBought", node().owned());
    tell("Locked", !node().open());
  }
};

class obj_KelvarSkill_Buttons : public Control {
 public:
  const int ID;
  explicit obj_KelvarSkill_Buttons(int page) : ID(page) {}

  void create() override {
    onScreen = true;
    depth = 10;
    sprite = &art::sprite("spr_KS_Tabs");
  }
  void act() override {
    tree().Show = ID;
    tree().chosen = -1;
    PlaySoundFX("snd_Page");
  }
  void draw(Canvas& canvas) override {
    const bool shown = tree().Show == ID;
    canvas.draw(*sprite, ID, x, y - (shown ? 10 : 0) + (ImClicked ? 2 : 0), {.blend = shown ? white : 0xffb0b0b0});
  }
};

class obj_KelvarSkill_Buy : public Control {
 public:
  void create() override {
    onScreen = true;
    depth = -10;
    sprite = &art::button("Buy", art::LEAF, 110, 26);
    look = framed;
    step();
  }
  void step() override { visible = ready(); }
  bool ready() override { return chosen() && !chosen()->owned() && chosen()->open(); }
  void act() override {
    const Node& node = *chosen();
    if (!pay(node.price, global.KS_Points)) return warn(Warning::notEnoughPoints);
    global.KelvarSkill[node.skill] = node.value;
    tree().chosen = -1;
    PlaySoundFX("snd_buy");
    handComesBack();
  }
};

class obj_KelvarSkill_Tree_HUD : public Instance {
 public:
  void create() override { onScreen = true; }
  void draw(Canvas& canvas) override {
    canvas.draw(art::panel(206, 208), x, y);
    write(canvas, x + 12, y + 11, "Kelvar Points", {.colour = quiet});
    write(canvas, x + 194, y + 9, number(global.KS_Points), {.align = atEnd, .font = art::display()});
    canvas.rectangle({x + 10, y + 27, x + 196, y + 28}, art::shade(art::VIOLET + 4));
    const Node* node = chosen();
    if (!node) {  // what the page is about, as a shadow on the glass
      constexpr int about[] = {314, 381, 183, 364};
      const Sprite& sign = art::largeItem(about[tree().Show], 120);
      const Box seen = sign.box(0);
      canvas.draw(sign, 0, x + 103 - (seen.left + seen.right) / 2, y + 118 - (seen.top + seen.bottom) / 2,
                  {.alpha = .14});
      write(canvas, x + 103, y + 118, "Choose a skill from the tree.",
            {.colour = quiet, .align = atMiddle, .upright = atMiddle});
      return;
    }
    canvas.draw(art::sprite("spr_KS_Halo"), 0, x + 79, y + 40);
    canvas.draw(art::sprite("spr_KS_Icons"), tree().chosen, x + 79, y + 40);
    write(canvas, x + 12, y + 96, node->name, {.colour = yellow});
    const Colour price = node->owned() ? quiet : global.KS_Points < node->price ? red : white;
    write(canvas, x + 194, y + 96, number(node->price), {.colour = price, .align = atEnd});
    write(canvas, x + 103, y + 113, node->description, {.align = atMiddle, .width = 178, .pitch = 12});
    const std::string_view why = node->owned()  ? "Owned"
                                 : node->open() ? ""
                                                : "Something else has to be learned first.";
    write(canvas, x + 103, y + 184, why, {.colour = quiet, .align = atMiddle});
  }
  void tell(const Tell& tell) const override { tell("SelectedSkill", chosen() ? chosen()->skill : -1); }
};

void build() {
  placeMenuFrame();
  spawn<obj_KelvarSkill_Tree>(treeX, treeY);
  spawn<obj_KelvarSkill_Tree_HUD>(panelX, treeY);
  for (int page = 0; page < 4; page++) spawn<obj_KelvarSkill_Buttons>(13 + 75 * page, 47, page);
  for (int node = 0; node < int(nodes().size()); node++) {
    const art::SkillSpot& spot = art::skillSpots()[std::size_t(node)];
    spawn<obj_KelvarSkill_Icon>(treeX + spot.x, treeY + spot.y, node);
  }
  spawn<obj_KelvarSkill_Buy>(panelX + 103, treeY + 188);
}

void expectSpots() {
  const std::size_t spots = art::skillSpots().size();
  if (nodes().size() > spots)
    complain("skills.tsv: ", nodes()[spots].name,
             " is missing in art/interface/skills.cpp, where all have a spot in the same order");
}

}  // namespace

void addSkills(World& world) {
  expectSpots();
  addRoom(world, skillRoom, build);
}
