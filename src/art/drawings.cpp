#include "art/drawings.h"

namespace art {
namespace {

std::string_view cut(std::string_view& text, char end) {
  const std::size_t at = text.find(end);
  const std::string_view part = text.substr(0, at);
  text = at == text.npos ? std::string_view{} : text.substr(at + 1);
  return part;
}

std::vector<std::string_view> words(std::string_view line) {
  std::vector<std::string_view> found;
  while (!line.empty())
    if (const std::string_view word = cut(line, ' '); !word.empty()) found.push_back(word);
  return found;
}

}  // namespace

std::map<std::string_view, Drawing> readDrawings(std::string_view text) {
  std::map<std::string_view, Drawing> all;
  std::vector<std::string_view> names;
  while (!text.empty()) {
    const auto cells = words(cut(text, '\n'));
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
