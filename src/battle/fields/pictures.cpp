// What a field looks like: its ground and growth unroll from the middle of the arena, its light pulses over them, and
// flames, snow, wisps, lightning or water move in it.
#include <array>

#include "art/art.h"
#include "art/palette.h"
#include "battle/fields/fields.h"
#include "battle/fighters/fighter.h"
#include "screen/scenery.h"
#include "screen/sound.h"

namespace {

constexpr double middle = 269, half = middle / 2, unrolling = 5, horizon = 225;
constexpr double weather = -190;                  // in front of the fighters, behind all that one must read
constexpr double leftMost = 50, rightMost = 488;  // where single things appear

// ---- what moves in a field

// A strip of pictures somewhere in it.
class Wonder : public FieldThing {
 public:
  enum Kind { flame, snow, wisp, rain, lightning };
  const Kind kind;
  explicit Wonder(Kind kind) : kind(kind) {}

  void create() override {
    constexpr std::string_view names[] = {"obj_FireTerrain_FX", "obj_SnowStorm", "obj_Darkness_Field_FX",
                                          "obj_StormyField_FX", "obj_Thunder_FX"};
    constexpr std::string_view strips[] = {"spr_FireTerrain_FX", "spr_SnowStorm", "spr_Darkness_Field_FX",
                                           "spr_StormyField_FX", "spr_Thunder_FX"};
    constexpr double speeds[] = {0.5, 0.4, 0.3, 0.3, 0.4};
    called = names[kind];
    sprite = &art::sprite(strips[kind]);
    image_speed = speeds[kind];
    depth = kind == snow || kind == rain ? weather : 99000;
    if (kind == snow || kind == rain) image_alpha = 0;
    if (kind == flame) burn();
    if (kind == wisp) hspeed = random(-5, 5), vspeed = random(-2, 1), gravity = -0.2, image_alpha = 0.3;
    if (kind == lightning) PlaySoundFX("snd_Thunder");
  }
  void step() override {
    if (kind == snow || kind == rain) image_alpha = std::min(1., image_alpha + 0.05);
    if (kind == wisp) image_xscale = hspeed > 0 ? 1 : -1;
  }
  void animationEnd() override {
    if (kind == flame) burn();
    if (kind == wisp || kind == lightning) destroy();
  }
  void draw(Canvas& canvas) override {
    canvas.draw(*sprite, int(image_index), x, y, {.xscale = image_xscale, .alpha = image_alpha, .glow = kind == snow});
  }

 private:
  void burn() { x = random(leftMost, rightMost), image_speed = random(0.3, 0.9); }
};

// Water or mud stands in the arena. Whoever moves through its surface makes waves.
class Surface : public FieldThing {
 public:
  explicit Surface(bool swamp) : swamp(swamp) { called = swamp ? "obj_SwampyWater_FX" : "obj_WaterTerrain_FX"; }

  void create() override {
    depth = weather;
    y = screenHeight;
  }
  void step() override {
    constexpr double rising = 4, Tension = 0.025, Dampening = 0.025, Spread = 0.1;
    y = std::max(swamp ? 205. : 175., y - rising);
    for (std::size_t i = 0; i < columns; i++) {
      Speed[i] += -Tension * Height[i] - Dampening * Speed[i];
      Height[i] += Speed[i];
    }
    constexpr double band = 15, push = 10;
    for (const Fighter& fighter : all<Fighter>()) {
      const auto i = std::size_t(within(fighter.x / width, 0, columns - 1));
      const double below = fighter.y - (y - Height[i]);
      if (below >= 0 && below <= std::max(band, floorTop - y) && fighter.speed() > 0) Speed[i] -= push / 4;
    }
    for (int pass = 0; pass < 4; pass++) {
      const auto before = Height;
      for (std::size_t i = 0; i < columns; i++)
        for (const std::size_t next : {i - 1, i + 1}) {
          if (next >= columns) continue;
          const double given = Spread * (before[i] - before[next]);
          Speed[next] += given;
          Height[next] += given;
        }
    }
  }
  void draw(Canvas& canvas) override {
    constexpr double layer = 6;
    const Colour top = swamp ? 0xff1e4700 : 0xff00ffff, bottom = swamp ? 0xff353406 : 0xff0000ff;
    for (std::size_t i = 0; i < columns; i++) {
      const double surface = y - Height[i], left = double(i) * width;
      canvas.rectangle({left, surface, left + width, surface + 1}, white, 0.35);
      for (double at = surface; at < screenHeight; at += layer) {
        const double deep = share(at - surface, screenHeight - surface);
        canvas.rectangle({left, at, left + width, std::min(at + layer, double(screenHeight))},
                         art::mix(top, bottom, deep), 0.5);
      }
    }
  }

