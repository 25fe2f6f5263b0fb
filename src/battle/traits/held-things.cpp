#include "battle/traits/held-things.h"

#include <algorithm>
#include <array>

#include "art/art.h"
#include "battle/finish.h"
#include "battle/traits/words.h"
#include "record/clock.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

// ---- words

const obj_Equipment_stats& thing(Own own) { return static_cast<const obj_Equipment_stats&>(own.it); }

// The terms that a thing adds to its holder's stats.
void add(Own own, unsigned stats, double amount) {
  if (stats & atk) own->AtkEXTRA += amount;
  if (stats & spatk) own->SpAtkEXTRA += amount;
  if (stats & def) own->DefEXTRA += amount;
  if (stats & spdef) own->SpDefEXTRA += amount;
}
void addShare(Own own, unsigned stats, double of) {
  for (const unsigned stat : {atk, spatk, def, spdef})
    if (stats & stat) add(own, stat, thing(own).share(stat, of));
}
bool isOf(BattleSide side, int family) { return side.monster().family == family; }
bool madeOf(BattleSide side, int element) { return side.monster().ElemAttribute == element; }

// Eaten in a fight: its picture rises from the eater.
class obj_FoodItem_Used : public Instance {
 public:
  explicit obj_FoodItem_Used(int item) {
    sprite = &art::sprite("spr_Items");
    image_index = item;
  }
  void create() override {
    constexpr double life = 20;
    depth = -2000;
    vspeed = -3;
    alarm[0] = life;
    PlaySoundFX("snd_Eat");
  }
  void ring(int) override { destroy(); }
  void step() override {
    constexpr double fading = 10;
    if (alarm[0] < fading) image_alpha -= 0.1;
  }
};
void showMeal(Own own) {
  const Fighter& me = *own.fighter();
  spawn<obj_FoodItem_Used>(me.x, me.y - me.spriteHeight() / 2, int(own.monster().HeldItem));
}
void eat(Own own) {
  showMeal(own);
  own.monster().HeldItem = 0;
}
// Some act only once, and are held on to all the same.
bool firstTime(Own own) { return std::exchange(own.it.SecCanActivate, false); }
bool hungryBelow(Own own, double share) { return own.monster().hp > 0 && pinch(own, share); }

// ---- families of things

constexpr int firstRobe = 92;
void robe(Own own, Foe foe) {
  if (madeOf(foe, int(own.monster().HeldItem) - firstRobe)) addShare(own, def | spdef, 0.02);
}

// Spirits: of men, of beasts, and of both in one.
template <int percent>
void spirit(Own own, Foe) {
  addShare(own, atk | spatk | def | spdef, percent / 100.);
}

template <int amount>
void healthDrive(Own own, Foe) {
  if (hungryBelow(own, 0.3)) heal(own, amount), eat(own);
}

// What it weighs is felt in every jump.
template <int weight>
void burden(Own own, Foe) {
  own->Heavier += weight;
  own.fighter()->Heavy += weight;
}

// What it carries takes hold more often, if its holder's attacks carry it at all.
template <Ailment one>
void spread(Own own, Foe) {
  constexpr double often = 20;
  if (own.monster().AtkFX == int(one)) own->AddStatusChance = often;
  if (own.monster().SpAtkFX == int(one)) own->AddStatusSpChance = often;
}

// The first who staggers eats the fruit, whoever that is.
template <Ailment one>
void badFruit(Own own, Foe foe) {
  const BattleSide sides[] = {opponentSide, playerSide};
  const auto victim = std::ranges::find_if(sides, staggers);
  if (victim == std::end(sides)) return;
  (void)foe;
  inflict(*victim, ConditionSlot::extraSlot, one);
  own->ConsimeFRUIT = 1;
  eat(own);
}

template <Terrain field>
void soda(Own own, Foe) {
  if (begun() && inForce(field)) addShare(own, spatk, 0.05), eat(own);
}

template <Ailment one>
void protect(Own own, Foe) {
  constexpr double soon = 3;
  if (!own.it.CanCureStats) return;
  for (const auto place : {ConditionSlot::meleeSlot, ConditionSlot::shotSlot, ConditionSlot::extraSlot}) {
    ConditionSlot& slot = conditionSlot(own, place);
    if (slot.code() != int(one)) continue;
    if (!slot.alarm.running(ConditionSlot::cure)) slot.alarm[ConditionSlot::cure] = soon;
    return;
  }
}

template <Ailment one, int odds>
void infect(Own, Foe foe) {
  if (wasHit(foe) && chance(odds) && unburdened(foe)) inflict(foe, ConditionSlot::extraSlot, one);
}

// ---- single things

void wake(Own own, Foe) {
  constexpr double soon = 3;
  for (const auto place : {ConditionSlot::meleeSlot, ConditionSlot::shotSlot, ConditionSlot::extraSlot}) {
    ConditionSlot& slot = conditionSlot(own, place);
    if (slot.code() != int(Ailment::sleep)) continue;
    slot.SlpCount = 0;
    slot.alarm[ConditionSlot::end] = soon;
    own->ConsimeFRUIT = 1;
    return eat(own);
  }
}

