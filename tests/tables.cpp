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

// Who asks for what: every requirement of every card, with the stage of the species it leads to.
template <class Each>
void everyRequirement(Each each) {
  for (const Species& from : allSpecies())
    for (const Evolution& card : evolutions(from.id))
      for (const EvolutionVariant& variant : card.variants)
        for (const Requirement& asked : variant.requirements) each(asked, species(card.into, Place::evolution).stage);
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
  ASSERT_EQ(allSpecies().size(), 413u);
  std::map<int, std::set<int>> pages;
  std::set<std::string> openings;
  int longOnes = 0;
  for (const Species& one : allSpecies()) {
    SCOPED_TRACE(one.name);
    EXPECT_EQ(abilityName(one.ability).empty(), one.stage < 3);
    const bool ownCell = one.cell < 0 || pages[one.stage].insert(one.cell).second;
    EXPECT_TRUE(ownCell) << one.cell;
    const std::size_t length = letters(one.description);
    EXPECT_GE(length, 90u);
    EXPECT_LE(length, 542u);
    longOnes += length > 400;
    EXPECT_EQ(one.description.find_first_of("#\"\n"), std::string::npos);
    // Nobody is introduced like somebody else.
    const auto third = one.description.find(' ', one.description.find(' ', one.description.find(' ') + 1) + 1);
    EXPECT_TRUE(openings.insert(one.description.substr(0, third)).second);
  }
  EXPECT_GE(longOnes, 206);
}

TEST(Tables, SomeAreAnotherElsewhere) {
  EXPECT_EQ(species(32).name, "Hetreith");
  EXPECT_EQ(species(32, Place::wild).name, "Skubaisk");
  EXPECT_EQ(species(54, Place::evolution, 25).family, 2);
  EXPECT_EQ(species(54, Place::evolution, 13).family, 4);
  EXPECT_EQ(opponentStats(86)->hp, 99);
  EXPECT_EQ(opponentStats(86.1)->hp, 2484);
  EXPECT_EQ(opponentStats(1), nullptr);
  EXPECT_EQ(species(0.3).id, 0);
  EXPECT_EQ(species(40).id, 0);
}

TEST(Tables, Items) {
  double price = 0, weighted = 0, categories = 0;
  for (const Item& one : allItems()) {
    price += one.buy, weighted += one.id * one.buy, categories += one.category;
    EXPECT_GE(one.sell, 1) << one.name;
    EXPECT_FALSE(one.description.empty()) << one.name;
    EXPECT_LE(letters(one.description), 216u) << one.name;
    const Recipe made = recipe(one.id) ? *recipe(one.id) : Recipe{1, 1, 2, 1};
    EXPECT_TRUE(item(made.first).id && item(made.second).id) << one.name;
  }
  EXPECT_EQ(price, 4446942);
  EXPECT_EQ(weighted, 1067642102);
  EXPECT_EQ(categories, 3638);
  EXPECT_EQ(item(1).sell, 10);
  EXPECT_EQ(item(2).sell, 47);
  EXPECT_EQ(item(297).sell, 4450);
  EXPECT_TRUE(item(30).description.ends_with("##Atk +500 / SpAtk +200"));
}

TEST(Tables, WhoBecomesWhom) {
  std::set<int> targets;
  std::map<std::size_t, int> asked;  // cards by the number of their requirements
  int cards = 0, rows = 0;
  for (const Species& from : allSpecies()) {
    std::set<int> offered;
    rows += !evolutions(from.id).empty();
    for (const Evolution& card : evolutions(from.id)) {
      SCOPED_TRACE(from.name + " into " + species(card.into).name);
      cards++;
      targets.insert(card.into);
      EXPECT_TRUE(offered.insert(card.into).second) << "is offered twice";
      EXPECT_TRUE(!card.variants.back().ifOwned && !card.variants.back().ifHeld);
      for (const EvolutionVariant& variant : card.variants) asked[variant.requirements.size()]++;
    }
  }
  EXPECT_EQ(cards, 1184);
  EXPECT_EQ(rows, 283);
  EXPECT_EQ(targets.size(), 328u);
  EXPECT_EQ(asked, (std::map<std::size_t, int>{{1, 59}, {2, 329}, {3, 403}, {4, 400}}));
}

