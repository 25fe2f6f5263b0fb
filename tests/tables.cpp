// needs: tables
// The texts of data/ fit together: every name leads somewhere, and the game's balance stands as it was set.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "tables/data.h"
#include "tables/evolutions.h"
#include "tables/items.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

std::size_t letters(std::string_view text) {
  return std::size_t(std::ranges::count_if(text, [](char c) { return (c & 0xC0) != 0x80; }));
}

template <class Read>
std::string complaint(Read read) {
  try {
    read();
  } catch (const std::exception& problem) {
    return problem.what();
  }
  return "";
}

}  // namespace

TEST(Tables, ABrokenTableTellsWhere) {
  const auto hp = [](std::string_view content) {
    return complaint([&] {
      for (const auto& row : Table("some.tsv", content)) row.whole("hp");
    });
  };
  EXPECT_EQ(hp("id\thp\n1\t50\n\n2\t60\n"), "");
  EXPECT_EQ(hp("id\thp\n1\t50\n\n2\tmany\n"), "some.tsv:4: hp must be a number, not \"many\"");
  EXPECT_EQ(hp("id\thp\n1\t5.5\n"), "some.tsv:2: hp must be a whole number");
  EXPECT_EQ(hp("id\thp\n1\t5\t5\n"), "some.tsv:2: hp has too many fields behind it");
  EXPECT_EQ(hp("id\n1\n"), "some.tsv: there is no column hp");

  const auto cards = [](std::string_view text) { return complaint([&] { readEvolutions("cards.txt", text); }); };
  EXPECT_EQ(cards("# who\n5 Lemreira\n  85 Rakboir  L45 F80 dr6750\n"), "");
  EXPECT_EQ(cards("5 Lemreira\n  85 Rakbo1r  L45\n"), "cards.txt:2: species 85 is Rakboir, not \" Rakbo1r  L45\"");
  EXPECT_EQ(cards("5 Lemreira\n  85 Rakboir  L45 Q2\n"), "cards.txt:2: nobody knows what \"Q\" asks before \"2\"");
  EXPECT_EQ(cards("5 Lemreira\n  85 Rakboir  L\n"), "cards.txt:2: a number is missing before \"\"");
  EXPECT_EQ(cards("5 Lemreira\n  999 Nobody  L3\n"), "cards.txt:2: there is no species 999 before \" Nobody  L3\"");
}

TEST(Tables, Species) {
  std::set<int> numbers;
  std::set<std::string> openings;
  int longOnes = 0;
  for (const Species& one : allSpecies()) {
    SCOPED_TRACE(one.name);
    EXPECT_TRUE(numbers.insert(one.id).second) << one.id << " is somebody else";
    EXPECT_EQ(abilityName(one.ability).empty(), one.stage < 3);
    const std::size_t length = letters(one.description);
    EXPECT_GE(length, 90u);
    EXPECT_LE(length, 542u);
    longOnes += length > 400;
    EXPECT_EQ(one.description.find_first_of("#\"\n"), std::string::npos);
    // Nobody is introduced like somebody else.
    const auto third = one.description.find(' ', one.description.find(' ', one.description.find(' ') + 1) + 1);
    EXPECT_TRUE(openings.insert(one.description.substr(0, third)).second);
  }
  EXPECT_GT(2 * longOnes, int(allSpecies().size())) << "most have a story";
}

TEST(Tables, SomeAreAnotherElsewhere) {
  EXPECT_EQ(species(32).name, "Hetreith");
  EXPECT_EQ(species(32, Place::wild).name, "Skubaisk");
  EXPECT_EQ(opponentStats(86)->hp, 99);
  EXPECT_EQ(opponentStats(86.1)->hp, 2484);
  EXPECT_EQ(opponentStats(1), nullptr);
  EXPECT_EQ(species(0.3).id, 0);
  EXPECT_EQ(species(40).id, 0);
}

TEST(Tables, Items) {
  std::set<int> numbers;
  for (const Item& one : allItems()) {
    SCOPED_TRACE(one.name);
    EXPECT_TRUE(numbers.insert(one.id).second) << one.id << " is something else";
    EXPECT_GE(one.buy, 1);
    EXPECT_GE(one.sell, 1);
    EXPECT_FALSE(one.description.empty());
    EXPECT_LE(letters(one.description), 216u);
    const Recipe made = recipe(one.id) ? *recipe(one.id) : Recipe{1, 1, 2, 1};
    EXPECT_TRUE(item(made.first).id && item(made.second).id);
  }
  EXPECT_EQ(item(1).sell, 10);
  EXPECT_EQ(item(2).sell, 47);
  EXPECT_EQ(item(297).sell, 4450);
  EXPECT_TRUE(item(30).description.ends_with("##Atk +500 / SpAtk +200"));
}

