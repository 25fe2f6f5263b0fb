#include "world/daylight.h"

#include "art/palette.h"
#include "record/clock.h"
#include "record/state.h"
#include "world/gathering.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

constexpr double darkest = 0.7;
constexpr int sunset = 17;                         // the sky reddens for an hour, and pales for another
constexpr double redLight = 239, greenLight = 92;  // of the sunset at its strongest
constexpr int nightBlue = 50;

}  // namespace

Tint tintAt(int hour, int minute) {
  const double past = minute / 60.;
  const bool morning = hour <= 12;
  const double phase = morning ? 1.3 * (12 - hour - past) / 12 - 0.1 : (hour - 12 + past) / 12 - 0.3;
  const double red = hour == sunset ? past : hour == sunset + 1 ? 1 - past : 0;
  return {within(phase, 0, darkest), art::rgb(int(red * redLight), int(red * greenLight), nightBlue)};
}

bool nightOutside() {
  const auto* clock = first<obj_Temporeal>();
  return clock && clock->night_ == 1;
}

void obj_Temporeal::create() {
  depth = layer::night;
  readClock();
  night_ = 1;
  if (const Map* map = here()) {
    bringClockPeople(*map);
    spawn<obj_Wild_ItemCreator>();
  }
  global.Incense = 0;
}

void obj_Temporeal::readClock() {
  hora = device().hour, minuto = device().minute;
  night_ = night();
}

void obj_Temporeal::draw(Canvas& canvas) {
  const Tint tint = tintAt(hora, minuto);
  if (tint.alpha > 0) darken(canvas, art::withAlpha(tint.colour, int(tint.alpha * 255 + 0.5)));
}

void obj_Temporeal::tell(const Tell& tell) const {
  tell("hora", hora);
  tell("minuto", minuto);
  tell("night_", night_);
}
