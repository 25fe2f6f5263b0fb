/*
 * Looks up the carried text files by name and tells in which file and line a piece of text stands.
 */
#include "tables/data.h"

#include <algorithm>
#include <cassert>
#include <functional>

std::string_view dataFile(std::string_view name) {
  const auto found = dataFiles().find(name);
  assert(found != dataFiles().end());
  return found == dataFiles().end() ? std::string_view() : found->second;
}

std::string placeOf(std::string_view text) {
  // Plain < between pointers into different texts has no defined result, while std::less orders
  // them all. Only a view into the file itself is found, not a copy of its words.
  constexpr std::less<const char*> before;
  for (const auto& [name, all] : dataFiles())
    if (!before(text.data(), all.data()) && before(text.data(), all.data() + all.size()))
      return std::string(name) + ':' + std::to_string(1 + std::count(all.data(), text.data(), '\n')) + ": ";
  return "";
}
