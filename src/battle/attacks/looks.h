// The tables of all attacks: which picture, sound and strength each has for which species, and into what it bursts.
// They lie in data/: attack-pictures, attack-divisors, attack-sounds, explosions and breaths.
//
// A kind is the name of its class. What a table says for a moment ("melee", "ranged", "special", or "foe" for the
// opponent's side) goes before what it says for all others.
#pragma once
#include <string_view>

#include "engine/picture.h"

void expectAttackLooks();  // reads them all, so that a mistake is told at the start

struct AttackLook {
  const Sprite* picture = nullptr;
  double width = 0, height = 0;  // 0: as painted, facing as its master does
  bool mirrored = false;         // faces as its master does in spite of its own size
  double pace = 0;               // pictures a frame; 0 the usual
};

// None when the tables know nothing of this species.
const AttackLook* attackLook(std::string_view kind, double species, std::string_view moment, bool foe);
double attackDivisor(std::string_view kind, double species, std::string_view moment);

// Heard by what it shows, or by the species of its master. False when the table knows no sound for it.
bool soundLaunch(std::string_view kind, std::string_view picture, std::string_view when = "launch");
bool soundLaunch(std::string_view kind, double species, std::string_view when = "launch");
void soundBurst(std::string_view kind, std::string_view picture);
int loopingSound(std::string_view kind, std::string_view picture);  // -4 none

const Sprite* explosionOf(std::string_view kind, const Sprite& flying);  // none: it bursts as it is

// How far a special move reaches that does not ram, in pixels ahead of the fighter and above and below its middle, and
// for how many pictures of its strip. None for those who ram or burst.
struct Breath {
  double ahead = 110, around = 45, pictures = 13;
};
const Breath* breathOf(double species);
