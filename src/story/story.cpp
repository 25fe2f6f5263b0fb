#include "story/story.h"

#include "core/controls.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/lessons.h"
#include "story/quests.h"
#include "story/teacher.h"
#include "tables/rooms.h"

void addStoryRooms(World& world) {
  world.add({.number = introRoom, .name = "room_Intro_Screen", .build = buildIntroRoom});
  guideExists = [] { return exists<obj_TutorialYelsi>(); };
  prepareGuide();
  prepareHandouts();
  prepareAnswers();
  addVillageQuests();
}
