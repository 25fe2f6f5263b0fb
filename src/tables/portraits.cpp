/*
 * Reads once which face belongs to which portrait, and answers from that.
 */
#include "tables/portraits.h"

#include <map>

#include "tables/table.h"

namespace {
const std::map<int, double>& faces() {
  static const auto read = [] {
    std::map<int, double> all;
    for (const auto& row : Table("portraits.tsv")) all[row.whole("portrait")] = row.number("face");
    return all;
  }();
  return read;
}
}  // namespace

// The map is sorted, so its last key is the highest number; a highest of 20 makes 21. The table
// must not be empty.
int portraits() { return faces().rbegin()->first + 1; }

double faceOf(int portrait) {
  const auto found = faces().find(portrait);
  return found == faces().end() ? 0 : found->second;
}
