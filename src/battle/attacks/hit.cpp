// The rule of hits: whether a contact hurts, how much, who staggers, and what flies out.
#include "art/art.h"
#include "battle/attacks/attack.h"
#include "battle/attacks/looks.h"
#include "battle/blow.h"
#include "battle/finish.h"
#include "battle/pickups.h"
#include "battle/traits/words.h"
#include "screen/effects.h"
#include "screen/sound.h"

namespace {

constexpr double mostDamage = 9999;

// In what the four kinds of ordinary attack differ.
struct HitRule {
  bool special;              // special attack meets special defence
  ConditionSlot::Kind slot;  // where its condition takes hold
  // A critical hit is one in this many.
  double (*critical)(double Divs, double Focus);
  // Orbs for its side's special move, by how much stronger the attacker is.
  double (*orbs)(double margin, double Divs);
};
constexpr HitRule rules[] = {
    {false, ConditionSlot::meleeSlot, [](double Divs, double Focus) { return within(16 * Divs - Focus, 2, 30); },
     [](double margin, double) { return within(margin / 3, 1, 6); }},
    {true, ConditionSlot::shotSlot, [](double Divs, double Focus) { return within(16 * Divs - Focus, 2, 30); },
     [](double margin, double Divs) { return within(margin / 3, 1, std::floor(6 / Divs)); }},
    {true, ConditionSlot::shotSlot, [](double Divs, double Focus) { return within((32 - Focus) * Divs, 2, 60); },
     [](double, double Divs) { return random(0, Divs) < 5 ? 1. : 0.; }},
    {true, ConditionSlot::meleeSlot, [](double, double Focus) { return within(16 - Focus, 2, 30); },
     [](double margin, double Divs) { return within(margin / 3, 1, std::floor(6 / Divs)); }},
};

// A status takes hold when the attack's odds, drawn at its birth, are low enough and the foe's element lets it.
struct StatusRule {
  Ailment condition;
  double odds;
};
constexpr StatusRule statusRules[] = {{Ailment::burn, 30},        {Ailment::freeze, 20},   {Ailment::poison, 40},
                                      {Ailment::paralysis, 40},   {Ailment::dataLoss, 15}, {Ailment::lowMemory, 30},
                                      {Ailment::waterblight, 40}, {Ailment::sleep, 20},    {Ailment::malware, 25}};

// Others weaken a stat, or two by half as much each.
struct DropRule {
  Ailment condition;
  double share;
  StatIcon icon;
  unsigned stats;
};
constexpr DropRule dropRules[] = {{Ailment::lessDef, 0.4, defDown, def},
                                  {Ailment::lessSpDef, 0.4, spDefDown, spdef},
                                  {Ailment::lessAtk, 0.4, atkDown, atk},
                                  {Ailment::lessSpAtk, 0.4, spAtkDown, spatk},
                                  {Ailment::lessDefences, 0.2, defencesDown, def | spdef},
                                  {Ailment::lessAttacks, 0.2, attacksDown, atk | spatk}};

void weaken(BattleSide side, const DropRule& rule) {
  for (const unsigned stat : {atk, spatk, def, spdef})
    if (rule.stats & stat) change(side, stat, -rule.share * innate(side, stat));
  showStatChange(side, rule.icon);
}

// Stars where a fist meets a body, or something greater.
Effect& sparkle(const Box& fist, const Box& body, std::string_view picture = "spr_exp35") {
  const double x = (std::max(fist.left, body.left) + std::min(fist.right, body.right)) / 2;
  Effect& made = effect("obj_Orb_Pickup", x, body.top + (body.bottom - body.top) * 0.4);
  made.sprite = &art::sprite(picture);
  return made;
}

}  // namespace

void Attack::soundOfHit() { PlaySoundFX(pick({"snd_Hit1", "snd_Hit2", "snd_Hit3"})); }

// ---- what a shield stops

void Strike::load(std::string_view name) {
  const Fighter& fighter = master();
  Divs = attackDivisor(name, fighter.row(), fighter.acao == Fighter::melee ? "melee" : "ranged");
  Focus = own()->FocusEnergy;
  StatsOdds = within(random(0, 100 - own()->AddStatusChance), 5, 500);
  PlDrop = global.DropExtra;
  PlDATA_Drop = global.DropDATAExtra;
}

bool Strike::rollCritical() {
  const bool lucky = oneIn(rules[kind].critical(Divs, Focus)) && own()->CanCrit == 1 &&
                     target().acao != Fighter::block && (kind != particle || !exists<obj_DmgMarker>());
  CRITICAL = lucky ? 2 : 1;
  if (lucky) own()->Crit = 1;
  return lucky;
}

