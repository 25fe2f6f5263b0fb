#include "art/drawings.h"

#include "tables/data.h"
#include "tables/table.h"

namespace art {

std::map<std::string_view, Drawing> readDrawings(std::string_view file) {
  std::map<std::string_view, Drawing> all;
  std::vector<std::string_view> names;
  for (const std::string_view line : split(dataFile(file), '\n')) {
    const auto cells = wordsOf(line);
    if (cells.empty()) {
      names.clear();
    } else if (names.empty()) {
      names = cells;
      for (const std::string_view name : names)
        if (!all.try_emplace(name).second) complain(placeOf(name), name, " stands twice");
    } else {
      for (std::size_t i = 0; i < cells.size() && i < names.size(); i++) all[names[i]].rows.push_back(cells[i]);
    }
  }
  // Behind a row that is too short lie the letters of its neighbour.
  for (const auto& [name, drawing] : all)
    for (const std::string_view row : drawing.rows)
      if (int(row.size()) != drawing.width()) complain(placeOf(row), name, " has rows of different length");
  return all;
}

}  // namespace art
