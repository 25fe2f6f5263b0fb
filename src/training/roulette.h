// An older way to train: a light hops along thirteen pictures until the player stops it. Its picture tells what the
// partner gains, and what it loses elsewhere.
#pragma once

void buildRoulette();
