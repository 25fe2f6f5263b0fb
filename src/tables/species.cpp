/*
 * Builds the list of species from several tables at the first request and finds them by an id that
 * may carry a fraction. Skins and descriptions are joined to their species by whole id. A second
 * table holds what differs in a certain place, such as a battle or a challenge, and asking for a
 * place falls back to the plain species. The names of stages, families, elements and attributes
 * are fixed lists whose order gives the numbers their meaning.
 */
#include "tables/species.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

#include "tables/table.h"

namespace {

// Some ids carry a fraction, so the tables are keyed by ten times the id.
int keyOf(double id) { return int(std::lround(id * 10)); }

BaseStats statsOf(const Table::Row& row) {
  return {row.number("hp"),  row.number("atk"),   row.number("spatk"),
          row.number("def"), row.number("spdef"), row.number("spirit")};
}

Place placeOf(const Table::Row& row) {
  constexpr std::array<std::string_view, 6> words = {"evolution", "battle", "wild", "challenge", "fusion", "leader"};
  // The position of the word becomes the Place, so the words must stand in the order of that
  // enumeration.
  return Place(std::ranges::find(words, row.text("place")) - words.begin());
}

std::map<int, std::string_view> descriptions() {
  std::map<int, std::string_view> all;
  for (const auto& row : Table("species-descriptions.tsv")) all[row.whole("id")] = row.text("description");
  return all;
}

std::vector<Species> read() {
  std::vector<Species> all;
  const auto told = descriptions();
  for (const auto& row : Table("species.tsv")) {
    Species one;
    one.id = row.whole("id");
    one.name = row.text("name");
    one.stage = row.whole("stage");
    one.family = row.whole("family");
    one.element = row.whole("element");
    one.attribute = row.whole("attribute");
    one.tech1 = row.whole("tech1"), one.tech2 = row.whole("tech2");
    one.ability = row.whole("ability");
    one.cell = int(row.number("cell", -1));
    one.voice = row.whole("voice");
    one.animeVoice = int(row.number("animevoice", 0));
    one.star = row.number("star"), one.petWalk = row.number("petwalk"), one.kick = row.number("kick");
    one.scold = row.number("scold"), one.playEnd = row.number("playend", -1);
    one.walkPose = row.text("walkpose"), one.playPose = row.text("playpose");
    one.armour = row.number("armour", -1);
    one.wildWalk = row.number("wild", 2);
    one.base = statsOf(row);
    if (const auto text = told.find(one.id); text != told.end()) one.description = text->second;
    all.push_back(std::move(one));
  }
  // lastSpecies() takes the last entry for the highest id.
  std::ranges::sort(all, {}, &Species::id);
  for (const auto& row : Table("skins.tsv")) {
    // All species must have been read by now. Their skins keep the order of the skins table.
    const auto owner = std::ranges::find(all, row.whole("id"), &Species::id);
    if (owner == all.end()) row.wrong("id", "names no species");
    owner->skins.push_back({row.whole("skin"), std::string(row.text("strips")), std::string(row.text("ending")),
                            std::string(row.text("playpose")), row.number("kick", -1)});
  }
  return all;
}

}  // namespace

const std::vector<Species>& allSpecies() {
  static const std::vector<Species> all = read();
  return all;
}

int lastSpecies() { return allSpecies().back().id; }

// Tries the exact id first and then the whole one: 78.5 looks for 785, finds nothing and gives
// species 78 from key 780. An unknown id gives an empty species, which callers recognise by its id
// of 0. The references stay good, as the list does not change after it is read.
const Species& species(double id) {
  static const Species nobody;
  static const auto byKey = [] {
    std::map<int, const Species*> all;
    for (const Species& one : allSpecies()) all[keyOf(one.id)] = &one;
    return all;
  }();
  if (id < 1) return nobody;
  const auto found = byKey.find(keyOf(id));
  if (found != byKey.end()) return *found->second;
  const auto whole = byKey.find(keyOf(std::floor(id)));  // a variant is its species in everything but strength
  return whole == byKey.end() || id == std::floor(id) ? nobody : *whole->second;
}

// Gives the species as it is in one place. The fraction counts here: a row for 78 does not serve
// 78.5, which without a row of its own falls back to the plain species 78.
const Species& species(double id, Place place) {
  using Key = std::pair<int, Place>;
  static const auto others = [] {
    std::map<Key, Species> all;
    for (const auto& row : Table("elsewhere.tsv")) {
      const double who = row.number("id");
      // The row starts as a copy of the plain species, so it needs to name only what differs.
      Species one = species(who);
      if (one.id == 0) row.wrong("id", "names no species");
      if (const auto name = row.text("name"); !name.empty()) one.name = name;
      one.stage = int(row.number("stage", one.stage));
      one.family = int(row.number("family", one.family));
      one.element = int(row.number("element", one.element));
      one.attribute = int(row.number("attribute", one.attribute));
      // The strengths are replaced together or not at all, and hp decides which.
      if (!row.text("hp").empty()) one.base = statsOf(row);
      // If an id has two rows for the same place, emplace keeps the first.
      all.emplace(Key(keyOf(who), placeOf(row)), std::move(one));
    }
    return all;
  }();
  const auto found = others.find({keyOf(id), place});
  return found == others.end() ? species(id) : found->second;
}

const BaseStats* opponentStats(double id) {
  const Species& one = species(id, Place::battle);
  // The stage is the one for battles, which may differ from the plain one. Eggs and Baby I, stages
  // 0 and 1, have no strengths to fight with.
  return one.stage >= 2 ? &one.base : nullptr;
}

std::string_view stageName(int stage) {
  constexpr std::array<std::string_view, 9> names = {"Egg",      "Baby I", "Baby II", "Rookie",  "Champion",
                                                     "Ultimate", "Mega",   "Ultra",   "No Level"};
  // A number outside the list takes the nearest end: -1 gives Egg and 12 gives No Level.
  return names[std::size_t(std::clamp(stage, 0, 8))];
}

std::string_view familyName(int family) {
  // The evolution cards use these positions as the parameter for experience, so the order must not
  // change.
  constexpr std::array<std::string_view, 10> names = {"None", "Dragon",  "Beast",   "Insect", "Holy",
                                                      "Bird", "Aquatic", "Machine", "Dark",   "Plant"};
  return names[std::size_t(std::clamp(family, 0, 9))];
}

std::string_view elementName(int element) {
  // Here 0 is a real element, Fire, while 0 means None for families and attributes.
  constexpr std::array<std::string_view, 11> names = {"Fire",    "Ice",   "Earth", "Light", "Pitch Black", "Steel",
                                                      "Thunder", "Water", "Wind",  "Wood",  "Neutral"};
  return names[std::size_t(std::clamp(element, 0, 10))];
}

std::string_view attributeName(int attribute) {
  constexpr std::array<std::string_view, 5> names = {"None", "Vaccine", "Virus", "Data", "Unknown"};
  return names[std::size_t(std::clamp(attribute, 0, 4))];
}

std::string_view abilityName(int ability) {
  static const auto names = [] {
    std::map<int, std::string> all;
    for (const auto& row : Table("abilities.tsv")) all[row.whole("id")] = row.text("name");
    return all;
  }();
  const auto found = names.find(ability);
  // The view points into the kept map and so outlives the call. An unknown ability has an empty
  // name.
  return found == names.end() ? std::string_view() : std::string_view(found->second);
}
