#include "items/power-ups.h"

#include <functional>
#include <limits>
#include <map>

#include "battle/effects/conditions.h"
#include "engine/numbers.h"
#include "record/growth.h"
#include "record/items.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

using Field = double Monster::*;
using Test = std::function<bool(const Monster&)>;
using Deed = std::function<void(Monster&)>;

// So much, and so much more for each level of whoever gets it; whole numbers only.
struct Change {
  Field field;
  double amount = 0, perLevel = 0;
  double least = -std::numeric_limits<double>::infinity(), most = -least;
};

struct PowerUpEffect {
  Test usable;
  std::vector<Change> changes;
  Deed also;
};

// ---- when something can be used

bool always(const Monster&) { return true; }
bool growing(const Monster& m) { return m.level < 100; }
bool hungry(const Monster& m) { return m.fome > 100; }
bool hungryAndIll(const Monster& m) { return hungry(m) && (m.doente >= 15 || m.machucado >= 1); }
bool hungryAndFrail(const Monster& m) { return hungry(m) && m.chanceToHurt < 200; }
Test trainable(std::vector<Field> fields) {
  return [fields = std::move(fields)](const Monster& m) {
    return std::ranges::all_of(fields, [&](Field field) { return m.*field < 500; });
  };
}

// ---- what it does

std::vector<Change> operator+(std::vector<Change> some, const std::vector<Change>& others) {
  some.insert(some.end(), others.begin(), others.end());
  return some;
}
std::vector<Change> everyStat(double perLevel, double least, double most) {
  std::vector<Change> changes;
  for (const Field field : Monster::trained) changes.push_back({field, 0, perLevel, least, most});
  return changes;
}
// A small eater is filled more than a great one.
std::vector<Change> meal(double hunger, double filling) {
  return {{&Monster::fome, -hunger}, {&Monster::Belly, filling, -1}};
}
std::vector<Change> burden(double age, double spirit) {
  return {{&Monster::age, age}, {&Monster::spiritTRAIN, -spirit}};
}

Deed levels(double more) {
  return [more](Monster& m) {
    m.level = std::min(highestLevel, m.level + more);
    m.xp = 0, m.Maxxp = experienceFor(m.level);
  };
}
void cure(Monster& m) {
  if (m.doente >= 15) m.doente -= 60;
  m.machucado = std::max(0., m.machucado - 3);
}
void weaken(double& value) { value -= value > 0; }

