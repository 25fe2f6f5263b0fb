// How quick the game is, on one core: build/bench. The budgets stand beside each measurement.
#include <benchmark/benchmark.h>

#include <filesystem>
#include <iostream>

#include "core/save.h"
#include "engine/files.h"
#include "game.h"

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

}  // namespace

int main(int count, char** words) {
  savesFolder() = std::filesystem::temp_directory_path() / "quorin-bench";
  std::clog.setstate(std::ios::failbit);  // the log would be measured too
  benchmark::Initialize(&count, words);
  benchmark::RunSpecifiedBenchmarks();
  std::filesystem::remove_all(savesFolder());
}
