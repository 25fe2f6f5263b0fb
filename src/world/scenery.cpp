#include "world/scenery.h"

#include "art/art.h"
#include "art/ground/ground.h"
#include "art/ground/theme.h"
#include "art/ground/things.h"
#include "art/palette.h"
#include "art/shapes.h"
#include "items/sources.h"
#include "screen/effects.h"
#include "tables/data.h"
#include "tables/table.h"
#include "world/daylight.h"
#include "world/gathering.h"

namespace {

// ---- the ground

// The picture of a place, which may still be unfinished.
struct Land {
  const Map* map = nullptr;
  art::ground::Ground ground = {};
  std::function<bool()> goOn = {};  // empty once it is done
  std::size_t things = 0;           // so many of its spots have their pictures
};

// Two are kept, so that one is painted while the other is seen. Who has been asked for last stays.
Land& landOf(const Map& map) {
  static std::array<Land, 2> lands;
  static int last = 0;
  if (lands[last].map != &map) last = 1 - last;
  Land& land = lands[last];
  if (land.map != &map) {
    land.map = &map, land.things = 0;
    land.goOn = art::ground::painting(land.ground, map.theme, map.ground, map.id);
  }
  return land;
}

const art::ground::Ground& groundOf(const Map& map) {
  Land& land = landOf(map);
  while (land.goOn && land.goOn()) {
  }
  land.goOn = nullptr;
  return land.ground;
}

// Water and lava have two pictures that take turns.
class obj_waterCTRL : public Instance {
 public:
  explicit obj_waterCTRL(const Map& map) : map(map) {}
  void create() override {
    depth = layer::ground;
    alarm[0] = turn;
  }
  void ring(int) override {
    alarm[0] = turn;
    glitters = !glitters;
  }
  void draw(Canvas& canvas) override {
    const art::ground::Ground& ground = groundOf(map);
    canvas.draw(ground.picture, 0, 0);
    if (!glitters) return;
    for (const art::ground::Piece& piece : ground.glitter) canvas.draw(piece.picture, piece.x, piece.y);
  }

 private:
  static constexpr double turn = 15;
  const Map& map;
  bool glitters = false;
};

// The crown of a tree at the border of a wood, or the rim of a bush: it hides whoever stands behind it.
class Tip : public Instance {
 public:
  Tip(const Map& map, std::size_t number) : map(map), number(number) {}
  void create() override { depth = layer::standing(*this); }
  void draw(Canvas& canvas) override {
    const art::ground::Piece& piece = groundOf(map).tips[number];
    canvas.draw(piece.picture, piece.x, piece.y);
  }

 private:
  const Map& map;
  std::size_t number;
};

void placeGround(const Map& map) {
  spawn<obj_waterCTRL>(0, 0, map);
  const auto& tips = groundOf(map).tips;
  for (std::size_t i = 0; i < tips.size(); i++) spawn<Tip>(tips[i].x, tips[i].foot, map, i);
}

// ---- trees that bear fruit

struct Fruit {
  std::string_view tree, object, fruit;
  int odds;                 // one try in so many brings it forth
  std::array<int, 2> x, y;  // where it may hang, from the tree's foot
  bool unseenOnly, inHomeVillage;
};
constexpr Fruit fruits[] = {{"tree01", "obj_Tree01", "banana", 100, {11, 11}, {-46, -46}, true, false},
                            {"tree11", "obj_Tree11", "grapes", 100, {0, 0}, {-42, -42}, true, false},
                            {"tree02", "obj_Tree02", "acorn", 450, {8, -9}, {-45, -33}, false, false},
                            {"tree03", "obj_Tree03", "acorn", 450, {8, -9}, {-45, -33}, true, true}};

// It bears a single fruit for as long as the place stands open.
class FruitTree : public Scenery {
 public:
  explicit FruitTree(const Fruit& fruit) : Scenery(fruit.tree), fruit(fruit) {}
  void create() override {
    Scenery::create();
    called = fruit.object;
    alarm[0] = random(60, 300);
  }
  void ring(int) override {
    const bool may = (fruit.inHomeVillage || here()->id != logInVillage) && !(fruit.unseenOnly && inView(bounds()));
    if (may && randomWhole(1, fruit.odds) == 1) {
      const double down = fruit.y[randomWhole(0, 1)];
      grow(fruit.fruit, x + fruit.x[randomWhole(0, 1)], y + down);
    } else {
      alarm[0] = random(60, 300);
    }
  }

