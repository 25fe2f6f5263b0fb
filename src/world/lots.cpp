#include "world/lots.h"

#include "engine/device.h"
#include "tables/table.h"

std::vector<int> readLots(std::string_view text) {
  std::vector<int> lots;
  for (const std::string_view word : wordsOf(text)) {
    const auto [one, times] = pairOf(word, 'x', 1);
    lots.insert(lots.end(), std::size_t(times), one);
  }
  return lots;
}

int drawOf(const std::vector<int>& lots) { return lots[std::size_t(randomWhole(0, int(lots.size()) - 1))]; }
