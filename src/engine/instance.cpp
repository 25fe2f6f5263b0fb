#include "engine/instance.h"

#include <cxxabi.h>

#include <cstdlib>
#include <numbers>
#include <typeinfo>

#include "engine/world.h"

namespace {

std::string plainName(const char* coded) {
  char* plain = abi::__cxa_demangle(coded, nullptr, nullptr, nullptr);
  std::string name = plain ? plain : coded;
  std::free(plain);
  constexpr std::string_view own = "(anonymous namespace)::";  // of classes that live in one file only
  return name.starts_with(own) ? name.substr(own.size()) : name;
}

}  // namespace

bool Instance::is(std::string_view name) const {
  if (called == name) return true;
  for (const std::type_info* type = &typeid(*this); type;) {
    if (plainName(type->name()) == name) return true;
    const auto* child = dynamic_cast<const abi::__si_class_type_info*>(type);
    type = child ? child->__base_type : nullptr;
  }
  return false;
}

void Instance::destroy() {
  if (dead) return;
  destroyed();
  dead = true;
  world->deaths = true;
}

void Instance::drawSelf(Canvas& canvas) const {
  if (!sprite) return;
  canvas.draw(*sprite, int(std::floor(image_index)), x, y,
              {.xscale = image_xscale,
               .yscale = image_yscale,
               .angle = image_angle,
               .alpha = image_alpha,
               .blend = image_blend,
               .moves = image_speed != 0});
}

Box Instance::bounds() const {
  const Box own = shape ? *shape : sprite ? sprite->box(int(std::floor(image_index))) : Box{0, 0, 0, 0};
  if (own.right <= own.left) return {x, y, x, y};
  double left = own.left * image_xscale, right = own.right * image_xscale;
  double top = own.top * image_yscale, bottom = own.bottom * image_yscale;
  if (left > right) std::swap(left, right);
  if (top > bottom) std::swap(top, bottom);
  if (image_angle == 0) return {x + left, y + top, x + right, y + bottom};

  const double turn = image_angle * std::numbers::pi / 180, cosine = std::cos(turn), sine = std::sin(turn);
  Box box{farAway, farAway, -farAway, -farAway};
  for (const double dx : {left, right})
    for (const double dy : {top, bottom}) {
      const double px = x + dx * cosine + dy * sine, py = y - dx * sine + dy * cosine;
      box = {std::min(box.left, px), std::min(box.top, py), std::max(box.right, px), std::max(box.bottom, py)};
    }
  return box;
}

bool Instance::under(double px, double py) const {
  const Box box = bounds();
  return px >= box.left && px < box.right && py >= box.top && py < box.bottom;
}

// Back to where this frame's motion began, then as far along it as there is room.
void Instance::moveToContact(const Instance& wall) {
  constexpr double reach = 16;
  const double dx = x - xprevious, dy = y - yprevious, way = std::hypot(dx, dy);
  x = xprevious, y = yprevious;
  for (double gone = 1; gone <= std::min(way, reach); gone++) {
    x = xprevious + dx / way * gone, y = yprevious + dy / way * gone;
    if (!overlap(bounds(), wall.bounds())) continue;
    x = xprevious + dx / way * (gone - 1), y = yprevious + dy / way * (gone - 1);
    return;
  }
}

bool overlap(const Box& a, const Box& b) {
  return a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;
}

double gap(const Box& a, const Box& b) {
  const double across = std::max({0., a.left - b.right, b.left - a.right});
  const double down = std::max({0., a.top - b.bottom, b.top - a.bottom});
  return std::hypot(across, down);
}

double gap(const Instance* a, const Instance* b) {
  return a && b && !a->gone() && !b->gone() ? gap(a->bounds(), b->bounds()) : farAway;
}