 private:
  const Fruit& fruit;
};

void tellOfFruit(int item, std::vector<Source>& found) {
  constexpr double pause = 0.1;  // minutes between two tries of a tree
  for (const Fruit& one : fruits)
    for (const Map& map : maps()) {
      const auto trees = std::ranges::distance(map.spotsOf(one.tree));
      if (trees > 0 && itemOf(one.fruit) == item && (one.inHomeVillage || map.id != logInVillage))
        found.push_back({"tree", &map, {}, pause * one.odds / double(trees)});
    }
}

class obj_Fountain : public Scenery {
 public:
  obj_Fountain() : Scenery("fountain") {}
  void step() override {
    constexpr double spout = 28;
    if (drops = !drops; !drops) effect("obj_Fountain_Water", x, y - spout);
  }

 private:
  bool drops = false;
};

// ---- everything else

struct Moving {
  std::string_view name;
  double speed;  // frames of its picture a frame
};
constexpr Moving moving[] = {{"torch", 0.3},      {"fishingspot", 0.2}, {"fishtank", 0.2},   {"fountain", 0.1},
                             {"dirtywater", 0.2}, {"machine01", 0.1},   {"generator", 0.1},  {"datapillar", 0.1},
                             {"pipe", 0.1},       {"goat", 0.01},       {"raincloud", 0.15}, {"bucket", 0.03},
                             {"frogs", 0.05},     {"windmill", 0.12},   {"carriage", 0.4}};

// Which frame of its picture stands there.
int frameOf(const Spot& spot, const Map& map) {
  if (spot.kind == "signpost") return spot.left();
  if (spot.kind == "babyblocks") return randomWhole(0, art::sprite(spot.kind).frames - 1);
  if (spot.kind == "pine") return map.theme == "snow";
  if (spot.kind == "boulder") return art::ground::boulderOf(map.theme, int(spot.x + spot.y));
  return spot.says("1");
}

// What burns at night, how high above its foot, and how far that reaches.
struct Light {
  std::string_view name;
  double height, size;
};
constexpr Light lights[] = {
    {"lamp01", 42, 1}, {"torch", 33, 0.9}, {"lighthouse", 106, 1.8}, {"rockarch", 44, 0.8}, {"lantern", 12, 0.6}};

// Its light on what is around it; x, y is its middle.
void drawLight(Canvas& canvas, double x, double y, double size, Colour colour = white, double alpha = 1) {
  constexpr int width = 128;
  static const Picture pool = [] {
    Picture light(width, width);
    art::radiance(light, width / 2, width / 2, width / 2, art::shade(art::SAND + 5), 0.9);
    return light;
  }();
  const double reach = size * width / 2;
  canvas.draw(pool, x - reach, y - reach,
              {.xscale = size, .yscale = size, .alpha = alpha, .blend = colour, .glow = true});
}

// Lights up what differs in the picture with the light on, but only where nobody stands before it: there the dark
// picture is still to be seen under the night.
void lightUp(Canvas& canvas, const Sprite& sprite, int lit, double x, double y) {
  const auto& clock = *first<obj_Temporeal>();
  const Tint tint = tintAt(clock.hora, clock.minuto);
  const Colour night = art::withAlpha(tint.colour, int(tint.alpha * 255 + 0.5));
  const Picture &light = sprite.frame(lit), &dark = sprite.frame(0);
  const int left = int(std::round(canvas.screenX(x))) - sprite.originX;
  const int top = int(std::round(canvas.screenY(y))) - sprite.originY;
  for (int row = std::max(0, -top); row < std::min(light.height, screenHeight - top); row++)
    for (int column = std::max(0, -left); column < std::min(light.width, screenWidth - left); column++) {
      const Colour shining = light.at(column, row);
      Colour expected = dark.at(column, row);
      if (!art::alpha(shining) || shining == expected) continue;
      Canvas::lay(expected, night);
      Colour& seen = canvas.screen.at(left + column, top + row);
      if (seen == expected) Canvas::lay(seen, shining);
    }
}

class Lights : public Instance {
 public:
  void create() override { depth = layer::lights; }
  void draw(Canvas& canvas) override {
    if (!nightOutside()) return;
    for (const Scenery& one : all<Scenery>()) one.lightUp(canvas);
    for (const Scenery& one : all<Scenery>()) one.shine(canvas);
  }
};

// Somebody is at home.
void drawSmoke(Canvas& canvas, double x, double y) {
  constexpr int puffs = 6;
  constexpr double life = 180, rise = 44, drift = 14;
  for (int puff = 0; puff < puffs; puff++) {
    const double age = std::fmod(double(World::current().frames) / life + x / 7 + double(puff) / puffs, 1);
    canvas.ellipse(x + drift * age * age + std::sin(age * 6), y - rise * age, 3 + 5 * age, 2.5 + 4 * age,
                   art::shade(art::INK + 7), 0.9 * (1 - age));
  }
}

constexpr double trunkBelow = 36;  // so much lower than a treetop its trunk meets the ground

std::string_view pictureOf(const Spot& spot) {
  return spot.kind == "beside" ? spot.words : spot.name.empty() ? spot.kind : spot.name;
}

// People, monsters and whatever the town builds come from elsewhere.
bool comesFromElsewhere(const Spot& spot) {
  constexpr std::string_view elsewhere[] = {"station",  "trolley",     "monster", "spawner", "giver",    "character",
                                            "spot",     "house",       "rubble",  "shop",    "resident", "worker",
                                            "building", "villageprop", "banana",  "beside"};
  return std::ranges::find(elsewhere, spot.kind) != std::end(elsewhere);
}

void place(const Spot& spot, const Map& map) {
  for (const Fruit& fruit : fruits)
    if (spot.kind == fruit.tree) return void(spawn<FruitTree>(spot.x, spot.y, fruit));
  if (spot.kind == "fountain") return void(spawn<obj_Fountain>(spot.x, spot.y));
  if (spot.kind == "treetop02") spawn<Scenery>(spot.x, spot.y + trunkBelow, "trunk");
  if (!comesFromElsewhere(spot)) spawn<Scenery>(spot.x, spot.y, pictureOf(spot), frameOf(spot, map));
}

}  // namespace

