#include "tables/portraits.h"

#include <map>

#include "tables/table.h"

double faceOf(int portrait) {
  static const auto faces = [] {
    std::map<int, double> all;
    for (const auto& row : Table("portraits.tsv")) all[row.whole("portrait")] = row.number("face");
    return all;
  }();
  const auto found = faces.find(portrait);
  return found == faces.end() ? 0 : found->second;
}
