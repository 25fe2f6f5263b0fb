// Abilities 61 to 120.
#include <algorithm>

#include "art/art.h"
#include "battle/attacks/attack.h"
#include "battle/gimmicks/hindrances.h"
#include "battle/gimmicks/traps.h"
#include "battle/pickups.h"
#include "battle/traits/rows.h"
#include "battle/traits/words.h"
#include "engine/device.h"
#include "record/clock.h"
#include "screen/effects.h"
#include "screen/scenery.h"
#include "tables/species.h"

namespace {

// ---- what several share

bool darkOne(BattleSide side) {
  return side.monster().ElemAttribute == Element::pitchBlack || side.monster().family == Family::dark;
}

// What a heavy burden has taught it.
double strengthOfBurden(Own own) { return std::floor(within(own->Heavier * own.monster().level / 2, 5, 500)); }

// As long as the field lasts, the ground bursts now and then, somewhere.
template <Terrain field>
void judge(Own own, Foe) {
  if (inForce(field) && chance(2) && !own.exists<SurgeAtk>() && !doing(own, Fighter::special))
    erupt(own, random(40, 498));
}

// ---- what only one does

// Howls at the moon after two hits in a row.
void howl(Own own, Foe foe) {
  const int hour = device().hour;
  if ((hour <= 19 && hour >= 5) || own->Player_COMBO < 2 || !staggers(foe) || own.fighter()->acao > Fighter::recover)
    return;
  useAbility(own);
  boost(own, atk, 0.02), show(own, atkUp);
  own->Player_COMBO = 0;
}

void floweringHouse(Own own, Foe) {
  auto* house = ::first<Greenhouse>();
  if (house && once(own)) house->HealAmount[own.number] = 2;
}

// Two hits in a row call a bat; two at most fly about.
void callBat(Own own, Foe) {
  const Fighter& me = *own.fighter();
  if (me.acao > Fighter::recover || own->Player_COMBO < 2) return;
  own->Player_COMBO = 0;
  if (own.all<Periferical>().size() < 2) spawn<Periferical>(me.x - 2 * me.lado, me.y - 65, own.number);
}

// Shots that are about to meet its shield fly back.
void turnShots(Own own, Foe foe) {
  if (!doing(own, Fighter::block)) return;
  const Box me = own.fighter()->bounds();
  for (SpAtkMASK* shot : foe.all<SpAtkMASK>()) {
    Box ahead = shot->bounds();
    // Small ones fly further in a frame than half their length.
    const double step = std::max((ahead.right - ahead.left) / 2, std::abs(shot->hspeed)) * sign(shot->hspeed);
    ahead.left += step, ahead.right += step;
    if (shot->SpriteStage != 0 || !overlap(ahead, me)) continue;
    spawn<SpAtkMASK>(shot->x, shot->y, own.number).sprite = shot->sprite;
    boost(own, atk | spatk, 0.02), show(own, attacksUp);
    shot->destroy();
  }
}

// Its own burns go out, those of the foe flare up.
void burnBrighter(Own own, Foe foe) {
  cure(own, Ailment::burn), cure(own, Ailment::severeBurn);
  worsen(foe, Ailment::burn, Ailment::severeBurn);
}

// Made to fight six species; of all others it takes the ground away.
void knowItsMakers(Own own, Foe foe) {
  constexpr double sworn[] = {394, 397, 398, 399, 400, 401};
  if (std::ranges::find(sworn, foe.fighter()->iAm) != std::end(sworn)) {
    if (once(own)) boost(own, atk | spatk, 0.15), show(own, attacksUp);
  } else if (begun() && breakField()) {
    own.it.CanActivate = false;
  }
}

// Each hit of a combo becomes a plate of armour.
void plate(Own own, Foe) {
  if (own->Player_COMBO < 1) return;
  own.fighter()->BossDef++;
  own->Player_COMBO--;
}

// Out of its shield jumps a plush.
void jackInTheBox(Own own, Foe) {
  const Fighter& me = *own.fighter();
  if (!doing(own, Fighter::block) || !oneIn(40) || exists<obj_Xadoek_Plush>()) return;
  playerSide->Crit = opponentSide->Crit = 0;
  auto& plush = spawn<obj_Xadoek_Plush>(me.x, me.y, own.number);
  plush.vspeed = -8, plush.hspeed = random(-3, 3);
}

// Whoever hits it hard finds out how alive it is.
void awaken(Own own, Foe foe) {
  if (!critical(foe)) return;
  const Fighter& them = *foe.fighter();
  boost(own, atk | spatk, 0.03), show(own, attacksUp);
  refresh(own, portion(own.monster().maxhp, 0.1));
  spawn<Hold>(them.x, them.y - them.spriteHeight() / 2, foe.number, Hold::stall).image_speed = 0.4;
}

// Its fists shock or charm whom they make stagger.
void shockOrCharm(Own own, Foe foe) {
  if (!unburdened(foe) || !doing(own, Fighter::melee) || !staggers(foe)) return;
  const int luck = randomWhole(0, 59);
  if (luck == 1) afflict(foe, Ailment::paralysis);
  if (luck == 3) afflict(foe, Ailment::love);
}

// Staggers, and strikes back out of it.
void neverStop(Own own, Foe foe) {
  constexpr double reach = 400;
  Fighter& me = *own.fighter();
  if (!staggers(own) || me.image_index >= 1 || firstHold(Hold::zap) || exists<obj_Frozen>()) return;
  if (!chance(30) || gap(&me, foe.fighter()) >= reach) return;
  boost(own, atk | spatk, 0.01), show(own, attacksUp);
  me.acao = Fighter::ability;
  me.lado = me.x < foe.fighter()->x ? 1 : -1;
}

// In water, a great wave comes every ten seconds.
void callWave(Own own, Foe) {
  constexpr double pause = 300, middle = 269, width = 2.8;
  if (++own.it.Cont < pause || exists<obj_BigWave>() || !inForce(Terrain::aquatic)) return;
  own.it.Cont = 0;
  auto& wave = spawn<obj_BigWave>(middle, floorTop, own.number);
  wave.image_xscale = width * own.fighter()->lado;
  wave.HasAffectedParent = true;
  own->FocusEnergy += 0.5, show(own, focusUp);
}

// Whoever suffers falls in love with it, and its love hurts.
void loveCruelly(Own own, Foe foe) {
  constexpr double pause = 45, reach = 180;
  if (!begun()) return;
  if (foe->BtlAtkCOND != 0 && std::exchange(own.it.SecCanActivate, false)) afflict(foe, Ailment::love);
  if (foe->BtlExtraCOND != int(Ailment::love) || ++own.it.Cont < pause) return;
  own.it.Cont = 0;
  if (gap(own.fighter(), foe.fighter()) >= reach) return;
  const Fighter& them = *foe.fighter();
  land({foe, Blow::ailment, within(foe.monster().maxhp * 0.05, 5, 500)});
  effect("obj_CursedLove_FX", them.x, them.y - them.spriteHeight() / 2);
}

// Cleans itself, and the dark ones burn in its light.
void purify(Own own, Foe foe) {
  if (!ails(own) || !own.it.CanCureStats) return;
  cureAll(own);
  effect("obj_sparks1", *own.fighter());
  if (foe.monster().family != Family::dark || resists(foe, Ailment::burn)) return;
  constexpr double later = 55;
  inflict(foe, ConditionSlot::meleeSlot, Ailment::burn);
  inflict(foe, ConditionSlot::shotSlot, Ailment::burn);
  conditionSlot(foe, ConditionSlot::shotSlot).alarm[ConditionSlot::tick] = later;
}

// The same fire that cleans it catches on the foe. The player's partner has it once, opponents again and again.
void purifyByFire(Own own, Foe foe) {
  if (!ails(own) || !own.it.CanCureStats) return;
  cureAll(own);
  afflict(foe, Ailment::severeBurn);
  effect("obj_sparks1", *own.fighter());
  if (own.player()) own.it.CanActivate = false;
}

// At home in the deep, where its ink soaks the foe.
void drench(Own own, Foe foe) {
  if (!inForce(Terrain::aquatic)) return;
  if (std::exchange(own.it.SecCanActivate, false)) boost(own, atk, 0.05), show(own, atkUp);
  if (doing(own, Fighter::ranged) && staggers(foe) && wasHit(foe) && unburdened(foe) && chance(75))
    afflict(foe, Ailment::waterblight);
}

// To stand beside it hurts.
void hate(Own own, Foe foe) {
  constexpr double reach = 30;
  if (!chance(2) || gap(own.fighter(), foe.fighter()) >= reach) return;
  const Fighter& them = *foe.fighter();
  wound(foe, std::floor(foe.monster().maxhp * 0.01));
  effect("obj_CurseFX", them.x, them.y - them.spriteHeight() - 5);
}

// Poison turns worse by its presence, and in the dark it drinks of it.
void drinkPoison(Own own, Foe foe) {
  worsen(foe, Ailment::poison, Ailment::strongPoison);
  if (!inForce(Terrain::darkness) && !night()) return;
  const auto* marker = ::first<obj_StatDmgMarker>();
  if (hasCondition(foe, Ailment::strongPoison) && marker && marker->owner == foe.number && chance(2))
    refresh(own, std::floor(within(foe.monster().maxhp * 0.001, 1, 250)));
}

// Against the weaker it fights with all its might; before the stronger it hides behind a wall of fire.
void chivalry(Own own, Foe foe) {
  if (own.monster().level > foe.monster().level) {
    if (once(own)) boost(own, atk | spatk, 0.1), show(own, attacksUp);
    return;
  }
  const Fighter& me = *own.fighter();
  const bool guards = doing(own, Fighter::block);
  if (guards && !own.exists<SurgeAtk>()) spawn<SurgeAtk>(me.x, me.y, own.number);
  for (SurgeAtk* burst : own.all<SurgeAtk>()) {
    if (!guards) burst->destroy();
    burst->x = me.x, burst->y = me.y;
  }
}

// What it has lived through among dragons; nobody knows that of an opponent.
void trial(Own own, Foe) {
  const Monster& monster = own.monster();
  const double worth = own.player() ? (monster.dr - 12000) * 0.05 : monster.level * random(0.05, 15);
  change(own, atk, std::floor(within(worth, 0, 12 * monster.level)));
}

// A virus in the foe is health for it: an orb for each step of the countdown.
void download(Own own, Foe foe) {
  constexpr double crashed = 8;
  const auto* clock = foe.first<MalwareClock>();
  if (!clock) return;
  const double stage = clock->image_index;  // the last one begins between two pictures
  if (stage < crashed && stage > own.it.Cont) letOut<HealOrb>(own), own.it.Cont++;
  if (staggers(own)) own.it.Cont = 0;
}

// It carries its burden as a shield.
void carry(Own own, Foe) {
  if (own->Heavier > 0 && std::exchange(own.it.SecCanActivate, false))
    change(own, atk, strengthOfBurden(own)), show(own, atkUp);
  if (own->IsBlocking == 1) own->Block += within(own->Heavier * 0.1, 0, 1.8);
}

// Against the dark, or on sacred ground, each of its blows costs it blood.
void overload(Own own, Foe foe) {
  if (foe.monster().family != Family::dark && !inForce(Terrain::sacred)) return;
  if (std::exchange(own.it.Cont, 1) == 0) boost(own, atk, 0.25), show(own, atkUp);
  if (!latched(own, doing(own, Fighter::melee) && own.fighter()->image_index == 0)) return;
  const double price = std::floor(own.monster().maxhp * 0.04);
  land({own, Blow::price, price});
  showDamage(own, price);
}

// Mud closes its wounds.
void wallow(Own own, Foe foe) {
  constexpr double pause = 200;
  if (!inForce(Terrain::swampy) || --own.it.Cont > 0) return;
  own.it.Cont = pause;
  refresh(own, std::floor(within(foe.monster().maxhp * 0.001, 1, 250)));
}

// Its shot makes the foe strong, and rotten inside.
void plantVirus(Own own, Foe foe) {
  if (!staggers(foe) || !wasHit(foe) || !shotFlies(own) || !chance(20) || !once(own)) return;
  constexpr double lasting = 400;
  change(foe, atk, portion(published(foe, atk), 0.02)), show(foe, atkUp);
  afflict(foe, Ailment::dataLoss);
  conditionSlot(foe, ConditionSlot::extraSlot).alarm[ConditionSlot::end] = lasting;
}

// Two webs fly out of a shot that hit.
void spin(Own own, Foe foe) {
  const auto* shot = own.first<SpAtkMASK>();
  if (!staggers(foe) || !wasHit(foe) || !shot) return;
  for (const double side : {-3, 3}) {
    auto& web = spawn<obj_StickyWeb>(shot->x, shot->y, own.number);
    web.vspeed = -4, web.hspeed = side;
  }
}

// A hit, and it is gone.
void hitAndAway(Own own, Foe foe) {
  constexpr double close = 30;
  Fighter& me = *own.fighter();
  const Monster& monster = own.monster();
  if (monster.hp >= monster.maxhp * 0.4 && doing(own, Fighter::recover) && grounded(me) && near(own, foe, close))
    me.acao = Fighter::ability;
}

// What has not yet taken effect for the foe is taken back.
void trick(Own, Foe foe) {
  if (!begun()) return;
  for (const unsigned stat : {spatk, atk, def, spdef})
    if (const double more = kept(foe, stat) - published(foe, stat); more > 0) {
      change(foe, stat, -more);
      effect("obj_powerDown_fx", *foe.fighter());
    }
}

// Who comes too near catches fire, and who burns near it burns twice.
void shineLikeAStar(Own own, Foe foe) {
  constexpr double hot = 60, warm = 100, pause = 50;
  if (unburdened(foe) && randomWhole(0, 119) == 5 && gap(own.fighter(), foe.fighter()) < hot)
    afflict(foe, Ailment::severeBurn);
  if (!hasCondition(foe, Ailment::burn) && !hasCondition(foe, Ailment::severeBurn)) {
    own.it.Cont = 0;
    return;
  }
  if (++own.it.Cont < pause) return;
  own.it.Cont = 0;
  if (gap(own.fighter(), foe.fighter()) >= warm) return;
  const Fighter& them = *foe.fighter();
  land({foe, Blow::ailment, within(foe.monster().maxhp * 0.02, 2, 200)});
  effect("obj_CurseFX", them.x, them.y - them.spriteHeight() - 5).sprite = &art::sprite("spr_FireBarr05");
}

// Now and then it stops the nearest shot in the air.
void purge(Own own, Foe foe) {
  constexpr double reach = 180;
  const Fighter& me = *own.fighter();
  if (foe.gap<SpAtkMASK>(me) >= reach || !chance(15)) return;
  const auto shots = foe.all<SpAtkMASK>();
  const auto far = [&me](const SpAtkMASK* one) { return std::hypot(one->x - me.x, one->y - me.y); };
  SpAtkMASK* nearest = *std::ranges::min_element(shots, {}, far);
  if (nearest->SpriteStage == 0) nearest->explode();
}

// Small ones gather around it, and throw themselves at the foe when it is hurt.
struct Minions {
  double species, pause, most, nearest, furthest, speed, divisor;
  std::string_view picture;
};
constexpr Minions minions[] = {{335, 65, 6, 25, 50, 4, 1.3, "d263_idle"},
                               {460, 200, 1, 30, 60, 6, 2, "d460_walk"},
                               {462, 200, 4, 30, 60, 6, 2, "d460_walk"}};

void gather(Own own, Foe foe) {
  const Fighter& me = *own.fighter();
  const auto row = std::ranges::find(minions, me.iAm, &Minions::species);
  if (row == std::end(minions)) return;
  if (++own.it.Cont >= row->pause) {
    own.it.Cont = 0;
    if (double(own.all<Periferical>().size()) < row->most) {
      auto& minion = spawn<Periferical>(me.x, me.y - random(50, 100), own.number);
      minion.dist = random(row->nearest, row->furthest);
      for (int i = 0; i < 4; i++) letRise(Wisp::bits, minion.x, minion.y);
    }
  }
  const Sprite* picture = &art::sprite(row->picture);
  if (staggers(own) && !doing(foe, Fighter::special))
    for (Periferical* minion : own.all<Periferical>()) {
      auto& shot = spawn<SpAtkMASK>(minion->x, minion->y, own.number);
      shot.sprite = picture;
      shot.Divs = row->divisor;
      minion->destroy();
    }
  for (SpAtkMASK* shot : own.all<SpAtkMASK>())
    if (shot->sprite == picture) steer(*shot, foe, row->speed);
}

constexpr Trait rows[] = {
    // Lunar Howl
    {.number = 61, .always = howl},
    // Floral Vitality: a greenhouse heals it twice as fast.
    {.number = 62, .always = floweringHouse},
    // Weightlifter
    {.number = 63,
     .always =
         [](Own own, Foe) {
           if (own->Heavier > 0 && once(own)) change(own, def, strengthOfBurden(own)), show(own, defUp);
         }},
    // Familiar Bat
    {.number = 64, .always = callBat},
    // Lovely Presence
    {.number = 65,
     .always =
         [](Own own, Foe foe) {
           if (unburdened(foe) && near(own, foe, 180) && chance(2)) afflict(foe, Ailment::love);
         }},
    // Dravex Killer
    {.number = 66, .start = [](Own own, Foe foe) { hunt(own, foe.monster().family == Family::dragon, 0.06); }},
    // Bewitched Bird: in the dark its song frightens.
    {.number = 67,
     .always =
         [](Own own, Foe foe) {
           if (inForce(Terrain::darkness) && once(own)) drop(foe, atk | def, 0.02), show(foe, atkAndDefDown);
         }},
    // Environmental Adaptation
    {.number = 68,
     .always =
         [](Own own, Foe) {
           if (!inForce(Terrain::none) && once(own)) boost(own, def | spdef, 0.05), show(own, defencesUp);
         }},
    // God Bless
    {.number = 69, .last = turnShots},
    // Burning Sun
    {.number = 70, .always = burnBrighter},
    // Yexa Reactor: the longer its combo, the stronger its shots.
    {.number = 71,
     .always =
         [](Own own, Foe) {
           const double power = std::floor(own->Player_COMBO * own.monster().level);
           lasting(own).comboSpAtkDmg = within(power, own.player() ? 2 : 1, 2000);
         }},
    // Codename: KOR-VELM
    {.number = 72, .always = knowItsMakers},
    // Massive Armor
    {.number = 73, .always = plate},
    // Clown Trick
    {.number = 74, .always = jackInTheBox},
    // Hero of Justice
    {.number = 75,
     .start = [](Own own, Foe foe) { hunt(own, darkOne(foe) || foe.monster().atribute == Attribute::virus, 0.1); }},
    // Alpha exVantor
    {.number = 76, .always = awaken},
    // Shocking Love
    {.number = 77, .always = shockOrCharm},
    // Unstoppable
    {.number = 78, .always = neverStop},
    // Poseidon's Tormenta
    {.number = 79, .always = callWave},
    // Cursed Love
    {.number = 80, .always = loveCruelly},
    // Purification Ritual
    {.number = 81, .always = purify},
    // Death Scissors: each cut that lands opens the foe's armour a little; in the green, every one.
    {.number = 82,
     .always =
         [](Own own, Foe foe) {
           if (doing(own, Fighter::melee) && staggers(foe) && wasHit(foe) && (chance(40) || inForce(Terrain::natural)))
             cut(foe, def, 0.02), show(foe, defDown);
         }},
    // Abyssal Nartoesh
    {.number = 83, .always = drench},
    // Hatred Presence
    {.number = 84, .always = hate},
    // Violently Unstable
    {.number = 85,
     .always =
         [](Own own, Foe) {
           if (critical(own)) boost(own, atk, 0.04), own->FocusEnergy += 0.5, show(own, atkByCriticalUp);
         }},
    // Rage in Sorrow: whatever ails it makes it stronger.
    {.number = 86,
     .always =
         [](Own own, Foe) {
           if (!ails(own) || !std::exchange(own.it.SecCanActivate, false)) return;
           boost(own, atk, 0.05), show(own, atkUp);
           own.fighter()->Strenght += 2;
           own.fighter()->BossDef++;
         }},
    // Venom Vampirism
    {.number = 87, .always = drinkPoison},
    // Moon Warrior
    {.number = 88,
     .start =
         [](Own own, Foe) {
           if (!night()) return;
           const Fighter& me = *own.fighter();
           effect("obj_Moon_FX", me.x, me.y - me.spriteHeight());
           boost(own, atk | spatk, 0.05), show(own, attacksUp);
         }},
    // Substitution Jutsu II: from high above, and the ground bursts below.
    {.number = 90,
     .always =
         [](Own own, Foe foe) {
           constexpr double high = 110;
           if (!substitute(own, foe)) return;
           own.fighter()->y = high;
           erupt(own, own.fighter()->x);
         }},
    // Purification Fire
    {.number = 91, .always = purifyByFire},
    // Chivalry Lord
    {.number = 92, .always = chivalry},
    // Trial of the Dragon
    {.number = 93, .start = trial},
    // Metallic Body: every hard hit, given or taken, tempers it.
    {.number = 94,
     .always =
         [](Own own, Foe foe) {
           if (critical(own) || critical(foe)) boost(own, def | spdef, 0.03), show(own, defencesUp);
         }},
    // Strategy Master: finds a way against a better kind.
    {.number = 95,
     .start =
         [](Own own, Foe foe) {
           if (own->AtrDmgMod >= foe->AtrDmgMod || !once(own)) return;
           boost(own, atk, 0.1), boost(own, def, 0.05), show(own, atkAndDefUp);
         }},
    // Heaven's Judgement
    {.number = 96, .always = judge<Terrain::stormy>},
    // Virus Download
    {.number = 97, .always = download},
    // Hercules' Strength
    {.number = 98, .always = carry},
    // Darkness Judgment
    {.number = 99, .always = judge<Terrain::darkness>},
    // Protective Pelt: no hit goes deep.
    {.number = 100,
     .start =
         [](Own own, Foe foe) {
           if (own.it.CanActivate) foe->CanCrit = 0;
         }},
    // Ice Veil
    {.number = 101,
     .always =
         [](Own own, Foe foe) {
           if (exists<obj_Frozen>() && (foe.exists<obj_Frozen>() || inForce(Terrain::cold)) && once(own))
             boost(own, spdef, 0.08), show(own, spDefUp);
         }},
    // Holy Power Overload
    {.number = 102, .last = overload},
    // Internal Battery: whoever hits it hard gets a shock.
    {.number = 103,
     .always =
         [](Own, Foe foe) {
           if (unburdened(foe) && !resists(foe, Ailment::paralysis) && critical(foe)) afflict(foe, Ailment::paralysis);
         }},
    // Slippery Skin
    {.number = 104, .always = wallow},
    // Built-in Virus
    {.number = 105, .always = plantVirus},
    // Poison Stinger
    {.number = 106,
     .always =
         [](Own own, Foe foe) {
           if (staggers(foe) && wasHit(foe) && doing(own, Fighter::melee) && unburdened(foe) && chance(40))
             afflict(foe, Ailment::poison);
         }},
    // Sticky Web
    {.number = 107, .always = spin},
    // Photosynthesis
    {.number = 108,
     .always =
         [](Own own, Foe) {
           if (inForce(Terrain::greenhouse) && once(own)) boost(own, atk, 0.05), show(own, atkUp);
         }},
    // Battle Armor
    {.number = 109, .start = [](Own own, Foe) { own.fighter()->BossDef = std::floor(own.monster().EvoStage); }},
    // Hit and Away
    {.number = 110, .always = hitAndAway},
    // Dragon's Roar: no dragon is frightened by it.
    {.number = 111,
     .always =
         [](Own own, Foe foe) {
           if (foe.monster().family != Family::dragon) roar(own, foe, 200);
         }},
    // Infliction Master
    {.number = 112, .start = [](Own own, Foe) { own->AddStatusChance = 8; }},
    // Desert Dweller: a sandstorm does it no harm.
    {.number = 113,
     .always =
         [](Own own, Foe) {
           auto* storm = ::first<obj_Sandstorm>();
           if (storm && once(own)) storm->Dmg[own.number] = false;
         }},
    // Stats Trickster
    {.number = 114, .always = trick},
    // Supernova
    {.number = 117, .always = shineLikeAStar},
    // All Recover: viruses bleed health.
    {.number = 118,
     .always =
         [](Own own, Foe foe) {
           if (wasHit(foe) && foe.monster().atribute == Attribute::virus && chance(50)) letOut<HealOrb>(own);
         }},
    // Purge Shine
    {.number = 119, .always = purge},
    // Familiar Minions
    {.number = 120, .always = gather},
};

}  // namespace

std::span<const Trait> abilities61To120() { return rows; }
