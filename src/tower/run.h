// A run through the tower: who comes next, and where the way leads after a win.
#pragma once

constexpr int towerLobby = 32, towerPitStop = 33;

bool beginRun();  // false while the room changes already
// Up again from the pit stop, to another tune.
bool continueRun();
void endRun();  // back to the lobby; what was won is in the table
int towerTune();
