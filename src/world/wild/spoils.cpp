#include "world/wild/spoils.h"

#include <map>
#include <memory>
#include <set>

#include "battle/battle.h"
#include "battle/controller.h"
#include "battle/finish.h"
#include "world/maps.h"
#include "world/wild/homes.h"

namespace {

// Somebody who may leave a thing behind, and how many minutes of such fights each piece takes.
struct Owner {
  std::shared_ptr<const Monster> foe;
  int map;
  double minutes;
};

// How often does luck bring these? Until it is enough for the next ones of the same place.
double shareOf(const Home& home) {
  double end = mostLuck;
  for (const Home& other : homes())
    if (other.map == home.map && other.spot == home.spot && other.where == home.where && other.from > home.from)
      end = std::min(end, other.from);
  return (end - home.from) / mostLuck;
}

void add(std::map<int, std::vector<Owner>>& owners, const Home& home, const std::vector<int>& lots) {
  constexpr double fight = 1, lookingRound = 0.4;
  for (const int code : std::set(lots.begin(), lots.end())) {
    const double share = shareOf(home) * double(std::ranges::count(lots, code)) / double(lots.size());
    const auto foe = std::make_shared<Monster>(expectedOpponent(code, home.level.most));
    for (const auto& [item, count] : spoilsOf(*foe))
      owners[item].push_back({foe, home.map, (fight + lookingRound / share) / count});
  }
}

const std::map<int, std::vector<Owner>>& owners() {
  static const auto all = [] {
    std::map<int, std::vector<Owner>> made;
    for (const Home& home : homes()) add(made, home, home.day), add(made, home, home.night);
    return made;
  }();
  return all;
}

// Of one who is too strong one hears only where nobody weaker has it.
double growing(const Owner& owner) { return cost(active(), *owner.foe) >= 1 ? 1000 : 0; }

}  // namespace

void tellWhatIsWon(int item, std::vector<Source>& found) {
  if (const auto theirs = owners().find(item); theirs != owners().end())
    for (const Owner& one : theirs->second)
      found.push_back({"fight", &maps()[std::size_t(one.map)], one.foe->OGName, one.minutes + growing(one)});
}
