// The rows of all traits, file by file.
#pragma once
#include "battle/traits/trait.h"

std::span<const Trait> abilities1To60();
std::span<const Trait> abilities61To120();
std::span<const Trait> abilitiesFrom121();
