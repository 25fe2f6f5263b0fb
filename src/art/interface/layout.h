// Where words, marks and bars belong on the pictures of the HUD, in pixels from the picture's top left corner.
// Texts are placed by the upper edge of their line.
#pragma once

namespace art::layout {

struct Spot {
  int x, y;
};
constexpr int markPitch = 16;  // from one badge to the next

// The header of the main room, spr_MainHUD.
namespace roomHeader {
constexpr Spot icon{23, 22};                               // its middle, at twice its size
constexpr Spot name{46, 6}, marks{46, 21}, level{172, 6};  // the level ends there
}  // namespace roomHeader

// The partner's stats, spr_Zuvo_Info: 160 x 222, of which 21 hang into the room when it is closed.
// Labels are on the picture; numbers end at `numbers`, their bonuses at `bonuses`.
namespace partnerStats {
constexpr int numbers = 112, bonuses = 148, wideNumbers = 148;
constexpr Spot health{46, 9}, experience{46, 24};  // bars of barWidth x 9, their figures on them
constexpr int barWidth = 104;
constexpr int firstStat = 40, pitch = 13;  // attack, defence, special attack, special defence, spirit
constexpr int condition = 50;              // the badge of what an attack inflicts
constexpr Spot hearts{79, 106};
constexpr int age = 124, hunger = 140, healthWord = 156, energy = 172;
}  // namespace partnerStats

// The bar across the top of a battle, spr_Btl_HealthBars. The other side is its mirror image: 538 - x.
namespace battleBar {
constexpr Spot icon{20, 20}, name{36, 6}, level{236, 6}, health{36, 18};
constexpr Spot marks{36, 31};  // family, stage, element and its arrow, attribute and its arrow
constexpr int stage = 53, element = 66, elementArrow = 81, attribute = 93, attributeArrow = 108;
constexpr int conditions = 184;  // three, the last one ends with the bar
constexpr Spot wave{269, 52};    // in the tower: the middle of the line; the number 10 lower
}  // namespace battleBar

// The two gauges of a fighter, spr_SpecialHUD: both begin in the middle.
namespace gauges {
constexpr Spot left{55, 4}, right{71, 4};  // where the left one ends and the right one begins
constexpr int length = 48;
}  // namespace gauges

}  // namespace art::layout
