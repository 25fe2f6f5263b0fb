#include "world/panel.h"

#include "art/art.h"
#include "record/skills.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/rooms.h"
#include "world/maps.h"

namespace {

// How the partner recovers on the maps, where nothing else heals it: by a little, again and again, up to a share of its
// health. Explorers recover faster, and further.
struct Recovery {
  double tier, pause, ceiling;
};
constexpr Recovery recoveries[] = {{0, 15, 0.1}, {0.25, 15, 0.25}, {0.5, 13, 0.5}, {0.75, 11, 0.75}, {1, 9, 1}};
constexpr double firstPause = 40;

const Recovery& recovery() {
  for (const Recovery& one : recoveries)
    if (one.tier == tier(Skill::explorer)) return one;
  return recoveries[0];
}

class obj_ZuvoWorld_HUD : public Panel {
 public:
  void create() override {
    onScreen = true;
    depth = layer::panel;
    sprite = &art::sprite("spr_ZuvoWorld_HUD");
    global.MouseID = 0;
    alarm[0] = firstPause;
  }
  void ring(int) override {
    alarm[0] = recovery().pause;
    Monster& partner = active();
    if (partner.hp < std::floor(partner.maxhp * recovery().ceiling))
      partner.hp += std::floor(within(partner.maxhp * 0.005, 1, 100));
  }
  void step() override {
    visible = global.CanMoveCam == 1;  // a window takes the whole screen
    active().hp = within(active().hp, 0, active().maxhp);
  }
  void draw(Canvas& canvas) override;
};

void obj_ZuvoWorld_HUD::draw(Canvas& canvas) {
  const Monster& partner = active();
  canvas.draw(art::sprite("spr_ZuvoWorld_HUD"), 0, 0, 0);
  canvas.drawPart(pictureOf(partner, "portrait").frame(0), {0, 6, 42, 34}, 12, 6);

  const struct {
    bool there, urgent;
  } needs[] = {{partner.fome > 100, partner.fome > 650},
               {partner.machucado > 0, false},
               {partner.doente >= 20, partner.doente >= 60}};
  const int tremble = World::current().frames % 2 ? 1 : -1;  // no dice are thrown for what is only seen
  for (int i = 0; i < 3; i++)
    if (needs[i].there)
      canvas.draw(art::sprite("spr_care_mini_icons"), i, 17 + 10 * i + (needs[i].urgent ? tremble : 0), 35);

  constexpr int wide = 80;  // the longest names take two lines
  const bool twoLines = art::text().width(partner.ZuvoName) > wide;
  write(canvas, 66, twoLines ? 3 : 5, partner.ZuvoName, {.width = wide, .pitch = 9});
  art::drawBar(canvas, 66, twoLines ? 21 : 16, wide, twoLines ? 5 : 7, share(partner.hp, partner.maxhp), art::LEAF);
  drawMarks(canvas, 66, 27, partner);
  write(canvas, 146, 30, "L" + number(partner.level), {.colour = yellow, .align = atEnd});

  if (global.XpBooster < 2) return;
  constexpr int firstBooster = 51, lastBooster = 53;
  canvas.draw(art::sprite("spr_Items_MINI"), std::min(int(firstBooster + global.XpBooster - 2), lastBooster), 14, 60);
  write(canvas, 25, 55, number(std::floor(global.XpBoosterTimer / 30)), {.shadow = 0xff1e1e1e});
}

class obj_Back_Button_ZuvoWorld : public Control {
 public:
  void create() override {
    onScreen = true;
    depth = layer::panel;
    sprite = &art::sprite("spr_Back_Button");
    look = framed;
    weight = Weight::wayBack;
    blockedBy = changingRoom | talking;
  }
  void step() override { visible = ready(); }
  bool ready() override { return global.CanMoveCam == 1; }
  void act() override {
    if (!ready()) return;
    leaveForGood(5, mainRoom);
    PlaySoundFX("snd_Back");
  }
};

}  // namespace

void placePanel() {
  spawn<obj_ZuvoWorld_HUD>();
  spawn<obj_Back_Button_ZuvoWorld>(513, 208);
}
