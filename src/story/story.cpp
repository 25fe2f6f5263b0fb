#include "story/story.h"

#include "core/chrome.h"
#include "core/controls.h"
#include "core/state.h"
#include "story/guide.h"
#include "story/intro.h"
#include "story/lessons.h"
#include "story/quests.h"
#include "story/teacher.h"
#include "tables/quests.h"
#include "tables/rooms.h"

namespace {

// The challenge board and the medals open with a quest that nobody can be given yet.
void openChallenges(World& world) {
  Room start = *world.find(gameStart);
  start.build = [build = std::move(start.build)] {
    if (build) build();
    global.quest_finished[Quest::challenges] = 1;
  };
  world.add(std::move(start));
}

}  // namespace

void addStoryRooms(World& world) {
  openChallenges(world);
  addRoom(world, introRoom, buildIntroRoom);
  guideExists = [] { return exists<obj_TutorialYelsi>(); };
  prepareGuide();
  prepareHandouts();
  prepareAnswers();
  addStory();
  addVillageQuests();
  addCityQuests();
  addLatecomers();
}