// How often each thing is asked on the way to each stage, and how much of it. Whoever changes a card sees here what the
// change does to the whole journey.
TEST(Tables, WhatGrowingUpAsks) {
  using enum RequirementKind;
  struct Asked {
    int times = 0;
    double least = 0, most = 0;
    bool operator==(const Asked&) const = default;
  };
  using Stages = std::array<Asked, 6>;  // Baby II to Ultra
  const std::map<RequirementKind, Stages> expected = {
      {level, {{{58, 2, 5}, {159, 4, 18}, {339, 12, 40}, {349, 40, 70}, {273, 55, 90}, {11, 75, 95}}}},
      {experienceAtLeast,
       {{{20, 5, 35}, {143, 5, 510}, {342, 15, 2600}, {426, 210, 60606}, {349, 8800, 68000}, {10, 36660, 55000}}}},
      {experienceAtMost, {{{}, {2, 65, 65}, {}, {16, 100, 1500}, {17, 6000, 8000}, {}}}},
      {experienceOver, {{{}, {1, 0, 0}, {}, {}, {}, {}}}},
      {friendshipAtLeast, {{{7, 10, 80}, {16, 20, 80}, {73, 50, 90}, {56, 30, 90}, {33, 60, 100}, {}}}},
      {friendshipAtMost, {{{5, 30, 50}, {6, 30, 40}, {29, 10, 60}, {38, 10, 80}, {6, 10, 10}, {}}}},
      {friendshipBetween, {{{}, {1, 20, 20}, {4, 40, 40}, {14, 20, 40}, {11, 10, 40}, {}}}},
      {friendshipExactly, {{{}, {}, {}, {}, {3, 100, 100}, {}}}},
      {winsAtLeast, {{{}, {23, 45, 90}, {69, 30, 90}, {96, 35, 99}, {98, 60, 99}, {}}}},
      {winsAtMost, {{{}, {}, {33, 30, 30}, {12, 30, 30}, {4, 30, 50}, {}}}},
      {thessark, {{{}, {}, {}, {7, 1, 6}, {270, 3, 8}, {}}}},
      {accelerator, {{{}, {}, {}, {}, {2, 2, 2}, {10, 2, 6}}}},
      {heldItem, {{{}, {}, {10, 0, 0}, {8, 0, 0}, {4, 0, 0}, {1, 0, 0}}}},
      {trainingAtLeast, {{{}, {8, 30, 30}, {15, 60, 120}, {}, {}, {}}}},
      {trainingAtMost, {{{}, {2, 15, 15}, {}, {}, {}, {}}}},
      {trainingOver, {{{}, {2, 0, 0}, {}, {}, {}, {}}}},
      {foes, {{{}, {}, {}, {}, {11, 6000, 10000}, {6, 7000, 12000}}}},
      {speciesOwned, {{{}, {2, 0, 0}, {2, 0, 0}, {}, {4, 0, 0}, {}}}},
      {medal, {{{}, {}, {5, 0, 0}, {}, {}, {}}}},
      {money, {{{}, {}, {}, {}, {5, 10000000, 10000000}, {}}}},
  };
  std::map<RequirementKind, Stages> found;
  std::array<int, 10> families{};
  everyRequirement([&](const Requirement& asked, int stage) {
    Asked& sum = found[asked.kind][std::size_t(stage - 2)];
    sum = {sum.times + 1, sum.times ? std::min(sum.least, asked.a) : asked.a, std::max(sum.most, asked.a)};
    if (asked.kind == experienceAtLeast) families[std::size_t(asked.parameter)]++;
    EXPECT_TRUE(asked.kind != heldItem || equipment(asked.parameter)) << asked.parameter;
    EXPECT_TRUE(asked.kind != speciesOwned || species(asked.parameter).id) << asked.parameter;
  });
  for (const auto& [kind, stages] : expected)
    for (std::size_t i = 0; i < stages.size(); i++) {
      const Asked &is = found[kind][i], &should = stages[i];
      EXPECT_TRUE(is == should) << "requirement " << int(kind) << " into " << stageName(int(i) + 2) << ": " << is.times
                                << " times, " << is.least << " to " << is.most;
    }
  EXPECT_EQ(families, (std::array{0, 198, 185, 83, 131, 81, 140, 165, 246, 61}));
}

// Four evolutions take whatever is held, a gem stands in for eighteen levels, and who owns the new form pays otherwise.
TEST(Tables, CardsWithASecondFace) {
  int taken = 0, special = 0;
  for (const Species& from : allSpecies())
    for (const Evolution& card : evolutions(from.id)) {
      special += card.variants.size() > 1;
      taken += std::ranges::any_of(card.variants, &EvolutionVariant::takesItem);
    }
  EXPECT_EQ(special, 7);
  EXPECT_EQ(taken, 43);
  const Evolution& blue = evolutions(21)[2];
  EXPECT_EQ(blue.variants[0].ifHeld, 84);
  EXPECT_EQ(blue.variants[0].requirements[0].parameter, 84);
  EXPECT_TRUE(blue.variants[0].takesItem);
  EXPECT_EQ(blue.variants[1].requirements[0].a, 18);
  EXPECT_FALSE(blue.variants[1].takesItem);
  EXPECT_TRUE(evolutions(575)[0].variants[0].ifOwned);
}
