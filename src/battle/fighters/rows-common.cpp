// How a species fights whose own row leaves something open: it strikes, shoots and breathes in the common way.
#include "battle/attacks/looks.h"
#include "battle/fighters/move-set.h"
#include "battle/fighters/rows.h"
#include "tables/species.h"

void writeCommonRows() {
  constexpr int babyStage = 2;
  const Action strike = dash(8, 2, 5, 3);
  for (const Species& one : allSpecies()) {
    if (one.stage < babyStage) continue;
    MoveSet& row = set(one.id);
    one.stage == babyStage ? row.baby().both(strike) : row.melee(strike).ranged(shot(20, -20));
    row.special({.K = 5}, [](Move& m) {
      if (m.in(7, 20)) m.back(0.2);
      m.stream(7, 20, 22, -19);
      if (m.once(7, 8)) m.spawn<UltatkMASK>().breathe(Breath());
    });
  }
}
