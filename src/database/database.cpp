// A strip of cells along the foot of each page; a tap on one opens its entry in the book above. Who was only seen is a
// hologram without a word about it.
#include "database/database.h"

#include <map>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "screen/chrome.h"
#include "screen/list.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "tables/table.h"

namespace {

enum State { unmet, seen, owned };
enum Text { description = 1, ability = 2 };

constexpr ListShape strip = {.left = 53,
                             .top = 249,
                             .rowsInView = 10,
                             .pitch = 48,
                             .sideways = true,
                             .window = {28, 224, 510, 274},
                             .from = 30,
                             .to = 508,
                             .barLength = 480};
constexpr double words = 236, wordsWide = 262;  // the right page of the book
constexpr double photoX = 113, photoY = 170, feet = 181;

int stageHere() { return room().number - firstSpeciesPage + 1; }

double& scrolled(int stage) {
  double* const places[] = {&global.BabyI_X,    &global.BabyII_X, &global.Rookie_X, &global.Champion_X,
                            &global.Ultimate_X, &global.Mega_X,   &global.Ultra_X,  &global.NoLevel_X};
  return *places[stage - 1];
}

// ---- what the book says

struct Technique {
  std::string name, rules;
};
const Technique& technique(int number) {
  static auto all = [] {
    std::map<int, Technique> all;
    for (const auto& row : Table("techniques.tsv"))
      all[row.whole("id")] = {std::string(row.text("name")), gameText(row.text("rules"))};
    return all;
  }();
  return all[number];
}

std::string_view abilityText(int number) {
  static auto all = [] {
    std::map<int, std::string> all{{0, "Has no special ability."}};
    for (const auto& row : Table("abilities.tsv")) all[row.whole("id")] = gameText(row.text("text"));
    return all;
  }();
  return all[number];
}

std::string painters(int id) {
  for (const auto& row : Table("painters.tsv"))
    for (const std::string_view one : wordsOf(row.text("species")))
      if (numberIn<int>(one) == id) return gameText(row.text("credit"));
  return "*Drawn by the game itself";
}

// ---- the open entry

class obj_Bios : public Instance {
 public:
  int Bios = 0;  // nobody yet
  Text Show = description;
  double img_Ind = 0;

  void create() override {
    onScreen = true;
    depth = 100;
  }
  State state() const { return Bios == 0 ? unmet : State(global.bios[Bios]); }
  const Species& one() const { return species(Bios); }
  void open(int id) {
    Bios = id;
    img_Ind = 0;
    if (state() != owned) Show = description;
  }
  void step() override { img_Ind += 0.4; }

  void draw(Canvas& canvas) override {
    const int stage = stageHere();
    canvas.draw(art::sprite("spr_Bios_Book"), stage - 1, x, y);
    canvas.draw(art::sprite("spr_EvoRoom_Name"), stage - 1, 276, 4);
    drawPhoto(canvas);
    if (state() == unmet) return;
    write(canvas, words, y + 9, one().name, {.font = art::display()});
    if (state() == seen) {
      write(canvas, words, y + 29, "???");
      return;
    }
    writeText(canvas);
    double at = words;
    constexpr double row = 180, wide = 92;
    const auto fact = [&](std::string_view strip, int code, std::string_view name) {
      canvas.draw(art::sprite(strip), code, at, row);
      write(canvas, at + 17, row + 2, name);
      at += wide;
    };
    fact("spr_Family", one().family, familyName(one().family));
    fact("spr_ElemAttribute", one().element, elementName(one().element));
    fact("spr_Attribute", one().attribute, attributeName(one().attribute));
  }
  void tell(const Tell& tell) const override {
    tell("Bios", Bios);
    tell("Show", Show);
  }

