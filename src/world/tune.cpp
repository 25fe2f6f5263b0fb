#include "world/tune.h"

#include "record/state.h"
#include "screen/sound.h"
#include "world/daylight.h"
#include "world/maps.h"

namespace {

constexpr int lastDayHour = 19, firstDayHour = 5;  // music goes to bed later than the sun, and gets up earlier
constexpr std::string_view visitors[] = {"BGM_Win", "BGM_Lose", "BGM_DrihuorTheme", "BGM_Lab"};

}  // namespace

void obj_BG_World_mus::create() {
  visible = false;
  if (global.music != 1) return;
  const auto* clock = first<obj_Temporeal>();
  const bool late = clock && (clock->hora > lastDayHour || clock->hora < firstDayHour);
  if (const Map* map = here(); map && !map->tune.empty())
    global.MapMusic = audio::number(late && !map->nightTune.empty() ? map->nightTune : map->tune);
  PlayMusic(int(global.MapMusic));
}

// Another screen has ended it, or a fight to the same tune.
void obj_BG_World_mus::roomStart() { PlayMusic(int(global.MapMusic)); }

void obj_BG_World_mus::step() {
  loudspeaker().resume(int(global.MapMusic));
  for (const std::string_view tune : visitors) loudspeaker().stop(audio::number(tune));
}

void restartTune() {
  const double before = global.MapMusic;
  for (obj_BG_World_mus& one : all<obj_BG_World_mus>()) one.destroy();
  spawn<obj_BG_World_mus>(-60, -60);
  if (global.MapMusic != before) loudspeaker().stop(int(before));
}
