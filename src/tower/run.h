// A run through the tower: who comes next, and where the way leads after a win.
#pragma once

bool beginRun();  // false while the room changes already
// Up again from the pit stop, to another tune.
bool continueRun();
void endRun();  // back to the lobby; what was won is in the table
int towerTune();