 private:
  void writeText(Canvas& canvas) const {
    const Writing page = {.width = int(wordsWide), .pitch = 10};
    double top = y + 29;
    if (Show == description) {
      write(canvas, words, top, gameText(one().description), page);
      return;
    }
    if (one().ability > 0) {
      write(canvas, words, top, "- " + gameText(abilityName(one().ability)) + " -", {.colour = yellow});
      top += 2 * page.pitch;
    }
    write(canvas, words, top, abilityText(one().ability), page);
  }
  void drawPhoto(Canvas& canvas) const {
    constexpr int hologram = 10, nobody = 11;
    const int picture = state() == owned ? one().family : state() == seen ? hologram : nobody;
    canvas.draw(art::sprite("spr_Bios_Photo"), picture, photoX, photoY);
    if (state() == unmet) return;
    const Sprite& creature = art::sprite('d' + std::to_string(Bios) + "_photo");
    const Box box = creature.box(0);
    Look look;
    if (state() == owned)
      canvas.ellipse(photoX, feet - 1, (box.right - box.left) * .4, 5, black, .35);
    else
      look.alpha = 0.75, look.blend = 0xff00ffff;
    constexpr double half = 91;
    const double middle = (box.left + box.right) / 2;
    canvas.clip({photoX - half, 38, photoX + half, 186});
    canvas.draw(creature, int(img_Ind), photoX - int(middle), feet, look);
    canvas.unclip();
  }
};

obj_Bios& book() { return *first<obj_Bios>(); }

// Turns the page from the description to the ability, and back.
class obj_BIOS_Skill_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    look = sunk;
    image_speed = 0;
    step();
  }
  void step() override {
    sprite = &art::button(book().Show == description ? "Ability" : "Info", art::BLUE, 84, 17);
    visible = ready();
  }
  bool ready() override { return book().state() == owned && stageHere() > Stage::babyI; }
  void act() override { book().Show = book().Show == description ? ability : description; }
};

// ---- the cells

class obj_BioIcon : public ListItem {
 public:
  const int id;  // 0: a place without a species
  explicit obj_BioIcon(int species) : ListItem(strip), id(species) {}

  void create() override {
    sprite = &art::sprite("spr_Bios_Cell");
    look = sunk;
  }
  bool Obtained() const { return id > 0 && global.bios[id] > 0; }
  void act() override {
    PlaySoundFX(Obtained() ? "snd_Click05" : "snd_warning");
    if (Obtained()) book().open(id);
  }
  void drawItem(Canvas& canvas) override {
    drawPressed(canvas, *sprite, Obtained() ? 0 : 1);
    const Look look{.blend = Obtained() ? white : black};
    const double down = ImClicked ? 2 : 0;
    if (id > 0)
      canvas.draw(art::sprite('d' + std::to_string(id) + "_figure"), 0, x, y + down, look);
    else
      canvas.draw(art::sprite("egg0_idle"), 0, x, y + 18 + down, look);
    obj_target& ring = *first<obj_target>();
    if (id == 0 || book().Bios != id) return;
    ring.x = x, ring.y = y;
    ring.drawSelf(canvas);
  }
  void tell(const Tell& tell) const override {
    tell("id", id);
    tell("Obtained", Obtained());
  }
};

// ---- what a pointer that rests on a small picture brings up

// A finger has to press it, a mouse rests on it.
template <class Hint>
class Hinted : public Instance {
 public:
  void create() override { onScreen = true; }
  void pointerEnter() override {
    if (!device().touch) show();
  }
  void press() override {
    if (device().touch) show();
  }
  void release() override {
    if (device().touch) hide();
  }
  void pointerLeave() override { hide(); }
  bool reachable() override { return visible; }

 protected:
  virtual void open() = 0;
  Ref<Hint> hint;

 private:
  void show() {
    if (visible && !hint) open();
  }
  void hide() {
    if (hint) hint->destroy();
  }
};

// A panel beside the pointer, never over the edge of the screen.
class HintPanel : public Instance {
 public:
  int width = 0, height = 0;
  double aside = 0, above = 0;

  void create() override {
    onScreen = true;
    depth = -700;
    endStep();
  }
  void endStep() override {
    x = within(input().x - aside, 2, screenWidth - width - 2);
    y = within(input().y - above, 2, screenHeight - height - 2);
  }
  void draw(Canvas& canvas) override { canvas.draw(art::panel(width, height, art::Frame::speech), x, y); }
};

class obj_AtkTypes_HUD : public HintPanel {
 public:
  const int iAm, MyIcon;
  obj_AtkTypes_HUD(int slot, int kind) : iAm(slot), MyIcon(kind) { width = 186, height = 88, aside = 190; }

