// needs: game
// Whoever adds to data/ and forgets or misspells something reads at the start which row it is.
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "game.h"
#include "tables/data.h"

namespace {

struct Mistake {
  std::string_view file, instead, written;  // empty: at the end of the file
  std::string_view told;
};

// Each start happens in a process of its own, as texts are read only once.
std::string startWith(const Mistake& mistake) {
  int ends[2];
  if (pipe(ends) != 0) return "no pipe";
  const pid_t child = fork();
  if (child == 0) {
    std::string said = "nothing";
    std::string text(dataFile(mistake.file));
    const std::size_t place = mistake.instead.empty() ? text.size() : text.find(mistake.instead);
    if (place == text.npos) said = "this text is no longer in the file";
    else text.replace(place, mistake.instead.size(), mistake.written);
    dataFiles()[mistake.file] = text;
    try {
      World world;
      moveIn(world);
    } catch (const std::exception& problem) {
      said = problem.what();
    }
    _exit(write(ends[1], said.data(), said.size()) < 0);
  }
  close(ends[1]);
  std::string said;
  char part[256];
  for (ssize_t size; (size = read(ends[0], part, sizeof part)) > 0;) said.append(part, std::size_t(size));
  close(ends[0]);
  int how = 0;
  waitpid(child, &how, 0);
  return WIFSIGNALED(how) ? "crashed" : said;
}

}  // namespace

TEST(Mistakes, AreNamedAtTheStart) {
  const Mistake all[] = {
      {"maps.tsv", "", "", "nothing"},
      {"species.tsv", "\n2\tVinkroar\t2", "\n2\tVinkroar\ttwo", "species.tsv:3: stage must be a number, not \"two\""},
      {"shelves.tsv", "222 357", "222 357x", "shelves.tsv:18: things: \"357x\" is no number"},
      {"shelves.tsv", "222 357", "222 999", "shelves.tsv:18: things: 999 is missing in items.tsv"},
      {"shelves.tsv", "Special Food\trare", "Special Fod\trare",
       "shelves.tsv:18: screen: no item screen is called \"Special Fod\""},
      {"power-ups.tsv", "\n357\t", "\n999\t", "power-ups.tsv:96: item: 999 is missing in items.tsv"},
      {"power-ups.tsv", "\n357\t", "\n#",
       "power-ups.tsv: item 357 is missing, but items/power-ups.cpp tells what it does"},
      {"leaders.tsv", "\n48\t", "\n50\t", "leaders.tsv: Trysheil must have the id 48, not 50"},
  };
  for (const Mistake& one : all) EXPECT_EQ(startWith(one), one.told) << one.file << ": " << one.written;
}
