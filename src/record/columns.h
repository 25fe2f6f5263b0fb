// Most tables of data/ are read when somebody first asks for them. So that a mistake is told at the start and not in the
// middle of the game, their columns are looked through once.
#pragma once

void expectColumns();
