#include "world/globe.h"

#include <utility>

#include "art/interface/globe.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "world/gear.h"
#include "world/maps.h"

namespace {

constexpr double globeX = 137, globeY = 166, rightHalf = 275;
constexpr int firstPicture = 2;                  // the first village is in the middle
constexpr double drag = 15, inertia = 150;       // pixels: shorter ones stop it, longer ones spin it by a 150th
constexpr double slowing = 0.01, slowest = 0.1;  // frames of its picture a frame
constexpr std::uint64_t longest = 100;           // a drag takes no longer
constexpr double byKeys = 0.35;                  // a quarter of a turn

// ---- the ticket

class TicketButton : public Control {
 public:
  explicit TicketButton(int frame) {
    onScreen = true;
    depth = layer::window - 1;
    sprite = &art::sprite("spr_Hunt_Buttons_ENG");
    image_index = frame;
    look = sunk;
    blockedBy = changingRoom;
  }
};

// What a place is like. Nothing else of the screen can be tapped while it is open.
class obj_HuntMenu : public Instance {
 public:
  explicit obj_HuntMenu(const Map& map) : map(map) {}
  void create() override {
    onScreen = true;
    depth = layer::window;
    global.butCanClick = 0;
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::sprite("spr_Ticket"), 0, x, y);
    canvas.draw(art::sprite("spr_WorldPlaces"), map.id, x + 18, y + 18);
    canvas.draw(art::sprite("spr_World_Target"), art::pinKind(map.id), x + 180, y + 30);
    write(canvas, x + 18, y + 120, map.name, {.colour = art::shade(art::FIRE + 3), .shadow = noShadow});
    write(canvas, x + 194, y + 120, map.levels,
          {.colour = art::shade(art::EARTH + 2), .align = atEnd, .shadow = noShadow});
    canvas.rectangle({x + 18, y + 131, x + 194, y + 132}, art::shade(art::SAND + 4));
    write(canvas, x + 18, y + 136, map.description, {.colour = ink, .shadow = noShadow, .width = 175, .pitch = 10});
  }
  void tell(const Tell& tell) const override { tell("iAm", map.id); }

  const Map& map;
};

class obj_GoHunt_Button : public TicketButton {
 public:
  obj_GoHunt_Button() : TicketButton(0) {}
  void act() override {
    global.butCanClick = 1;
    leaveForGood(5, first<obj_HuntMenu>()->map.room);
    loudspeaker().stopAll();
    PlaySoundFX("snd_TravelQW");
  }
};

class obj_Hunt_Close : public TicketButton {
 public:
  obj_Hunt_Close() : TicketButton(1) { weight = Weight::wayBack; }
  void act() override {
    global.butCanClick = 1;
    for (obj_GoHunt_Button& button : all<obj_GoHunt_Button>()) button.destroy();
    for (obj_HuntMenu& ticket : all<obj_HuntMenu>()) ticket.destroy();
    destroy();
    PlaySoundFX("snd_Click01");
  }
};

void openTicket(const Map& map) {
  constexpr double x = 31, y = 40;
  spawn<obj_HuntMenu>(x, y, map);
  spawn<obj_GoHunt_Button>(x + 60, y + 224);
  spawn<obj_Hunt_Close>(x + 152, y + 224);
  PlaySoundFX("snd_Click05");
}

// ---- pins

class obj_World_Target : public Control {
 public:
  explicit obj_World_Target(const Map& map) : map(map) {}
  void create() override {
    onScreen = true;
    depth = -1;
    sprite = &art::sprite("spr_World_Target");
    image_index = art::pinKind(map.id);
    weight = Weight::light;
    blockedBy = changingRoom | guideThere | modalPanel;
    alarm[0] = shown;
    follow();
  }
  void ring(int) override {
    image_alpha = image_alpha == 1 ? 0 : 1;
    alarm[0] = image_alpha == 1 ? shown : hidden;
  }
  void step() override { follow(); }
  bool ready() override { return !first<obj_QuorinWorld>()->turning(); }
  bool reachable() override { return !blocked(blockedBy); }  // the hand turns along with it
  void act() override {
    if (ready()) openTicket(map);
  }
  void tell(const Tell& tell) const override { tell("iAm", map.id); }

 private:
  static constexpr double shown = 18, hidden = 6;  // frames of its blinking
  void follow() {
    int dx = 0, dy = 0;
    const bool inSight = art::placeOnGlobe(map.id, int(first<obj_QuorinWorld>()->image_index), dx, dy);
    x = inSight ? globeX + dx : -100, y = inSight ? globeY + dy : -100;
  }
  const Map& map;
};

void build() {
  mendGear();
  spawn<Backdrop>(0, 0, art::sprite("bg_Space"));
  spawn<obj_Room_Label>(8, 4);
  spawn<obj_Back_Button>(519, 17);
  spawn<obj_QuorinWorld>(globeX, globeY);
  for (const Map& map : maps())
    if (global.MapUnlocked[map.id] != 0) spawn<obj_World_Target>(0, 0, map);
  placeGearRolls();
  placeLessons();
}

}  // namespace

void obj_QuorinWorld::create() {
  onScreen = true;
  sprite = &art::sprite("spr_QuorinWorld");
  image_index = firstPicture;
}

bool obj_QuorinWorld::meant() const {
  return input().x < rightHalf && !gearScrolls() && !blocked(guideThere | modalPanel);
}

void obj_QuorinWorld::pressAnywhere() {
  NoGlobo = meant();
  mx = input().x;
  since = World::current().frames;
}

void obj_QuorinWorld::releaseAnywhere() {
  if (!std::exchange(NoGlobo, false) || !meant() || World::current().frames - since >= longest) return;
  const double way = mx - input().x;
  spin(std::abs(way) > drag ? way / inertia : 0);
}

void obj_QuorinWorld::keyDown(Key key) {
  if (blocked(guideThere | modalPanel | changingRoom)) return;
  if (key == Key::Q) spin(-byKeys);
  if (key == Key::E) spin(byKeys);
}

void obj_QuorinWorld::spin(double speed) {
  image_speed = speed;
  if (speed == 0)
    image_index = std::floor(image_index + tolerance);
  else
    alarm[0] = 1;
}

void obj_QuorinWorld::ring(int) {
  if (!turning()) return;
  image_speed -= slowing * sign(image_speed);
  alarm[0] = 1;
}

// It comes to rest on a whole picture, where the pins stand on their places.
void obj_QuorinWorld::step() {
  if (turning() && below(std::abs(image_speed), slowest)) spin(0);
}

void addMapChoice(World& world) {
  addRoom(world, mapChoice, build, [turned = 0]() mutable {  // so that its first spin does not falter
    if (turned == art::turns) return false;
    art::sprite("spr_QuorinWorld").frame(firstPicture + turned++);
    return true;
  });
}
