// The bodies that pictures are built of: which points they cover, and how their surface leans there.
#pragma once
#include <vector>

namespace art {

struct Spot {
  float x = 0, y = 0;
};

enum class Body : char {
  ball,
  dome,     // the upper half of a ball
  bowl,     // the lower half
  box,      // with lit edges
  pillar,   // an upright tube
  polygon,  // with lit edges
  ring,
  tube  // along a path of x, y, radius
};

struct Volume {
  Body body;
  std::vector<float> numbers;

  struct Surface {
    float x = 0, y = 0;  // the way it leans
    bool flat = false;   // faces us, but for its edges
  };
  // False where the body is not. `scale` is the number of pixels to a unit: edges are a pixel and a half wide at any
  // size.
  bool covers(float x, float y, float scale, Surface& surface) const;

  struct Extent {
    float left, top, right, bottom;
  };
  Extent extent() const;
};

Volume star(float x, float y, float outer, float inner, int points, float turn);
// A tube through its points with rounded bends; every point has its own radius.
Volume curve(const std::vector<float>& points);

}  // namespace art