Scenery::Scenery(std::string_view picture, int frame) {
  sprite = &art::sprite(picture);
  image_index = frame;
  called = picture;
}

void Scenery::create() {
  using Way = art::ground::Thing::Way;
  const Way way = art::ground::wayOf(called);
  const bool flat = way == Way::lies || way == Way::corner;
  shadow = flat ? none : way == Way::spans ? sides : sprite->frames == 3 ? house : small;
  depth = flat ? layer::lying : layer::standing(*this);
  constexpr double crown = 100;  // it covers whoever walks under it
  if (called == "treetop02") depth -= crown, shadow = none;
  if (called == "trunk") shadow = soft;
  for (const Moving& one : moving)
    if (one.name == called) image_speed = one.speed;
  for (const art::ground::Building& one : art::ground::buildings())
    if (one.name == called && one.chimney)
      chimneyX = one.width / 4 + 5, chimneyTop = one.height + one.roof * 7 / 8 + 10;
}

void Glow::draw(Canvas& canvas) {
  if (nightOutside()) ::drawLight(canvas, x, y, size);
}

void drawShadow(Canvas& canvas, double x, double y, double wide) {
  canvas.ellipse(x + wide * 0.2, y - 1, wide, wide * 0.3 + 1, art::shade(art::INK + 1), 0.32);
}

