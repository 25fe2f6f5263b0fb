// Another look for the partner. What stands on the stage is worn at once; what has not been earned is only a shadow.
#include <algorithm>
#include <map>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "home/home.h"
#include "record/when.h"
#include "screen/chrome.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "tables/rooms.h"
#include "tables/table.h"

namespace {

struct Look {
  std::string name;
  When earned;
};
// Of the partner; its own comes first.
std::vector<Look> wardrobe() {
  std::vector<Look> all{{"Default", {}}};
  for (const auto& row : Table("skins.tsv"))
    if (row.whole("id") == active().zuvo) all.push_back({gameText(row.text("name")), row.text("when")});
  return all;
}

class obj_Skin_Name_HUD : public Instance {
 public:
  int SelectedSkin = 1;
  const std::vector<Look> looks = wardrobe();

  void create() override {
    onScreen = true;
    step();
  }
  bool CanUse() const { return looks[std::size_t(SelectedSkin - 1)].earned.holds(); }
  void step() override { active().Skin = CanUse() ? SelectedSkin : 1; }
  void draw(Canvas& canvas) override {
    canvas.draw(art::panel(196, 30, art::Frame::speech), x, y);
    const std::string& name = looks[std::size_t(SelectedSkin - 1)].name;
    const art::Font& font = art::display().width(name) < 180 ? art::display() : art::text();
    write(canvas, x + 98, y + 15, name, {.align = atMiddle, .upright = atMiddle, .font = font});
    if (active().zuvo < 0) return;
    Monster shown = active();
    shown.Skin = SelectedSkin;
    const Sprite& body = pictureOf(shown, "home_idle");
    const Box box = body.box(0);
    constexpr double middle = 269, feet = 242;
    canvas.ellipse(middle, feet - 2, 56, 8, black, .35);
    canvas.draw(body, CanUse() ? int(World::current().frames / 3) : 0, middle - int(box.left + box.right), feet,
                {.xscale = 2, .yscale = 2, .blend = CanUse() ? white : black});
  }
  void tell(const Tell& tell) const override { tell("SelectedSkin", SelectedSkin); }
};

class obj_Skin_Seta : public Control {
 public:
  const int way;
  explicit obj_Skin_Seta(int way) : way(way) {}

  void create() override {
    onScreen = true;
    sprite = &art::sprite("spr_Arrows");
    image_index = way > 0;
    step();
  }
  void step() override { visible = ready(); }
  bool ready() override {
    const auto& stage = *first<obj_Skin_Name_HUD>();
    const int next = stage.SelectedSkin + way;
    return next >= 1 && next <= int(stage.looks.size());
  }
  void act() override {
    first<obj_Skin_Name_HUD>()->SelectedSkin += way;
    PlaySoundFX("snd_Arrow");
  }
};

// The look that a skin shows: another creature's, or another of its own.
double lookOf(int id, std::string_view ending) {
  if (ending.starts_with('=')) return numberOf<int>(ending.substr(1));
  constexpr std::string_view own[] = {"", "_B", "_C"};  // 4.1, 245.2, 245.3
  const auto found = std::ranges::find(own, ending);
  if (found == std::end(own)) complain("must be _B, _C, = and a creature, or nothing");
  return id + .1 * double(found - own + 1);
}

void expectSkins() {
  std::map<int, int> worn;
  for (const auto& row : Table("skins.tsv")) {
    const int id = row.whole("id"), next = 2 + worn[id]++;
    if (row.whole("skin") != next) row.wrong("skin", "must be ", next);
    const double look = row.read("ending", [id](std::string_view ending) { return lookOf(id, ending); });
    const std::string strips = art::stripsOf(row.text("ending").empty() ? look : id);
    if (row.text("strips") != strips) row.wrong("strips", "must be ", strips);
    if (!art::hasLook(look)) row.wrong("ending:", "creature ", look, " is missing in creatures.tsv");
  }
}

void build() {
  placeMenuFrame("bg_Salon");
  spawn<obj_Skin_Name_HUD>(171, 262);  // at the foot of the stage, where no wing covers it
  spawn<obj_Skin_Seta>(112, 150, -1);
  spawn<obj_Skin_Seta>(426, 150, 1);
}

}  // namespace

void addSalon(World& world) {
  expectSkins();
  addRoom(world, skinRoom, build);
}
