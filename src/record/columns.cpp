#include "record/columns.h"

#include <algorithm>
#include <set>

#include "audio/audio.h"
#include "record/when.h"
#include "tables/challenges.h"
#include "tables/evolutions.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

enum Kind {
  text,
  oneOf,  // the words behind it
  when,
  restriction,
  sound,
  number,  // several numbers, things, species and abilities may stand in a field
  thing,
  creature,
  ability
};

struct Column {
  std::string_view name;  // behind it a ? where fields may be empty, a ! where no two may be the same
  Kind kind;
  std::string_view words = {};  // for numbers the sign that may join two: 229x3, 1*1.5, 3-5
};
struct File {
  std::string_view name;
  std::vector<Column> columns;
};
const File files[] = {
    {"sounds.tsv", {{"name!", text}}},
    {"abilities.tsv", {{"id!", number}, {"name", text}, {"text", text}}},
    {"species.tsv",
     {{"id!", number},
      {"name", text},
      {"stage", oneOf, "1 2 3 4 5 6 7 8"},
      {"family", oneOf, "0 1 2 3 4 5 6 7 8 9"},
      {"element", oneOf, "0 1 2 3 4 5 6 7 8 9 10"},
      {"attribute", oneOf, "0 1 2 3 4"},
      {"ability", ability},
      {"walkpose", oneOf, "walk idle"},
      {"playpose", oneOf, "play walk idle atk01 atk02 atk03"},
      {"armour", number}}},
    {"species-descriptions.tsv", {{"id!", creature}, {"description", text}}},
    {"techniques.tsv", {{"id!", number}, {"name", text}, {"rules", text}}},
    {"skins.tsv", {{"playpose", oneOf, "play walk idle atk01 atk02 atk03"}, {"name", text}, {"when", when}}},
    {"gaits.tsv", {{"id!", creature}, {"gait", oneOf, "stepping heavy heavier stride"}}},
    {"paces.tsv",
     {{"id!", creature},
      {"walking?", number},
      {"eating?", number},
      {"pleased?", number},
      {"angry?", number},
      {"singing?", number},
      {"cursing?", number},
      {"playing?", number}}},
    {"companions.tsv", {{"id!", creature}, {"height", number}}},
    {"portraits.tsv", {{"portrait!", number}, {"face", number}}},
    {"breaths.tsv", {{"ahead", number}, {"around", number}, {"pictures", number}, {"species", creature}}},
    {"attack-divisors.tsv", {{"when?", oneOf, "melee ranged"}, {"divisor", number}}},
    {"attack-pictures.tsv",
     {{"when?", oneOf, "melee ranged special burrow foe"}, {"width?", number}, {"height?", number}, {"pace?", number}}},
    {"attack-sounds.tsv", {{"when", oneOf, "launch also loop burst"}, {"sound", sound}}},

    {"items.tsv", {{"id!", number}, {"name", text}}},
    {"item-descriptions.tsv", {{"id!", thing}}},
    {"power-ups.tsv", {{"item!", thing}}},
    {"equipment.tsv", {{"item!", thing}, {"restriction?", restriction}}},
    {"recipes.tsv", {{"item!", thing}, {"first", thing}, {"count1", number}, {"second", thing}, {"count2", number}}},
    {"shelves.tsv", {{"things", thing}}},
    {"gear.tsv", {{"slot", oneOf, "1 2 3 4"}, {"item!", thing}}},
    {"shops.tsv", {{"id!", number}, {"species", number}, {"wares?", thing, "*"}}},
    {"gathering.tsv", {{"map", number}, {"items", thing, "x"}, {"finder", thing, "x"}}},
    {"jobs.tsv",
     {{"job", oneOf, "1 2 3"},
      {"row", oneOf, "1 2 3 4 5 6"},
      {"items", thing, "x"},
      {"least", number},
      {"most", number}}},

    {"maps.tsv", {{"tune?", sound}, {"nightTune?", sound}}},
    {"rooms.tsv", {{"number!", number}, {"tune?", sound}}},
    {"wild.tsv",
     {{"spot", oneOf, "monster spawner baby rookie"},
      {"where", oneOf, "anywhere land water"},
      {"day", creature, "x"},
      {"night?", creature, "x"},
      {"level", number, "-"},
      {"later?", number, "-"},
      {"capture", number, "-"}}},
    {"fusions.tsv",
     {{"members!", number},  // one of them nobody has ever met
      {"into", creature},
      {"chip", thing},
      {"level", number},
      {"family?", number},
      {"experience?", number},
      {"wins?", number}}},
    {"leaders.tsv",
     {{"species", creature},
      {"into", creature},
      {"name", text},
      {"skill", text},
      {"item1", thing},
      {"item2", thing},
      {"field?", oneOf, "1 2 3 4 5 6 7 8 9 10 11 12 13 14"}}},
    {"challenges.tsv", {{"id!", number}, {"restriction?", restriction}, {"icons?", creature}}},
    {"restrictions.tsv", {{"words!", text}, {"when?", when}}},
    {"skills.tsv", {{"skill", number}, {"value", number}, {"price", number}, {"needs?", number, "*"}}},
    {"givers.tsv", {{"givers", number}, {"when", when}}},
    {"townsfolk.tsv", {{"place", oneOf, "resident shop"}, {"number", number}, {"when?", when}}},
    {"buildings.tsv", {{"stands?", when}, {"there?", when}}},
};

