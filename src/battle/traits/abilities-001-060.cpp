// Abilities 1 to 60.
#include "battle/traits/rows.h"
#include "battle/traits/words.h"

namespace {

constexpr double pitchBlack = 4, thunder = 6;  // elements
constexpr double dark = 8;                     // a family
constexpr double naturalField = 4;

constexpr Trait rows[] = {
    // Burning Spirit: once, when it is about to lose.
    {.number = 1,
     .always =
         [](Own own, Foe) {
           if (begun() && pinch(own, 0.3) && once(own)) boost(own, spatk, 0.05), show(own, spAtkUp);
         }},
    // Primal Rage: a critical hit makes it angry.
    {.number = 2,
     .always =
         [](Own own, Foe foe) {
           if (critical(foe)) boost(own, atk, 0.04), show(own, atkUp);
         }},
    // Darkness Buster: sees its chance at once against Pitch Black.
    {.number = 7,
     .start =
         [](Own own, Foe foe) {
           if (foe.monster().ElemAttribute == pitchBlack) boost(own, atk | spatk, 0.08), show(own, attacksUp);
         }},
    // Static: whoever touches it may be paralysed.
    {.number = 14,
     .always =
         [](Own own, Foe foe) {
           if (foe->BtlExtraCOND != 0 || specialRuns() || !touching(own, foe)) return;
           if (oneIn(100) && foe.monster().ElemAttribute != thunder)
             inflict(foe, ConditionSlot::extraSlot, Ailment::paralysis);
         }},
    // Stunning Star: now and then goes over from an attack that hurt into one that stuns.
    {.number = 22,
     .always =
         [](Own own, Foe foe) {
           if (!specialRuns() && attacks(own) && staggers(foe) && oneIn(15) && near(own, foe, 200)) useAbility(own);
         }},
    // Divine Presence: the dark ones lose heart before it.
    {.number = 24,
     .start =
         [](Own, Foe foe) {
           const Monster& monster = foe.monster();
           if (guarded(foe) || (monster.ElemAttribute != pitchBlack && monster.family != dark)) return;
           drop(foe, atk | spatk, 0.08), show(foe, attacksDown);
         }},
    // Natural Absorption: its critical hits heal it where plants grow.
    {.number = 54,
     .always =
         [](Own own, Foe) {
           if (global.Terrain == naturalField && critical(own)) refresh(own, portion(own.monster().maxhp, 0.1));
         }},
};

}  // namespace

std::span<const Trait> abilities1To60() { return rows; }
