// Abilities 1 to 60.
#include "battle/attacks/attack.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/traps.h"
#include "battle/traits/rows.h"
#include "battle/traits/words.h"
#include "screen/effects.h"
#include "tables/species.h"

namespace {

// ---- what several share

// Once, when it is about to lose, one stat rises.
template <unsigned stat, StatIcon icon>
void lastStand(Own own, Foe) {
  if (begun() && pinch(own, 0.3) && once(own)) boost(own, stat, 0.05), show(own, icon);
}

// The player's victories count; nobody knows those of an opponent.
template <unsigned stat>
void countVictories(Own own, Foe) {
  const Monster& monster = own.monster();
  const double worth = own.player() ? monster.vitoria * 0.05 : monster.level * random(0.05, 5);
  change(own, stat, std::floor(within(worth, 0, 500)));
}

// Whoever touches it may catch something.
void infectByTouch(Own own, Foe foe, Ailment one, double odds) {
  if (unburdened(foe) && !specialRuns() && touching(own, foe) && oneIn(odds)) afflict(foe, one);
}

void forgetAdvantages() {
  for (Side& side : global.side) side.AtrDmgMod = 1, side.ElemAtrDmgMod = 0;
}

// ---- what only one does

// Fades out of reach as soon as a fist comes near.
void fadeAway(Own own, Foe foe) {
  constexpr double alert = 140, soon = 4;
  Fighter& me = *own.fighter();
  const Fighter& them = *foe.fighter();
  const bool strikes = them.acao == Fighter::melee || (them.acao == Fighter::ranged && foe.exists<atkMASK>());
  if (!strikes || them.image_index >= soon || me.acao > Fighter::recover || gap(&me, &them) >= alert) return;
  useAbility(own);
  me.CanJump = false;
  me.cry = true;
  me.battle_voice(me.Sound02);
}

// What it has caught goes on to the foe, and begins to hurt there when it is over here. Ice leaps over only once each
// time, and never onto ice.
void reflect(Own own, Foe foe) {
  for (const Ailment one : {Ailment::burn, Ailment::poison, Ailment::paralysis})
    if (hasCondition(own, one)) afflict(foe, one);
  if (latched(own, hasCondition(own, Ailment::freeze)) && !foe.exists<obj_Frozen>()) afflict(foe, Ailment::freeze);
}

// Lightning follows its shots into whoever is paralysed.
void thunderstrike(Own own, Foe foe) {
  constexpr int struck = 3;
  if (!hasCondition(foe, Ailment::paralysis)) return;
  for (SpAtkMASK* shot : own.all<SpAtkMASK>())
    if (shot->SpriteStage == 1 && overlap(shot->bounds(), foe.fighter()->bounds())) {
      erupt(own, shot->x);
      shot->SpriteStage = struck;
    }
}

// Below half its strength it forgets all caution.
void warInstinct(Own own, Foe foe) {
  constexpr double stride = 4.5, leap = 12, heavy = 8;
  if (!pinch(own, 0.5) || foe->ActivateSpecial == 1) return;
  Fighter& me = *own.fighter();
  me.Heavy = heavy;
  if (me.acao == Fighter::walk) me.hspeed = stride * me.lado;
  if (me.acao == Fighter::melee) {
    me.imgSpd = 0.55;
    if (me.image_index > 3 && me.image_index < 6) me.hspeed = leap * me.lado;
  }
  if (me.acao == Fighter::ranged) me.imgSpd = 0.5;
}

// Two hits in a row call a spirit of fire.
void callOnibi(Own own, Foe foe) {
  const Fighter& me = *own.fighter();
  if (!unburdened(foe) || me.acao > Fighter::recover || own->Player_COMBO < 2) return;
  own->Player_COMBO = 0;
  if (!own.exists<Periferical>()) spawn<Periferical>(me.x - 7 * me.lado, me.y - 47, own.number);
}

// Its fists turn armour into scrap and wear it themselves, once in each attack.
void mechanize(Own own, Foe foe) {
  if (!doing(own, Fighter::melee)) own.it.SecCanActivate = true;
  if (!doing(own, Fighter::melee) || !staggers(foe) || !std::exchange(own.it.SecCanActivate, false)) return;
  const double bit = std::floor(within(innate(own, atk) * 0.005, 1, 50));
  change(own, atk, bit), show(own, atkUp);
  if (!guarded(foe)) change(foe, def, -bit), show(foe, defDown);
}

// Burns do not hold on it, and flames on the ground make it strong.
void shrugOffFire(Own own, Foe) {
  for (double* code : {&own->BtlAtkCOND, &own->BtlSpAtkCOND, &own->BtlExtraCOND})
    if (*code == int(Ailment::burn) || *code == int(Ailment::severeBurn)) *code = 0;
  if (inForce(Terrain::scorched) && std::exchange(own.it.SecCanActivate, false))
    boost(own, atk, 0.04), show(own, atkUp);
}

// Water carries it, ice hardens it: whichever comes first.
void swimArctic(Own own, Foe) {
  if (atHome(own, Terrain::aquatic)) return boost(own, atk | spatk, 0.02), show(own, attacksUp);
  if (!atHome(own, Terrain::cold)) return;
  change(own, spdef, portion(innate(own, spatk), 0.02));
  change(own, def, portion(innate(own, atk), 0.02));
  show(own, defencesUp);
}

void remember(Own own, Foe) {
  constexpr double owned = 2;
  const Monster& monster = own.monster();
  const double known = double(std::ranges::count(global.bios, owned));
  const double worth = own.player() ? known * 2 : monster.level * random(0.08, 5);
  change(own, spatk, std::floor(within(worth, 0, 800)));
}

constexpr Trait rows[] = {
    // Burning Spirit
    {.number = 1, .always = lastStand<spatk, spAtkUp>},
    // Primal Rage: a critical hit makes it angry.
    {.number = 2,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe)) boost(own, atk, 0.04), show(own, atkUp);
         }},
    // Furious Shooter
    {.number = 3,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe)) boost(own, spatk, 0.04), show(own, spAtkUp);
         }},
    // Security Protocol: its shield lasts more than twice as long.
    {.number = 4,
     .always =
         [](Own own, Foe) {
           if (own->IsBlocking == 1) own->Block += 1.2;
         }},
    // Battle Spirit
    {.number = 5, .always = lastStand<atk, atkUp>},
    // Freezing Aura: it likes to see others frozen.
    {.number = 6,
     .always =
         [](Own own, Foe) {
           const auto* ice = ::first<obj_Frozen>();
           if (ice && ice->owner != own.number && once(own)) boost(own, spatk, 0.08), show(own, spAtkUp);
         }},
    // Darkness Buster
    {.number = 7,
     .start = [](Own own, Foe foe) { hunt(own, foe.monster().ElemAttribute == Element::pitchBlack, 0.08); }},
    // Loot Master
    {.number = 8,
     .start =
         [](Own own, Foe) {
           if (own.player()) global.DropExtra += 30;
         }},
    // Twisted Disciple
    {.number = 9, .start = [](Own own, Foe foe) { hunt(own, foe.monster().family == Family::dark, 0.04); }},
    // Bully: strong against the little ones.
    {.number = 10,
     .start =
         [](Own own, Foe foe) {
           const double stage = own.monster().EvoStage;
           if (stage > foe.monster().EvoStage) boost(own, spatk, stage * 0.01), show(own, spAtkUp);
         }},
    // Crybaby
    {.number = 11,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe)) cut(own, atk, 0.03), show(own, atkDown);
         }},
    // Prototype Zuvoling: knows no strengths and no weaknesses.
    {.number = 12, .start = [](Own, Foe) { forgetAdvantages(); }},
    // Substitution Jutsu
    {.number = 13, .always = [](Own own, Foe foe) { substitute(own, foe); }},
    // Static
    {.number = 14, .always = [](Own own, Foe foe) { infectByTouch(own, foe, Ailment::paralysis, 100); }},
    // Dubious Nature
    {.number = 15,
     .start =
         [](Own own, Foe foe) {
           const double family = foe.monster().family;
           hunt(own, family == Family::dark || family == Family::holy, 0.08);
         }},
    // Pure Body: whatever it catches does not stay long.
    {.number = 16,
     .always =
         [](Own own, Foe) {
           if (!ails(own) || !own.it.CanCureStats || !oneIn(100)) return;
           cureAll(own);
           effect("obj_sparks1", *own.fighter());
         }},
    // Iron Hide
    {.number = 18, .always = lastStand<def, defUp>},
    // Dirty Accident: a fright leaves its mark on the floor.
    {.number = 20,
     .always =
         [](Own own, Foe) {
           const Fighter& me = *own.fighter();
           if (latched(own, staggers(own))) spawn<obj_Ability_Poop>(me.x, me.y, own.number);
         }},
    // Flaming Body
    {.number = 21, .always = [](Own own, Foe foe) { infectByTouch(own, foe, Ailment::burn, 120); }},
    // Stunning Star: now and then goes over from an attack that hurt into one that stuns.
    {.number = 22, .always = [](Own own, Foe foe) { roar(own, foe, 200); }},
    // Power Overdrive: all into one last effort.
    {.number = 23,
     .always =
         [](Own own, Foe) {
           if (pinch(own, 0.3) && once(own)) boost(own, atk, 0.12), cut(own, def, 0.12), show(own, atkUpDefDown);
         }},
    // Divine Presence: the dark ones lose heart before it.
    {.number = 24,
     .start =
         [](Own, Foe foe) {
           const Monster& monster = foe.monster();
           if (guarded(foe) || (monster.ElemAttribute != Element::pitchBlack && monster.family != Family::dark)) return;
           drop(foe, atk | spatk, 0.08), show(foe, attacksDown);
         }},
    // Frigid Front
    {.number = 25, .start = [](Own, Foe) { summon(Terrain::cold); }},
    // Incorporeal Soul
    {.number = 26, .always = fadeAway},
    // Imposing Presence: the little ones strike more softly.
    {.number = 27,
     .start =
         [](Own own, Foe foe) {
           if (own.monster().EvoStage > foe.monster().EvoStage && !guarded(foe))
             cut(foe, atk, 0.03), show(foe, atkDown);
         }},
    // Onibi Manifestation
    {.number = 28, .always = callOnibi},
    // Hypnotic Glare: follows its shot with a look.
    {.number = 30,
     .always =
         [](Own own, Foe foe) {
           const Fighter& me = *own.fighter();
           if (!specialRuns() && me.acao == Fighter::ranged && !me.CanShoot && oneIn(15) && near(own, foe, 150))
             useAbility(own);
         }},
    // Byte Eater
    {.number = 31,
     .always =
         [](Own own, Foe foe) {
           if (unburdened(foe) && own->Crit == 1) afflict(foe, Ailment::lowMemory);
         }},
    // Sharp Edge: who runs into it while it guards itself is cut.
    {.number = 32, .always = cutByTouch},
    // Nimble Assassin
    {.number = 33,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::natural)) own->FocusEnergy += 8, show(own, focusUp);
         }},
    // Sturdy Feet
    {.number = 34,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::stony)) boost(own, def, 0.04), show(own, defUp);
         }},
    // Lion Heart: one critical hit wakes it, the grown ones most.
    {.number = 35,
     .always =
         [](Own own, Foe foe) {
           const double stage = own.monster().EvoStage;
           if (!critical(foe) || !once(own)) return;
           change(own, atk, std::floor(within(innate(own, atk) * stage * 0.034, stage, stage * 1000)));
           show(own, atkUp);
         }},
    // "V" for Victory, Victorious "V"
    {.number = 37, .start = countVictories<atk>},
    {.number = 38, .start = countVictories<spatk>},
    // Rivalry: kin know each other's tricks.
    {.number = 39, .start = [](Own own, Foe foe) { hunt(own, own.monster().family == foe.monster().family, 0.04); }},
    // Cold Body: who touches its shield may freeze to it.
    {.number = 40,
     .always =
         [](Own own, Foe foe) {
           if (!specialRuns() && !exists<obj_Frozen>() && doing(own, Fighter::block) && touching(own, foe) && oneIn(60))
             afflict(foe, Ailment::freeze);
         }},
    // Mechanization Process
    {.number = 41, .always = mechanize},
    // Hollow Soul: nothing can discourage it.
    {.number = 42, .start = [](Own own, Foe) { own->CanDecStats = 0; }},
    // Furious Striker
    {.number = 43,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe)) boost(own, atk, 0.02), own->FocusEnergy++, show(own, atkUp);
         }},
    // Mastery
    {.number = 45, .start = countVictories<def>},
    // Magic Reflect
    {.number = 46, .always = reflect},
    // Thunderstrike
    {.number = 47, .always = thunderstrike},
    // Oceanic Behemoth: in water it does not even notice five hits.
    {.number = 48,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::aquatic)) own.fighter()->BossDef = 5;
         }},
    // Intimidation: not even the steadfast can help it.
    {.number = 49, .start = [](Own, Foe foe) { drop(foe, atk, 0.03), show(foe, atkDown); }},
    // Arctic Swimmer
    {.number = 50, .always = swimArctic},
    // Fallen Angel
    {.number = 51, .start = [](Own own, Foe foe) { hunt(own, foe.monster().family == Family::holy, 0.06); }},
    // Anti-Ground
    {.number = 52,
     .start =
         [](Own own, Foe foe) {
           const double element = foe.monster().ElemAttribute;
           hunt(own, element == Element::earth || element == Element::steel, 0.08);
         }},
    // Deceased Core
    {.number = 53,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe) && once(own)) boost(own, spatk, 0.1), show(own, spAtkUp);
         }},
    // Natural Absorption, Bestial Absorption
    {.number = 54, .always = [](Own own, Foe) { absorb(own, Terrain::natural); }},
    {.number = 55, .always = [](Own own, Foe) { absorb(own, Terrain::bestial); }},
    // War Instinct
    {.number = 56, .last = warInstinct},
    // Fireproof
    {.number = 57, .always = shrugOffFire},
    // Terrain Synthesis
    {.number = 58,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::natural)) boost(own, spatk, 0.1), show(own, spAtkUp);
         }},
    // Super Virus: makes a vaccine useless.
    {.number = 59,
     .start =
         [](Own, Foe foe) {
           if (foe.monster().atribute == Attribute::vaccine && !guarded(foe))
             playerSide->AtrDmgMod = opponentSide->AtrDmgMod = 1;
         }},
    // Infinite Wisdom: every creature that its master owns has taught it something.
    {.number = 60, .start = remember},
};

}  // namespace

std::span<const Trait> abilities1To60() { return rows; }