// Its taste lasts the whole fight and makes the shield lighter.
void catfish(Own own, Foe) {
  if (begun() && firstTime(own)) showMeal(own);
  if (own->IsBlocking == 1) own->Block += 1.2;
}

void omegaBlade(Own own, Foe foe) {
  if (!doing(own, Fighter::melee) || !wasHit(foe) || !ails(foe)) return;
  cureAll(foe);
  effect("obj_sparks1", *foe.fighter());
}

void dragonFeather(Own own, Foe) {
  if (!ails(own) || !firstTime(own)) return;
  cureAll(own);
  effect("obj_sparks1", *own.fighter());
}

// A virus, unless one counts already.
void calvenor(Own own, Foe foe) {
  if (!foe.exists<MalwareClock>()) infect<Ailment::malware, 20>(own, foe);
}

void thermometer(Own own, Foe) {
  const bool hot = inForce(Terrain::scorched) || inForce(Terrain::arid);
  if ((hot || inForce(Terrain::aquatic) || inForce(Terrain::cold)) && firstTime(own))
    add(own, hot ? spatk : spdef, 220);
}

// A trait for each thing, or for all from one number to another.
struct Row {
  int first, last;
  Trait trait;
};
constexpr Row starts(int item, Trait::Deed deed) { return {item, item, {.number = item, .start = deed}}; }
constexpr Row acts(int item, Trait::Deed deed) { return {item, item, {.number = item, .always = deed}}; }

constexpr Row rows[] = {
    starts(74,  // Dravex Killer
           [](Own own, Foe foe) {
             if (isOf(foe, Family::dragon)) addShare(own, atk, 0.15);
           }),
    starts(83, spread<Ailment::paralysis>),  // Static Feather
    starts(84,                               // Blue Diamante
           [](Own own, Foe) {
             if (madeOf(own, Element::wind)) addShare(own, atk, 0.03);
           }),
    starts(85,  // Green Malachite
           [](Own own, Foe) {
             if (madeOf(own, Element::earth)) addShare(own, def, 0.03);
           }),
    {firstRobe, 101, {.number = firstRobe, .start = robe}},
    starts(206, burden<20>),                  // Golden Carapace
    {208, 208, {.number = 208}},              // Mode Selector: none
    acts(223, badFruit<Ailment::poison>),     // Toxic Berries
    acts(224, badFruit<Ailment::paralysis>),  // Palsy Fruit
    acts(249, wake),                          // Conductor Lemon
    acts(287, healthDrive<400>),              // Sweet Bean Jelly
    acts(288, healthDrive<2000>),             // Tuna Tartare
    acts(289, catfish),                       // Broiled ZuvoCatfish
    acts(290, soda<Terrain::scorched>),       // Absolute Zero Soda
    acts(291, soda<Terrain::cold>),           // Hot Soda
    acts(292,                                 // Fried Black Fish
         [](Own own, Foe) {
           if (begun()) own->Special += 30, eat(own);
         }),
    acts(293,  // Radish and Fish
         [](Own own, Foe) {
           if (hungryBelow(own, 0.6)) addShare(own, atk | spatk | def | spdef, 0.05), eat(own);
         }),
    acts(304, healthDrive<100>),   // Health Drive D
    acts(305, healthDrive<500>),   // Health Drive C
    acts(306, healthDrive<1000>),  // Health Drive B
    acts(307, healthDrive<2000>),  // Health Drive A
    acts(308, healthDrive<5000>),  // Health Drive S
    starts(346,                    // Regular Torch
           [](Own own, Foe) {
             if (madeOf(own, Element::fire)) addShare(own, spatk, 0.03);
           }),
    starts(374, burden<-15>),                                  // Blue Sneakers
    starts(375, [](Own, Foe foe) { foe->FocusEnergy -= 8; }),  // Saint Shield
    acts(376, protect<Ailment::burn>),                         // Fan
    starts(377,                                                // Radio Gun
           [](Own own, Foe foe) {
             if (isOf(foe, Family::machine)) add(own, spatk, 200);
           }),
    starts(378,  // Taser
           [](Own own, Foe) {
             if (madeOf(own, Element::thunder)) add(own, spatk, 300);
           }),
    starts(379,  // Water Gun
           [](Own own, Foe) {
             if (madeOf(own, Element::water)) add(own, spatk, 300);
           }),
    starts(381, [](Own own, Foe foe) { burden<10>(own, foe), own.fighter()->Strenght += 2; }),  // Dumbbell
    acts(383, omegaBlade),                                                                      // Omega Blade
    acts(386, calvenor),                                                                        // Calvenor
    starts(389, [](Own own, Foe) { own->FocusEnergy += 5; }),                                   // Judgment Sickle
    starts(390, [](Own, Foe) { global.DropExtra += 30; }),                                      // Lucky Ring
    acts(392, infect<Ailment::freeze, 15>),                                                     // Hjarnok
    starts(395,                                                                                 // Holy Sword
           [](Own own, Foe) {
             if (isOf(own, Family::holy)) add(own, spatk, 210);
           }),
    starts(396, [](Own own, Foe) { own->FocusEnergy += 5; }),  // Skerrimant
    starts(398,                                                // Lyskarin
           [](Own own, Foe) {
             if (isOf(own, Family::beast)) add(own, atk, 130);
           }),
    acts(401, pierceShields),  // Dravokan
    starts(402,                // Holy Rod
           [](Own own, Foe foe) {
             if (isOf(foe, Family::dark)) addShare(own, atk, 0.02);
           }),
    acts(406,  // Torrent
         [](Own own, Foe) {
           if (inForce(Terrain::aquatic) && firstTime(own)) add(own, atk, 200);
         }),
    starts(407,  // Nyoikinkobou
           [](Own own, Foe) {
             if (madeOf(own, Element::thunder)) add(own, atk, 140);
           }),
    starts(408,  // Caelvarin
           [](Own own, Foe) { add(own, atk, std::floor(within(global.EnemiesDefeated / 1000, 1, 650))); }),
    acts(409, infect<Ailment::dataLoss, 15>),  // Claíomh Solais
    starts(413,                                // Tronja Feather
           [](Own own, Foe foe) {
             if (isOf(foe, Family::dark)) add(own, def, 600);
           }),
    starts(414, burden<5>),                     // Gotsa Stone Pile
    acts(416, dragonFeather),                   // Sacred Dragon Feather
    starts(417, spread<Ailment::freeze>),       // Ice bucket
    acts(419, protect<Ailment::love>),          // Superstar Glasses
    starts(420, spread<Ailment::burn>),         // Bottled Onibi
    starts(421, spread<Ailment::poison>),       // Mandrake Flower
    starts(422, spread<Ailment::waterblight>),  // Frog Oil
    starts(424,                                 // Jet-Black Dravex Killer
           [](Own own, Foe foe) {
             if (isOf(foe, Family::dragon)) addShare(own, spatk, 0.15);
           }),
    starts(429,  // Crescent Arrow
           [](Own own, Foe) {
             if (night()) add(own, atk, 200);
           }),
    starts(430,  // Twin Lancer
           [](Own own, Foe) {
             if (isOf(own, Family::dragon)) add(own, atk, 450);
             if (!isOf(own, Family::machine)) add(own, def, -150);
           }),
    acts(446, thermometer),  // Froggy Thermometer
};

