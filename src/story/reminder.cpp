#include "story/reminder.h"

#include "art/art.h"
#include "art/interface/panels.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/items.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/hand.h"
#include "screen/keyboard.h"
#include "screen/text.h"
#include "story/lessons.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "talk/way.h"
#include "world/maps.h"

namespace {

constexpr double feeding = 6, cleaning = 10, playing = 16, growing = 25,
                 finished = 32;  // steps of global.Tutorial[home]

std::string read(std::string_view passage, const Telling& telling = {}) {
  std::string all;
  if (const auto found = passages().find(passage); found != passages().end())
    for (const auto& line : found->second) all += (all.empty() ? "" : "\n") + spoken(line.text, telling);
  return all;
}
std::string reminder(std::string_view name) { return read("hint " + std::string(name)); }

bool weak() { return active().hp < active().maxhp / 2; }
bool byKeys() { return first<Hand>() && first<Hand>()->used(); }

// What is carried lies in the tray. Whoever plays by keys may not have carried anything yet.
std::string carry(std::string_view what) {
  const auto* tray = first<obj_FoodBar>();
  if (tray && !tray->Aberto) return reminder("tray");
  return reminder(what) + (byKeys() ? '\n' + reminder("keys") : "");
}

}  // namespace

std::string whatToDo() {
  if (exists<obj_PlayerTypeName>()) return reminder(device().touch ? "name by touch" : "name");
  if (const Map* map = mapOfRoom(room().number)) {
    const bool windowOpen = global.CanMoveCam == 0;
    if (!map->hunting() || global.EnemiesDefeated > 0 || blocked(talking) || windowOpen) return "";
    return reminder(weak() ? "weak" : byKeys() ? "in the wild by keys" : "in the wild");
  }
  if (room().number != mainRoom || blocked(guideThere) || exists<obj_Ball>()) return "";
  // Nobody leaves a partner who lies on the floor: until it is up again, no way out of the room answers.
  if (const auto* pet = first<obj_Zuvo>(); pet && pet->acao == obj_Zuvo::knockedOut) return reminder("knocked out");
  const Monster& partner = active();
  const bool tired = partner.Energy < 100;
  const double step = global.Tutorial[home];
  if (step == feeding) return carry("feeding");
  if (step == cleaning) return carry("cleaning");
  if (step == playing) return carry("playing");
  if (step >= finished && global.EnemiesDefeated > 0 && !global.quest_finished[1]) {
    const Way way = wayOn("hint");  // later, the elder knows it
    return read(way.words, way.telling);
  }
  const bool firstFight = step == finished && global.EnemiesDefeated == 0 && partner.EvoStage >= 2;
  if (step != growing && !firstFight) return "";
  // Whoever is ill or hurt neither trains nor fights, and a second Protein would make it ill.
  constexpr double sick = 20, proteinHarms = 15;
  if (partner.doente >= sick) return owned(Item::medicine) > 0 ? carry("sick") : reminder("resting");
  if (partner.machucado > 0 && owned(Item::bandage) > 0) return carry("hurt");
  if (firstFight) return reminder(weak() ? "weak" : "first fight");
  if (!tired) return reminder("growing");
  if (owned(Item::protein) > 0 && partner.doente + proteinHarms < sick) return carry("tired");
  return reminder("resting");
}

void Reminder::create() {
  onScreen = true;
  depth = -320;
}

void Reminder::draw(Canvas& canvas) {
  if (blocked(asking | keyboardOpen | changingRoom)) return;
  const std::string words = whatToDo();
  if (words.empty()) return;
  constexpr int width = 214;
  const int height = words.find('\n') != words.npos ? 32 : 22;
  const auto* field = first<obj_PlayerTypeName>();
  const double top = field ? field->y + 25 : 1, middle = screenWidth / 2;
  canvas.draw(art::panel(width, height, art::Frame::speech), middle - width / 2, top);
  write(canvas, middle, top + height / 2, words, {.align = atMiddle, .upright = atMiddle});
}
