// Small pictures drawn by hand in text files: letters, symbols, badges. A line of names stands above their rows,
// side by side; an empty line ends the block.
#pragma once
#include <map>
#include <string_view>
#include <vector>

namespace art {

struct Drawing {
  std::vector<std::string_view> rows;  // one character a pixel, '.' for nothing
  int width() const { return rows.empty() ? 0 : int(rows[0].size()); }
  int height() const { return int(rows.size()); }
};

std::map<std::string_view, Drawing> readDrawings(std::string_view file);  // of data/

}  // namespace art
