// A game without a window and the hands to play it: what the tests of rooms and screens share.
#pragma once
#include <gtest/gtest.h>

#include <filesystem>
#include <iostream>
#include <random>

#include "engine/device.h"
#include "engine/files.h"
#include "engine/world.h"

class Play : public testing::Test {
 protected:
  World world;

  Play() {
    std::clog.setstate(std::ios::failbit);
    savesFolder() = std::filesystem::temp_directory_path() / ("quorin-test-" + std::to_string(std::random_device()()));
    device() = {};
  }
  ~Play() override {
    std::error_code ignored;
    std::filesystem::remove_all(savesFolder(), ignored);
  }

  void frames(int n) {
    while (n-- > 0) device().microseconds += 1e6 / 30, world.frame();
  }
  void point(InputEvent::Kind kind, double x, double y) {
    world.input.add({.kind = kind, .x = x, .y = y});
    frames(1);
  }
  void tap(double x, double y) { point(InputEvent::press, x, y), point(InputEvent::release, x, y); }
  // People hold a key for two to six frames.
  void key(Key key, int held = 3) {
    world.input.add({.kind = InputEvent::keyDown, .key = key});
    frames(held);
    world.input.add({.kind = InputEvent::keyUp, .key = key});
    frames(1);
  }
};
