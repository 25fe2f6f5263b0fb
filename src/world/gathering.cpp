#include "world/gathering.h"

#include <map>

#include "art/art.h"
#include "items/sources.h"
#include "pet/pet.h"
#include "record/items.h"
#include "record/skills.h"
#include "record/slots.h"
#include "record/state.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/data.h"
#include "tables/table.h"
#include "talk/passages.h"
#include "world/camera.h"
#include "world/lots.h"
#include "world/maps.h"
#include "world/scenery.h"
#include "world/stroll.h"

struct NodeKind {
  std::string_view name, object;
  int item;  // 0: drawn from the list of its place
  std::string_view picture;
  bool counted;  // it fills one of the places that the spawner keeps
  // Ground as it is drawn in data/maps.txt: it lives only on the one, and never on the other.
  std::string_view home = "", never = "";
  double forward = 0;  // how much lower it is drawn than it stands: fruit hangs before its tree
  double pace = 0;     // pictures a frame
};

namespace {

constexpr int rareFish = 222, rareFishQuest = 34;
constexpr int seaFish[] = {266, 16};

constexpr std::string_view water = "~=", lava = "^", allButLand = "~=^_";

constexpr NodeKind kinds[] = {
    {"grass", "obj_Grass", 0, "grass01", true, "", allButLand},
    {"ore", "obj_Ore_Rocks", 0, "ore01", true, "", allButLand},
    {"mushroom", "obj_Shroom", 0, "mushroom", true, "", allButLand},
    {"scrap", "obj_ScrapData", 0, "scrapdata", true, "", allButLand},
    {"floating", "obj_Water_Item", 0, "floating", true, water, "", -15, 0.3},
    {"catfish", "obj_Catfish", 18, "spr_Catfish", true, "", water},
    {"fish", "obj_OW_Fish", 0, "spr_Trout", true, "", water},
    {"banana", "obj_Banana", 23, "banana", false, "", "", 47},
    {"grapes", "obj_Grapes", 22, "grapes", false, "", "", 43},
    {"melon", "obj_MagmaMelon", 24, "melon", false, lava, "", 45, 0.2},
    {"acorn", "obj_GoldAcorn", 81, "acorn", false},
};

// What a kind looks like where it is at home.
struct Local {
  std::string_view kind;
  int map;
  std::string_view picture;
  int frame = 0;
};
constexpr Local locals[] = {{"grass", snowLand, "grass02"},       {"grass", sizzlingDesert, "grass03"},
                            {"grass", linkRuins, "grass03"},      {"ore", jaggedRocks, "ore02"},
                            {"ore", chromeMines, "ore02"},        {"ore", magmaMountain, "ore03"},
                            {"mushroom", snowLand, "mushroom", 1}};

Local lookHere(const NodeKind& kind) {
  for (const Local& local : locals)
    if (local.kind == kind.name && local.map == here()->id) return local;
  return {kind.name, here()->id, kind.picture};
}

const NodeKind& kindNamed(std::string_view name) {
  const auto kind = std::ranges::find(kinds, name, &NodeKind::name);
  assert(kind != std::end(kinds));
  return *kind;
}

// Only fruit may hang before a wall.
bool canLive(const NodeKind& kind, const Box& box) {
  return (kind.home.empty() || touches(box, kind.home)) && !touches(box, kind.never) && !(kind.counted && walled(box));
}

// The items of a kind at a place.
struct Lists {
  std::vector<int> usual, finder;  // a finder sees less rubbish
};
const auto& allLists() {
  static const auto all = [] {
    std::map<std::pair<std::string_view, int>, Lists> made;
    for (const auto& row : Table("gathering.tsv"))
      made[{row.text("node"), row.whole("map")}] = {readLots(row.text("items")), readLots(row.text("finder"))};
    return made;
  }();
  return all;
}
const std::vector<int>& itemsOf(std::string_view kind, int map) {
  const Lists& lists = allLists().at({kind, map});
  return has(Skill::wildFinder) ? lists.finder : lists.usual;
}

// One of the fish that swim past may be the rare one that a keeper in the city dreams of.
int drawSeaFish() {
  global.ZuvoSeabass_Spawn = std::max(1., global.ZuvoSeabass_Spawn);
  return random(0, 100) < global.ZuvoSeabass_Spawn ? rareFish : pick({seaFish[0], seaFish[1]});
}

// The share of an item among all that a place has of a kind.
double shareOf(int item, const NodeKind& kind, int map) {
  if (kind.item > 0) return kind.item == item;
  if (kind.name == "fish")
    return item == rareFish ? std::max(1., global.ZuvoSeabass_Spawn) / 100 : std::ranges::count(seaFish, item) / 2.;
  const std::vector<int>& all = itemsOf(kind.name, map);
  return double(std::ranges::count(all, item)) / double(all.size());
}

// Swims to and fro, and turns at rocks.
class SwimmingFish : public Node {
 public:
  using Node::Node;
  void create() override {
    ID = drawSeaFish();
    shape = &body;
    Node::create();
    sprite = &art::sprite(ID == rareFish ? "spr_SeaBass" : ID == 16 ? "spr_Trout" : "spr_BlackTrout");
    turn();
  }
  void ring(int) override {
    turn();
    way.vspd = random(-pace / 1.5, pace / 1.5);
  }
  void step() override {
    way.move(*this, body);
    way.hspd = pace * way.lado;
    depth = layer::standing(*this);
    image_xscale = -way.lado;  // its picture looks to the left
  }
  void contacts() override {
    if (!canLive(kind, bounds())) destroy();
  }
  void outside() override { destroy(); }
  void press() override {
    global.PeixesPescados++;
    if (ID == rareFish && global.quest[rareFishQuest] == 0) global.quest[rareFishQuest] = 1;
    Node::press();
  }
  void draw(Canvas& canvas) override {
    canvas.ellipse(x - 1, y, spriteWidth() / 2, 2, black, 0.5);
    drawSelf(canvas);
  }

