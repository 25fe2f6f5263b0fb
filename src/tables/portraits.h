// Whose face stands beside the words.
#pragma once

int faceOf(int portrait);  // a species; 0 where the portrait is no creature's
