#include "record/state.h"

#include <charconv>
#include <cmath>

#include "engine/device.h"

GameState global;

namespace {

constexpr std::size_t sizeOf(const Field& field) { return field.text ? sizeof(std::string) : sizeof(double); }

char* bytes(void* record) { return static_cast<char*>(record); }

void drawIndividual(Monster& monster, int most) {
  for (const auto value : Monster::individual) monster.*value = std::floor(random(0, most + 1));
  monster.computeStats();
  monster.hp = monster.maxhp;
}

// An empty hand: nothing in any field.
void clearHeld(Monster& held) {
  for (const Field& field : Monster::fields())
    if (!field.text) *reinterpret_cast<double*>(bytes(&held) + field.offset) = 0;
  held.zuvo = -1;
  held.Disponivel = 1;
}

void placeholderOpponent(Monster& opponent) {
  opponent.zuvo = 3;
  opponent.OGName = "NULL NAME";
  opponent.EvoStage = 3;
  opponent.family = 1;
  opponent.maxhpBASE = 100;
  opponent.atkBASE = 12;
  opponent.spatkBASE = 16;
  opponent.defBASE = 8;
  opponent.spdefBASE = 10;
  drawIndividual(opponent, 15);
}

FieldValue fieldOf(void* record, const std::vector<Field>& fields, std::string_view name, double index) {
  for (const Field& field : fields) {
    if (field.name != name) continue;
    const int cell = field.single ? 0 : int(index) - field.first;
    if (cell < 0 || cell >= field.count) return {};
    char* at = bytes(record) + field.offset + cell * sizeOf(field);
    return field.text ? FieldValue{nullptr, reinterpret_cast<std::string*>(at)}
                      : FieldValue{reinterpret_cast<double*>(at), nullptr};
  }
  return {};
}

}  // namespace

double& Monster::familyExperience(int family) {
  static double nowhere;
  double* const counters[] = {&nowhere, &dr, &bt, &in, &hl, &br, &aq, &mc, &dk, &pl};
  return *counters[family >= 1 && family <= 9 ? family : 0];
}

constexpr Monster::Five Monster::stats = {&Monster::maxhp, &Monster::atk, &Monster::spatk, &Monster::def,
                                          &Monster::spdef};
constexpr Monster::Five Monster::base = {&Monster::maxhpBASE, &Monster::atkBASE, &Monster::spatkBASE, &Monster::defBASE,
                                         &Monster::spdefBASE};
constexpr Monster::Five Monster::individual = {&Monster::hpIV, &Monster::atkIV, &Monster::spatkIV, &Monster::defIV,
                                               &Monster::spdefIV};
constexpr Monster::Five Monster::trained = {&Monster::hpTRAIN, &Monster::atkTRAIN, &Monster::spatkTRAIN,
                                            &Monster::defTRAIN, &Monster::spdefTRAIN};
constexpr Monster::Five Monster::worn = {&Monster::HI_HP_PLUS, &Monster::HI_Atk_PLUS, &Monster::HI_SpAtk_PLUS,
                                         &Monster::HI_Def_PLUS, &Monster::HI_SpDef_PLUS};

void Monster::computeStats() {
  for (std::size_t i = 0; i < stats.size(); i++)
    this->*stats[i] = (this->*base[i] + this->*individual[i]) * level + this->*trained[i] + this->*worn[i];
}

// The order of the draws is part of "same seed, same game".
void drawCharacter(Monster& monster) {
  monster.FavoriteFood = randomWhole(14, 25);
  monster.HatedFood = randomWhole(14, 25);
  if (monster.HatedFood == monster.FavoriteFood) monster.HatedFood = randomWhole(14, 25);
  monster.MaxPacience = monster.Pacience = std::floor(random(1, 6));
}

void gameStartDefaults() {
  *static_cast<GlobalFields*>(&global) = GlobalFields();
  global.MapUnlocked[17] = 1;  // the village where everybody starts
  const int gear[] = {26, 200, 66, 70};
  for (int i = 0; i < 4; i++) global.HuntGear[i + 1] = gear[i];
  const std::pair<Cells<1, 2>*, int> offers[] = {
      {&global.Chal_Lv01, 1}, {&global.Chal_Lv02, 33}, {&global.Chal_Lv03, 61}, {&global.Chal_Lv04, 93}};
  for (auto [cards, id] : offers) (*cards)[1] = id, (*cards)[2] = id + 1;
  global.Chal_Lv01[2] = 10;

  for (Monster& monster : global.slot) {
    monster = Monster();
    drawCharacter(monster);
    drawIndividual(monster, 30);
  }
  global.slot[1].zuvo = 0;
  global.held = global.opponent = Monster();
  clearHeld(global.held);
  placeholderOpponent(global.opponent);
  global.side = {};
}

std::vector<FieldCells> savedCells(GameState& state) {
  std::vector<FieldCells> all;
  for (const Field& field : GlobalFields::fields())
    if (!field.key.empty())
      all.push_back({field.name, &field, bytes(static_cast<GlobalFields*>(&state)) + field.offset, sizeOf(field),
                     field.first, field.count, field.key});
  for (const Field& field : Side::fields())
    if (!field.key.empty())
      all.push_back({"side." + field.name, &field, bytes(&state.side[0]) + field.offset, sizeOf(field), field.first, 1,
                     field.key});
  const auto slots = [&](const Field& field, const std::string& key) {
    all.push_back({"slot." + field.name, &field, bytes(&state.slot[1]) + field.offset, sizeof(Monster), 1,
                   GameState::slots, key});
  };
  for (const Field& field : Monster::fields()) slots(field, field.key);
  // Save files know this one by two keys; the second one stands.
  for (const Field& field : Monster::fields())
    if (field.name == "Disponivel") slots(field, "IsDisponivel");
  return all;
}

FieldValue findField(std::string_view name) {
  const std::size_t dot = name.find('.');
  std::string_view owner = name.substr(0, dot == name.npos ? 0 : dot);
  std::string_view rest = dot == name.npos ? name : name.substr(dot + 1);
  // Takes an index in brackets off a name.
  const auto index = [](std::string_view& word) {
    int value = -1;
    const std::size_t open = word.find('[');
    if (open == word.npos) return value;
    std::from_chars(word.data() + open + 1, word.data() + word.size(), value);
    word = word.substr(0, open);
    return value;
  };
  const int place = index(owner), cell = index(rest);
  if (owner.empty()) return fieldOf(static_cast<GlobalFields*>(&global), GlobalFields::fields(), rest, cell);
  Monster* monster = owner == "active"                                            ? &active()
                     : owner == "held"                                            ? &global.held
                     : owner == "opponent"                                        ? &global.opponent
                     : owner == "slot" && place >= 1 && place <= GameState::slots ? &global.slot[place]
                                                                                  : nullptr;
  if (monster) return fieldOf(monster, Monster::fields(), rest, cell);
  if (owner == "side" && (place == 0 || place == 1)) return fieldOf(&global.side[place], Side::fields(), rest, cell);
  return {};
}
