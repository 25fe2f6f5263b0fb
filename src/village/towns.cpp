// Placing everybody and everything of the two towns, as data/townsfolk.tsv and data/buildings.tsv tell.
#include <set>

#include "record/items.h"
#include "record/when.h"
#include "screen/controls.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "tables/data.h"
#include "tables/table.h"
#include "talk/way.h"
#include "village/town.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

// ---- who stands where

constexpr double keeper = 0;

struct Place {
  std::string_view kind;  // resident or shop
  int number = 0;
  double who = keeper;  // a resident, or the keeper of the shop
  When when;
};
const std::vector<Place>& places() {
  static const std::vector<Place> all = [] {
    std::vector<Place> all;
    for (const auto& row : Table("townsfolk.tsv"))
      all.push_back({row.text("place"), row.whole("number"), row.text("who") == "shop" ? keeper : row.number("who"),
                     row.text("when")});
    return all;
  }();
  return all;
}

const Place* takenBy(const Spot& spot) {
  const auto found = std::ranges::find_if(places(), [&spot, number = spot.number()](const Place& place) {
    return place.number == number && place.kind == spot.kind && place.when.holds();
  });
  return found == places().end() ? nullptr : &*found;
}

void settle(const Spot& spot) {
  const Place* place = takenBy(spot);
  if (!place) return;
  if (place->who == keeper)
    openCounter(place->number, spot.x, spot.y, spot.left());
  else
    spawn<obj_Zuvo_NPC>(spot.x, spot.y, place->who).image_xscale = spot.left() ? -1 : 1;
}

void tellOfResidents(std::vector<Aim>& aims) {
  for (const Map& map : maps())
    for (const Spot& spot : map.spots)
      if (const Place* place = takenBy(spot); place && place->who != keeper)
        addAims(aims, map, {}, residents().at(place->who));
}

int shopOf(double resident) {
  for (const Place& place : places())
    if (place.kind == "shop" && place.who == resident) return place.number;
  return 0;
}

// ---- what has been built

struct Standing {
  std::string_view picture;
  When stands, there;
};
const std::vector<Standing>& plans() {
  static const std::vector<Standing> all = [] {
    std::vector<Standing> all;
    for (const auto& row : Table("buildings.tsv"))
      all.push_back({row.text("picture"), row.text("stands"), row.text("there")});
    return all;
  }();
  return all;
}

bool dark() {
  const auto* change = first<obj_Transition>();
  return change && change->percent >= 1;
}

// A house changes only while nobody can see it.
class Building : public Scenery {
 public:
  explicit Building(std::string_view picture) : Scenery(picture) {}

  void create() override {
    Scenery::create();
    if (!any(&Standing::there)) return destroy();
    look();
  }
  void step() override {
    if (dark()) look();
  }

 private:
  bool any(When Standing::*wanted) const {
    bool planned = false;
    for (const Standing& plan : plans())
      if (plan.picture == called) {
        planned = true;
        if ((plan.*wanted).holds()) return true;
      }
    return !planned;
  }
  void look() {
    enum { whole, ruined };
    if (sprite->frames > 1 && image_speed == 0) image_index = any(&Standing::stands) ? whole : ruined;
  }
};

// Where people live: one house for every two of them.
class obj_House : public Scenery {
 public:
  obj_House(int number, int people)
      : Scenery(std::array<std::string_view, 3>{"house01", "house02", "house03"}[std::size_t(number % 3)],
                global.City_NPC_count < people) {}
};

class obj_CityEscobros_01 : public Scenery {
 public:
  const int ID;
  explicit obj_CityEscobros_01(int number) : Scenery("rubble"), ID(number) {}
  void create() override {
    Scenery::create();
    if (ID > global.escombros) destroy();
  }
  void step() override {
    if (!dark() || ID <= global.escombros) return;
    PlaySoundFX("snd_stomp");
    destroy();
  }
};

// Nothing is green in the ruins. Then a tree comes into leaf for everybody who moves in.
void leafOut() {
  double green = global.City_NPC_count;
  for (Scenery& tree : all<Scenery>())
    if ((tree.called == "tree04" || tree.called == "blossom") && green-- <= 0) {
      spawn<Scenery>(tree.x, tree.y, "deadtree");
      tree.destroy();
    }
}

// Until half of the rubble is cleared away, fights in the city have its ruins behind them.
void chooseBackdrop() {
  constexpr int inRuins = 60;
  constexpr double halfOfTheRubble = 19;
  if (global.escombros > halfOfTheRubble) global.BattleBG = inRuins;
}