 private:
  static constexpr std::size_t columns = 269;
  static constexpr double width = 2;
  const bool swamp;
  std::array<double, columns> Height{}, Speed{};  // above the line at rest
};

// ---- the picture itself

struct Appearance {
  std::string_view name, picture;
  double top;
  Colour above = 0, below = 0;  // its light; 0: none
  bool lightEarly = false;      // before it lies there whole
  void (*extras)() = nullptr;   // what it brings when it is half unrolled
};

void flames() {
  for (int i = 0; i < 5; i++) spawn<Wonder>(0, horizon, Wonder::flame);
}
void blizzard() {
  for (const double left : {-80, 160, 400}) spawn<Wonder>(left, -10, Wonder::snow);
}
void storm() { spawn<Wonder>(0, 0, Wonder::rain); }
void sandstorm() { spawn<obj_Sandstorm>(); }

const Appearance& lookOf(Terrain field) {
  static const Appearance looks[] = {
      {"obj_WaterTerrain", "spr_WaterTerrain", 171},
      {"obj_FireTerrain", "spr_FireTerrain", 204, 0xfff04018, 0xfff0d136, true, flames},
      {"obj_ColdTerrain", "spr_ColdTerrain", 216, 0xff0471b6, 0xff9ac4d6, true, blizzard},
      {"obj_NaturalTerrain", "spr_NaturalTerrain", 153, 0xff197a5c, 0xff27ca68},
      {"obj_StonyTerrain", "spr_StonyTerrain", 154, 0xff69370c, 0xffc96826},
      {"obj_BestialTerrain", "spr_BestialTerrain", 0, 0xff002828, 0xff007b7b},
      {"obj_Greenhouse_Terrain", "spr_Greenhouse_Terrain", 0},
      {"obj_Hive_Terrain", "spr_Hive_Terrain", 0, 0xffc03800, 0xfff8b008},
      {"obj_Darkness_Field", "spr_Darkness_Field", 0},
      {"obj_Stormy_Field", "spr_Stormy_Field", 0, 0xff4e3b51, 0xff776973, true, storm},
      {"obj_Holy_Field", "spr_Holy_Field", 0, 0xfff0ff00, 0xffffffff},
      {"obj_Arid_Field", "spr_Arid_Field", 0, 0xff915110, 0xfffefe49, true, sandstorm},
      {"obj_Industrial_Field", "spr_Industrial_Field", 0, 0xff001125, 0xff007c8e},
      {"obj_Swampy_Field", "spr_Swampy_Field", 0, 0xff284c17, 0xffbdf400},
  };
  return looks[int(field) - 1];
}

class FieldPicture : public FieldThing {
 public:
  explicit FieldPicture(Terrain field) : field(field), look(lookOf(field)) { called = look.name; }

  void create() override {
    sprite = &art::sprite(look.picture);
    depth = 99500;  // just before the place itself
  }
  void ring(int) override {
    spawn<Wonder>(random(leftMost, rightMost), floorTop, Wonder::lightning);
    alarm[0] = random(100, 400);
  }
  void step() override {
    burnLand = std::min(middle, burnLand + unrolling);
    if (burnLand > half && !std::exchange(halfWay, true)) {
      if (look.extras) look.extras();
      if (field == Terrain::stormy) alarm[0] = 60;
    }
    if (field == Terrain::darkness && burnLand > half && randomWhole(0, 39) == 3) {
      const double top = random(180, horizon);
      spawn<Wonder>(random(leftMost, rightMost), top, Wonder::wisp);
    }
    if (look.below != 0 && (look.lightEarly ? halfWay : burnLand == middle)) {
      timer++;
      heatwave = std::max(0., heatwave + std::sin(timer * 0.12) * 0.1 / 8);
    }
  }
  void draw(Canvas& canvas) override {
    constexpr double band = 9;
    for (double top = 0; heatwave > 0 && top < horizon; top += band) {
      const Colour light = art::mix(look.above, look.below, top / horizon);
      canvas.rectangle({0, top, screenWidth, top + band}, light, heatwave);
    }
    const double reach = std::min(middle, 2 * burnLand);
    canvas.drawPart(sprite->frame(0), {middle - reach, 0, middle + reach, double(sprite->height)}, middle - reach,
                    look.top);
  }

 private:
  const Terrain field;
  const Appearance& look;
  double burnLand = 0, heatwave = 0, timer = 0;
  bool halfWay = false;
};

}  // namespace

void showField(Terrain field) {
  spawn<FieldPicture>(0, 0, field);
  if (field == Terrain::greenhouse) spawn<Greenhouse>();
  if (field == Terrain::aquatic) spawn<Surface>(0, 0, false);
  if (field == Terrain::swampy) spawn<Surface>(0, 0, true), spawn<obj_Swampy_Slow_FX>();
}
