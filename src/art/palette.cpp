#include "art/palette.h"

#include <numbers>

namespace art {
namespace {

constexpr std::uint32_t palette[96] = {
    0x10101f, 0x1b1c36, 0x292c52, 0x3d4475, 0x5a659d, 0x838fc2, 0xb5bee1, 0xe9eefb,  // ink
    0x1e1a28, 0x332e40, 0x4c4759, 0x686374, 0x898490, 0xada8ac, 0xd0cbc4, 0xf3eee1,  // stone
    0x24141f, 0x40222b, 0x623534, 0x87503e, 0xac744e, 0xcc9b68, 0xe5c38e, 0xf8e7be,  // earth
    0x3a2432, 0x6a3f3c, 0x9a6440, 0xc58e4a, 0xe1b35f, 0xf1d184, 0xfae7ae, 0xfff8dc,  // sand
    0x2b0f24, 0x5a1732, 0x94243b, 0xca403b, 0xeb6b3c, 0xf89b4a, 0xfdc76b, 0xffeba8,  // fire
    0x2a1032, 0x521a4e, 0x85296b, 0xb94380, 0xdf6b94, 0xf399ac, 0xfcc6c7, 0xffebe3,  // rose
    0x1a1038, 0x301d5e, 0x4c318a, 0x6e4cb4, 0x9371d3, 0xb69ce7, 0xd7c7f5, 0xf3ebfe,  // violet
    0x0d163a, 0x152a65, 0x1d4794, 0x2a6cc0, 0x3f97dd, 0x6ac0ef, 0xa4e1f8, 0xddf8fd,  // blue
    0x0a1f35, 0x0e3a4f, 0x135f67, 0x1e8a80, 0x35b395, 0x6ad6a7, 0xaaefc1, 0xe3fbe0,  // teal
    0x0e2032, 0x15383b, 0x1f5741, 0x2f7b43, 0x50a148, 0x83c254, 0xbcdd6f, 0xedf4a9,  // leaf
    0x151c24, 0x25312e, 0x3b4a35, 0x59683e, 0x7d874a, 0xa5a85f, 0xcbc984, 0xece8b9,  // moss
    0x141a2b, 0x232f46, 0x374a65, 0x526a87, 0x748ea7, 0x9eb4c5, 0xc8d8de, 0xf0f7f4,  // steel
};

double toLight(int channel) {
  const double v = channel / 255.;
  return v <= .04045 ? v / 12.92 : std::pow((v + .055) / 1.055, 2.4);
}
int toChannel(double light) {
  const double v = light <= .0031308 ? 12.92 * light : 1.055 * std::pow(light, 1 / 2.4) - .055;
  return int(std::clamp(v, 0., 1.) * 255 + .5);
}
double toward(double hue, double goal, double by) {
  return hue + std::clamp(std::remainder(goal - hue, 2 * std::numbers::pi), -by, by);
}

}  // namespace

Colour shade(int index) { return 0xff000000 | palette[index]; }

Colour mix(Colour a, Colour b, double share) {
  const auto between = [share](int x, int y) { return int(x + (y - x) * share + .5); };
  return rgb(between(red(a), red(b)), between(green(a), green(b)), between(blue(a), blue(b)), alpha(a));
}

Colour fromLch(Lch c) {
  const double a = c.chroma * std::cos(c.hue), b = c.chroma * std::sin(c.hue);
  const auto cube = [](double v) { return v * v * v; };
  const double l = cube(c.lightness + .3963378 * a + .2158038 * b);
  const double m = cube(c.lightness - .1055613 * a - .0638542 * b);
  const double s = cube(c.lightness - .0894842 * a - 1.2914855 * b);
  return rgb(toChannel(4.0767417 * l - 3.3077116 * m + .2309699 * s),
             toChannel(-1.2684380 * l + 2.6097574 * m - .3413194 * s),
             toChannel(-.0041961 * l - .7034186 * m + 1.7076147 * s));
}

Lch toLch(Colour c) {
  const double r = toLight(red(c)), g = toLight(green(c)), b = toLight(blue(c));
  const double l = std::cbrt(.4122215 * r + .5363325 * g + .0514460 * b);
  const double m = std::cbrt(.2119035 * r + .6806995 * g + .1073970 * b);
  const double s = std::cbrt(.0883025 * r + .2817188 * g + .6299787 * b);
  const double A = 1.9779985 * l - 2.4285922 * m + .4505937 * s, B = .0259040 * l + .7827718 * m - .8086758 * s;
  return {.2104543 * l + .7936178 * m - .0040720 * s, std::hypot(A, B), std::atan2(B, A)};
}

Tones tones(Colour base, double contrast) {
  const auto [L, C, h] = toLch(base);
  constexpr double violet = 5.0, yellow = 1.75;
  return {fromLch({.13 + L * .13, C * .45 + .02, toward(h, violet, .7)}),
          {fromLch({L * (1 - .42 * contrast), C * .95 + .012, toward(h, violet, .50)}),
           fromLch({L * (1 - .21 * contrast), C * 1.03 + .006, toward(h, violet, .26)}), base | 0xff000000,
           fromLch({L + (1 - L) * .38 * contrast + .02, C * .92, toward(h, yellow, .20)}),
           fromLch({L + (1 - L) * .80 * contrast + .02, C * .45, toward(h, yellow, .35)})}};
}

}  // namespace art
