#include "fusion/ceremony.h"

#include "art/art.h"
#include "record/items.h"
#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/transition.h"
#include "tables/rooms.h"

namespace {

constexpr double middleX = 269, middleY = 150;

// Where they come from, by how many they are.
struct Spot {
  double x, y;
};
constexpr Spot two[] = {{48, 152}, {490, 152}}, three[] = {{48, 52}, {490, 52}, {269, 225}};

// One of those who give themselves: it flies to the middle like a comet, ever closer and never quite there.
class obj_Kavrul_Mat_CINEMATIC : public Instance {
 public:
  const Monster who;
  explicit obj_Kavrul_Mat_CINEMATIC(const Monster& who) : who(who) {}

  void create() override { onScreen = true, visible = false; }
  void step() override {
    constexpr double slowness = 40, bend = 5;
    const double speed = std::hypot(middleX - x, middleY - y) / slowness;
    const double toX = middleX + bend * last - x, toY = middleY + bend * last - y, far = std::hypot(toX, toY);
    if (far > 0) x += toX / far * speed, y += toY / far * speed;
    last = speed;
  }
  void drawFlying(Canvas& canvas, double scale, double whiteness) const {
    const double fromX = middleX + (x - middleX) * 1.6, fromY = middleY + (y - middleY) * 1.6;
    const double way = std::hypot(x - fromX, y - fromY);
    if (way > 1) {
      const double acrossX = (y - fromY) / way, acrossY = (fromX - x) / way;
      for (int k = 1; k <= 6; k++) {
        const double wide = 9. * k, tail = 1 - 0.1 * k;
        canvas.triangle(x - acrossX * wide, y - acrossY * wide, x + acrossX * wide, y + acrossY * wide,
                        x + (fromX - x) * tail, y + (fromY - y) * tail, art::shade(art::ROSE + 6), .12);
      }
    }
    canvas.draw(art::sprite("spr_Kavrul_Light"), 0, x, y, {.xscale = 2.4, .yscale = 2.4});
    const Sprite& look = pictureOf(who, "home_idle");
    const int frame = int(World::current().frames / 5);
    const Box shape = look.box(frame);
    const double side = x > middleX ? -scale : scale;  // they look at each other
    const double left = x - side * (shape.left + shape.right) / 2, feet = y - scale * shape.top / 2;
    canvas.draw(look, frame, left, feet, {.xscale = side, .yscale = scale});
    if (whiteness > 0) {
      const Picture all = filled(look.frame(frame), white);
      canvas.draw(all, left - side * look.originX, feet - scale * look.originY,
                  {.xscale = side, .yscale = scale, .alpha = whiteness});
    }
  }

 private:
  double last = 0;
};

}  // namespace

void obj_KavrulEvo_Screen::create() {
  obj_Evo_Screen::create();
  const std::size_t count = fusion.members.size();
  for (std::size_t k = 0; k < count; k++) {
    const Spot& from = count == 2 ? two[k] : three[k];
    spawn<obj_Kavrul_Mat_CINEMATIC>(from.x, from.y, global.slot[global.BoxSelectedToKavrul[double(k)]]);
  }
}

// All of it happens in one frame: the chip is used up, the first one takes the new shape, and the others are part of
// it.
void obj_KavrulEvo_Screen::become() {
  take(fusion.chip);
  beginAnew(global.slot[DA], target);
  for (int i = 1; i < int(fusion.members.size()); i++) {
    const int given = int(global.BoxSelectedToKavrul[i]);
    if (given < 1) continue;
    if (global.ZuvoInBattle == given) global.ZuvoInBattle = DA;
    global.slot[given] = {};
  }
  for (obj_Kavrul_Mat_CINEMATIC& one : all<obj_Kavrul_Mat_CINEMATIC>()) one.destroy();
}

void obj_KavrulEvo_Screen::leave() {
  global.butCanClick = 1;
  active().hp = active().maxhp;
  forgetFusion();
  World::current().go(fusionRoom);
  autosave();
}

void obj_KavrulEvo_Screen::drawBefore(Canvas& canvas) {
  canvas.rectangle({0, 0, screenWidth, screenHeight}, art::shade(art::INK), .62);
  canvas.draw(art::sprite("spr_Kavrul_Seal"), 0, middleX, middleY,
              {.angle = World::current().frames * 0.5, .alpha = .9});
  for (const obj_Kavrul_Mat_CINEMATIC& one : all<obj_Kavrul_Mat_CINEMATIC>()) one.drawFlying(canvas, scale, Zuvoalph);
  const double bright = 1.4 + 2 * Zuvoalph;
  canvas.draw(art::sprite("spr_Kavrul_Light"), 0, middleX, middleY, {.xscale = bright, .yscale = bright, .glow = true});
}

void forgetFusion() {
  for (auto* cells : {&global.KavrulMat, &global.KavrulMatSelected, &global.BoxSelectedToKavrul})
    for (double& cell : *cells) cell = -1;
}