 private:
  static constexpr double pace = 1;
  static constexpr Box body{-12, -19, 12, 0};  // as wide before it as behind: it may turn beside a rock
  void turn() {
    way.lado = pick({1, -1});
    alarm[0] = random(20, 60);
  }
  Stroll way;
};

// Which words tell where it lies. A place holds only so many things: whoever picks up one kind of several, and leaves
// the others, soon finds no more of it.
std::string_view sourceIn(const Map& map, std::string_view kind) {
  return map.nodes.size() > 1 ? "several kinds" : kind;
}

}  // namespace

void expectGrowth(const Map& map) {
  for (const std::string_view node : map.nodes) {
    const auto kind = std::ranges::find(kinds, node, &NodeKind::name);
    if (kind == std::end(kinds)) complain(placeOf(node), '"', node, "\" does not grow in world/gathering.cpp");
    if (kind->item == 0 && node != "fish" && !allLists().contains({node, map.id}))
      complain(placeOf(node), "no row of gathering.tsv tells what \"", node, "\" holds on map ", map.id);
    expectPassage("source " + std::string(sourceIn(map, node)), node);
  }
}

int itemOf(std::string_view kind) { return kindNamed(kind).item; }

void tellWhatGrows() {
  tellSources("gathering", {"lava"}, [](int item, std::vector<Source>& found) {
    constexpr double pause = 17 / 60., melon = 60;  // minutes until the next one
    for (const Map& map : maps()) {
      if (map.has('^') && item == itemOf("melon")) found.push_back({"lava", &map, {}, melon});
      for (const std::string_view kind : map.nodes)
        if (const double share = shareOf(item, kindNamed(kind), map.id); share > 0)
          found.push_back({sourceIn(map, kind), &map, {}, pause * double(map.nodes.size()) / share});
    }
  });
}

void Node::create() {
  called = kind.object;
  const Local look = lookHere(kind);
  sprite = &art::sprite(look.picture), image_index = look.frame, image_speed = kind.pace;
  depth = kind.name == "acorn" ? layer::hanging : layer::standing(*this) - kind.forward;
  if (ID == 0) ID = kind.item ? kind.item : drawOf(itemsOf(kind.name, here()->id));
  if (!canLive(kind, bounds())) destroy();
}

void Node::press() {
  takeTap();
  effect("obj_CollectItem", x, y);
  give(ID);
  showPickup(ID, 1, x, y);
  destroy();
}

void Node::destroyed() {
  if (kind.counted)
    for (obj_Wild_ItemCreator& creator : all<obj_Wild_ItemCreator>()) creator.itemCount--;
}

