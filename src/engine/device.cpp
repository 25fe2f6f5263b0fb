#include "engine/device.h"

Device& device() {
  static Device one;
  return one;
}

double random(double low, double high) {
  const double share = double(device().chance() >> 11) * 0x1p-53;
  return high > low ? low + share * (high - low) : low;
}

int randomWhole(int low, int high) {
  const int drawn = low + int(random(0, double(high) - low + 1));
  return high > low ? drawn : low;
}
