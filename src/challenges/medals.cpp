#include "challenges/medals.h"

#include <algorithm>

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/sound.h"
#include "screen/text.h"

namespace {

constexpr ListShape grid = {.left = 79,
                            .top = 62,
                            .across = 40,
                            .thing = {-17, -19, 18, 19},
                            .perRow = 10,
                            .rowsInView = 3,
                            .pitch = 40,
                            .window = {0, 41, screenWidth, 161},
                            .from = 41,
                            .to = 161,
                            .barLength = 110};
constexpr double outOfSight = -100;

// Where the medals hang, row by row. Those that are not among them follow at the end.
constexpr int order[] = {115, 10,  53,  54,  55,  58,  59,  92,  113, 114, 91,  19,  11,  31,  14,  15,  16,  30,
                         32,  9,   8,   7,   6,   5,   4,   3,   2,   1,   12,  17,  20,  127, 34,  35,  36,  37,
                         38,  39,  40,  41,  117, 120, 123, 122, 121, 112, 116, 42,  43,  44,  45,  46,  47,  48,
                         49,  50,  51,  83,  61,  62,  63,  64,  65,  66,  67,  68,  69,  70,  71,  72,  73,  74,
                         75,  76,  77,  78,  79,  52,  60,  80,  81,  88,  89,  90,  82,  84,  85,  86,  87,  101,
                         100, 99,  98,  97,  96,  95,  94,  93,  124, 102, 103, 104, 105, 106, 107, 108, 109, 110,
                         111, 119, 118, 125, 126, 21,  22,  23,  24,  25,  26,  27,  28,  29,  33};

void choose(int id) {
  first<obj_medalHUD>()->ID = id;
  if (id == 0) first<obj_target>()->x = outOfSight;
  PlaySoundFX(id > 0 ? "snd_Click05" : "snd_warning");
}

}  // namespace

void buildMedalRoom() {
  placeMenuFrame();
  spawn<obj_medalHUD>(125, 186);
  spawn<obj_target>(outOfSight, 0);
  std::vector<const Challenge*> medals;
  for (const Challenge& one : allChallenges()) medals.push_back(&one);
  std::ranges::stable_sort(medals, {}, [](const Challenge* one) { return std::ranges::find(order, one->id); });
  for (int place = 0; const Challenge* one : medals) {
    spawn<obj_Medal>(grid.x(place), grid.y(place), *one);
    place++;
  }
  spawn<ScrollBar>(486, 47, grid, "obj_Medal_List");
}

void drawMedal(Canvas& canvas, const Challenge& row, double x, double y, const Look& look) {
  const bool won = global.medal[row.id] == 1;
  canvas.draw(art::sprite("spr_Medal"), won ? row.rank : 0, x, y, look);
  if (won) canvas.draw(art::sprite("spr_Icons"), row.opponents.back().species, x, y + 4 * look.yscale, look);
}

obj_Medal::obj_Medal(const Challenge& row) : ListItem(grid), ID(row.id), row(row) {}

void obj_Medal::step() { image_index = global.medal[ID] == 1 ? ID : 0; }

// The ring stays with the chosen one while the list moves, and waits out of sight while none is chosen.
void obj_Medal::endStep() {
  if (first<obj_medalHUD>()->ID != ID) return;
  obj_target& ring = *first<obj_target>();
  ring.x = x, ring.y = y + 4;
  ring.visible = ready();
}

void obj_Medal::act() { choose(image_index > 0 ? ID : 0); }

void obj_Medal::drawItem(Canvas& canvas) { drawMedal(canvas, row, x, y, {.blend = ImClicked ? pressedTint : white}); }

void obj_Medal::tell(const Tell& tell) const {
  tell("ID", ID);
  tell("DesaStars", image_index > 0 ? row.rank : 0);
}

void obj_medalHUD::create() { onScreen = true; }

void obj_medalHUD::draw(Canvas& canvas) {
  canvas.draw(art::panel(288, 74, art::Frame::speech), x, y);
  const Challenge* row = challenge(ID);
  if (!row) {
    const auto won = std::ranges::count(global.medal, 1);
    write(canvas, x + 144, y + 30, std::to_string(won) + " of " + std::to_string(allChallenges().size()),
          {.colour = yellow, .align = atMiddle, .upright = atMiddle});
    write(canvas, x + 144, y + 46, "Each challenge that you win gives a medal.",
          {.colour = quiet, .align = atMiddle, .upright = atMiddle});
    return;
  }
  canvas.draw(art::sprite("spr_Medal_Stars"), row->rank - 1, x + 232, y + 8);
  write(canvas, x + 17, y + 8, row->name, {.colour = yellow});
  write(canvas, x + 17, y + 25, row->medal, {.width = 254});
}
