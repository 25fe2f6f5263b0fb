/*
 * Reads the leaders once, in the order of their table, and hands out views and pointers into that
 * list, which stay good for the rest of the program.
 */
#include "tables/leaders.h"

#include <vector>

#include "tables/table.h"

std::span<const Leader> leaders() {
  static const auto all = [] {
    std::vector<Leader> made;
    for (const auto& row : Table("leaders.tsv")) {
      const auto text = [&row](std::string_view column) { return std::string(row.text(column)); };
      Leader one{.id = row.whole("id"),
                 .species = row.whole("species"),
                 .into = row.whole("into"),
                 .name = text("name"),
                 .skill = text("skill"),
                 .crafted = text("crafted"),
                 .text = text("text"),
                 .more = text("more"),
                 .field = int(row.number("field", 0)),
                 .plug = text("plug"),
                 .essence = row.whole("essence"),
                 .material = {row.whole("item1"), row.whole("item2")},
                 .count = {row.whole("count1"), row.whole("count2")},
                 .place = row.whole("place")};
      // Only a leader whom the bench calls otherwise needs an entry of his own.
      if (one.crafted.empty()) one.crafted = one.name;
      made.push_back(std::move(one));
    }
    return made;
  }();
  return all;
}

const Leader* leader(double id) {
  const auto all = leaders();
  // The id is used as a position, so the rows must run from 1 upwards without gaps. A fraction is
  // cut off: 2.5 gives the second leader.
  return id >= 1 && id <= double(all.size()) ? &all[std::size_t(id) - 1] : nullptr;
}
