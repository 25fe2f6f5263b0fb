// Bridges of planks, with rails, ropes and posts where nobody should fall into the water.
#include "art/ground/painter.h"

namespace art::ground {

void Painter::bridges() {
  const auto isBridge = [&](int i, int j) { return holds(i * cellSize, j * cellSize) && cell(i, j) == '_'; };
  const auto isLand = [&](int i, int j) {
    return std::string_view("~=^_:").find(cell(i, j)) == std::string_view::npos;
  };
  // A bridge leads where both ends of its run of cells lie on land; when both ways do, along the longer one.
  const auto leads = [&](int i, int j, int di, int dj) {
    int found = 0, length = 0;
    for (const int way : {-1, 1}) {
      int a = i, b = j;
      while (isBridge(a, b)) a += way * di, b += way * dj, length++;
      found += isLand(a, b);
    }
    return found * 100 + length;
  };
  constexpr int onLand = 7, beam = 5;
  // Does one walk to the left and right there?
  const auto isAcross = [&](int i, int j) { return leads(i, j, 1, 0) >= leads(i, j, 0, 1); };
  struct Deck {
    int left, top, right, bottom;
  };
  const auto deck = [&](int i, int j) {  // the ends of a bridge rest on the land
    const auto ends = [&](int a, int b) { return !isBridge(a, b) && isLand(a, b) ? onLand : 0; };
    Deck its{i * cellSize, j * cellSize, (i + 1) * cellSize, (j + 1) * cellSize};
    if (isAcross(i, j))
      its.left -= ends(i - 1, j), its.right += ends(i + 1, j);
    else
      its.top -= ends(i, j - 1) ? onLand + theme.water.drop : 0, its.bottom += ends(i, j + 1);
    return its;
  };
  for (int j = 0; j < int(rows.size()); j++)
    for (int i = 0; i < int(rows[0].size()); i++) {
      if (!isBridge(i, j)) continue;
      const bool across = isAcross(i, j);
      const auto open = [&](int a, int b) { return !isBridge(a, b) && !isLand(a, b); };
      const auto [left, top, right, bottom] = deck(i, j);
      const int north = !isBridge(i, j - 1) && across ? 4 : 0, south = !isBridge(i, j + 1) && across ? 4 : 0;
      const int west = !isBridge(i - 1, j) && !across ? 3 : 0, east = !isBridge(i + 1, j) && !across ? 3 : 0;
      for (int y = top; y < bottom; y++)
        for (int x = left; x < right; x++) {
          const int along = across ? x : y, side = across ? y : x, board = along / 8;
          int t = int(4.5 * shadeStep) + (grain.at(board * 57, 11) - 128) / 5 + (grain.at(along * 9, side) - 128) / 14;
          t += along % 8 == 0 ? -58 : along % 8 == 1 ? 16 : 0;
          if (theme.manner.ropes && along % 8 < 2) t = 30;  // one sees the deep between the boards
          if (y < top + north || y >= bottom - south || x < left + west || x >= right - east) {
            const bool rim = y == top || (south && y == bottom - south) || x == left || x == right - east;
            t = int(5.1 * shadeStep) + (rim ? 26 : -8) - (y == bottom - 1 || y == top + north - 1) * 50;
          }
          dot(x, y, wood, std::clamp(t, 0, brightest));
        }
      if (open(i, j + 1))  // its side, and its shadow on the water
        for (int y = bottom; y < bottom + beam + 7; y++)
          for (int x = left; x < right; x++) {
            if (y < bottom + beam)
              dot(x, y, wood, int(2.4 * shadeStep) - (y - bottom) * 6 - (x % 16 == 0) * 20);
            else if (holds(x, y) && isWet(kind[index(x, y)]))
              dot(x, y, wet, int(2.2 * shadeStep));
          }
      if (theme.manner.ropes) {  // they sag between posts
        const auto rope = [&](int from, int side, bool down) {
          for (int k = 0; k < cellSize; k++) {
            const int sag = 4 * k * (cellSize - k) / (cellSize * cellSize / 4) / 4 + (down ? 0 : 2);
            const int x = down ? side : from + k, y = down ? from + k - 9 : side - 12 + sag;
            for (int thick = 0; thick < 2; thick++)
              dot(down ? x + thick : x, down ? y : y + thick, SAND / 8,
                  (thick ? 3 : 6) * shadeStep - (k % 4 == 0) * 40);
          }
        };
        if (across && north) rope(i * cellSize, top + 4, false);
        if (across && south) rope(i * cellSize, bottom, false);
        if (!across && west) rope(j * cellSize, left, true);
        if (!across && east) rope(j * cellSize, right - 2, true);
      }
    }
  // Posts stand at both ends of every rail, and evenly between them.
  const auto post = [&](int x, int foot) {
    for (int b = 0; b < 13; b++)
      for (int a = 0; a < 5; a++)
        dot(x + a, foot - b, wood, int((b > 10 ? 6.2 : 4.8 - a * .7) * shadeStep) - (b == 10) * 50 - (a == 4) * 20);
  };
  for (int j = 0; j < int(rows.size()); j++)
    for (int i = 0; i < int(rows[0].size()); i++)
      for (const int side : {-1, 1})
        for (const bool across : {true, false}) {
          const auto railed = [&](int a, int b) {
            return isBridge(a, b) && isAcross(a, b) == across && !isBridge(a + side * !across, b + side * across);
          };
          const int di = across, dj = !across;
          if (!railed(i, j) || railed(i - di, j - dj)) continue;
          int cells = 1;
          while (railed(i + cells * di, j + cells * dj)) cells++;
          const Deck first = deck(i, j), last = deck(i + (cells - 1) * di, j + (cells - 1) * dj);
          const int spans = std::max(1, cells / 2);
          for (int k = 0; k <= spans; k++) {
            const auto between = [&](int from, int to) { return from + (to - from) * k / spans; };
            if (across)
              post(between(first.left, last.right - 5), side < 0 ? first.top + 5 : first.bottom + 1);
            else
              post(side < 0 ? first.left - 1 : first.right - 4, between(first.top + 12, last.bottom));
          }
        }
}

}  // namespace art::ground
