#include "battle/attacks/looks.h"

#include <map>
#include <tuple>

#include "art/art.h"
#include "audio/audio.h"
#include "screen/sound.h"
#include "tables/table.h"

namespace {

using Key = std::tuple<std::string_view, std::string_view, std::string_view>;  // kind, moment, species or picture

template <class Value, class Read>
std::map<Key, Value> readTable(const char* file, const char* column, const char* moment, Read read) {
  std::map<Key, Value> all;
  for (const auto& row : Table(file)) {
    const Value value = read(row);
    for (const std::string_view one : wordsOf(row.text(column)))
      if (!all.emplace(Key(row.text("kind"), moment ? row.text(moment) : "", one), value).second)
        row.wrong(column, "names ", one, " a second time");
  }
  return all;
}

template <class Value>
const Value* find(const std::map<Key, Value>& all, std::string_view kind, std::string_view moment,
                  std::string_view what) {
  const auto found = all.find(Key(kind, moment, what));
  return found == all.end() ? nullptr : &found->second;
}

int sound(std::string_view kind, std::string_view moment, std::string_view of) {
  static const auto all = readTable<int>("attack-sounds.tsv", "of", "when",
                                         [](const auto& row) { return audio::number(row.text("sound")); });
  const int* found = find(all, kind, moment, of);
  return found ? *found : -4;
}

}  // namespace

void expectAttackLooks() {
  attackLook("", 0, "", false), attackDivisor("", 0, ""), sound("", "", ""), explosionOf("", art::sprite(""));
}

const AttackLook* attackLook(std::string_view kind, double species, std::string_view moment, bool foe) {
  static const auto all = readTable<AttackLook>("attack-pictures.tsv", "species", "when", [](const auto& row) {
    return AttackLook{&art::sprite(row.text("picture")), row.number("width", 0), row.number("height", 0),
                      row.number("mirrored", 0) == 1, row.number("pace", 0)};
  });
  const std::string id = written(species);
  const AttackLook* look = foe ? find(all, kind, "foe", id) : nullptr;
  if (!look) look = find(all, kind, moment, id);
  return look ? look : find(all, kind, "", id);
}

double attackDivisor(std::string_view kind, double species, std::string_view moment) {
  static const auto all = readTable<double>("attack-divisors.tsv", "species", "when",
                                            [](const auto& row) { return row.number("divisor"); });
  const std::string id = written(species);
  for (const auto& [which, who] : {std::pair{moment, std::string_view(id)},
                                   {std::string_view(), std::string_view(id)},
                                   {moment, std::string_view("all")},
                                   {std::string_view(), std::string_view("all")}})
    if (const double* found = find(all, kind, which, who)) return *found;
  return 1;
}

bool soundLaunch(std::string_view kind, std::string_view picture, std::string_view when) {
  const int heard = sound(kind, when, picture);
  PlaySoundFX(heard), PlaySoundFX(sound(kind, "also", picture));
  return heard >= 0;
}
bool soundLaunch(std::string_view kind, double species, std::string_view when) {
  return soundLaunch(kind, written(species), when);
}
void soundBurst(std::string_view kind, std::string_view picture) { PlaySoundFX(sound(kind, "burst", picture)); }
int loopingSound(std::string_view kind, std::string_view picture) { return sound(kind, "loop", picture); }

const Sprite* explosionOf(std::string_view kind, const Sprite& flying) {
  static const auto all = readTable<const Sprite*>("explosions.tsv", "pictures", nullptr,
                                                   [](const auto& row) { return &art::sprite(row.text("explosion")); });
  const Sprite* const* found = find(all, kind, "", flying.name);
  return found ? *found : nullptr;
}

const Breath* breathOf(double species) {
  static const auto all = [] {
    std::map<std::string_view, Breath> found;
    for (const auto& row : Table("breaths.tsv"))
      for (const std::string_view one : wordsOf(row.text("species")))
        found[one] = {row.number("ahead"), row.number("around"), row.number("pictures")};
    return found;
  }();
  const auto found = all.find(written(species));
  return found == all.end() ? nullptr : &found->second;
}
