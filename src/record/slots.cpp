#include "record/slots.h"

#include "engine/files.h"
#include "record/state.h"

Monster* freeSlot() {
  for (int slot = 1; slot <= GameState::slots; slot++)
    if (global.slot[slot].zuvo == -1) return &global.slot[slot];
  return nullptr;
}

int scr_Zuvopick_slot(int slot) {
  Monster& monster = global.slot[slot];
  if (monster.zuvo == -1) return 0;
  monster.zuvo = -1;
  log("PEGOU");
  return 1;
}

int scr_Zuvodrop_slot(int slot) {
  Monster& place = global.slot[slot];
  if (place.zuvo != -1) return 0;
  place = global.held;
  log("COLOCOU");
  return 1;
}

void swapWithHand(int slot) {
  Monster& place = global.slot[slot];
  const Monster lifted = place;
  scr_Zuvopick_slot(slot);
  if (global.held.zuvo != -1) scr_Zuvodrop_slot(slot);
  global.held = lifted;
}
