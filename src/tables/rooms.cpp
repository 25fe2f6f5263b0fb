/*
 * Reads the facts of the rooms once and looks them up by number, with empty facts for an unknown
 * one.
 */
#include "tables/rooms.h"

#include "tables/table.h"

const std::map<int, RoomFacts>& allRooms() {
  static const auto all = [] {
    std::map<int, RoomFacts> rooms;
    for (const auto& row : Table("rooms.tsv"))
      rooms[row.whole("number")] = {
          row.text("name"), row.text("title"),      int(row.number("plate", 0)), int(row.number("back", mainRoom)),
          row.text("tune"), row.number("rests", -1)};
    // This waits until the table is complete, because a way back may lead to a room that stands
    // further down.
    for (const auto& [number, facts] : rooms)
      if (!rooms.contains(facts.back)) complain("rooms.tsv: the way back from room ", number, " leads nowhere");
    return rooms;
  }();
  return all;
}

const RoomFacts& roomFacts(int number) {
  static const RoomFacts none;
  const auto found = allRooms().find(number);
  return found == allRooms().end() ? none : found->second;
}
