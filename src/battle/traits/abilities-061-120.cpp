// Abilities 61 to 120.
#include "battle/traits/rows.h"
#include "battle/traits/words.h"

namespace {

constexpr Trait rows[] = {
    // Yexa Reactor: the longer its combo, the stronger its shots.
    {.number = 71,
     .always =
         [](Own own, Foe) {
           const double power = std::floor(own->Player_COMBO * own.monster().level);
           lasting(own).comboSpAtkDmg = within(power, own.player() ? 2 : 1, 2000);
         }},
    // Rage in Sorrow: whatever ails it makes it stronger.
    {.number = 86,
     .always =
         [](Own own, Foe) {
           const bool ailing = own->BtlAtkCOND != 0 || own->BtlSpAtkCOND != 0 || own->BtlExtraCOND != 0;
           if (!latched(own, ailing)) return;
           boost(own, atk, 0.05), show(own, atkUp);
           own.fighter()->Strenght += 2, own.fighter()->BossDef++;
         }},
};

}  // namespace

std::span<const Trait> abilities61To120() { return rows; }
