// Abilities from 121 on.
#include "art/art.h"
#include "battle/attacks/attack.h"
#include "battle/fighters/move.h"
#include "battle/gimmicks/friends.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/gimmicks/traps.h"
#include "battle/pickups.h"
#include "battle/traits/rows.h"
#include "battle/traits/words.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "tables/species.h"

namespace {

// ---- what several share

// Goes under the ground and comes up beneath the foe.
void burrow(Own own, Foe foe) {
  constexpr double tooNear = 50;
  Fighter& me = *own.fighter();
  const bool busy = me.acao >= Fighter::block && me.acao <= Fighter::special;
  if (!begun() || busy || gap(&me, foe.fighter()) < tooNear || !grounded(me)) return;
  me.begin(Fighter::burrow);
  me.CanShoot = true;
  me.CanJump = false;
  me.cry = true;
  me.battle_voice(me.Sound02);
}
template <Terrain field>
void huntBelow(Own own, Foe foe) {
  if (inForce(field)) burrow(own, foe);
}

// A virus, where there is room for one.
void corrupt(BattleSide victim) {
  if (unburdened(victim)) afflict(victim, Ailment::malware);
}

// Behind its shield it steers its shots, and marks the foe for them.
void lockOn(Own own, Foe foe) {
  constexpr double speed = 10;
  if (!doing(own, Fighter::block) || !shotFlies(own)) return;
  for (SpAtkMASK* shot : own.all<SpAtkMASK>()) steer(*shot, foe, speed);
  if (!own.exists<obj_LockOn_Target>()) letOut<obj_LockOn_Target>(own);
}

// Each hit in a row lets its bursts grow.
void swell(Own own, double size, double greatest) {
  for (SurgeAtk* burst : own.all<SurgeAtk>()) burst->image_xscale = burst->image_yscale = within(size, 1, greatest);
}

// ---- what only one does

// It breaks the field, and from then on the ground bursts somewhere, again and again.
void destroyTheWorld(Own own, Foe) {
  constexpr double pause = 50;
  if (own.it.SecCanActivate && begun() && breakField()) own.it.SecCanActivate = false;
  if (own.it.SecCanActivate || ++own.it.Cont < pause) return;
  own.it.Cont = 0;
  erupt(own, random(20, 518));
}

// Every hundred frames it has learned something.
void update(Own own, Foe) {
  constexpr double pause = 100;
  if (++own.it.Cont < pause) return;
  own.it.Cont = 0;
  const bool wiser = chance(50);
  boost(own, wiser ? spatk : atk, 0.05), show(own, wiser ? spAtkUp : atkUp);
}

// Shoots back out of a stagger.
void desperado(Own own, Foe) {
  Fighter& me = *own.fighter();
  if (specialRuns() || !staggers(own) || me.alarm[Fighter::wait] > 2) return;
  me.begin(Fighter::ability);
  me.CanShoot = me.CanCreateMask = me.cry = true;
}

// An old angel gives its armour for its life.
void giveArmour(Own own, Foe) {
  if (!begun() || !pinch(own, 0.3) || !once(own)) return;
  drop(own, def | spdef, 0.12), show(own, defencesDown);
  refresh(own, std::floor(within(own.monster().maxhp * 0.25, 35, 3450)));
}

// Five hits in a row, and the foe is ice.
void freezeByCombo(Own own, Foe foe) {
  if (specialRuns() || !staggers(foe) || !unburdened(foe) || own->Player_COMBO < 5 || resists(foe, Ailment::freeze))
    return;
  afflict(foe, Ailment::freeze);
  own->Player_COMBO = 0;
}

// Its shield feeds the fire on the ground: as long as it holds, the bursts go on.
void keepBurning(Own own, Foe) {
  if (!doing(own, Fighter::block)) return;
  for (SurgeAtk* burst : own.all<SurgeAtk>())
    if (burst->image_index > 6.5 && burst->image_index < 7.5) burst->image_index = 1, own->Block--;
}

// Its sword heals whom it wounds, and is proud of it.
void cureByBlade(Own own, Foe foe) {
  if (!doing(own, Fighter::melee) || !wasHit(foe) || !ails(foe)) return;
  cureAll(foe);
  effect("obj_sparks1", *foe.fighter());
  boost(own, atk, 0.2), show(own, atkUp);
  playerSide->Crit = opponentSide->Crit = 0;
}

// Far from the foe it calls an aura instead of striking; when it is hurt, the aura breaks into health.
void callAura(Own own, Foe foe) {
  constexpr double far = 120;
  constexpr int orbs = 6;
  const Fighter& me = *own.fighter();
  const auto auras = own.all<Periferical>();
  if (doing(own, Fighter::melee) && me.image_index < 1 && auras.empty() && gap(&me, foe.fighter()) > far)
    return useAbility(own);
  if (!staggers(own)) return;
  for (Periferical* aura : auras) {
    for (int i = 0; i < orbs; i++) spawn<HealOrb>(aura->x, aura->y, own.number);
    aura->destroy();
  }
}

// A cloud hangs about it, and harms in its special move, too.
void stink(Own own, Foe) {
  constexpr double pause = 50;
  if (++own.it.Cont < pause) return;
  own.it.Cont = 0;
  spawn<BarrageAtk>(own.fighter()->x, own.fighter()->y, own.number).Scenic = false;
}

// What it knows best outweighs all else together; of an opponent nobody knows.
void supremacy(Own own, Foe) {
  const Monster& monster = own.monster();
  bool first = own.player() || oneIn(9);
  for (int family = 2; family <= 9 && own.player(); family++) first &= monster.dr > monster.familyExperience(family);
  if (!first) return;
  boost(own, atk | spatk, 0.2), show(own, attacksUp);
  playerSide->Crit = opponentSide->Crit = 0;
}

// Drifts down, and whoever walks into it is in love.
class obj_LoveSpore : public Gimmick {
 public:
  using Gimmick::Gimmick;
  void create() override {
    heaviness = 0.05;
    show("spr_LoveSpore", 0.3);
    alarm[0] = 10;
  }
  void ring(int) override {
    alarm[0] = 1;
    image_alpha -= 0.02;
    if (!below(0, image_alpha)) destroy();
  }
  void meets(Fighter&) override {
    if (unburdened(foe())) afflict(foe(), Ailment::love);
  }
};

void scatterPollen(Own own, Foe foe) {
  const Fighter& me = *own.fighter();
  if (!doing(foe, Fighter::special) && staggers(own) && chance(10) && !exists<obj_LoveSpore>())
    spawn<obj_LoveSpore>(me.x, me.y - 1.6 * me.spriteHeight(), own.number);
}

// Its song over a burst puts the foe to sleep.
void lull(Own own, Foe foe) {
  if (staggers(foe) && chance(10) && own.exists<SurgeAtk>() && unburdened(foe)) afflict(foe, Ailment::sleep);
}

// Up to three friends gather as its combo grows. Each helps once in every attack: one shoots, one cheers, one heals.
void oneForAll(Own own, Foe foe) {
  struct Friend {
    double combo, dist;
  };
  constexpr Friend friends[] = {{2, 80}, {4, 30}, {8, 50}};
  constexpr double shotSpeed = 10;
  constexpr int orbs = 3;
  const Fighter& me = *own.fighter();
  auto here = own.all<Periferical>();
  if (here.size() < std::size(friends) && own->Player_COMBO >= friends[here.size()].combo) {
    auto& one = spawn<Periferical>(me.x, me.y - random(50, 100), own.number);
    one.dist = friends[here.size()].dist;
    one.ID = int(here.size()) + 1;
    for (int i = 0; i < 4; i++) letRise(Wisp::bits, one.x, one.y);
    here.push_back(&one);
  }
  const bool over = me.acao > Fighter::ability;
  if (over) own->Player_COMBO = 0;
  for (Periferical* one : here) {
    one->image_alpha = doing(own, Fighter::block) ? 0 : 1;
    if (me.acao < Fighter::melee) one->Shoot = true;
    if (attacks(own) && !doing(foe, Fighter::special) && std::exchange(one->Shoot, false)) {
      if (one->ID == 1) {
        auto& shot = spawn<SpAtkMASK>(one->x, one->y, own.number);
        aim(shot, foe, shotSpeed);
        shot.HasAngle = true;
        shot.sprite = &art::sprite("spr_fire06");
        shot.Divs = 2;
      }
      if (one->ID == 2) boost(own, spatk, 0.01), show(own, spAtkUp);
      if (one->ID == 3) letOut<HealOrb>(own, orbs);
    }
    if (over) one->destroy();
  }
}

// A cold heart, if its attacks carry ice; on its own ground they nearly always take hold.
void callCyclone(Own own, Foe) {
  constexpr double certain = 50;
  if (!atHome(own, Terrain::bestial)) return;
  const double ice = int(Ailment::freeze);
  double* odds = own.monster().AtkFX == ice     ? &own->AddStatusChance
                 : own.monster().SpAtkFX == ice ? &own->AddStatusSpChance
                                                : nullptr;
  if (!odds) return;
  *odds = certain;
  effect("obj_powerUp_fx", *own.fighter());
}

// Each zap on the foe charges it once.
void charge(Own own, Foe foe) {
  Hold* zap = firstHold(Hold::zap);
  if (zap && zap->owner == foe.number && std::exchange(zap->fresh, false)) boost(own, spatk, 0.03), show(own, spAtkUp);
}

// In the air, behind its shield, it hovers and aims.
void aimFromAbove(Own own, Foe foe) {
  Fighter& me = *own.fighter();
  if (!doing(own, Fighter::block) || grounded(me) || !shotFlies(own)) return;
  lockOn(own, foe);
  me.vspeed = -me.gravity / 2;
}

// For five seconds nothing of the foe's does any harm. Then comes the bill.
void invincible(Own own, Foe foe) {
  constexpr double seconds = 150;
  if (!begun()) return;
  if (std::exchange(own.it.SecCanActivate, false)) {
    effect("obj_powerUp_fx", *own.fighter());
    own.it.Cont = seconds;
  }
  if (--own.it.Cont > 0) {
    for (atkMASK* one : foe.all<atkMASK>()) one->CanHit = false;
    for (SpAtkMASK* one : foe.all<SpAtkMASK>()) one->CanHit = false;
    for (BarrageAtk* one : foe.all<BarrageAtk>()) one->CanHit = false;
    for (SurgeAtk* one : foe.all<SurgeAtk>()) one->CanHit = one->MultiHIT = false;
    return;
  }
  cut(own, def | spdef, 0.07), show(own, defencesDown);
  own.it.CanActivate = false;
}

// A hurt one that keeps its feet takes the foe's courage, once for each hit.
void hangOn(Own own, Foe foe) {
  if (!pinch(own, 0.6) && staggers(foe)) return;
  if (!latched(own, staggers(foe)) || guarded(foe) || !oneIn(2)) return;
  change(foe, atk, -portion(innate(own, atk), 0.03)), show(foe, atkDown);
}

// Never wastes an opening: a party follows.
void party(Own own, Foe foe) {
  Fighter& me = *own.fighter();
  if (specialRuns() || !staggers(foe) || !wasHit(foe) || me.acao >= Fighter::ability || me.acao == Fighter::block)
    return;
  me.begin(Fighter::ability);
  me.CanShoot = me.CanCreateMask = me.cry = true;
}

// The sea takes back whatever ails it.
void wash(Own own, Foe foe) {
  const double now = own.fighter()->acao;
  const bool asleep = now == Fighter::knockout && hasCondition(own, Ailment::sleep);
  if (!begun() || (now > Fighter::recover && !asleep) || doing(foe, Fighter::special) || !own.it.CanCureStats ||
      !ails(own))
    return;
  cureAll(own);
  refresh(own, portion(own.monster().maxhp, 0.1));
  useAbility(own);
}

// Close to death it rages, and rage eats it up.
void rage(Own own, Foe) {
  constexpr double pause = 45;
  if (!begun()) return;
  if (pinch(own, 0.2) && std::exchange(own.it.SecCanActivate, false))
    boost(own, atk | spatk, 0.15), show(own, attacksUp);
  if (own.it.SecCanActivate || ++own.it.Cont < pause) return;
  own.it.Cont = 0;
  land({own, Blow::price, std::floor(within(own.monster().maxhp * 0.001, 1, 250))});
}

// Each bubble that bursts on the foe washes a little strength away.
void soak(Own own, Foe foe) {
  bool burst = false;
  for (obj_ThokreBubble* bubble : own.all<obj_ThokreBubble>()) burst |= std::exchange(bubble->hasTouched, false);
  if (!burst || guarded(foe)) return;
  for (const unsigned stat : {atk, spatk}) change(foe, stat, -std::floor(within(published(foe, stat) * 0.005, 1, 50)));
  show(foe, attacksDown);
}

// The longer the fight, the hotter it burns; on scorched ground faster still.
void heatUp(Own own, Foe) {
  constexpr double pause = 120, shortPause = 85, most = 20;
  if (++own.it.Timer < (inForce(Terrain::scorched) ? shortPause : pause)) return;
  own.it.Timer = 0;
  own->Special += 15;
  own.it.Cont = std::min(most, own.it.Cont + 2);
  boost(own, atk, 0.02), show(own, atkUp);
}

constexpr Trait rows[] = {
    // World Destruction
    {.number = 121, .always = destroyTheWorld},
    // Disintegration Roar: takes the little ones apart.
    {.number = 122,
     .always =
         [](Own own, Foe foe) {
           if (unburdened(foe) && own.monster().level > foe.monster().level) roar(own, foe, 300);
         }},
    // Update Download
    {.number = 124, .always = update},
    // Desperado Shot
    {.number = 125, .always = desperado},
    // Advent of the Ancient Angel
    {.number = 126, .always = giveArmour},
    // Frozen Strike
    {.number = 127, .always = freezeByCombo},
    // Lock-on Radar
    {.number = 128, .always = lockOn},
    // Immense Power
    {.number = 129,
     .always =
         [](Own own, Foe) {
           if (critical(own)) boost(own, spatk, 0.2), show(own, spAtkUp);
         }},
    // Extended Destruction
    {.number = 130, .always = keepBurning},
    // Omega Blade
    {.number = 131, .always = cureByBlade},
    // Serpent Cure
    {.number = 132, .always = callAura},
    // Terrible Stench
    {.number = 133, .always = stink},
    // Draconic Supremacy
    {.number = 134, .start = supremacy},
    // Serene Battler: a worse element does not trouble it.
    {.number = 135,
     .start =
         [](Own own, Foe foe) {
           if (foe->ElemAtrDmgMod > own->ElemAtrDmgMod) foe->ElemAtrDmgMod = own->ElemAtrDmgMod = 0;
         }},
    // Samba Rhythm: five hits in a row, and it dances.
    {.number = 136,
     .always =
         [](Own own, Foe) {
           if (specialRuns() || own.fighter()->acao > Fighter::recover || own->Player_COMBO < 5) return;
           useAbility(own);
           own->Player_COMBO = 0;
         }},
    // Sweet Pollen
    {.number = 137, .always = scatterPollen},
    // Sweet Voice
    {.number = 138, .always = lull},
    // Tous Pour Un
    {.number = 139, .always = oneForAll},
    // Razor Edge Skin
    {.number = 140,
     .always =
         [](Own own, Foe foe) {
           cutByTouch(own, foe);
           if (own->IsBlocking == 1) own->Block += 1.2;
         }},
    // Hellish Gunslinger
    {.number = 141,
     .always =
         [](Own own, Foe foe) {
           if (staggers(foe) && wasHit(foe) && shotFlies(own) && !foe.exists<MalwareClock>() && chance(20))
             corrupt(foe);
         }},
    // Battery Overcharge
    {.number = 142, .always = charge},
    // Beast Cyclone
    {.number = 143, .always = callCyclone},
    // Omega Presence: no field bears it.
    {.number = 144,
     .always =
         [](Own own, Foe) {
           if (begun() && breakField() && once(own)) boost(own, atk | spatk, 0.1), show(own, attacksUp);
         }},
    // Overgrowth
    {.number = 145,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::greenhouse)) boost(own, spatk, 0.05), show(own, spAtkUp);
         }},
    // Fisherman's Catch
    {.number = 146,
     .always =
         [](Own own, Foe foe) {
           if (staggers(foe) && wasHit(foe) && doing(own, Fighter::melee) && oneIn(6) && !exists<obj_HookHarpoon>())
             spawn<obj_HookHarpoon>(foe.fighter()->x, floorTop, own.number);
         }},
    // Passionate Fighter
    {.number = 148,
     .always =
         [](Own own, Foe) {
           if (critical(own)) boost(own, spatk, 0.02), own->FocusEnergy += 0.5, show(own, spAtkByCriticalUp);
         }},
    // Desert Hunter
    {.number = 149, .always = huntBelow<Terrain::arid>},
    // Piercing Claw
    {.number = 150, .last = pierceShields},
    // Darkness Absorption
    {.number = 151, .always = [](Own own, Foe) { absorb(own, Terrain::darkness); }},
    // Herbivorous Strength: a fruit does it good.
    {.number = 152,
     .always =
         [](Own own, Foe) {
           if (own->ConsimeFRUIT != 1 || !once(own)) return;
           own->ConsimeFRUIT = 0;
           boost(own, def | spdef, 0.15), show(own, defencesUp);
         }},
    // Anti-Air
    {.number = 153,
     .start =
         [](Own own, Foe foe) {
           hunt(own, foe.monster().ElemAttribute == Element::wind || foe.monster().family == Family::bird, 0.08);
         }},
    // Aerial Aim
    {.number = 154, .always = aimFromAbove},
    // Omega exVantor
    {.number = 155, .last = invincible},
    // Anger Point: every hit that it takes sharpens its eye.
    {.number = 156,
     .always =
         [](Own own, Foe foe) {
           if (foe->Player_COMBO >= 1 && own->FocusEnergy < foe->Player_COMBO) own->FocusEnergy++, show(own, focusUp);
         }},
    // Tenacity
    {.number = 157, .always = hangOn},
    // Stamina Boost: gives up its guard and hardly rests any more.
    {.number = 158,
     .always =
         [](Own own, Foe) {
           if (own.monster().hp >= 0.5 * own.monster().maxhp || !once(own)) return;
           cut(own, def | spdef, 0.05), show(own, defencesDown);
           own.fighter()->WaitTimer /= 2;
         }},
    // Dirty Party
    {.number = 159, .always = party},
    // Ocean Gift
    {.number = 160, .always = wash},
    // Heatwave Strike
    {.number = 161, .start = [](Own, Foe) { summon(Terrain::scorched); }},
    // Berserker
    {.number = 162, .always = rage},
    // Tide Bearer, Forest Seeder
    {.number = 163, .start = [](Own, Foe) { summon(Terrain::aquatic); }},
    {.number = 164, .start = [](Own, Foe) { summon(Terrain::natural); }},
    // Thokre Bubble
    {.number = 165, .always = soak},
    // Echoed Voice
    {.number = 166, .always = [](Own own, Foe) { swell(own, 0.75 + own->Player_COMBO * 0.25, 3); }},
    // Infected Program
    {.number = 167,
     .always =
         [](Own own, Foe foe) {
           if (own->Crit == 1) corrupt(foe);
         }},
    // Abyssal Trapper
    {.number = 168, .always = huntBelow<Terrain::aquatic>},
    // Predatory Instinct: the weaker the foe, the greater the hunger.
    {.number = 170,
     .always =
         [](Own own, Foe foe) {
           const Monster& prey = foe.monster();
           lasting(own).SetAtkExtra = std::floor(15 * own.monster().level * share(prey.maxhp - prey.hp, prey.maxhp));
         }},
    // Fire Warrior
    {.number = 171, .always = [](Own, Foe foe) { worsen(foe, Ailment::burn, Ailment::severeBurn); }},
    // Wind Rider: strikes from the air, and grows by it.
    {.number = 172,
     .always =
         [](Own own, Foe foe) {
           constexpr double inTheAir = 220;
           const bool struck = wasHit(foe) && doing(own, Fighter::melee) && own.fighter()->y < inTheAir;
           if (begun() && (struck || !wasHit(foe)) && latched(own, struck)) boost(own, atk, 0.02), show(own, atkUp);
         }},
    // Snow Strider
    {.number = 173,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::cold)) boost(own, spatk, 0.04), show(own, spAtkUp);
         }},
    // Saint Orvelle: fights for a friend.
    {.number = 174,
     .start =
         [](Own own, Foe) {
           const Monster& monster = own.monster();
           const double worth = own.player() ? monster.Friendship * 5 : random(monster.level, 5 * monster.level);
           if (own.it.CanActivate) change(own, def, std::floor(worth));
         }},
    // Body Shield
    {.number = 175,
     .start =
         [](Own own, Foe) {
           if (own.it.CanActivate) own.fighter()->BossDef = 12;
         }},
    // Paralyzing Points
    {.number = 176,
     .always =
         [](Own, Foe foe) {
           if (unburdened(foe) && wasHit(foe) && chance(15)) afflict(foe, Ailment::paralysis);
         }},
    // Stony Stalker
    {.number = 177, .always = huntBelow<Terrain::stony>},
    // Digging Blow
    {.number = 178,
     .always =
         [](Own own, Foe foe) {
           if (chance(5)) burrow(own, foe);
         }},
    // Charged Power
    {.number = 179, .always = [](Own own, Foe) { swell(own, 1 + own->Player_COMBO * 0.2, 2); }},
    // Swamp Guardian
    {.number = 180,
     .always =
         [](Own own, Foe) {
           if (atHome(own, Terrain::swampy)) boost(own, spatk, 0.04), boost(own, def, 0.15), show(own, spAtkAndDefUp);
         }},
    // Heat of the Battle
    {.number = 182, .always = heatUp},
    // Trash Hoarder: every dropping in the arena is a treasure.
    {.number = 183,
     .always =
         [](Own own, Foe) {
           const double treasures = ::count<obj_Ability_Poop>() + ::count<obj_PlatinumPoop>();
           if (begun()) lasting(own).SetAtkExtra = treasures * innate(own, atk) * 0.02;
         }},
};

}  // namespace

std::span<const Trait> abilitiesFrom121() { return rows; }
