// The bench of the leader crafter. What a leader's skill takes stands on it: the leader itself as the partner, a Pen
// Drive, two things and some Leader Essence. All of it changes hands in the one frame in which the light is brightest.
#include <algorithm>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/items/items.h"
#include "evolution/evolution.h"
#include "items/shop.h"
#include "items/sources.h"
#include "leaders/leaders.h"
#include "record/items.h"
#include "screen/dialogue.h"
#include "screen/list.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/items.h"
#include "tables/leaders.h"
#include "talk/talk.h"

namespace {

constexpr double inFrontOfMap = -9500;  // but behind whoever speaks
constexpr int penDrive = 212, essence = 447;
constexpr Colour pale = 0xffe7ffff;
constexpr ListShape rows = {.left = 248,
                            .top = 65,
                            .rowsInView = 3,
                            .pitch = 31,
                            .window = {244, 62, 464, 163},
                            .from = 55,
                            .to = 150,
                            .barLength = 79,
                            .notch = 1};

class obj_Leader_Craft_FX;
bool atWork() { return exists<obj_Leader_Craft_FX>(); }

class obj_Leader_Crafting_HUD : public Instance {
 public:
  const Leader* chosen = nullptr;

  void create() override;
  void step() override {
    if (!leaving || exists<TalkBox>()) return;
    global.CanMoveCam = 1;
    global.Chat = 0;
    for (const Ref<Instance>& part : parts)
      if (part) part->destroy();
    destroy();
  }
  void leave() {
    leaving = true;
    say(*this, "S38 farewell"_said);
  }
  void craft();
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("Iam", chosen ? chosen->id : 0); }

 private:
  template <class T>
  T& add(T& part) {
    part.depth = inFrontOfMap;
    parts.emplace_back(part);
    return part;
  }
  std::vector<Ref<Instance>> parts;
  bool leaving = false;
};

obj_Leader_Crafting_HUD& bench() { return *first<obj_Leader_Crafting_HUD>(); }

// ---- what it takes

std::array<Material, 4> asked(const Leader& leader) {
  return {{{penDrive, 1},
           {leader.material[0], leader.count[0]},
           {leader.material[1], leader.count[1]},
           {essence, leader.essence}}};
}
bool enough(const Material& one) { return owned(one.item) >= one.count; }

void obj_Leader_Crafting_HUD::craft() {
  if (active().zuvo != chosen->species) return say(*this, "S38 wrong leader"_said);
  const auto needs = asked(*chosen);
  if (!enough(needs.back())) {
    warn(Warning::notEnoughEssence);
    return say(*this, "S38 no money"_said);
  }
  if (!std::ranges::all_of(needs, enough)) {
    say(*this, "S38 missing"_said);
    return nameMissingPart(*this, "S38 part"_said, needs);
  }
  spawn<obj_Leader_Craft_FX>(0, 0, *chosen);
}

// Its skill goes into the drive, and what is left is an ordinary monster that remembers everything else.
void transform(const Leader& leader) {
  for (const auto& [item, count] : asked(leader)) take(item, count);
  global.LeadSkillUnlocked[leader.id] = 1;
  takeShape(active(), species(leader.into, Place::leader));
  active().CanEVOLVE = 1;
}

// ---- the work itself, told by its pictures: one a frame, with a pause in which everything holds its breath

class obj_Leader_Craft_FX : public Instance {
 public:
  const Leader& leader;
  explicit obj_Leader_Craft_FX(const Leader& leader) : leader(leader) {}

  void create() override {
    onScreen = true;
    depth = inFrontOfMap - 1;
    PlaySoundFX("snd_CraftLeader_FX01");
  }
  void step() override {
    if (image == breath && pause > 0) {
      pause--;
      return;
    }
    image++;
    if (image == shine) PlaySoundFX("snd_CraftLeader_FX02");
    if (image == done) {
      transform(leader);
      bench().chosen = nullptr;
    }
    if (image == last) destroy();
  }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("ID", leader.id); }

 private:
  static constexpr int breath = 34, shine = 36, done = 56, last = 96;
  int image = 0, pause = 20;
};

