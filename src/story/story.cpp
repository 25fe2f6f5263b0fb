#include "story/story.h"

#include "core/controls.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/teacher.h"

void addStoryRooms(World& world) {
  constexpr int introRoom = 3;
  world.add({.number = introRoom, .name = "room_Intro_Screen", .build = buildIntroRoom});
  guideExists = [] { return exists<obj_TutorialYelsi>(); };
  prepareAnswers();
}
