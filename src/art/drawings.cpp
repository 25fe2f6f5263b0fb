#include "art/drawings.h"

#include "tables/table.h"

namespace art {

std::map<std::string_view, Drawing> readDrawings(std::string_view text) {
  std::map<std::string_view, Drawing> all;
  std::vector<std::string_view> names;
  for (const std::string_view line : split(text, '\n')) {
    const auto cells = wordsOf(line);
    if (cells.empty()) {
      names.clear();
    } else if (names.empty()) {
      names = cells;
    } else {
      for (std::size_t i = 0; i < cells.size() && i < names.size(); i++) all[names[i]].rows.push_back(cells[i]);
    }
  }
  return all;
}

}  // namespace art
