#include "story/story.h"

#include "record/state.h"
#include "screen/chrome.h"
#include "screen/controls.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/lessons.h"
#include "story/news.h"
#include "story/quests.h"
#include "story/teacher.h"
#include "tables/rooms.h"
#include "world/maps.h"

void addStoryRooms(World& world) {
  expectNews();
  addRoom(world, introRoom, buildIntroRoom);
  guideExists = [] { return exists<obj_TutorialYelsi>(); };
  prepareGuide();
  prepareHandouts();
  prepareLessons();
  addStory();
  addVillageQuests();
  addCityQuests();
  addLatecomers();
}
