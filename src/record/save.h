// Saving and loading: the whole record as one JSON object in one file, the settings in a small one of their own, and
// the emergency snapshot, which is the record as it was when the main room opened.
#pragma once
#include <functional>
#include <string>

#include "record/state.h"

// What was paid for and is not done yet would be lost with this moment. Its owner says here how to finish it, and every
// save begins with that.
extern std::function<void()> finishFirst;

// Writes the save file. False when the disk refused it: the file of before is then still whole.
bool SaveGame();
// Reads the save file into the record. False when there is none or it cannot be read: the record stays as it was.
bool readSave(int slot);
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
bool readSnapshot();

// The play time up to now, in microseconds.
double playTime();

std::string saveName();  // QK2_save0.sav