  void draw(Canvas& canvas) override {
    HintPanel::draw(canvas);
    const Technique& kind = technique(MyIcon);
    const std::string heading = iAm == 1 ? "First Technique: " : "Second Technique: ";
    write(canvas, x + 9, y + 8, heading + kind.name, {.colour = yellow});
    canvas.draw(art::sprite("spr_AtkTypes_icon"), MyIcon, x + 9, y + 25);
    write(canvas, x + 30, y + 24, kind.rules, {.width = 148, .pitch = 9});
  }
  void tell(const Tell& tell) const override {
    tell("iAm", iAm);
    tell("MyIcon", MyIcon);
  }
};

class obj_AtkTypes_Button : public Hinted<obj_AtkTypes_HUD> {
 public:
  const int iAm;  // the first technique or the second
  explicit obj_AtkTypes_Button(int slot) : iAm(slot) {}

  void create() override {
    Hinted::create();
    sprite = &art::sprite("spr_AtkTypes_icon");
    step();
  }
  int kind() const { return iAm == 1 ? book().one().tech1 : book().one().tech2; }
  void step() override {
    visible = book().Show == ability && kind() > 0;
    image_index = std::max(0, kind());
  }
  void open() override { hint = spawn<obj_AtkTypes_HUD>(0, 0, iAm, kind()); }
};

class obj_Artist_HUD : public HintPanel {
 public:
  const std::string Artists = painters(book().Bios);
  obj_Artist_HUD() {
    int lines = 1;
    for (const std::string_view line : split(Artists, '\n'))
      width = std::max(width, art::text().width(line) + 18), lines++;
    height = 6 + 10 * lines;
    above = 48;
  }
  void draw(Canvas& canvas) override {
    HintPanel::draw(canvas);
    write(canvas, x + 9, y + 8, Artists, {.pitch = 10});
  }
};

class obj_Artist_Button : public Hinted<obj_Artist_HUD> {
 public:
  void create() override {
    Hinted::create();
    sprite = &art::button("brush", art::STEEL, art::Shape::round, 8);
    step();
  }
  void step() override { visible = book().Bios != 0; }
  void open() override { hint = spawn<obj_Artist_HUD>(0, 0); }
};

// ---- a page

void buildPage() {
  const int stage = stageHere();
  global.BiosLastPage = room().number;
  placeMenuFrame();
  spawn<obj_Bios>(6, 29);
  spawn<obj_target>(0, 0).visible = false;  // the chosen cell draws it, within the window of the strip
  spawn<obj_BIOS_Skill_Button>(278, 202);
  spawn<obj_Artist_Button>(196, 204);
  for (int slot = 1; slot <= std::min(2, stage - 1); slot++) spawn<obj_AtkTypes_Button>(316 + 20 * slot, 198, slot);

  std::vector<int> cells;
  for (const Species& one : allSpecies()) {
    if (one.stage != stage || one.cell < 0) continue;
    if (one.cell >= int(cells.size())) cells.resize(std::size_t(one.cell) + 1);
    cells[std::size_t(one.cell)] = one.id;
  }
  for (int n = 0; n < int(cells.size()); n++) spawn<obj_BioIcon>(strip.x(n), strip.y(n), cells[std::size_t(n)]);
  spawn<ScrollBar>(29, 285, strip, "obj_BiosScrollbar", &scrolled(stage));
  placePageArrows(firstSpeciesPage, lastSpeciesPage, 14, 524, strip.top);
}

// Whoever stands in the book needs a picture, a few words and a place of its own.
void expectEntries() {
  std::map<std::pair<int, int>, std::string> cells;
  for (const Species& one : allSpecies()) {
    const auto [there, free] = cells.emplace(std::pair(one.stage, one.cell), one.name);
    if (!free && one.cell >= 0) complain("species.tsv: ", one.name, " (", one.id, ") has the cell of ", there->second);
    const bool seen = art::hasLook(one.id);
    if (seen && !one.description.empty()) continue;
    complain("species.tsv: ", one.name, " (", one.id, ") is missing in ",
             seen ? "species-descriptions.tsv" : "creatures.tsv, which tells what it looks like");
  }
}

}  // namespace

void addDatabaseRooms(World& world) {
  expectEntries();
  for (int page = firstSpeciesPage; page <= lastSpeciesPage; page++) addRoom(world, page, buildPage);
}