bool Strike::hit(bool counter) {
  const HitRule& rule = rules[kind];
  const BattleSide mine = own(), theirs = foe();
  Fighter& victim = target();
  const double combo = 1 / Divs;
  if (kind != particle) rollCritical();
  if (victim.acao == Fighter::block && !pierces) {
    if (kind != particle) mine->Player_COMBO += combo;
    return false;
  }
  const double attack = rule.special ? mine->BtlSpAtk : mine->BtlAtk;
  const double defence = rule.special ? theirs->BtlSpDef : theirs->BtlDef;
  const double extra = rule.special ? mine->SpAtkEXTRA - theirs->SpDefEXTRA : mine->AtkEXTRA - theirs->DefEXTRA;
  const double margin = attack - defence, least = mine.monster().level;
  const double damage = within(std::floor((margin + extra) / Divs), least, mostDamage) * CRITICAL;
  land({theirs, Blow::hit, damage});

  const double balance = 0.01 * mine.monster().maxhp;
  if (victim.BossDef > -1)
    victim.BossDef -= kind == particle ? Divs : 1;
  else if (margin > balance)
    victim.takeHit(kind != blow ? 4 : (counter ? 10 : 4) + mine->KnockStrenght);

  if (kind == blow) sparkle(bounds(), victim.bounds());
  const double height = victim.spriteHeight();
  for (double orbs = std::ceil(rule.orbs(margin, Divs)); orbs > 0; orbs--)
    spawn<SpecialOrb>(victim.x, victim.y - height / 2, owner);
  const Instance& marked = kind == shot || kind == particle ? static_cast<const Instance&>(*this) : victim;
  showDamage(theirs, marked.x, marked.y - height - 5, damage, mine->Crit == 1);
  mine->Player_COMBO += combo;
  return true;
}

void Strike::rollStatus() const {
  const BattleSide mine = own(), theirs = foe();
  const ConditionSlot::Kind slot = rules[kind].slot;
  const bool byShot = slot == ConditionSlot::shotSlot;
  const int code = int(byShot ? mine.monster().SpAtkFX : mine.monster().AtkFX);
  if (code == 0 || (byShot ? theirs->BtlSpAtkCOND : theirs->BtlAtkCOND) != 0 || target().acao == Fighter::block) return;

  for (const DropRule& rule : dropRules)
    if (int(rule.condition) == code &&
        oneIn(within(40 - (byShot ? mine->AddStatusSpChance : mine->AddStatusChance), 5, 999)))
      weaken(theirs, rule);

  const double odds = kind == shot ? StatsOdds * Divs : StatsOdds;
  for (const StatusRule& rule : statusRules) {
    if (int(rule.condition) != code || odds > rule.odds || resists(theirs, rule.condition)) continue;
    if (rule.condition == Ailment::freeze && exists<obj_Frozen>()) continue;
    if (rule.condition == Ailment::malware && theirs.exists<MalwareClock>()) continue;
    inflict(theirs, slot, rule.condition, randomWhole(2, 4));
  }
}

// In ordinary battles the player's attacks may knock an item out of the opponent, or its data.
void Strike::rollDrops() {
  constexpr int mostDrops = 16;
  if (!own().player() || global.SpBattleXPBoost != 1 || (kind == particle && battleOver())) return;
  const auto* stream = dynamic_cast<const BarrageAtk*>(this);
  const Monster& opponent = global.opponent;
  const auto [x, y] = dropPoint();

  const double itemOdds = stream ? within((100 - PlDrop) * Divs, 15, 250) : within(100 - PlDrop, 5, 150);
  if (global.DropAmount < mostDrops && CanDrop && !(stream && stream->Scenic) && oneIn(itemOdds)) {
    spawn<obj_Item_Drop>(x, y);
    global.DropAmount++;
    CanDrop = false;
  }
  const double rarity = stream ? 120 * Divs : 20 * opponent.EvoStage;
  const double dataOdds = within(rarity - PlDATA_Drop + opponent.level + 100, 20, stream ? 1000 : 300);
  if (global.CanDropData == 1 && global.HasDataDropped == 0 && active().level >= opponent.level && oneIn(dataOdds))
    spawn<obj_Data_Drop>(x, y);
}

void Strike::crackIce() {
  if (!CanHitIce) return;
  touch<obj_Frozen>([this](obj_Frozen& ice) {
    ice.crack();
    CanHitIce = false;
  });
}

void Strike::tell(const Tell& tell) const {
  tell("Divs", Divs);
  tell("CanHit", CanHit);
}

// What stands in a ground burst loses a little again and again.
void SurgeAtk::bite() {
  const Fighter& victim = target();
  if (victim.acao != Fighter::block) {
    const double damage = within(std::floor(foe().monster().hp * 0.002), 1, 100);
    land({foe(), Blow::hit, damage});
    showDamage(foe(), damage);
  }
  soundOfHit();
}

// ---- special moves

void SpecialStrike::weighShield() { OpBlock = target().acao == Fighter::block ? 4 : 1.5; }

void SpecialStrike::rearm(double pause) {
  if (!CanHit && strikes > 0 && !alarm.running(0)) alarm[0] = pause;
}

bool SpecialStrike::hit(bool againstSpecialDefence) {
  CanHit = false;
  strikes--;
  if (master().specialBlows <= 0) return false;
  master().specialBlows--;
  const BattleSide mine = own(), theirs = foe();
  Fighter& victim = target();
  const double defence = againstSpecialDefence ? theirs->BtlSpDef : theirs->BtlDef;
  const double strength = (mine->BtlAtk + mine->BtlSpAtk) / OpBlock;
  const double damage = within(std::floor(strength - defence), mine.monster().level * 2, mostDamage);
  land({theirs, Blow::hit, damage});
  victim.acao = Fighter::flinch;
  victim.alarm[Fighter::wait] = victim.WaitTimer;
  victim.hspeed = 0;
  showDamage(foe(), damage);
  return true;
}

void SpecialStrike::blaze() const { sparkle(bounds(), target().bounds(), "spr_Special_Hit").image_speed = 0.8; }

void SpecialStrike::throwFoe() const {
  Fighter& victim = target();
  if (victim.acao != Fighter::flinch) return;
  victim.hspeed = -6 * victim.lado;
  victim.vspeed = -5;
}