void expectNumbered(const Column& column, std::string_view word) {
  const auto wrong = [word](std::string_view what) {
    throw std::runtime_error('"' + std::string(word) + "\" " + std::string(what));
  };
  const std::size_t sign = column.words.empty() ? word.npos : word.find(column.words);
  const auto id = numberIn<double>(word.substr(0, sign));
  const auto joined = sign == word.npos ? 1 : numberIn<double>(word.substr(sign + 1));
  if (!id || !joined) wrong("is no number");
  const bool drawn = column.words == "x";  // as often as it is likely
  if (drawn && (*id != int(*id) || *joined != int(*joined) || *joined < 1)) wrong("must be whole, and more than none");
  if (column.kind == thing && item(*id).id == 0) wrong("is missing in items.tsv");
  if (column.kind == creature && species(*id).id == 0) wrong("is missing in species.tsv");
  if (column.kind == ability && *id > 0 && abilityName(int(*id)).empty()) wrong("is missing in abilities.tsv");
}

void expectField(const Column& column, std::string_view field) {
  const auto expect = [field](bool known, std::string_view otherwise) {
    if (!known) throw std::runtime_error('"' + std::string(field) + "\" is " + std::string(otherwise));
  };
  switch (column.kind) {
    case text: break;
    case oneOf:
      expect(std::ranges::count(wordsOf(column.words), field) > 0, "none of " + std::string(column.words));
      break;
    case when: When{field}; break;
    case restriction: expect(isRestriction(field), "missing in restrictions.tsv"); break;
    case sound: expect(audio::number(field) >= 0, "missing in sounds.tsv"); break;
    default:
      for (const std::string_view word : wordsOf(field)) expectNumbered(column, word);
  }
}

}  // namespace

void expectColumns() {
  audio::number(""), allSpecies(), allItems();  // a mistake of theirs is none of those who name them
  for (const auto& [file, columns] : files) {
    std::set<std::pair<std::string_view, std::string_view>> taken;
    for (const auto& row : Table(file))
      for (const Column& column : columns) {
        const std::string_view name = column.name.substr(0, column.name.find_first_of("?!")), field = row.text(name);
        if (!field.empty())
          row.read(name, [&column](std::string_view field) { expectField(column, field); });
        else if (!column.name.ends_with('?'))
          row.wrong(name, "is missing");
        if (column.name.ends_with('!') && !taken.emplace(name, field).second) row.wrong(name, "is that of another row");
      }
  }
  allChallenges(), evolutions(0), species(0, Place::battle);  // whose readers find all the rest
}
