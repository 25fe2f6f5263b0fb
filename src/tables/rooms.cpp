#include "tables/rooms.h"

#include <map>

#include "tables/table.h"

std::string_view roomName(int number) {
  static const auto names = [] {
    std::map<int, std::string_view> all;
    for (const auto& row : Table("rooms.tsv")) all[row.whole("number")] = row.text("name");
    return all;
  }();
  const auto found = names.find(number);
  return found == names.end() ? std::string_view() : found->second;
}