void build(const Map& map) {
  if (map.id == bralkenCity) leafOut(), chooseBackdrop();
  const double people = map.id == bralkenCity ? global.City_NPC_count : global.NPC_count;
  for (const Spot& spot : map.spots) {
    if (spot.kind == "building") spawn<Building>(spot.x, spot.y, spot.name);
    if (spot.kind == "house") spawn<obj_House>(spot.x, spot.y, spot.number(), spot.people);
    if (spot.kind == "rubble") spawn<obj_CityEscobros_01>(spot.x, spot.y, spot.number());
    if (spot.kind == "villageprop" && people >= spot.people) spawn<Scenery>(spot.x, spot.y, spot.kind);
    settle(spot);
  }
}

}  // namespace

const Map* townOf(std::string_view place, int number, double who) {
  for (const Map& map : maps())
    for (const Spot& spot : map.spotsOf(place))
      if (const Place* taken = spot.number() == number ? takenBy(spot) : nullptr; taken && taken->who == who)
        return &map;
  return nullptr;
}

// ---- what happens when somebody has spoken

void opensShop(Character& resident) {
  resident.afterwards([](Character& one) {
    const Person& leader = dynamic_cast<Folk&>(one).leader;
    for (obj_Zuvo_NPC& other : all<obj_Zuvo_NPC>()) {
      const int shop = &other.leader == &leader ? shopOf(other.ID) : 0;
      if (shop == 0) continue;
      openCounter(shop, other.x, other.y, other.image_xscale < 0);
      other.destroy();
    }
  });
}

void rebuilds(Character& resident) {
  resident.afterwards([](Character&) { RoomTransition(1, room().number); });
}

void gives(Character& resident, int pause, double minutes, std::initializer_list<int> oneOf, int count,
           std::string_view thenSays) {
  constexpr double framesAMinute = 30 * 60;
  global.OneTimeActionNPC[pause] = minutes * framesAMinute;
  resident.afterwards([item = pick(oneOf), count, thenSays](Character& one) {
    one.hand(item, count);
    say(one, thenSays);
  });
}

namespace {
// Everybody has a place, and every place and every plan somebody or something to wait for.
void expectNeighbours() {
  const auto name = [](std::string_view kind, auto which) { return std::string(kind) + ' ' + std::string(which); };
  std::set<std::string> drawn, taken;  // "shop 7", "resident 1", "building quarry"
  for (const Map& map : maps())
    for (const Spot& spot : map.spots) drawn.insert(name(spot.kind, spot.name));
  std::set<std::string> shops;
  for (const auto& row : Table("shops.tsv")) shops.insert(name("shop", row.text("id")));

  for (const Place& place : places()) {
    const std::string here = name(place.kind, std::to_string(place.number));
    taken.insert(here);
    if (place.who != keeper && !residents().contains(place.who))
      complain(placeOf(place.kind), "addResidents() brings nobody with the number ", place.who);
    if ((place.kind == "shop" || place.who == keeper) && !shops.contains(here))
      complain(placeOf(place.kind), here, " has no row in shops.tsv");
    if (!drawn.contains(here)) complain(placeOf(place.kind), here, " has no place in maps.txt");
    if (place.who != keeper) expectWords(residents(), place.who, place.kind, place.when);
  }
  for (const Map& map : maps())
    for (const Spot& spot : map.spots)
      if ((spot.kind == "shop" || spot.kind == "resident") && !taken.contains(name(spot.kind, spot.name)))
        complain(placeOf(spot.kind), "no row of townsfolk.tsv tells who stands at ", name(spot.kind, spot.name));
  for (const std::string& shop : shops)
    if (!taken.contains(shop)) complain("townsfolk.tsv: no row tells who stands at ", shop);
  for (const auto& [id, resident] : residents())
    if (std::ranges::count(places(), id, &Place::who) == 0)
      complain("townsfolk.tsv: no row tells where resident ", id, " stands");
  for (const Standing& plan : plans())
    if (!drawn.contains(name("building", plan.picture)))
      complain(placeOf(plan.picture), '"', plan.picture, "\" stands nowhere in maps.txt");
}
}  // namespace

void addTowns() {
  addVillagePeople();
  addCityPeople();
  addShops();
  addPassersby();
  furnish("towns", build);
  tellAims("residents", tellOfResidents);
  expectNeighbours();
}