// The spirits of the elements, two or three each.
constexpr int firstSpirit = 140, lastSpirit = 167;
const Trait& spiritOf(int item) {
  static constexpr Trait human{.number = 140, .start = spirit<2>}, beast{.number = 141, .start = spirit<4>},
      both{.number = 142, .start = spirit<5>};
  constexpr int pairsFrom = 158;  // from here on, none unites man and beast
  if (item >= pairsFrom) return item % 2 == 0 ? human : beast;
  const int kind = (item - firstSpirit) % 3;
  return kind == 0 ? human : kind == 1 ? beast : both;
}

}  // namespace

const Trait* traitOfItem(double item) {
  const int number = int(item);
  if (number >= firstSpirit && number <= lastSpirit) return &spiritOf(number);
  for (const Row& row : rows)
    if (number >= row.first && number <= row.last) return &row.trait;
  return nullptr;
}

void expectHeldThings() {
  for (const Item& one : allItems()) {
    const Equipment* held = equipment(one.id);
    if (!held || traitOfItem(one.id)) continue;
    const auto plain = 4 - std::ranges::count(std::array{held->atk, held->spatk, held->def, held->spdef}, 0);
    if (plain < int(held->effects.size()))
      complain("equipment.tsv: ", one.name, " (", one.id,
               ") has an effect without a number or a row in battle/traits/held-things.cpp");
  }
}

namespace {

class AfterFighters : public Instance {
 public:
  void create() override { visible = false; }
  void step() override {
    for (obj_Abilities& ability : all<obj_Abilities>()) ability.conclude();
  }
};

}  // namespace

void placeHeldThings() {
  for (const int side : {0, 1}) spawn<obj_Equipment_stats>(0, 0, side);
  spawn<AfterFighters>();
}

void obj_Equipment_stats::create() {
  constexpr double firstMoment = 10;
  visible = false;
  const BattleSide own(owner);
  const unsigned stats[] = {atk, spatk, def, spdef};
  for (int i = 0; i < 4; i++) Battle[i] = published(own, stats[i]);
  own->Heavier = 0;
  alarm[start] = firstMoment;
}

double obj_Equipment_stats::share(unsigned stat, double of) const {
  const int place = stat == atk ? 0 : stat == spatk ? 1 : stat == def ? 2 : 3;
  return std::floor(Battle[place] * of + 1e-9);
}

void obj_Equipment_stats::ring(int) { begin(traitOfItem(BattleSide(owner).monster().HeldItem)); }

void obj_Equipment_stats::step() {
  constexpr double catfishFood = 289;
  double& held = BattleSide(owner).monster().HeldItem;
  act(traitOfItem(held));
  if (held == catfishFood && battleOver()) held = 0;
}
