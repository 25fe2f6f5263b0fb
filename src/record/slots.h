// How the hand carries monsters about in the storage. A slot whose zuvo is -1 is empty, whatever else it holds.
#pragma once
struct Monster;

Monster* freeSlot();  // the first one; nullptr when the storage is full

int scr_Zuvopick_slot(int slot);  // empties it; 0 when it was empty
int scr_Zuvodrop_slot(int slot);  // puts the held monster there; 0 when the slot is taken

// One press while rearranging: the held monster and the slot's change places.
void swapWithHand(int slot);
