#include "tables/data.h"

#include <cassert>

std::string_view dataFile(std::string_view name) {
  const auto found = dataFiles().find(name);
  assert(found != dataFiles().end());
  return found == dataFiles().end() ? std::string_view() : found->second;
}
