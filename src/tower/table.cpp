#include "tower/table.h"

#include "screen/controls.h"
#include "screen/pieces.h"
#include "screen/sound.h"
#include "screen/toasts.h"
#include "tables/rooms.h"
#include "tower/run.h"

namespace {

// Its species, and its own name behind it if it has one.
std::string runnerName() {
  const Monster& partner = active();
  const bool nicknamed = !partner.ZuvoName.empty() && partner.ZuvoName != partner.OGName;
  return nicknamed ? partner.OGName + "[" + partner.ZuvoName + "]" : partner.OGName;
}

}  // namespace

void placeTable(double aside) { spawn<obj_Leaderboards_HUD>(105 - aside, 30); }

void obj_Leaderboards_HUD::create() {
  constexpr double aMoment = 30;
  onScreen = true;
  depth = room().number == endlessTower ? 0 : -950;  // its roof fades behind the names of the fighters
  runs = readScores();
  insertRun(runs, {runnerName(), global.InfinityWaves});
  if (!writeScores(runs)) warn(Warning::saveFailed);
  alarm[0] = aMoment;
  alarm[1] = 8;
  if (room().number != battleRoom) return;
  PlayMusic("BGM_Win");
  loudspeaker().stop(int(global.BattleMusic));
}

void obj_Leaderboards_HUD::ring(int clock) {
  if (clock == 0) CanLeave = room().number != endlessTower;
  if (clock == 1) prompt++, alarm[1] = 8;
}

void obj_Leaderboards_HUD::keyUp(Key key) {
  if (key == Key::Space) leave();
}

void obj_Leaderboards_HUD::leave() {
  if (CanLeave && !blocked(warning)) endRun();
}

void obj_Leaderboards_HUD::draw(Canvas& canvas) {
  canvas.draw(art::sprite("spr_Leaderboards"), 0, x, y);
  for (std::size_t place = 0; place < runs.size(); place++) {
    const auto& [name, waves] = runs[place];
    const double top = y + 40 + 18 * double(place);
    write(canvas, x + 53, top, fitting(art::text(), name, 196), {.colour = waves > 0 ? white : quiet});
    write(canvas, x + 285, top, number(waves), {.colour = waves > 0 ? yellow : quiet, .align = atEnd});
  }
  if (CanLeave) canvas.draw(art::sprite("spr_Tap_Continue"), prompt, x + 233, y + 221);
}
