#include "evolution/requirements.h"

#include <array>

#include "art/art.h"
#include "record/items.h"
#include "screen/pieces.h"
#include "tables/challenges.h"
#include "tables/items.h"
#include "tables/species.h"

namespace {

// The symbols, as they are written in a label. The families come first, in their order.
constexpr std::array<std::string_view, 9> families = {"☺", "☻", "♪", "♦", "♣", "♠", "◘", "○", "◙"};
constexpr std::string_view heart = "♥", thessarkSign = "♫", acceleratorSign = "☼";

// One heart is twenty points of friendship, half a heart ten.
std::string hearts(double friendship) {
  const int full = int(friendship) / 20;
  std::string text(heart);
  if (full > 0) text += number(full);
  if (int(friendship) % 20 == 10) text += "½";
  return text;
}

std::string_view sign(int family) { return families[std::size_t(std::clamp(family, 1, 9) - 1)]; }

}  // namespace

double winRatio(const Monster& monster) {
  return monster.TotalBattles > 0 ? monster.vitoria / monster.TotalBattles * 100 : 0;
}

bool meets(const Requirement& wanted, const Monster& m) {
  using enum RequirementKind;
  const double a = wanted.a, trained = wanted.parameter == 0 ? m.atkTRAIN : m.defTRAIN;
  switch (wanted.kind) {
    case level: return m.level >= a;
    case experienceAtLeast: return m.familyExperience(wanted.parameter) >= a;
    case experienceAtMost: return m.familyExperience(wanted.parameter) <= a;
    case experienceOver: return m.dk >= m.hl;
    case friendshipAtLeast: return m.Friendship >= a;
    case friendshipAtMost: return m.Friendship <= a;
    case friendshipBetween: return m.Friendship >= a && m.Friendship <= wanted.b;
    case friendshipExactly: return m.Friendship == a;
    case winsAtLeast: return m.TotalBattles > 0 && winRatio(m) >= a;
    case winsAtMost: return winRatio(m) <= a;
    case thessark: return owned(Item::thessark) >= a;
    case accelerator: return owned(Item::accelerator) >= a;
    case heldItem: return m.HeldItem == wanted.parameter;
    case trainingAtLeast: return trained >= a;
    case trainingAtMost: return trained <= a;
    case trainingOver: return m.defTRAIN >= m.spdefTRAIN;
    case foes: return global.EnemiesDefeated >= a;
    case speciesOwned: return global.bios[wanted.parameter] == 2;
    case medal: return global.medal[wanted.parameter] == 1;
    case money: return global.Money >= a;
  }
  return false;
}

bool meets(const EvolutionVariant& all, const Monster& monster) {
  return std::ranges::all_of(all.requirements, [&](const Requirement& one) { return meets(one, monster); });
}

std::string label(const Requirement& wanted) {
  using enum RequirementKind;
  if (!wanted.label.empty()) return wanted.label;
  const std::string amount = number(wanted.a);
  const std::string training = wanted.parameter == 0 ? " Atk. Train." : " Def. Train.";
  switch (wanted.kind) {
    case level: return "Lv. " + amount + "+";
    case experienceAtLeast: return amount + "+" + std::string(sign(wanted.parameter)) + "Xp";
    case experienceAtMost: return amount + "-" + std::string(sign(wanted.parameter)) + "Xp";
    case experienceOver: return std::string(sign(Family::dark)) + "Xp > " + std::string(sign(Family::holy)) + "Xp";
    case friendshipAtLeast: return hearts(wanted.a) + (wanted.a < 100 ? "+" : "");
    case friendshipAtMost: return hearts(wanted.a) + "-";
    case friendshipBetween: return hearts(wanted.a) + "+ / " + hearts(wanted.b) + "-";
    case friendshipExactly: return hearts(wanted.a);
    case winsAtLeast: return amount + "%+ Win Ratio";
    case winsAtMost: return amount + "%- Win Ratio";
    case thessark: return std::string(thessarkSign) + amount;
    case accelerator: return std::string(acceleratorSign) + amount;
    case heldItem: return "Hold " + item(wanted.parameter).name;
    case trainingAtLeast: return amount + "+" + training;
    case trainingAtMost: return amount + "-" + training;
    case trainingOver: return "Def. Train. > SpDef. Train.";
    case foes: return "Foes defeat.: " + number(std::floor(wanted.a / 1000)) + "k+";
    case speciesOwned: return "Have " + species(wanted.parameter).name;
    case medal: {
      const Challenge* won = challenge(wanted.parameter);
      return "Have ''" + (won ? won->name : "") + "'' medal";
    }
    case money: return amount + "+ Bits";
  }
  return "";
}

namespace {

// Draws a symbol if the text begins with one, and says how wide it is and how many bytes it takes.
struct Symbol {
  double width = 0;
  std::size_t bytes = 0;
};
Symbol drawSymbol(Canvas& canvas, double x, double y, std::string_view text) {
  for (std::size_t i = 0; i < families.size(); i++)
    if (text.starts_with(families[i])) {
      canvas.draw(art::sprite("spr_Family"), int(i) + 1, x, y - 2);
      return {15, families[i].size()};
    }
  if (text.starts_with(heart)) {
    canvas.drawPart(art::sprite("spr_Heart").frame(0), {1, 0, 14, 15}, x, y - 1);
    return {13, heart.size()};
  }
  for (const auto& [sign, item] : {std::pair{thessarkSign, Item::thessark}, {acceleratorSign, Item::accelerator}})
    if (text.starts_with(sign)) {
      canvas.draw(art::sprite("spr_Items"), item, x + 7, y + 5, {.xscale = 0.5, .yscale = 0.5});
      return {14, sign.size()};
    }
  return {};
}

}  // namespace

void drawLabel(Canvas& canvas, double x, double y, std::string_view label, Colour colour) {
  while (!label.empty()) {
    const auto [width, bytes] = drawSymbol(canvas, x, y, label);
    x += width;
    label.remove_prefix(bytes);
    if (bytes > 0) continue;
    std::size_t plain = 1;
    // The letters up to the next symbol: those lie above all that names are written in.
    while (plain < label.size() && (unsigned char)label[plain] != 0xE2) plain++;
    const std::string_view words = label.substr(0, plain);
    write(canvas, x, y, words, {.colour = colour});
    x += art::text().width(words) + 1;
    label.remove_prefix(plain);
  }
}
