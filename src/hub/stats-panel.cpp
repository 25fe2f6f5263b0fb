#include <charconv>

#include "art/art.h"
#include "art/interface/panels.h"
#include "core/sound.h"
#include "core/text.h"
#include "hub/main-room.h"
#include "pet/pet.h"

namespace {

constexpr double panelLeft = 377, fullyDown = 207, slideSpeed = 25, hidden = 201, line = 15;
constexpr int openedByLessons = 18;
constexpr Colour red = 0xffff6a5a;
constexpr Box handle{0, 187, 161, 207};  // only its lowest edge is tapped, so that the rest can be read in peace

std::string number(double value) {
  char digits[32];
  return {digits, std::to_chars(digits, digits + sizeof digits, std::round(value * 100) / 100).ptr};
}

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

struct Stat {
  std::string_view name;
  double Monster::*base, Monster::*individual, Monster::*trained, Monster::*held, Monster::*condition;
};
constexpr Stat stats[] = {
    {"Atk", &Monster::atkBASE, &Monster::atkIV, &Monster::atkTRAIN, &Monster::HI_Atk_PLUS, &Monster::AtkFX},
    {"Def", &Monster::defBASE, &Monster::defIV, &Monster::defTRAIN, &Monster::HI_Def_PLUS, nullptr},
    {"Sp.Atk", &Monster::spatkBASE, &Monster::spatkIV, &Monster::spatkTRAIN, &Monster::HI_SpAtk_PLUS,
     &Monster::SpAtkFX},
    {"Sp.Def", &Monster::spdefBASE, &Monster::spdefIV, &Monster::spdefTRAIN, &Monster::HI_SpDef_PLUS, nullptr},
};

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

bool obj_Zuvo_Info::ready() { return global.Tutorial[1] >= openedByLessons; }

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
  double row = y + 8;
  const auto label = [&](std::string_view text) {
    draw_set_format(art::text(), white, atStart, atStart);
    draw_text_shadow(canvas, left, row, text, quiet, black);
  };
  const auto value = [&](double at, const std::string& text, Colour colour) {
    draw_set_format(art::text(), white, atStart, atEnd);
    draw_text_shadow(canvas, at, row, text, colour, black);
  };
  const auto bar = [&](std::string_view name, double now, double most, art::Ramp ramp) {
    label(name);
    value(right, number(now) + "/" + number(most), white);
    art::drawBar(canvas, left, row + 10, 141, 5, share(now, most), ramp);
    row += 18;
  };
  bar("HP", monster.hp, monster.maxhp, art::LEAF);
  bar("XP", monster.xp, monster.Maxxp, art::BLUE);
  for (const Stat& stat : stats) {
    label(stat.name);
    value(right - 52, number((monster.*stat.base + monster.*stat.individual) * monster.level), yellow);
    const double bonus = monster.*stat.trained + monster.*stat.held;
    if (bonus > 0) value(right - 14, "+ " + number(bonus), red);
    if (stat.condition && monster.*stat.condition > 0)
      canvas.draw(art::sprite("spr_Status_Cond"), int(monster.*stat.condition), right - 12, row - 2);
    row += line;
  }
  label("Spirit");
  value(right - 52, number(monster.spirit), yellow);
  if (monster.spiritTRAIN > 0) value(right - 14, "+ " + number(monster.spiritTRAIN), red);
  row += line;
  label("Friends");
  const Sprite& hearts = art::sprite("spr_Hearts");
  canvas.drawPart(hearts.frame(0), {0, 0, monster.Friendship * 0.69, double(hearts.height)}, right - 69, row - 2);
  row += line;
  const std::pair<std::string_view, std::string> lines[] = {
      {"Age", number(std::floor(monster.age)) + "/" + number(monster.lifespan)},
      {"Hunger", std::string(hungerWord(monster))},
      {"Health", std::string(healthWord(monster))},
      {"Energy", monster.Energy >= 100 ? "Full Energy!" : number(monster.Energy) + "/100"}};
  for (const auto& [name, text] : lines) {
    label(name);
    value(right, text, white);
    row += line;
  }
}
