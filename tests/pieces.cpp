// needs: core art audio
// Numbers and words as every screen shows them, and lists that are longer than their screen.
#include "core/pieces.h"

#include "play.h"

TEST(Pieces, NumbersAreWrittenOut) {
  struct Case {
    double value;
    std::string plain, money;
  };
  for (const auto& [value, plain, money] : {Case{0, "0", "0"},
                                            {999, "999", "999"},
                                            {12.345, "12.35", "12"},
                                            {100000, "100000", "100,000"},
                                            {1284350, "1284350", "1,284,350"},
                                            {-4500, "-4500", "-4,500"},
                                            {-450, "-450", "-450"}}) {
    EXPECT_EQ(number(value), plain);
    EXPECT_EQ(grouped(value), money);
  }
}