std::map<int, PowerUpEffect> everyEffect() {
  std::map<int, PowerUpEffect> all;
  const auto add = [&all](int item, Test usable, std::vector<Change> changes, Deed also = {}) {
    if (!powerUp(item))
      complain("power-ups.tsv: item ", item, " is missing, but items/power-ups.cpp tells what it does");
    if (!all.try_emplace(item, std::move(usable), std::move(changes), std::move(also)).second)
      complain("items/power-ups.cpp tells twice what item ", item, " does");
  };

  // Mods: shots carry those of the first item, blows those of the second. None takes the place of another.
  struct Mod {
    int ranged, melee;
    Ailment carried;
  };
  for (const auto& [ranged, melee, carried] : {
           Mod{36, 37, Ailment::burn},        // Flaming Mushroom, Flaming Orb
           {38, 39, Ailment::freeze},         // Ice Mushroom, Ice Orb
           {40, 41, Ailment::poison},         // Toxic Mushroom, Toxic Orb
           {42, 43, Ailment::paralysis},      // Palsy Mushroom, Palsy Orb
           {44, 45, Ailment::lessDef},        // Drop Def Mod, Drop Def Plugin
           {46, 47, Ailment::lessSpDef},      // Drop SpDef Mod, Drop SpDef Plugin
           {48, 49, Ailment::lessAtk},        // Drop Atk Mod, Drop Atk Plugin
           {50, 51, Ailment::lessSpAtk},      // Drop SpAtk Mod, Drop SpAtk Plugin
           {52, 53, Ailment::lessDefences},   // Super Mod - Drop Def, Super Plugin - Drop Def
           {54, 55, Ailment::lessAttacks},    // Super Mod - Drop Atk, Super Plugin - Drop Atk
           {431, 432, Ailment::waterblight},  // Wet Mushroom, Wet Orb
           {448, 449, Ailment::sleep},        // Sleepy Mushroom, Sleepy Orb
           {464, 465, Ailment::dataLoss},     // Sharp Mushroom, Sharp Orb
           {468, 469, Ailment::lowMemory},    // Time Mushroom, Time Orb
           {472, 473, Ailment::malware},      // Warning Mushroom, Warning Orb
       }) {
    add(ranged, [](const Monster& m) { return m.SpAtkFX == 0; }, {{&Monster::SpAtkFX, double(carried)}});
    add(melee, [](const Monster& m) { return m.AtkFX == 0; }, {{&Monster::AtkFX, double(carried)}});
  }
  add(  // Sp.Attack MOD Backup
      34, [](const Monster& m) { return m.SpAtkFX != 0; }, {}, [](Monster& m) { m.SpAtkFX = 0; });
  add(  // Attack MOD Backup
      35, [](const Monster& m) { return m.AtkFX != 0; }, {}, [](Monster& m) { m.AtkFX = 0; });

  // For one stat: two crops, a fish, a dish, and what raises the value that a monster was born with.
  struct OfStat {
    Field trained, born;
    int small, large, fish, dish, upgrade;
  };
  for (const auto& [trained, born, small, large, fish, dish, upgrade] : {
           // Bulky Melon, Bulky Watermelon, Pelloruk Fish (Green), Ham and Melon, Natural Upgrade: HP
           OfStat{&Monster::hpTRAIN, &Monster::hpIV, 185, 191, 221, 275, 437},
           // Muscle Yam, Power Pea, Pelloruk Fish (Red), Devil's Supper, Natural Upgrade: Atk
           {&Monster::atkTRAIN, &Monster::atkIV, 186, 192, 217, 276, 438},
           // Power Fruit, Cinder Gasper, Pelloruk Fish (Blue), Yummy Yummy Salad, Natural Upgrade: Sp.Atk
           {&Monster::spatkTRAIN, &Monster::spatkIV, 187, 193, 219, 277, 439},
           // Resistant Acorn, Heavy Berry, Pelloruk Fish (Yellow), Acorn Bread, Natural Upgrade: Def
           {&Monster::defTRAIN, &Monster::defIV, 188, 194, 218, 278, 440},
           // Power Veggy, Spiny Durian, Pelloruk Fish (Pink), Marinated Forest Veg, Natural Upgrade: Sp.Def
           {&Monster::spdefTRAIN, &Monster::spdefIV, 189, 195, 220, 274, 441},
       }) {
    add(small, trainable({trained}), std::vector<Change>{{trained, 0, 1}} + burden(2, 4));
    add(large, trainable({trained}), std::vector<Change>{{trained, 0, 2}} + burden(2, 3));
    add(fish, trainable({trained}), {{trained, 1}});
    add(dish, hungry, std::vector<Change>{{trained, 0, 1}} + meal(100, 100));
    add(upgrade, [born](const Monster& m) { return m.*born < 30 + m.Revert / 10; }, {{born, 1}});
  }
  const Test all5 = trainable({std::begin(Monster::trained), std::end(Monster::trained)});
  add(190, all5, everyStat(1 / 3., 1, 50) + burden(3, 4));      // Clever Carrot
  add(196, all5, everyStat(2 / 3., 1, 65) + burden(3, 3));      // Hawk Radish
  add(197, all5, everyStat(1, 1, 100));                         // Deluxe Mushroom
  add(273, hungry, everyStat(1 / 3., 1, 50) + meal(100, 100));  // Radish Stick
  add(279, hungry,                                              // Boiled Tropical Fish
      std::vector<Change>{{&Monster::atkTRAIN, 0, 2 / 3., 1, 65}, {&Monster::spatkTRAIN, 0, 2 / 3., 1, 65}} +
          meal(160, 100));

  // Levels and experience.
  add(198, growing, {}, levels(1));           // Magical Ruby
  add(199, growing, {}, levels(3));           // Miracle Sapphire
  add(233, growing, {{&Monster::xp, 100}});   // Ruby Small Fragments
  add(234, growing, {{&Monster::xp, 300}});   // Sapphire Small Fragments
  add(235, growing, {{&Monster::xp, 500}});   // Ruby Mid Fragments
  add(236, growing, {{&Monster::xp, 1500}});  // Sapphire Mid Fragments
  add(237, growing, {{&Monster::xp, 1000}});  // Ruby Big Fragments
  add(238, growing, {{&Monster::xp, 3000}});  // Sapphire Big Fragments

  // For one family: an Xp Pastille, an Xp Vitamin and a Pretty Burgo Patty.
  struct OfFamily {
    int family, pastille, vitamin, burger;
  };
  for (const auto& [family, pastille, vitamin, burger] : {
           OfFamily{Family::dragon, 315, 324, 348},  // Red
           {Family::beast, 316, 325, 349},           // Yellow
           {Family::insect, 317, 326, 350},          // Olive
           {Family::holy, 318, 327, 351},            // Pink
           {Family::bird, 319, 328, 352},            // Blue
           {Family::aquatic, 320, 329, 353},         // Cyan
           {Family::machine, 321, 330, 354},         // Gray
           {Family::dark, 322, 331, 355},            // Purple
           {Family::plant, 323, 332, 356},           // Green
       }) {
    const auto learn = [family](double perLevel) {
      return [=](Monster& m) { m.familyExperience(family) += perLevel * m.level; };
    };
    add(pastille, always, {}, learn(25));
    add(vitamin, always, {}, learn(50));
    add(
        burger, [family](const Monster& m) { return m.familyExperience(family) >= 500; }, {{&Monster::Friendship, 5}},
        [family](Monster& m) { m.familyExperience(family) -= 500; });
  }

  // Whatever else is eaten.
  add(
      222,  // ZuvoSeabass
      [](const Monster&) { return global.AgeEnabled == 1; }, {{&Monster::lifespan, 1}},
      [](Monster& m) { m.age = std::max(0., m.age - 30); });
  add(247,  // Cheerful Apple
      hungry, meal(50, 100), [](Monster& m) { m.Friendship += m.EvoStage <= Stage::rookie ? 2 : 0; });
  add(295,  // Spicy Fish Fry
      hungry, meal(120, 200), [](Monster& m) { m.Friendship += m.EvoStage > Stage::rookie ? 3 : -6; });
  add(296, hungryAndFrail, std::vector<Change>{{&Monster::chanceToHurt, 50}} + meal(60, 60));    // Egg and Eel
  add(297, hungryAndFrail, std::vector<Change>{{&Monster::chanceToHurt, 100}} + meal(70, 100));  // Beef Jerky Shake
  add(298,  // Colorful Mushroom Soup
      hungryAndFrail, std::vector<Change>{{&Monster::chanceToHurt, 150}} + meal(80, 50));
  add(  // Sweet Love
      299, [](const Monster& m) { return hungry(m) && m.Friendship < 100; }, meal(80, 50),
      [](Monster& m) {
        m.Friendship = 100;
        weaken(m.atkIV), weaken(m.spatkIV);
      });
  add(300, hungry, std::vector<Change>{{&Monster::Pacience, 5}} + meal(60, 100));  // Simmered Zuvokoi
  add(301, hungryAndIll, meal(40, 120), cure);                                     // Squeezed Onions Juice
  add(302, hungryAndIll, std::vector<Change>{{&Monster::Friendship, 3}} + meal(100, 60), cure);  // Rainbow Soup
  add(303, hungry, std::vector<Change>{{&Monster::Pacience, 1}} + meal(50, 80));                 // Potato Juice
  add(347, hungry, std::vector<Change>{{&Monster::Friendship, 3}} + meal(100, 160));             // Black Burgo Burger
  add(357,  // Absolute Cheeseburger
      always, {{&Monster::Belly, 200, -1}, {&Monster::xp, 8000}}, [](Monster& m) { weaken(m.hpIV); });
  return all;
}

const PowerUpEffect* effectOf(int item) {
  static const auto all = everyEffect();
  const auto found = all.find(item);
  return found == all.end() ? nullptr : &found->second;
}

}  // namespace

bool hasEffect(int item) { return effectOf(item) != nullptr; }

bool canUse(int item, const Monster& monster) {
  const PowerUpEffect* effect = effectOf(item);
  return effect && effect->usable(monster);
}

void use(int item, Monster& monster) {
  const PowerUpEffect* effect = effectOf(item);
  if (!effect || !take(item)) return;
  const double level = monster.level;
  for (const auto& [field, amount, perLevel, least, most] : effect->changes)
    monster.*field += within(std::floor(amount + perLevel * level + tolerance), least, most);
  if (effect->also) effect->also(monster);
}
