#include "hub/main-room.h"
#include "pet/pet.h"
#include "record/steps.h"
#include "screen/pieces.h"
#include "screen/sound.h"

namespace {

constexpr double panelLeft = 377, fullyDown = 207, slideSpeed = 25, hidden = 201, line = 15;
constexpr Box handle{0, 201, 161, 214};  // only its lowest edge is tapped, so that the rest can be read in peace

std::string_view hungerWord(const Monster& m) {
  return m.fome <= 100 ? "Satisfied" : m.fome <= 300 ? "Hungry" : m.fome <= 650 ? "Very Hungry" : "Starving!";
}

std::string_view healthWord(const Monster& m) {
  const auto* pet = first<obj_Zuvo>();
  if (pet && pet->acao == obj_Zuvo::dying) return "Dead...";
  if (m.doente >= 60) return "Dying!";
  if (m.doente >= 40) return "Very Sick";
  if (m.doente >= 20) return "Sick";
  const bool losing = m.TotalBattles > 0 && m.vitoria / m.TotalBattles * 100 < 30 && m.derrota > 70 + m.level;
  return losing ? "Losing its will..." : m.machucado > 0 ? "Hurt" : "Healthy";
}

}  // namespace

void obj_Zuvo_Info::create() {
  onScreen = true;
  depth = -350;
  sprite = &art::sprite("spr_Zuvo_Info");
  shape = &handle;
  blockedBy = guideThere | asking | changingRoom;
  YY = global.StatsAberto == 1 ? fullyDown : 0;
  x = panelLeft;
  y = YY - hidden;
}

bool obj_Zuvo_Info::ready() { return global.Tutorial[home] >= Step::panel; }

void obj_Zuvo_Info::act() {
  global.StatsAberto = global.StatsAberto == 1 ? 0 : 1;
  PlaySoundFX(global.StatsAberto == 1 ? "snd_ZuvoPad_ON" : "snd_ZuvoPad_OFF");
}

void obj_Zuvo_Info::step() {
  YY = within(YY + (global.StatsAberto == 1 ? slideSpeed : -slideSpeed), 0, fullyDown);
  y = YY - hidden;
  image_index = YY == fullyDown ? 1 : 0;
  Monster& monster = active();
  monster.computeStats();
  monster.hp = std::min(monster.hp, monster.maxhp);
}

void obj_Zuvo_Info::draw(Canvas& canvas) {
  canvas.draw(*sprite, int(image_index), x, y);
  if (YY == 0) return;
  const Monster& monster = active();
  const double left = x + 10, right = x + 151;
  constexpr int width = 141;
  drawGauge(canvas, left, y + 8, width, "HP", monster.hp, monster.maxhp, art::LEAF);
  drawGauge(canvas, left, y + 26, width, "XP", monster.xp, monster.Maxxp, art::BLUE);
  drawStats(canvas, left, y + 44, monster, {.value = 89, .bonus = 127, .condition = 129, .pitch = line});
  double row = y + 44 + 5 * line;
  const auto label = [&](std::string_view text) { write(canvas, left, row, text, {.colour = quiet}); };
  label("Friends");
  drawHearts(canvas, right - 69, row - 2, monster);
  row += line;
  const std::pair<std::string_view, std::string> lines[] = {
      {"Age", number(std::floor(monster.age)) + "/" + number(monster.lifespan)},
      {"Hunger", std::string(hungerWord(monster))},
      {"Health", std::string(healthWord(monster))},
      {"Energy", monster.Energy >= 100 ? "Full Energy!" : number(monster.Energy) + "/100"}};
  for (const auto& [name, text] : lines) {
    label(name);
    write(canvas, right, row, text, {.align = atEnd});
    row += line;
  }
}
