// Saving and loading: the whole record as one JSON object in one file, the settings in a small one of their own, and
// the emergency snapshot, which is the record as it was when the main room opened.
#pragma once
#include <string>

#include "core/state.h"

// Writes the save file. False when the disk refused it: the file of before is then still whole.
bool SaveGame();
// Reads the save file into the record and sets out for the main room. 0 when there is none or it cannot be read.
int LoadGame(int slot);
bool saveExists();
// Deletes the save file; false when it is still there.
bool deleteSave();
// Between the deletion of the save and the new beginning nothing is saved and no room changes, or the deleted game
// would come back.
void awaitRestart(bool pending);
bool restartPending();

bool scr_SaveMusic();  // the settings file
void scr_LoadMusic(int slot);

bool takeSnapshot();
bool snapshotExists();
bool restoreSnapshot();  // sets the record and opens the main room

// The player closes the window. In the main room the game is saved first; elsewhere something may be half done, a
// monster in the hand or a price paid, and the last save is the better one. False when the save failed: the player is
// told.
bool mayClose();

// The play time up to now, in microseconds.
double playTime();

std::string saveName();  // QK2_save0.sav
