// 720 monsters in twelve boxes. A tap on one shows it; with a mode switched on, the same tap marks it as a favourite,
// lets it go for good, or takes it into the hand to be put down elsewhere.
#include "art/art.h"
#include "art/creatures/creatures.h"
#include "art/interface/buttons.h"
#include "evolution/requirements.h"
#include "home/boxes.h"
#include "home/home.h"
#include "record/slots.h"
#include "screen/chrome.h"
#include "screen/keyboard.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/rooms.h"

namespace {

constexpr Colour nameYellow = 0xffdde105;
constexpr int longestName = 18;

enum class Mode { look, rearrange, favourite, convert };

class ModeButton : public Control {
 public:
  const Mode mode;
  explicit ModeButton(Mode mode) : mode(mode) {}

  static Mode now;
  void create() override {
    onScreen = true;
    constexpr std::string_view names[] = {"Rearrange", "Favorite", "Convert"};
    constexpr std::string_view objects[] = {"obj_Rearange_Zuvoling", "obj_SetFavorite_Button", "obj_Convert_Button"};
    constexpr art::Ramp ramps[] = {art::BLUE, art::ROSE, art::FIRE};
    const std::size_t n = std::size_t(mode) - 1;
    sprite = &art::button(names[n], ramps[n], 84, 22);
    called = objects[n];
    if (mode == Mode::convert) weight = Weight::grave;
    blockedBy |= keyboardOpen;
  }
  void act() override {
    global.ZuvoSelecionado = 0;
    if (global.held.zuvo != -1) return;  // it has to be put down first
    now = now == mode ? Mode::look : mode;
    global.CanArrange = now == Mode::rearrange;
    PlaySoundFX(now == mode ? "snd_Toggle_On" : "snd_Toggle_Off");
  }
  void draw(Canvas& canvas) override {
    canvas.draw(*sprite, ImClicked ? art::down : art::up, x, y);
    canvas.draw(art::sprite("spr_Mode_Lamp"), now == mode, x - 32, ImClicked ? y + 2 : y);
    if (mode == Mode::convert && now == mode)
      write(canvas, 402, 285, "A tap releases a Zuvoling for good and brings nothing!",
            {.colour = red, .align = atMiddle});
  }
  void tell(const Tell& tell) const override { tell("on", now == mode); }
};
Mode ModeButton::now = Mode::look;

// ---- the one who is looked at

Monster& shown() { return global.slot[global.ZuvoSelecionado != 0 ? global.ZuvoSelecionado : global.ZuvoInBattle]; }
bool partnerShown() { return global.ZuvoSelecionado == 0 || global.ZuvoSelecionado == global.ZuvoInBattle; }

// Its values; a tap on those of the partner gives it another name.
class obj_ShowActive_Zuvo : public Control {
 public:
  void create() override {
    static constexpr Box size{0, 0, 256, 176};
    onScreen = true;
    shape = &size;
    weight = Weight::grave;
    blockedBy |= keyboardOpen;
  }
  bool ready() override { return partnerShown() && shown().zuvo >= 0; }
  bool uses(Key) override { return editing; }

  void act() override {
    text = active().ZuvoName;
    if (device().touch)
      spawn<obj_Teclado_Virtual>(19, 61, Typing{&active().ZuvoName, longestName, [] { keepName(active().ZuvoName); }});
    else
      editing = true, input().typed = text;
  }
  // A tap anywhere ends it, before whatever it hits is chosen.
  void pressAnywhere() override { confirm(); }
  void keyUp(Key key) override {
    if (key == Key::Enter) confirm();
    if (key == Key::Escape) editing = false;
  }
  void step() override {
    if (editing) text = input().typed = cleanName(input().typed, longestName);
    Monster& one = shown();
    if (one.zuvo < 0) return;
    one.computeStats();
    one.hp = std::min(one.hp, one.maxhp);
  }
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override { tell("editing", editing); }

