// The guide's lessons, as rows: tested from top to bottom in every frame, so one frame may pass through several.
#pragma once
#include <span>

#include "engine/world.h"
#include "record/steps.h"

enum class Guide { stays, comes, leaves };

struct Gift {
  int item = 0, count = 0;
};

// What a lesson does, in this order.
struct Deed {
  void (*first)() = nullptr;
  Gift gift = {};
  std::string_view say = {};  // a passage of guide.txt
  Guide guide = Guide::stays;
};

struct Lesson {
  Section section;
  double step;
  bool (*ready)();
  Deed deed;
  double next;  // the step that follows, or `stay`
};
constexpr double stay = -1;

std::span<const Lesson> lessons();

// What she shows while she speaks of it.
void prepareHandouts();