TEST(Tables, WhoBecomesWhom) {
  constexpr std::size_t roomOnACard = 4;
  std::set<int> reached;
  for (const auto& row : Table("fusions.tsv")) reached.insert(row.whole("into"));
  for (const Species& from : allSpecies()) {
    std::set<int> offered;
    for (const Evolution& card : evolutions(from.id)) {
      SCOPED_TRACE(from.name + " into " + species(card.into).name);
      reached.insert(card.into);
      EXPECT_TRUE(offered.insert(card.into).second) << "is offered twice";
      EXPECT_TRUE(!card.variants.back().ifOwned && !card.variants.back().ifHeld);
      for (const EvolutionVariant& variant : card.variants) {
        EXPECT_GE(variant.requirements.size(), 1u);
        EXPECT_LE(variant.requirements.size(), roomOnACard);
      }
    }
  }
  const std::set<int> onlyMet = {71, 435}, endsEarly = {71, 435, 545};
  for (const Species& one : allSpecies()) {
    const bool grown = one.stage > Stage::babyI && one.stage < Stage::noLevel, grows = one.stage < Stage::mega;
    EXPECT_TRUE(!grown || reached.contains(one.id) || onlyMet.contains(one.id)) << "nobody becomes " << one.name;
    EXPECT_TRUE(!grows || !evolutions(one.id).empty() || endsEarly.contains(one.id)) << one.name << " becomes nobody";
  }
}

// Nobody has to do much more or much less than others on the way to the same stage.
TEST(Tables, WhatGrowingUpAsks) {
  using enum RequirementKind;
  struct Range {
    double least = 0, most = 0;
  };
  const std::map<RequirementKind, std::array<Range, 6>> usual = {
      // into Baby II to Ultra
      {level, {{{2, 5}, {4, 18}, {12, 40}, {40, 70}, {55, 90}, {75, 95}}}},
      {experienceAtLeast, {{{5, 35}, {5, 510}, {15, 2600}, {210, 60606}, {8800, 68000}, {36660, 55000}}}},
      {experienceAtMost, {{{}, {65, 65}, {}, {100, 1500}, {6000, 8000}, {}}}},
      {friendshipAtLeast, {{{10, 80}, {20, 80}, {50, 90}, {30, 90}, {60, 100}, {}}}},
      {friendshipAtMost, {{{30, 50}, {30, 40}, {10, 60}, {10, 80}, {10, 10}, {}}}},
      {friendshipBetween, {{{}, {20, 20}, {40, 40}, {20, 40}, {10, 40}, {}}}},
      {winsAtLeast, {{{}, {45, 90}, {30, 90}, {35, 99}, {60, 99}, {}}}},
      {winsAtMost, {{{}, {}, {30, 30}, {30, 30}, {30, 50}, {}}}},
      {thessark, {{{}, {}, {}, {1, 6}, {3, 8}, {}}}},
      {accelerator, {{{}, {}, {}, {}, {2, 2}, {2, 6}}}},
      {trainingAtLeast, {{{}, {30, 30}, {60, 120}, {}, {}, {}}}},
      {foes, {{{}, {}, {}, {}, {6000, 10000}, {7000, 12000}}}},
  };
  std::set<int> families;
  for (const Species& from : allSpecies())
    for (const Evolution& card : evolutions(from.id))
      for (const EvolutionVariant& variant : card.variants)
        for (const Requirement& asked : variant.requirements) {
          const Species& into = species(card.into, Place::evolution);
          SCOPED_TRACE(from.name + " into " + into.name);
          if (asked.kind == experienceAtLeast) families.insert(asked.parameter);
          EXPECT_TRUE(asked.kind != heldItem || equipment(asked.parameter)) << asked.parameter;
          EXPECT_TRUE(asked.kind != speciesOwned || species(asked.parameter).id) << asked.parameter;
          const auto known = usual.find(asked.kind);
          const Range range = known == usual.end() ? Range() : known->second[std::size_t(into.stage - Stage::babyII)];
          if (range.most == 0) continue;  // hardly anybody is asked for that
          EXPECT_TRUE(asked.a >= range.least && asked.a <= range.most)
              << "asks for " << asked.a << ", others for " << range.least << " to " << range.most;
        }
  for (int family = Family::dragon; family <= Family::plant; family++)
    EXPECT_TRUE(families.contains(family)) << "friends of " << familyName(family) << " get nothing for it";
}

// Some take whatever is held, a gem stands in for eighteen levels, and who owns the new form pays otherwise.
TEST(Tables, CardsWithASecondFace) {
  const EvolutionVariant& heedless = evolutions(37)[6].variants[0];
  EXPECT_TRUE(heedless.takesItem);
  EXPECT_EQ(std::ranges::count(heedless.requirements, RequirementKind::heldItem, &Requirement::kind), 0);
  const Evolution& blue = evolutions(21)[2];
  EXPECT_EQ(blue.variants[0].ifHeld, 84);
  EXPECT_EQ(blue.variants[0].requirements[0].parameter, 84);
  EXPECT_TRUE(blue.variants[0].takesItem);
  EXPECT_EQ(blue.variants[1].requirements[0].a, 18);
  EXPECT_FALSE(blue.variants[1].takesItem);
  EXPECT_TRUE(evolutions(575)[0].variants[0].ifOwned);
}