 private:
  static void keepName(const std::string& name) { active().ZuvoName = name.empty() ? active().OGName : name; }
  void confirm() {
    if (std::exchange(editing, false)) keepName(text);
  }
  void drawValues(Canvas& canvas, const Monster& one) const;
  bool editing = false;
  std::string text;
};

void obj_ShowActive_Zuvo::draw(Canvas& canvas) {
  canvas.draw(art::panel(256, 250), x, y);
  canvas.draw(art::sprite("spr_Storage_Stage"), int(global.Box) - 1, x + 6, y + 6);
  const Monster& one = shown();
  if (one.zuvo < 0) return;
  const Sprite& body = pictureOf(one, "home_idle");
  const int frame = int(World::current().frames / 5);
  const Box seen = body.box(0);
  canvas.ellipse(x + 128, y + 129, (seen.right - seen.left) / 2, 6, art::shade(art::INK), .45);
  canvas.draw(body, frame, x + 128 - int((seen.left + seen.right) / 2), y + 130);

  const std::string level = "Lv " + number(one.level);
  const int room = 210 - art::display().width(level);
  const bool typing = editing || exists<obj_Teclado_Virtual>();
  const std::string name = editing ? text + "<" : one.ZuvoName + (typing ? "<" : "");
  const art::Font& font = !typing && art::display().width(name) <= room ? art::display() : art::text();
  const std::string_view fits = fitting(font, name, room);
  write(canvas, x + 13, y + 11, fits, {.colour = typing ? white : nameYellow, .font = font});
  if (partnerShown() && !typing)  // it may be given another name
    canvas.draw(art::button("brush", art::STEEL, art::Shape::round, 8), art::up, x + 25 + font.width(fits), y + 16);
  write(canvas, x + 243, y + 11, level, {.align = atEnd, .font = art::display()});
  drawMarks(canvas, x + 13, y + 28, one);
  if (one.HeldItem > 0) drawItem(canvas, one.HeldItem, x + 231, y + 120, {.slot = 28});
  drawValues(canvas, one);
}

void obj_ShowActive_Zuvo::drawValues(Canvas& canvas, const Monster& one) const {
  drawGauge(canvas, x + 10, y + 145, 114, "HP", one.hp, one.maxhp, art::LEAF);
  drawGauge(canvas, x + 132, y + 145, 114, "XP", one.xp, one.Maxxp, art::BLUE);
  drawHearts(canvas, x + 10, y + 167, one);
  write(canvas, x + 94, y + 169, "Age", {.colour = quiet});
  write(canvas, x + 116, y + 169, number(std::floor(one.age)) + "/" + number(one.lifespan));
  write(canvas, x + 186, y + 169, "Wins", {.colour = quiet});
  write(canvas, x + 246, y + 169, number(winRatio(one)) + "%", {.align = atEnd});
  drawStats(canvas, x + 10, y + 186, one, {.value = 68, .bonus = 106, .condition = 110, .pitch = 11});
  if (global.ZuvoSelecionado != 0) return;
  constexpr int families[] = {1, 3, 7, 2, 9, 5, 6, 4, 8};
  for (int i = 0; i < 9; i++) {
    const double left = x + 140 + i % 3 * 37, top = y + 186 + i / 3 * 18;
    canvas.draw(art::sprite("spr_Family"), families[i], left, top);
    write(canvas, left + 16, top + 2, shortened(one.familyExperience(families[i]), 1e4));
  }
}

class obj_ActivateZuvo : public Control {
 public:
  void create() override {
    onScreen = true;
    sprite = &art::button("Make partner", art::LEAF, 100, 26);
    look = framed;
    step();
  }
  void step() override { visible = ready(); }
  bool ready() override { return global.ZuvoSelecionado != 0; }
  void act() override {
    constexpr double middleOfTheRoom = 272;
    global.ZuvoInBattle = std::exchange(global.ZuvoSelecionado, 0);
    global.ZUVOpos = middleOfTheRoom;
    PlaySoundFX("snd_Confirm");
  }
};

// ---- a box

// The light in which a converted one goes.
class obj_core_Born : public Instance {
 public:
  void create() override {
    onScreen = true;
    depth = -400;
    sprite = &art::sprite("spr_TeleportFX");
    image_speed = 0.5;
  }
  void step() override {
    if (global.Box != box) destroy();
  }
  void animationEnd() override { destroy(); }

 private:
  const double box = global.Box;
};

class obj_Put_In_Battle : public Control {
 public:
  const int StartID;
  explicit obj_Put_In_Battle(int nest) : StartID(nest) {}