void Scenery::draw(Canvas& canvas) {
  const double half = sprite->width / 2.;
  if (shadow == small) drawShadow(canvas, x, y, std::min(30., half * 0.72));
  if (shadow == soft)  // of a crown high above
    for (const double size : {1., .86, .7})
      canvas.ellipse(x + 8, y - 3, 54 * size, 17 * size, art::shade(art::INK + 1), 0.14);
  if (shadow == sides)
    for (const int side : {-1, 1})
      canvas.ellipse(x + side * half * 0.74 + 4, y - 2, 18, 6, art::shade(art::INK + 1), 0.32);
  if (shadow == house) canvas.rectangle({x - half + 9, y - 14, x + half + 3, y + 3}, art::shade(art::INK + 1), 0.3);
  drawSelf(canvas);
  if (chimneyTop > 0 && image_index == 0) drawSmoke(canvas, x + chimneyX, y - chimneyTop);
}

void Scenery::lightUp(Canvas& canvas) const {
  constexpr int windows = 2, burning = 1;
  if (shadow == house && image_index == 0) ::lightUp(canvas, *sprite, windows, x, y);
  if (called == "lamp01" || called == "window") ::lightUp(canvas, *sprite, burning, x, y);
}

void Scenery::shine(Canvas& canvas) const {
  for (const Light& light : lights)
    if (light.name == called) drawLight(canvas, x, y - light.height, light.size);
}

void darken(Canvas& canvas, Colour night) {
  const View& seen = view();
  const auto* ground = here() ? &groundOf(*here()) : nullptr;
  if (!ground || ground->fire.empty())
    return canvas.rectangle({seen.x - 1, seen.y - 1, seen.x + seen.width + 1, seen.y + seen.height + 1}, night);
  std::array<Colour, 256> dark;  // by how much light there is
  for (int light = 0; light < 256; light++)
    dark[std::size_t(light)] = art::withAlpha(art::mix(night, art::shade(art::FIRE + 3), std::min(1., light / 160.)),
                                              int(art::alpha(night)) * (255 - light) / 255);
  constexpr int step = art::ground::Ground::fireStep;
  const int left = -int(std::round(canvas.screenX(0))), top = -int(std::round(canvas.screenY(0)));
  for (int y = 0; y < screenHeight; y++)
    for (int x = 0; x < screenWidth; x++) {
      const int i = (x + left) / step, j = (y + top) / step, right = (x + left) % step, down = (y + top) % step;
      const std::uint8_t* upper = &ground->fire[std::size_t(j) * std::size_t(ground->fireColumns()) + std::size_t(i)];
      const std::uint8_t* lower = upper + ground->fireColumns();
      const int light = (upper[0] * (step - right) + upper[1] * right) * (step - down) +
                        (lower[0] * (step - right) + lower[1] * right) * down;
      canvas.pixel(x, y, dark[std::size_t(light / (step * step))]);
    }
}

bool hidden(const Box& box, double foot) {
  const double x = (box.left + box.right) / 2, y = (box.top + box.bottom) / 2;
  for (const Scenery& other : all<Scenery>())
    if (other.depth < room().height - foot && other.under(x, y)) return true;
  for (const art::ground::Piece& tip : groundOf(*here()).tips)
    if (tip.foot > foot && x >= tip.x && x < tip.x + tip.picture.width && y >= tip.y && y < tip.y + tip.picture.height)
      return true;
  return false;
}

bool paintAhead(const Map& map) {
  Land& land = landOf(map);
  if (land.goOn) {
    if (!land.goOn()) land.goOn = nullptr;
    return true;
  }
  if (land.things == map.spots.size()) return false;
  art::sprite(pictureOf(map.spots[land.things++]));
  return true;
}

void tellWhatTreesBear() { tellSources("trees", {"tree"}, tellOfFruit); }

void expectScenery(const Map& map) {
  if (std::ranges::find(art::ground::themes(), map.theme, &art::ground::Theme::name) == art::ground::themes().end())
    complain("maps.txt: ", map.name, " has the theme \"", map.theme, "\", which art/ground/themes.cpp does not know");
  for (const Spot& spot : map.spots)
    if ((spot.kind == "building" || spot.kind == "beside" || !comesFromElsewhere(spot)) &&
        !art::ground::isThing(pictureOf(spot)))
      complain(placeOf(spot.kind), "there is no picture of \"", pictureOf(spot), '"');
}

void placeScenery(const Map& map) {
  placeGround(map);
  spawn<Lights>();
  for (const Spot& spot : map.spots) ::place(spot, map);
}
