#include "shell/options.h"

#include <sstream>

#include "art/art.h"
#include "art/interface/panels.h"
#include "record/save.h"
#include "record/state.h"
#include "screen/chrome.h"
#include "screen/prompts.h"
#include "screen/scenery.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "screen/toasts.h"
#include "screen/transition.h"
#include "tables/data.h"
#include "tables/rooms.h"

namespace {

struct Row {
  Option option;
  std::string_view text;
  double* (*value)();  // what its switch flips; none for a command
  double on;           // the value that means "On"
};
constexpr Row rows[] = {
    {Option::music, "Music", [] { return &global.music; }, 1},
    {Option::soundEffects, "Sound Effects", [] { return &global.soundFX; }, 1},
    {Option::voices, "Zuvoling Voices", [] { return &global.ZuvolingVoice; }, 1},
    {Option::autoSave, "Auto-Save", [] { return &global.ExtraVAR[Extra::autosaveOff]; }, 0},
    {Option::fullScreen, "Full Screen", [] { return &global.ExtraVAR[Extra::windowed]; }, 0},
    {Option::credits, "Credits", nullptr, 0},
    {Option::deleteSave, "Delete Save", nullptr, 0},
};

const Row& rowOf(Option option) {
  for (const Row& row : rows)
    if (row.option == option) return row;
  return rows[0];
}

void keepSettings() {
  if (!scr_SaveMusic()) warn(Warning::saveFailed);
}

void buildOptions() {
  placeMenuFrame();
  double y = 70;
  for (const Row& row : rows) {
    if (row.option == Option::fullScreen && device().touch) continue;
    spawn<obj_OptionBut01>(row.value ? 200 : 269, y, row.option);
    if (row.value) spawn<obj_Options_But02>(350, y, row.option);
    y += 30;
  }
}

void buildCredits() {
  spawn<Backdrop>(0, 0, art::sprite("bg_Credits"));
  spawn<obj_credits>();
  spawn<obj_Back_Button>(519, 17);
}

}  // namespace

void addOptionRooms(World& world) {
  addRoom(world, optionsRoom, buildOptions);
  addRoom(world, creditsRoom, buildCredits);
}

void turnFullScreen() {
  global.ExtraVAR[Extra::windowed] = global.ExtraVAR[Extra::windowed] == 0 ? 1 : 0;
  keepSettings();
}

// ---- a line's name, which may be a command

void obj_OptionBut01::create() {
  onScreen = true;
  sprite = &art::sprite("spr_OptionBut01");
  blockedBy = changingRoom | asking | warning;
}

bool obj_OptionBut01::ready() { return !rowOf(iAm).value; }

void obj_OptionBut01::act() {
  if (iAm == Option::deleteSave) {
    askYesNo(deleteSaveFile);
  } else {
    RoomTransition(0, creditsRoom);
    PlaySoundFX("snd_Select");
  }
}

void obj_OptionBut01::draw(Canvas& canvas) {
  const bool dangerous = iAm == Option::deleteSave;
  Control::draw(canvas);
  if (dangerous)
    canvas.draw(art::panel(sprite->width, sprite->height, art::Frame::foe), x - sprite->originX, y - sprite->originY);
  write(canvas, x, y, rowOf(iAm).text,
        {.colour = ImClicked   ? pressedTint
                   : dangerous ? red
                               : white,
         .align = atMiddle,
         .upright = atMiddle});
}

// ---- its switch

void obj_Options_But02::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Options_But02");
  blockedBy = changingRoom | asking | warning;
}

bool obj_Options_But02::on() const {
  const Row& row = rowOf(iAm);
  return *row.value() == row.on;
}

void obj_Options_But02::act() {
  double& value = *rowOf(iAm).value();
  value = value == 1 ? 0 : 1;
  if (iAm == Option::music) global.music == 1 ? PlayMusic("BGM_Lab") : loudspeaker().stopAll();
  if (iAm != Option::autoSave) keepSettings();
  PlaySoundFX("snd_Click03");
}

void obj_Options_But02::draw(Canvas& canvas) {
  Control::draw(canvas);
  write(canvas, x - 20, y, on() ? "On" : "Off", {.upright = atMiddle});
  canvas.draw(art::sprite("spr_switch"), on() ? 0 : 1, x + 12, y);
}

// ---- the credits

void obj_credits::create() {
  std::istringstream text{std::string(dataFile("credits.txt"))};
  for (std::string line; std::getline(text, line);) lines.push_back(line);
}

void obj_credits::step() {
  constexpr double end = -1520;
  if (YY <= end) RoomTransition(0, optionsRoom);
}

void obj_credits::draw(Canvas& canvas) {
  constexpr double lineHeight = 10;
  write(canvas, screenWidth / 2, YY, "Quorin Kelvars 2", {.align = atMiddle, .font = art::display()});
  double y = YY + 50;
  for (const std::string& line : lines) {
    if (y > -lineHeight && y < screenHeight) write(canvas, screenWidth / 2, y, line, {.align = atMiddle});
    y += lineHeight;
  }
}
