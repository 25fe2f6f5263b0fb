// needs: shell
// Numbers and words as every screen shows them, and lists that are longer than their screen.
#include "play.h"
#include "screen/goods.h"
#include "screen/keyboard.h"
#include "tables/data.h"
#include "tables/table.h"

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

TEST(Pieces, LongNamesEndWithAWholeWord) {
  struct Case {
    std::string name, fits;
  };
  for (const auto& [name, fits] : {Case{"Rekbour: Fighter Mode", "Rekbour: Fighter"},
                                   {"Lv 100 Rekbour: Fighter Mode", "Lv 100 Rekbour"},
                                   {"Rekbour", "Rekbour"},
                                   {"Bobbythemagnificent", "Bobbythemagnifice"},
                                   {"Sir Magnificentissimus", "Sir Magnificentissi"}})
    EXPECT_EQ(fitting(art::text(), name, 80), fits);
}

// Whoever is called "Mira_" must not read "MIRA?" on her own page. The large font shows names and titles, the small one
// everything.
TEST_F(Play, EveryTextHasItsLetters) {
  const auto& [small, large] = std::pair<const art::Font&, const art::Font&>(art::text(), art::display());
  struct Column {
    const char *table, *name;
  };
  for (const auto& [table, name] : {Column{"species.tsv", "name"},
                                    {"skins.tsv", "name"},
                                    {"leaders.tsv", "skill"},
                                    {"shops.tsv", "name"},
                                    {"rooms.tsv", "title"}})
    for (const auto& row : Table(table)) EXPECT_TRUE(large.has(gameText(row.text(name)))) << row.text(name);
  for (const auto& [file, text] : dataFiles())
    for (const std::string_view line : split(text, '\n'))
      for (const std::string_view cell : split(line, '\t')) EXPECT_TRUE(small.has(cell)) << file << ": " << cell;

  world.add({.number = 0, .name = "room"});
  world.go(0);
  std::string typed;
  spawn<obj_Teclado_Virtual>(0, 0, Typing{&typed, 100, [] {}});
  for (const KeyboardKey& key : all<KeyboardKey>())
    EXPECT_TRUE(small.has(key.symbol) && large.has(key.symbol)) << key.symbol;

  std::string onDevices = "ß ’€£æÆœŒøØłŁđĐðÐþÞÿñçž";
  for (char letter = '!'; letter <= '~'; letter++) onDevices += letter;
  EXPECT_EQ(cleanName("  " + onDevices + "Ж\n", 200), onDevices) << "only what no screen can show is refused";
}

namespace {

constexpr ListShape shelf{.left = 100,
                          .top = 50,
                          .across = 20,
                          .thing = {-9, -9, 9, 9},
                          .perRow = 5,
                          .rowsInView = 5,
                          .pitch = 20,
                          .window = {90, 40, 190, 140},
                          .from = 40,
                          .to = 140,
                          .barLength = 100};

class Cell : public ListItem {
 public:
  static inline int chosen = -1;
  const int n;
  explicit Cell(int n) : ListItem(shelf), n(n) {}
  void act() override { chosen = n; }
  void drawItem(Canvas&) override {}
};

class ShelfTest : public Play {
 protected:
  double most = 0;
  void SetUp() override {
    world.add({.number = 1, .name = "shop"});
    world.go(1);
    frames(1);
  }
  const Instance& arrow(int way) {
    for (const AmountArrow& one : all<AmountArrow>())
      if (one.image_index == way) return one;
    throw std::logic_error("no such arrow");
  }
  void holdFor(const Instance& one, int length) {
    point(InputEvent::press, one.x, one.y);
    frames(length - 1);
    point(InputEvent::release, one.x, one.y);
  }
};

}  // namespace

TEST_F(ShelfTest, OnlyWhatIsInViewCanBeChosen) {
  for (int n = 0; n < 50; n++) spawn<Cell>(shelf.x(n), shelf.y(n), n);
  spawn<ScrollBar>(200, 40, shelf, "bar");
  frames(2);
  const auto chosenAt = [&](double x, double y) {
    Cell::chosen = -1;
    tap(x, y);
    return Cell::chosen;
  };
  EXPECT_EQ(chosenAt(140, 70), 7);
  EXPECT_EQ(chosenAt(140, 150), -1) << "the sixth row lies below the window";
  for (int notch = 0; notch < 20; notch++) world.input.add({.kind = InputEvent::wheel, .steps = -1});
  frames(3);
  EXPECT_EQ(chosenAt(180, 130), 49) << "at the end the last row is the lowest";
  EXPECT_EQ(chosenAt(100, 30), -1);
}

TEST_F(ShelfTest, AListFollowsTheFingerAndTakesNothingOnTheWay) {
  for (int n = 0; n < 50; n++) spawn<Cell>(shelf.x(n), shelf.y(n), n);
  spawn<ScrollBar>(200, 40, shelf, "bar");
  frames(2);
  const auto drag = [&](double x, double y, double to) {
    Cell::chosen = -1;
    point(InputEvent::press, x, y);
    frames(1);
    point(InputEvent::move, x, to);
    frames(2);
    point(InputEvent::release, x, to);
    frames(2);
  };
  const Cell& first = *::first<Cell>();
  const double top = first.y;
  drag(140, 70, 67);
  EXPECT_EQ(Cell::chosen, 7) << "a tap that trembles is a tap";
  EXPECT_EQ(first.y, top);
  drag(140, 120, 70);
  EXPECT_EQ(Cell::chosen, -1);
  EXPECT_NEAR(first.y, top - 50, 0.01);
  drag(140, 50, 130);
  EXPECT_EQ(first.y, top) << "it ends where its first row is whole";
  drag(20, 120, 70);
  EXPECT_EQ(first.y, top) << "beside the list nothing is dragged";
}

TEST_F(ShelfTest, ArrowsCountExactly) {
  global.amountToBuy = 1;
  placeAmountArrows(0, 0, {.name = "obj_Arrows", .most = [this] { return most; }});
  frames(1);
  const Instance &less = arrow(0), &more = arrow(1);
  tap(more.x, more.y);
  EXPECT_EQ(global.amountToBuy, 1) << "nothing is chosen";

  most = 150;
  tap(more.x, more.y);
  EXPECT_EQ(global.amountToBuy, 2);
  holdFor(more, 25);
  EXPECT_EQ(global.amountToBuy, 3) << "a short hold is a tap";
  holdFor(more, 35);
  EXPECT_EQ(global.amountToBuy, 14) << "ten frames at full speed, and one for letting go";
  holdFor(more, 200);
  EXPECT_EQ(global.amountToBuy, 99);
  EXPECT_EQ(more.image_alpha, 0);
  most = 7;
  frames(1);
  EXPECT_EQ(global.amountToBuy, 7);
  point(InputEvent::press, less.x, less.y);
  frames(10);
  point(InputEvent::move, 300, 200);
  point(InputEvent::release, 300, 200);
  EXPECT_EQ(global.amountToBuy, 7) << "who slides off has thought better of it";
  holdFor(less, 60);
  EXPECT_EQ(global.amountToBuy, 1);
}
