// Whose face stands beside the words.
#pragma once

int portraits();              // of each feeling
double faceOf(int portrait);  // a look, mostly a species; 0 where the portrait is no creature's
