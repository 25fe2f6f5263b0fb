// A run through the tower: who comes next, and where the way leads after a win.
#pragma once

constexpr int weakestGuest = 85;  // the level of who waits on the first floor

bool beginRun();  // false while the room changes already
// Up again from the pit stop, to another tune.
bool continueRun();
void endRun();  // back to the lobby; what was won is in the table
int towerTune();