void obj_Leader_Craft_FX::draw(Canvas& canvas) {
  constexpr double middle = 269, feet = 232;
  const double dark = std::min({image / 10., (last - image) / 12., 1.});
  canvas.rectangle({0, 0, screenWidth, screenHeight}, art::shade(art::INK), .86 * dark);
  const Sprite& light = art::sprite("spr_Kavrul_Light");
  const double gathered = within((image - 10) / 24., 0, 1), given = within((image - shine) / 20., 0, 1);
  const double away = image < done ? 0 : within((image - done) / 8., 0, 1);

  // The partner in a beam; light leaves it, strand by strand, for the drive above.
  const Sprite& who = pictureOf(active(), "stature");
  canvas.draw(art::sprite("spr_Leader_Beam"), 0, middle, feet, {.xscale = 1.6, .yscale = 1.6, .alpha = dark});
  const double above = feet - 60;
  canvas.draw(who, 0, middle, above, {.alpha = dark});
  if (image < done) canvas.draw(light, 0, middle, above, {.xscale = 3 * given, .yscale = 3 * given, .glow = true});
  constexpr double driveY = 62;
  if (image < done)
    for (int strand = 0; strand < 14; strand++) {
      const double way = std::fmod(World::current().frames / 26. + strand / 14., 1.) * gathered;
      const double wide = 46 * (1 - way) * std::sin(strand * 2.4 + way * 7);
      const double size = .3 + .25 * way;
      canvas.draw(light, 0, middle + wide, above + (driveY - above) * way,
                  {.xscale = size, .yscale = size, .alpha = gathered, .glow = true});
    }

  // The drive takes on the colours of its leader.
  const double swing = std::sin(World::current().frames / 9.) * 2 * (1 - away);
  const double bright = .6 + gathered + 1.4 * given * (1 - away);
  canvas.draw(light, 0, middle, driveY, {.xscale = bright, .yscale = bright, .alpha = dark, .glow = true});
  if (image < shine) {
    const Sprite& drive = art::largeItem(penDrive, 34);
    const Box seen = drive.box(0);
    canvas.draw(drive, 0, middle - (seen.left + seen.right) / 2, driveY - (seen.top + seen.bottom) / 2 + swing,
                {.alpha = dark});
  } else {
    const Sprite& tab = art::sprite("spr_Leader_FX_tab");
    canvas.draw(tab, leader.id, middle - tab.width / 2, driveY + swing, {.alpha = dark});
    if (away > 0)
      write(canvas, middle, driveY + 32, leader.skill, {.colour = yellow, .align = atMiddle, .font = art::display()});
  }
  canvas.rectangle({0, 0, screenWidth, screenHeight}, white, image < done ? given * given : 1 - away);
}

// ---- the list of all leaders

class obj_Leader_Craft_List : public ListItem {
 public:
  const Leader& leader;
  explicit obj_Leader_Craft_List(const Leader& leader) : ListItem(rows), leader(leader) {}

  void create() override {
    sprite = &art::sprite("spr_Leader_Craft_Lista");
    blockedBy = changingRoom | talking;
  }
  bool sold() const { return global.LeadSkillUnlocked[leader.id] == 1; }
  bool offered() const override { return !sold() && !atWork(); }
  void act() override {
    bench().chosen = &leader;
    PlaySoundFX("snd_Click01");
  }
  void drawItem(Canvas& canvas) override {
    const bool chosen = bench().chosen == &leader, known = global.bios[leader.species] == 2;
    drawPressed(canvas, *sprite, sold());
    canvas.draw(art::sprite("spr_Leader_plugs"), leader.id, x + 4, y + (chosen ? 1 : 3),
                {.blend = sold()  ? 0xff606060
                          : known ? white
                                  : black});
    const std::string words = sold() ? "Sold Out!" : leader.crafted + ": " + leader.skill;
    write(canvas, x + 42, y + 10, fitting(art::text(), words, 168),
          {.colour = chosen             ? yellow
                     : known && !sold() ? white
                                        : quiet});
  }
  void tell(const Tell& tell) const override { tell("ID", leader.id); }
};

