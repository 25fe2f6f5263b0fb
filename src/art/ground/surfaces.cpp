// What grounds and cliffs look like from near: waves in the sand, cracks, planks, bricks.
#include "art/ground/painter.h"

namespace art::ground {

// The light of a ground that catches the sun everywhere alike.
int Painter::surface(const Cover& cover, int x, int y, float patch) const {
  const float strength = float(cover.contrast);
  const auto cloud = [this](int u, int v) { return float(grain.at(u, v) - 128); };
  float t = 0;
  switch (cover.surface) {
    case Surface::meadow: t = patch * 52 + cloud(x, y + y / 2) * .13f; break;
    case Surface::soil: t = patch * 30 + cloud(x, y * 2) * .12f; break;
    case Surface::sand: {
      const int wave = (y * 9 + x + grain.at(x / 2, y / 2) + int(patch * 200)) & 127;
      t = patch * 34 + (patch > -.12f ? wave < 16 ? 15 : wave > 66 && wave < 80 ? -11 : 0 : 0);
      break;
    }
    case Surface::snow: t = patch * 46 + cloud(x / 2, y) * .13f; break;
    case Surface::plates:
    case Surface::cobbles: {
      const int zoom = cover.surface == Surface::cobbles ? 2 : 1;
      const int u = (x + int(patch * 70)) * zoom, v = (y - int(patch * 50)) * zoom;
      const int here = plates.at(u, v), gap = here >> 2;
      const int crack = 7 * zoom;
      t = patch * 26 + (here & 3) * 7 - 10;
      if (gap < crack)
        t -= 46;
      else if (plates.at(u - zoom, v - zoom) >> 2 < crack)
        t += 20;
      else if (plates.at(u + zoom, v + zoom) >> 2 < crack)
        t -= 14;
      break;
    }
    case Surface::slabs: {
      const int row = y / 16, across = x + (row & 1) * 16, i = across / 32;
      const int kind = grain.at(i * 37, row * 91);
      t = patch * 26 + (kind - 128) * .14f + cloud(x, y) * .05f;
      if (y % 16 == 0 || across % 32 == 0)
        t -= 36;
      else if (y % 16 == 1 || across % 32 == 1)
        t += 15;
      break;
    }
    case Surface::tiles: {
      const int i = x / 32, j = y / 32;
      t = patch * 16 + ((i + j) & 1) * 12;
      if (x % 32 == 0 || y % 32 == 0)
        t -= 34;
      else if (x % 32 == 1 || y % 32 == 1)
        t += 18;
      break;
    }
    case Surface::planks: {
      const int row = y / 11, across = x + grain.at(row * 53, 7) * 3, i = across / 96;
      t = (grain.at(i * 31, row * 67) - 128) * .16f + cloud(x / 4, y * 7) * .07f + patch * 12;
      if (y % 11 == 0 || across % 96 == 0)
        t -= 42;
      else if (y % 11 == 1)
        t += 14;
      break;
    }
    case Surface::panels: {
      const int i = x % 64, j = y % 64;
      const int kind = grain.at(x / 64 * 47, y / 64 * 83);
      const bool rivet = (i == 5 || i == 59) && (j == 5 || j == 59);
      t = patch * 22 + (kind - 128) * .12f + ((x + y) % 150 < 34 ? 7 : 0) - rivet * 40;
      if (i == 0 || j == 0)
        t -= 44;
      else if (i == 1 || j == 1 || (i == 6 && (j == 6 || j == 60)))
        t += 18;
      break;
    }
    case Surface::carpet: {
      const int knot = std::abs(x % 16 - 8) + std::abs(y % 16 - 8);
      t = (x + y) % 2 * 5 + (knot == 5 ? 20 : knot < 2 ? 34 : 0);
    }
  }
  return int(cover.light * shadeStep + t * strength);
}

// The front of high ground, `down` pixels below its edge.
int Painter::face(int x, int y, int down, int tall) const {
  const float fold = float(grain.at(x * 2, y / 3 + seed * 9) - 128);
  float t = 4.7f * shadeStep - down * 44.f / tall + fold * .28f;
  switch (theme.high.face) {
    case Face::earth: t -= (y + grain.at(x, y) / 24) % 9 == 0 ? 22 : 0; break;
    case Face::strata: {
      const int band = (y + grain.at(x / 2, 9) / 20) % 14;
      t += band < 2 ? -30 : band < 4 ? 18 : band > 9 ? -8 : 4;
      break;
    }
    case Face::columns: {
      const int edge = (x + grain.at(x / 8 * 8, 77) / 60) % 8;
      t += edge == 0 ? -40 : edge == 1 ? 20 : edge > 5 ? -14 : 0;
      t += (grain.at(x / 8 * 31, 5) - 128) * .2f;
      break;
    }
    case Face::bricks: {
      const int row = y / 8, across = x + (row & 1) * 8;
      t += (grain.at(across / 16 * 41, row * 29) - 128) * .2f - fold * .14f;
      t += y % 8 == 0 || across % 16 == 0 ? -30 : y % 8 == 1 ? 12 : 0;
      break;
    }
    case Face::panels: {
      const int i = x % 32;
      t -= fold * .2f;
      t += i == 0 ? -40 : i == 1 ? 22 : down == tall / 2 ? -26 : down == tall / 2 + 1 ? 14 : 0;
      break;
    }
    case Face::paper: {  // a papered wall over a row of boards
      const int boards = tall * 5 / 8, u = x % 16 - 8, v = down % 14 - 7, knot = std::abs(u) + std::abs(v);
      t = 5.5f * shadeStep - down * 10.f / tall + (x / 8 % 2) * 9 + (knot < 2) * 26 - (knot == 3) * 16;
      if (down >= boards)
        t = 3.6f * shadeStep +
            (x % 10 == 0   ? -34
             : x % 10 == 1 ? 16
                           : 0) +
            (down < boards + 3) * 44 - (down == boards + 3) * 20;
      if (down < 4) t = 2.2f * shadeStep + (down == 0) * 60;
    }
  }
  if (down >= tall - 2) t -= 26;
  return int(t);
}

}  // namespace art::ground
