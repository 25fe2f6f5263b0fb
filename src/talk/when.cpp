#include "talk/when.h"

#include <algorithm>
#include <stdexcept>

#include "core/state.h"
#include "tables/table.h"
#include "talk/people.h"

namespace {

struct Word {
  std::string_view name;
  bool numbered;  // the number behind it says which one
  double (*counted)(int which);
};
constexpr Word words[] = {
    {"quest", true, [](int quest) { return global.quest[quest]; }},
    {"done", true, [](int quest) { return global.quest_finished[quest]; }},
    {"medal", true, [](int medal) { return global.medal[medal]; }},
    {"item", true, [](int item) { return global.Mitem[item]; }},
    {"map", true, [](int map) { return global.MapUnlocked[map]; }},
    {"skill", true, [](int skill) { return global.KelvarSkill[skill]; }},
    {"skin", true, [](int skin) { return global.SkinUnlocked[skin]; }},
    {"wait", true, [](int cell) { return global.OneTimeActionNPC[cell]; }},  // frames until somebody can be asked again
    {"oneIn", true, [](int times) { return double(randomWhole(1, times) == 1); }},
    {"alone", false, [](int) { return double(!exists<obj_Zuvo_QUEST_NPC>()); }},
    {"foes", false, [](int) { return global.EnemiesDefeated; }},
    {"village", false, [](int) { return global.NPC_count; }},  // people who have come home
    {"city", false, [](int) { return global.City_NPC_count; }},
    {"rubble", false, [](int) { return global.escombros; }},
    {"fish", false, [](int) { return global.PeixesPescados; }},
    {"player", false, [](int) { return global.PlayerLv; }},
    {"ageing", false, [](int) { return global.AgeEnabled; }},
    {"minutes", false, [](int) { return global.section_time / 60e6; }},  // ever played
    {"stage", false, [](int) { return active().EvoStage; }},             // of the partner, like all that follow
    {"level", false, [](int) { return active().level; }},
    {"family", false, [](int) { return active().family; }},
    {"species", false, [](int) { return active().zuvo; }},
    {"trained", false,  // the least of its five trainings
     [](int) {
       const Monster& one = active();
       return std::min({one.hpTRAIN, one.atkTRAIN, one.spatkTRAIN, one.defTRAIN, one.spdefTRAIN});
     }},
    {"holds", false, [](int) { return active().HeldItem; }},
    {"lives", false, [](int) { return active().Revert; }},
};

}  // namespace

When::When(std::string_view text) {
  for (const std::string_view asked : wordsOf(text)) {
    const auto wrong = [asked] { return std::runtime_error("nobody knows when it is " + std::string(asked)); };
    std::string_view rest = asked;
    Term term{nullptr, 0, Term::atLeast, 1, !rest.starts_with('!')};
    if (!term.wanted) rest.remove_prefix(1);

    const std::size_t letters = std::min(rest.find_first_of("0123456789<>="), rest.size());
    const auto word = std::ranges::find(words, rest.substr(0, letters), &Word::name);
    if (word == std::end(words)) throw wrong();
    rest.remove_prefix(letters);
    term.counted = word->counted;
    const auto number = [&] {
      const std::size_t end = std::min(rest.find_first_of("<>="), rest.size());
      const auto value = numberIn<double>(rest.substr(0, end));
      if (!value) throw wrong();
      rest.remove_prefix(end);
      return *value;
    };
    if (word->numbered) term.which = int(number());

    constexpr std::pair<std::string_view, Term::Sign> signs[] = {
        {"<=", Term::atMost}, {">=", Term::atLeast}, {"<", Term::below}, {"=", Term::exactly}};
    for (const auto& [sign, meaning] : signs)
      if (rest.starts_with(sign)) {
        term.sign = meaning;
        rest.remove_prefix(sign.size());
        break;
      }
    if (!rest.empty()) term.number = number();
    if (!rest.empty()) throw wrong();
    terms.push_back(term);
  }
}

bool When::holds() const {
  return std::ranges::all_of(terms, [](const Term& term) {
    const double count = term.counted(term.which);
    const bool held = term.sign == Term::atLeast  ? count >= term.number
                      : term.sign == Term::atMost ? count <= term.number
                      : term.sign == Term::below  ? count < term.number
                                                  : count == term.number;
    return held == term.wanted;
  });
}
