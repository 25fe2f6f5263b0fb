#include "art/drawings.h"

#include <algorithm>
#include <ranges>

#include "tables/data.h"
#include "tables/table.h"

namespace art {

namespace {
// The first that is longer or shorter than most of the others, if there is one.
template <class Lists>
auto oddOneOut(const Lists& lists) {
  std::vector<std::size_t> sizes;
  for (const auto& one : lists) sizes.push_back(one.size());
  std::ranges::sort(sizes);
  return std::ranges::find_if(lists,
                              [usual = sizes[sizes.size() / 2]](const auto& one) { return one.size() != usual; });
}
}  // namespace

std::map<std::string_view, Drawing> readDrawings(std::string_view file) {
  std::map<std::string_view, Drawing> all;
  std::vector<std::vector<std::string_view>> block;  // names, and rows below them
  const auto readBlock = [&] {
    if (block.empty()) return;
    if (block.size() == 1) complain(placeOf(block[0][0]), "nothing is drawn below these names");
    if (const auto odd = oddOneOut(block); odd != block.end())
      complain(placeOf((*odd)[0]), "a drawing is missing in this line, or there is one too many");
    for (std::size_t i = 0; i < block[0].size(); i++) {
      const std::string_view name = block[0][i];
      const auto [drawing, isNew] = all.try_emplace(name);
      if (!isNew) complain(placeOf(name), name, " stands twice");
      if (name.size() > 1 && name.find_first_not_of(".#+") == name.npos)
        complain(placeOf(name), "no name stands above this row");
      auto& rows = drawing->second.rows;
      for (const auto& line : block | std::views::drop(1)) rows.push_back(line[i]);
      if (const auto odd = oddOneOut(rows); odd != rows.end())
        complain(placeOf(*odd), "this row of ", name, " is not as long as the others");
    }
    block.clear();
  };
  for (const std::string_view line : split(dataFile(file), '\n'))
    if (auto cells = wordsOf(line); cells.empty())
      readBlock();
    else
      block.push_back(std::move(cells));
  readBlock();
  return all;
}

}  // namespace art