class obj_Leader_Craft_Button : public Control {
 public:
  void create() override {
    onScreen = true;
    sprite = &art::button("Craft", art::LEAF, 130, 26);
    blockedBy = changingRoom | talking;
  }
  bool ready() override { return bench().chosen && !atWork(); }
  void act() override { bench().craft(); }
  void draw(Canvas& canvas) override {
    canvas.draw(*sprite, ImClicked ? art::down : bench().chosen ? art::up : art::disabled, x, y);
  }
};

// ---- the window

class WayOut : public Button {
 public:
  using Button::Button;
  bool ready() override { return !atWork(); }
};

void obj_Leader_Crafting_HUD::create() {
  onScreen = true;
  depth = inFrontOfMap;
  global.CanMoveCam = 0;
  global.Chat = 1;
  say(*this, "S38 greeting"_said);
  std::vector<const Leader*> order;
  for (const Leader& one : leaders()) order.push_back(&one);
  std::ranges::sort(order, {}, &Leader::place);
  for (int row = 0; row < int(order.size()); row++)
    add(spawn<obj_Leader_Craft_List>(rows.x(row), rows.y(row), *order[std::size_t(row)]));
  add(spawn<ScrollBar>(476, 74, rows, "obj_Leader_Crafting_MASK"));
  add(spawn<obj_Money_Tab_HUD>(536, 9));

  add(spawn<obj_Leader_Craft_Button>(390, 243));
  auto& close = add(spawn<WayOut>(476, 49, [this] { leave(); }));
  close.sprite = &art::button("cross", art::FIRE, art::Shape::round, 10);
  close.look = Control::framed;
  close.blockedBy = changingRoom | talking;
  close.weight = Instance::Weight::wayBack;
  close.called = "obj_Close_Leader_Craft";
}

void obj_Leader_Crafting_HUD::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_Leader_Craft"), 0, 0, 0);
  write(canvas, 269, 20, "Leader Skill Crafting Station", {.align = atMiddle, .font = art::display()});
  if (!chosen) {
    write(canvas, 70, 70, "Choose a leader from the list.", {.colour = quiet, .width = 164});
    return;
  }
  const bool known = global.bios[chosen->species] == 2;
  write(canvas, 57, 43, chosen->crafted + ": " + chosen->skill, {.colour = known ? pale : quiet});
  write(canvas, 70, 70, gameText(chosen->text), {.colour = known ? pale : quiet, .width = 164, .pitch = 10});

  canvas.draw(art::sprite("d" + std::to_string(chosen->species) + "_figure"), 0, 98, 186,
              {.blend = known ? white : black});
  struct Spot {
    double icon, end, line, name;
  };
  constexpr Spot spots[] = {{164, 229, 192, 206}, {279, 344, 192, 206}, {394, 459, 192, 206}, {164, 225, 234, 249}};
  const auto needs = asked(*chosen);
  for (std::size_t i = 0; i < needs.size(); i++) {
    const auto& [icon, end, line, name] = spots[i];
    if (needs[i].item == essence)
      drawItem(canvas, essence, icon, line + 5);
    else
      canvas.draw(art::largeItem(needs[i].item, 30), 0, icon, line - 1);
    write(canvas, end, line, number(owned(needs[i].item)) + "/" + std::to_string(needs[i].count),
          {.colour = enough(needs[i]) ? green : red, .align = atEnd});
    write(canvas, (icon + end) / 2, name, item(needs[i].item).name, {.align = atMiddle});
  }
}

}  // namespace

void openCrafting() { spawn<obj_Leader_Crafting_HUD>(0, 0); }
