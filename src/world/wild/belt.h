// The hunter's belt: four buttons at the right of the screen. The first heals the partner at once, the others hand out
// what one puts down.
#pragma once

void expectGear();  // refuses to begin with some that does nothing
void placeBelt();
bool pointsAtBelt(int slot);  // is the pointer on that button?
