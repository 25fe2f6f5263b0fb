// Who lives where: each place begins with some creatures, and others come out of sight, by day and by night, until it
// is full.
#pragma once
#include "engine/world.h"
#include "tables/table.h"

// A row of data/wild.tsv: who comes when luck is at least `from`. The first inhabitants go by their numbers instead.
struct Home {
  int map;
  std::string_view spot, where;
  double from;
  std::vector<int> day, night;
  Range level, later, capture;  // `later`: at night
};
const std::vector<Home>& homes();
constexpr double mostLuck = 101;  // incense is added to it

// Lets somebody come where the player does not look. In water only those come who live there, unless anything goes.
class Spawner : public Instance {
 public:
  Spawner(int map, std::string_view kind, bool isInWater) : map(map), kind(kind), isInWater(isInWater) {}
  void create() override;
  void ring(int alarm) override;
  void tell(const Tell& tell) const override { tell("isInWater", isInWater); }

 private:
  const int map;
  const std::string_view kind;
  const bool isInWater;
};