bool Node::reachable() { return roaming(); }

Node& grow(std::string_view name, double x, double y) {
  const NodeKind& kind = kindNamed(name);
  return name == "fish" ? spawn<SwimmingFish>(x, y, kind) : spawn<Node>(x, y, kind);
}

// ---- what the place brings forth

namespace {
// Somewhere where such a thing can live, and be found: nobody looks behind trees.
std::pair<double, double> placeFor(std::string_view name) {
  constexpr double edge = 20;
  const NodeKind& kind = kindNamed(name);
  const Local look = lookHere(kind);
  const Box size = art::sprite(look.picture).box(look.frame);
  for (int tries = 1000;; tries--) {  // it gives up where there is no such place
    const double x = random(edge, room().width - edge), y = random(edge, room().height - edge);
    const Box box{x + size.left, y + size.top, x + size.right, y + size.bottom};
    if (tries == 0 || (canLive(kind, box) && !hidden(box, y + kind.forward))) return {x, y};
  }
}
}  // namespace

void obj_Wild_ItemCreator::create() {
  visible = false;
  const bool scout = has(Skill::wildScouter);
  alarm[0] = scout ? random(20, 180) : random(60, 300);
  alarm[1] = random(80, 500);
  if (has(Skill::itemSeeder)) Max_Items = 20;
}

void obj_Wild_ItemCreator::ring(int which) {
  const Map& map = *here();
  if (which == 0) {
    alarm[0] = has(Skill::wildScouter) ? random(20, 150) : random(60, 280);
    if (map.nodes.empty() || itemCount >= Max_Items || random(0, 6) >= 2) return;
    const std::string_view kind = map.nodes[std::size_t(randomWhole(0, int(map.nodes.size()) - 1))];
    const auto [atX, atY] = placeFor(kind);
    itemCount++;
    grow(kind, atX, atY);
  } else if (map.id == villageOfOstrevel) {
    alarm[1] = random(80, 500);
    if (exists<obj_OW_Eggs>() || random(0, 6) >= 1) return;
    const auto [atX, atY] = placeFor("grass");
    spawn<obj_OW_Eggs>(atX, atY);
  }
}

// Each piece of lava tries its luck somewhere in the place; off the lava no melon lives.
void obj_Lava::create() {
  Region::create();
  alarm[0] = random(60, 300);
}

void obj_Lava::ring(int) {
  constexpr int odds = 500, most = 10;
  alarm[0] = random(60, 300);
  if (randomWhole(1, odds) > 1) return;
  int melons = 0;
  for (const Node& one : all<Node>()) melons += one.called == "obj_MagmaMelon";
  if (melons >= most) return;
  const double top = random(0, room().height);
  grow("melon", random(0, room().width), top);
}

void obj_Wild_ItemCreator::tell(const Tell& tell) const {
  tell("itemCount", itemCount);
  tell("Max_Items", Max_Items);
  tell("HaveGlitch", HaveGlitch);
}

// ---- eggs

namespace {

Monster foundEgg(double code) {
  Monster egg;
  egg.zuvo = code;
  egg.EvoStage = 0;
  egg.family = eggFamily(code);
  egg.ZuvoName = egg.OGName = code == 0 ? "Regular ZuvoBrell" : eggName(code);
  egg.level = 1;
  egg.Maxxp = 125;
  for (const auto value : Monster::individual) egg.*value = std::floor(random(0, 15));
  drawCharacter(egg);
  egg.computeStats();
  egg.hp = egg.maxhp;
  return egg;
}

}  // namespace

void obj_OW_Eggs::create() {
  iAm = randomWhole(0, 9) / 10.;
  sprite = &art::sprite("egg" + std::to_string(eggFamily(iAm)) + "_icon");
  depth = layer::standing(*this);
  if (!freeSlot()) destroy();
}

void obj_OW_Eggs::press() { takeTap(); }

void obj_OW_Eggs::release() {
  Monster* slot = freeSlot();
  if (!slot || !roaming()) return;
  *slot = foundEgg(iAm);
  effect("obj_CollectItem", x, y);
  PlaySoundFX("snd_ItemDrop_Collect");
  destroy();
}

bool obj_OW_Eggs::reachable() { return roaming(); }
