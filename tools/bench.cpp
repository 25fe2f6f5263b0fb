// How quick the game is, on one core: build/bench. The budgets stand beside each measurement.
#include <benchmark/benchmark.h>

#include <ctime>
#include <filesystem>
#include <iostream>

#include "art/art.h"
#include "battle/battle.h"
#include "engine/files.h"
#include "game.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/transition.h"
#include "shell/start.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "world/maps.h"

namespace {

// Budget: 300 ms from the program's start to its first picture.
void startToFirstPicture(benchmark::State& state) {
  for (auto _ : state) {
    World world;
    Canvas canvas;
    moveIn(world);
    startGame(world);
    playFrame(world);
    world.draw(canvas);
    benchmark::DoNotOptimize(canvas.screen.pixels.data());
  }
}
BENCHMARK(startToFirstPicture)->Unit(benchmark::kMillisecond);

// Budget: 10 ms each.
void writeTheSave(benchmark::State& state) {
  World world;
  moveIn(world);
  startGame(world);
  for (auto _ : state) SaveGame();
}
BENCHMARK(writeTheSave)->Unit(benchmark::kMillisecond);

void readTheSave(benchmark::State& state) {
  World world;
  moveIn(world);
  startGame(world);
  SaveGame();
  for (auto _ : state) LoadGame(0);
}
BENCHMARK(readTheSave)->Unit(benchmark::kMillisecond);

// A fight of two that never ends, attacks and numbers flying.
class EndlessFight {
 public:
  World world;
  EndlessFight() {
    constexpr int level = 30, untilItIsBusy = 400;
    constexpr double one = 58, other = 86;
    moveIn(world);
    startGame(world);
    gameStartDefaults();
    world.go(mainRoom);
    global.ZuvoInBattle = 1, global.slot[1] = challenge_opponent_stats(one, level);
    startBattle({.foe = wildOpponent(other, level)});
    for (int i = 0; i < untilItIsBusy; i++) playFrame();
  }
  void playFrame() {
    active().hp = active().maxhp, global.opponent.hp = global.opponent.maxhp;
    world.frame();
  }
};

// Budget: 0.05 ms.
void battleFrame(benchmark::State& state) {
  EndlessFight fight;
  for (auto _ : state) fight.playFrame();
}
BENCHMARK(battleFrame)->Unit(benchmark::kMicrosecond);

// Budget: 3 ms.
void battleFrameDrawn(benchmark::State& state) {
  EndlessFight fight;
  Canvas canvas;
  for (auto _ : state) {
    state.PauseTiming();
    fight.playFrame();
    state.ResumeTiming();
    fight.world.draw(canvas);
  }
}
BENCHMARK(battleFrameDrawn)->Unit(benchmark::kMillisecond);

// Budget: 33 ms for the longest frame on the way to a room that nobody has seen yet. The number is the room's.
void firstVisit(benchmark::State& state) {
  World world;
  Canvas canvas;
  canvas.patience = 3;  // as in play
  moveIn(world);
  startGame(world);
  world.go(mainRoom);
  for (auto _ : state) {
    double longest = 0;
    for (RoomTransition(1, int(state.range(0))); exists<obj_Transition>();) {
      const std::clock_t begun = std::clock();
      world.frame();
      world.draw(canvas);
      longest = std::max(longest, double(std::clock() - begun) / CLOCKS_PER_SEC);
    }
    state.SetIterationTime(longest);
  }
  state.SetLabel(std::string(roomFacts(int(state.range(0))).name));
}
BENCHMARK(firstVisit)->DenseRange(deviceMenu, 70)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

// Budget: 3 ms.
void mapFrameDrawn(benchmark::State& state) {
  World world;
  Canvas canvas;
  moveIn(world);
  startGame(world);
  device().hour = 22;
  world.go(maps()[std::size_t(state.range(0))].room);
  for (auto _ : state) {
    state.PauseTiming();
    world.frame();
    state.ResumeTiming();
    world.draw(canvas);
  }
}
BENCHMARK(mapFrameDrawn)->Arg(villageOfOstrevel)->Arg(bralkenCity)->Arg(magmaMountain)->Unit(benchmark::kMillisecond);

// Budget: 6 ms. Each species is looked at once, as on its first attack.
void newCreatureFrame(benchmark::State& state) {
  auto next = allSpecies().begin();
  for (auto _ : state) {
    benchmark::DoNotOptimize(art::sprite("d" + std::to_string(int(next->id)) + "_atk01").frame(1).pixels.data());
    ++next;
  }
}
BENCHMARK(newCreatureFrame)->Unit(benchmark::kMillisecond)->Iterations(400);

}  // namespace

int main(int count, char** words) {
  savesFolder() = std::filesystem::temp_directory_path() / "quorin-bench";
  std::clog.setstate(std::ios::failbit);  // the log would be measured too
  benchmark::Initialize(&count, words);
  benchmark::RunSpecifiedBenchmarks();
  std::filesystem::remove_all(savesFolder());
}
