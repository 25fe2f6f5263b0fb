#include "screen/pieces.h"

#include <charconv>

#include "engine/numbers.h"

namespace {

void drawMarks(Canvas& canvas, double x, double y, double stage, double family, double element, double attribute,
               const Look& look) {
  canvas.draw(art::sprite("spr_EvoStage"), int(stage), x, y + 4, look);
  canvas.draw(art::sprite("spr_Family"), int(family), x + 12, y, look);
  canvas.draw(art::sprite("spr_ElemAttribute"), int(element), x + 27, y, look);
  canvas.draw(art::sprite("spr_Attribute"), int(attribute), x + 42, y + 1, look);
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

std::string number(double value) {
  char digits[400];
  const double rounded = std::round(value * 100) / 100;
  return {digits, std::to_chars(digits, digits + sizeof digits, rounded, std::chars_format::fixed).ptr};
}

std::string grouped(double value) {
  std::string text = number(std::trunc(value));
  const int first = text.starts_with('-') ? 1 : 0;
  for (int at = int(text.size()) - 3; at > first; at -= 3) text.insert(std::size_t(at), 1, ',');
  return text;
}

std::string shortened(double value, double from) {
  constexpr double thousand = 1e3, million = 1e6;
  if (value < from) return number(std::floor(value));
  return value < million ? number(std::floor(value / thousand)) + "k" : number(std::floor(value / million)) + "M";
}

void drawItem(Canvas& canvas, double item, double x, double y, const Thing& how) {
  if (how.slot > 0) canvas.draw(art::slot(how.slot, how.chosen), x - how.slot / 2, y - how.slot / 2, how.look);
  if (item <= 0) return;
  Look look = how.look;
  if (how.count && *how.count <= 0) look = missing;
  canvas.draw(art::sprite("spr_Items"), int(item), x, y, look);
  if (how.count) drawAmount(canvas, x + how.reach, y + how.reach - 9, "x" + number(*how.count), look.alpha);
}

void drawAmount(Canvas& canvas, double x, double y, std::string_view amount, double alpha) {
  canvas.rectangle({x - art::text().width(amount) - 2, y, x + 2, y + 11}, art::shade(art::INK), 0.8 * alpha);
  write(canvas, x, y, amount, {.colour = art::withAlpha(white, int(255 * alpha)), .align = atEnd});
}

void drawIcon(Canvas& canvas, const Monster& monster, double x, double y, double scale) {
  canvas.draw(pictureOf(monster, "icon"), 0, x, y, {.xscale = scale, .yscale = scale});
}

const Sprite& pictureOf(const Monster& monster, std::string_view pose) {
  // Eggs are counted in tenths, by their families.
  if (monster.egg())
    return art::sprite("egg" + number(std::round(monster.zuvo * 10)) + (pose == "icon" ? "_icon" : "_idle"));
  const Species& kind = species(monster.zuvo);
  for (const Skin& skin : kind.skins)
    if (skin.number == monster.Skin) return art::sprite(skin.strips + std::string(pose) + skin.ending);
  return art::sprite("d" + std::to_string(kind.id) + "_" + std::string(pose));
}

void drawMarks(Canvas& canvas, double x, double y, const Monster& monster, const Look& look) {
  drawMarks(canvas, x, y, monster.EvoStage, monster.family, monster.ElemAttribute, monster.atribute, look);
}

void drawMarks(Canvas& canvas, double x, double y, const Species& species, const Look& look) {
  drawMarks(canvas, x, y, species.stage, species.family, species.element, species.attribute, look);
}

void drawGauge(Canvas& canvas, double x, double y, int width, std::string_view word, double now, double most,
               art::Ramp ramp) {
  write(canvas, x, y, word, {.colour = quiet});
  write(canvas, x + width, y, number(now) + "/" + number(most), {.align = atEnd});
  art::drawBar(canvas, x, y + 10, width, 6, share(now, most), ramp);
}

void drawHearts(Canvas& canvas, double x, double y, const Monster& monster) {
  const Picture& hearts = art::sprite("spr_Hearts").frame(0);
  canvas.drawPart(hearts, {0, 0, double(hearts.width), double(hearts.height)}, x, y, missing);
  canvas.drawPart(hearts, {0, 0, share(monster.Friendship, 100) * hearts.width, double(hearts.height)}, x, y);
}

void drawStats(Canvas& canvas, double x, double y, const Monster& monster, const StatColumns& columns) {
  const auto row = [&](std::string_view name, double value, double bonus) {
    write(canvas, x, y, name, {.colour = quiet});
    write(canvas, x + columns.value, y, number(value), {.colour = yellow, .align = atEnd});
    if (bonus > 0) write(canvas, x + columns.bonus, y, "+ " + number(bonus), {.colour = red, .align = atEnd});
  };
  for (const Stat& stat : stats) {
    row(stat.name, (monster.*stat.base + monster.*stat.individual) * monster.level,
        monster.*stat.trained + monster.*stat.held);
    if (columns.condition > 0 && stat.condition && monster.*stat.condition > 0)
      canvas.draw(art::sprite("spr_Status_Cond"), int(monster.*stat.condition), x + columns.condition, y - 2);
    y += columns.pitch;
  }
  if (columns.rows > 4) row("Spirit", monster.spirit, monster.spiritTRAIN);
}
