#include "record/columns.h"

#include <algorithm>
#include <set>

#include "audio/audio.h"
#include "record/when.h"
#include "tables/challenges.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

// What a field holds. Of all that is numbered there may be several, each so many times: 229x3, 1*1.5.
enum Kind {
  text,
  oneOf,  // the words behind it
  when,
  sound,
  number,
  own,    // a number that no other row has
  range,  // 3-5
  thing,
  creature,
  ability
};

struct Column {
  std::string_view name;  // with a ? where a field may be empty
  Kind kind;
  std::string_view words = {};
};
struct File {
  std::string_view name;
  std::vector<Column> columns;
};
const File files[] = {
    {"abilities.tsv", {{"id", own}, {"name", text}, {"text", text}}},
    {"species.tsv", {{"id", own}, {"name", text}, {"ability", ability}}},
    {"techniques.tsv", {{"id", own}, {"name", text}, {"rules", text}}},
    {"skins.tsv", {{"when", when}}},
    {"gaits.tsv", {{"id", creature}, {"gait", oneOf, "stepping heavy heavier stride"}}},
    {"paces.tsv",
     {{"id", creature},
      {"walking?", number},
      {"eating?", number},
      {"pleased?", number},
      {"angry?", number},
      {"singing?", number},
      {"cursing?", number},
      {"playing?", number}}},
    {"companions.tsv", {{"id", creature}, {"height", number}}},
    {"portraits.tsv", {{"portrait", own}, {"face", number}}},
    {"breaths.tsv", {{"ahead", number}, {"around", number}, {"pictures", number}, {"species", creature}}},
    {"attack-divisors.tsv", {{"when?", oneOf, "melee ranged"}, {"divisor", number}}},
    {"attack-pictures.tsv",
     {{"when?", oneOf, "melee ranged special burrow foe"}, {"width?", number}, {"height?", number}, {"pace?", number}}},
    {"attack-sounds.tsv", {{"when", oneOf, "launch also loop burst"}, {"sound", sound}}},

    {"items.tsv", {{"id", own}, {"name", text}}},
    {"item-descriptions.tsv", {{"id", thing}}},
    {"power-ups.tsv", {{"item", thing}}},
    {"equipment.tsv", {{"item", thing}}},
    {"recipes.tsv", {{"item", thing}, {"first", thing}, {"count1", number}, {"second", thing}, {"count2", number}}},
    {"shelves.tsv", {{"things", thing}}},
    {"gear.tsv", {{"slot", oneOf, "1 2 3 4"}, {"item", thing}}},
    {"shops.tsv", {{"id", own}, {"species", number}, {"wares?", thing}}},
    {"gathering.tsv", {{"map", number}, {"items", thing}, {"finder", thing}}},
    {"jobs.tsv", {{"job", number}, {"row", number}, {"items", thing}, {"least", number}, {"most", number}}},

    {"maps.tsv", {{"levels?", range}, {"tune?", sound}, {"nightTune?", sound}}},
    {"rooms.tsv", {{"tune?", sound}}},
    {"wild.tsv",
     {{"spot", oneOf, "monster spawner baby rookie"},
      {"where", oneOf, "anywhere land water"},
      {"day", creature},
      {"night?", creature},
      {"level", range},
      {"later?", range},
      {"capture", range}}},
    {"fusions.tsv",
     {{"members", creature},
      {"into", creature},
      {"chip", thing},
      {"level", number},
      {"family?", number},
      {"experience?", number},
      {"wins?", number}}},
    {"leaders.tsv", {{"species", creature}, {"into", creature}, {"item1", thing}, {"item2", thing}}},
    {"restrictions.tsv", {{"when", when}}},
    {"skills.tsv", {{"skill", number}, {"value", number}, {"price", number}, {"needs?", number}}},
    {"givers.tsv", {{"givers", number}, {"when", when}}},
    {"townsfolk.tsv", {{"place", oneOf, "resident shop"}, {"number", number}, {"when?", when}}},
    {"buildings.tsv", {{"stands?", when}, {"there?", when}}},
};

void expectNumbered(Kind kind, std::string_view word) {
  const auto part = [word](std::string_view digits) {
    if (const auto value = numberIn<double>(digits)) return *value;
    throw std::runtime_error('"' + std::string(word) + "\" is no number");
  };
  const std::size_t sign = word.find_first_of(kind == range ? "-" : "x*");
  const double id = part(word.substr(0, sign));
  if (sign != word.npos) part(word.substr(sign + 1));
  const auto expect = [word](bool known, std::string_view file) {
    if (!known) throw std::runtime_error(std::string(word) + " is missing in " + std::string(file));
  };
  constexpr int onlyInFusions = 74;  // nobody has ever met one
  if (kind == thing) expect(item(id).id > 0, "items.tsv");
  if (kind == creature) expect(species(id).id > 0 || id == onlyInFusions, "species.tsv");
  if (kind == ability) expect(id == 0 || !abilityName(int(id)).empty(), "abilities.tsv");
}

void expectField(const Column& column, std::string_view field) {
  if (column.kind == oneOf && std::ranges::count(wordsOf(column.words), field) == 0)
    throw std::runtime_error('"' + std::string(field) + "\" is none of " + std::string(column.words));
  if (column.kind == when) When{field};
  if (column.kind == sound && audio::number(field) < 0)
    throw std::runtime_error(std::string(field) + " is missing in sounds.tsv");
  if (column.kind < number) return;
  for (std::string_view word : wordsOf(field)) {
    if (column.kind == range && word[0] == 'L') word.remove_prefix(1);  // as players read it
    expectNumbered(column.kind, word);
  }
}

}  // namespace

void expectColumns() {
  allSpecies(), allItems(), allChallenges(), species(0, Place::battle);  // their readers find their own mistakes
  for (const auto& [file, columns] : files) {
    std::set<std::string_view> numbers;
    for (const auto& row : Table(file))
      for (const Column& column : columns) {
        const std::string_view name = column.name.substr(0, column.name.find('?')), field = row.text(name);
        if (!field.empty())
          row.read(name, [&column](std::string_view field) { expectField(column, field); });
        else if (name == column.name)
          row.wrong(name, "is missing");
        if (column.kind == own && !numbers.insert(field).second) row.wrong(name, "is that of another row");
      }
  }
}
