#include "fusion/recipes.h"

#include <algorithm>

#include "tables/table.h"

bool Fusion::hasMember(double species) const { return std::ranges::count(members, species) > 0; }

const std::vector<Fusion>& fusions() {
  static const std::vector<Fusion> all = [] {
    using enum RequirementKind;
    std::vector<Fusion> all;
    for (const auto& row : Table("fusions.tsv")) {
      Fusion one{.members = numbersOf<int>(row.text("members")),
                 .into = &species(row.whole("into"), Place::fusion),
                 .chip = row.whole("chip")};
      one.needs.push_back({.kind = level, .a = row.number("level")});
      if (const double family = row.number("family", 0); family > 0)
        one.needs.push_back({.kind = experienceAtLeast, .parameter = int(family), .a = row.number("experience")});
      if (const double wins = row.number("wins", 0); wins > 0) one.needs.push_back({.kind = winsAtLeast, .a = wins});
      all.push_back(std::move(one));
    }
    return all;
  }();
  return all;
}

std::vector<const Fusion*> fusionsOf(double species) {
  std::vector<const Fusion*> found;
  for (const Fusion& one : fusions())
    if (one.hasMember(species)) found.push_back(&one);
  return found;
}