  void create() override {
    onScreen = true;
    shape = &nestSpace;
    blockedBy |= keyboardOpen;
  }
  // An empty place offers something only to whoever moves one of them.
  bool reachable() override {
    return (here().zuvo != -1 || ModeButton::now == Mode::rearrange) && Control::reachable();
  }
  void step() override { weight = ModeButton::now == Mode::convert ? Weight::grave : Weight::light; }
  int slot() const { return slotOf(StartID); }
  Monster& here() const { return global.slot[slot()]; }
  void act() override {
    const bool partner = slot() == global.ZuvoInBattle, taken = here().zuvo != -1;
    if (taken) PlaySoundFX("snd_Select");
    if (ModeButton::now == Mode::rearrange) {
      if (partner) return warn(Warning::cannotMoveActive);
      swapWithHand(slot());
      return;
    }
    if (!taken) return;
    if (ModeButton::now == Mode::look) global.ZuvoSelecionado = slot();
    if (ModeButton::now == Mode::favourite) here().IsFavorite = here().IsFavorite == 0;
    if (ModeButton::now == Mode::convert) {
      if (partner) return warn(Warning::cannotConvertActive);
      if (here().IsFavorite == 1) return warn(Warning::cannotConvertFavourite);
      here() = {};
      spawn<obj_core_Born>(x, y + 10);
    }
  }
  void draw(Canvas& canvas) override {
    const bool chosen = slot() == global.ZuvoSelecionado;
    const double at = ImClicked ? y + 1 : y;
    drawNest(canvas, x, at, slot(), chosen);
    if (here().zuvo >= 0 && here().IsFavorite == 1) canvas.draw(art::sprite("spr_FolderMARKS"), 1, x - 12, at - 11);
    if (chosen) canvas.draw(art::sprite("spr_Storage_Choice"), 0, x, at);
  }
  void tell(const Tell& tell) const override { tell("StartID", StartID); }
};

class obj_mouse_Zuvo : public Instance {
 public:
  void create() override { onScreen = true, depth = -1000; }
  void draw(Canvas& canvas) override {
    if (global.held.zuvo != -1) drawIcon(canvas, global.held, input().x, input().y - 4);
  }
};

class obj_Box_Setas : public Control {
 public:
  const int way;
  explicit obj_Box_Setas(int way) : way(way) {}

  void create() override {
    onScreen = true;
    sprite = &art::sprite("spr_Arrows");
    image_index = way > 0;
    blockedBy |= keyboardOpen;
    step();
  }
  void step() override { visible = ready(); }
  bool ready() override { return global.Box + way >= 1 && global.Box + way <= boxes; }
  void act() override {
    global.Box += way;
    PlaySoundFX("snd_Page");
  }
};

// The open box, and its name above it.
class obj_BoxName : public Instance {
 public:
  void create() override { onScreen = true, depth = 10; }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Storage_Cabinet"), int(global.Box) - 1, 270, 38);
    write(canvas, x, y, "Zuvoling Storage " + std::string(global.Box < 10 ? "0" : "") + number(global.Box),
          {.align = atMiddle, .font = art::display()});
  }
};

void build() {
  global.ZuvoSelecionado = 0;
  global.CanArrange = 0;
  ModeButton::now = Mode::look;
  placeMenuFrame();
  spawn<obj_ShowActive_Zuvo>(8, 36);
  spawn<obj_ActivateZuvo>(202, 248);
  spawn<obj_BoxName>(386, 13);
  for (int nest = 0; nest < nestsInBox; nest++)
    spawn<obj_Put_In_Battle>(290 + nest % 10 * 25, 58 + nest / 10 * 29, nest + 1);
  spawn<obj_Box_Setas>(288, 19, -1);
  spawn<obj_Box_Setas>(484, 19, 1);
  for (int box = 1; box <= boxes; box++) spawn<obj_Folder_Box_Mini>(272 + 20 * box, 238, box);
  for (const Mode mode : {Mode::rearrange, Mode::favourite, Mode::convert})
    spawn<ModeButton>(226 + 88 * int(mode), 268, mode);
  spawn<obj_mouse_Zuvo>();
}

}  // namespace

void addStorage(World& world) { addRoom(world, storageRoom, build); }
