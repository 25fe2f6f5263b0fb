#include "tables/rooms.h"

#include <map>

#include "tables/table.h"

const RoomFacts& roomFacts(int number) {
  static const auto all = [] {
    std::map<int, RoomFacts> rooms;
    for (const auto& row : Table("rooms.tsv"))
      rooms[row.whole("number")] = {
          row.text("name"), row.text("title"),      int(row.number("plate", 0)), int(row.number("back", mainRoom)),
          row.text("tune"), row.number("rests", -1)};
    return rooms;
  }();
  static const RoomFacts none;
  const auto found = all.find(number);
  return found == all.end() ? none : found->second;
}
