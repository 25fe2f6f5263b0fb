// Who asks the player for something, and what comes of it.
#pragma once

void addVillageQuests();
