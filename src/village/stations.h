// The trolley line between the maps: stations with their guardians, and what waits beside them.
#pragma once

void addStations();
