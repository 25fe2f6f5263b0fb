#include "art/script/script.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <ranges>

#include "tables/data.h"
#include "tables/table.h"

namespace art {
namespace {

const std::map<std::string_view, Drawing>& signs() {
  static const auto all = readDrawings("art/signs.txt");
  return all;
}

std::vector<Spot> spots(const std::vector<float>& numbers) {
  std::vector<Spot> all;
  for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) all.push_back({numbers[i], numbers[i + 1]});
  return all;
}

bool isTouch(char c) { return c == '+' || c == '-' || c == '~'; }  // that ends the name of a colour

struct Shape {
  char letter;
  int numbers;  // at least
};
constexpr Shape shapes[] = {{'o', 3}, {'n', 3}, {'u', 3}, {'b', 4}, {'c', 4}, {'p', 6}, {'r', 4},
                            {'g', 5}, {'k', 6}, {'l', 5}, {'z', 4}, {'x', 2}, {'s', 2}, {'t', 1}};

bool isShape(std::string_view head) {
  return head.size() > 1 && (std::isdigit(static_cast<unsigned char>(head[1])) || head[1] == '-' || head[1] == '.');
}

}  // namespace

struct Script::Recipes : std::map<std::string_view, Script> {};

// The recipes stand in the order in which they build on each other.
const Script::Recipes& Script::recipes() {
  static const Recipes all = [] {
    Recipes made;
    readLines("art/recipes.txt", dataFile("art/recipes.txt"), [&made](std::string_view line) {
      if (line[0] == '#') return;
      const std::string_view head = line.substr(0, line.find(' '));
      const auto parts = split(head, ':');
      Script recipe;
      for (const std::string_view colour : parts | std::views::drop(1)) recipe.usual.push_back(look(colour));
      recipe.read(line.substr(head.size()), made);
      if (!made.emplace(parts[0], std::move(recipe)).second) complain('"', parts[0], "\" stands twice");
    });
    return made;
  }();
  return all;
}

Script::Script(std::string_view text) { read(text, recipes()); }

Script::Look Script::look(std::string_view word) {
  Look look;
  std::string_view name = word;
  for (; !name.empty() && isTouch(name.back()); name.remove_suffix(1)) {
    look.tones += name.back() == '+' ? 1 : name.back() == '-' ? -1 : 0;
    look.joined |= name.back() == '~';
  }
  if (name.empty()) return look;
  if (name[0] == '$') {
    look.given = numberOf<int>(name.substr(1));
    return look;
  }
  look.material = materialNamed(name);
  if (const auto sign = signs().find(name); sign != signs().end()) look.sign = &sign->second;
  if (look.material < 0 && !look.sign) complain('"', word, "\" is no colour or sign");
  return look;
}

void Script::read(std::string_view text, const Recipes& known) {
  for (const std::string_view word : wordsOf(text)) {
    const auto parts = split(word, ':');
    const std::string_view head = parts[0];
    Step step;
    std::vector<std::string_view> numbers;
    if (isShape(head)) {
      step.letter = char(std::tolower(static_cast<unsigned char>(head[0])));
      step.dye = std::isupper(static_cast<unsigned char>(head[0]));
      const auto known = std::ranges::find(shapes, step.letter, &Shape::letter);
      if (known == std::end(shapes)) complain('"', word, "\" is no shape");
      numbers = split(head.substr(1), ',');
      if (step.letter == 's') {
        if (numbers.size() != 3) complain('"', word, "\" needs a place and the name of a sign");
        step.looks.push_back(look(numbers.back()));
        numbers.pop_back();
      }
      if (int(numbers.size()) < known->numbers) complain('"', word, "\" has too few numbers");
    } else {
      const std::size_t at = head.find('@');
      const auto recipe = known.find(head.substr(0, at));
      if (recipe == known.end()) complain('"', word, "\" is no thing of recipes.txt");
      step.recipe = &recipe->second;
      if (at != head.npos) numbers = split(head.substr(at + 1), ',');
    }
    for (const std::string_view one : numbers) step.numbers.push_back(numberOf<float>(one));
    for (const std::string_view colour : parts | std::views::drop(1)) step.looks.push_back(look(colour));
    steps.push_back(std::move(step));
  }
}

void Script::draw(Relief& relief, const std::vector<Look>& given, Placement place) const {
  // What "$2" means here, with the tones that were asked for in both places.
  const auto meant = [&](Look look) {
    if (!look.given) return look;
    Look chosen = std::size_t(look.given) <= given.size() ? given[look.given - 1] : Look{};
    chosen.tones += look.tones;
    chosen.joined |= look.joined;
    return chosen;
  };
  for (const Step& step : steps) {
    const auto& v = step.numbers;
    const auto numberOr = [&](std::size_t i, float otherwise) { return i < v.size() ? v[i] : otherwise; };
    if (step.recipe) {
      std::vector<Look> looks = step.recipe->usual;
      for (std::size_t i = 0; i < step.looks.size(); i++) {
        if (i >= looks.size()) looks.emplace_back();
        const Look look = meant(step.looks[i]);
        if (look.material >= 0 || look.sign || look.tones) looks[i] = look;
      }
      step.recipe->draw(
          relief, looks,
          v.empty() ? place : place.inside(numberOr(0, 12), numberOr(1, 12), numberOr(2, 1), numberOr(3, 0)));
    } else if (step.letter == 't') {
      place = place.inside(numberOr(2, 12), numberOr(3, 12), numberOr(1, 1), numberOr(0, 0));
    } else {
      const bool isSign = step.letter == 's';
      const Look colour = step.looks.size() > std::size_t(isSign) ? meant(step.looks.back()) : Look{};
      const Coat coat = {colour.material, colour.tones, step.dye, colour.joined};
      shape(relief, step, coat, isSign ? meant(step.looks[0]).sign : nullptr, place);
    }
  }
}

void Script::shape(Relief& relief, const Step& step, const Coat& coat, const Drawing* sign, const Placement& place) {
  const auto& v = step.numbers;
  switch (step.letter) {
    case 'o': return relief.add({Body::ball, v}, coat, place);
    case 'n': return relief.add({Body::dome, v}, coat, place);
    case 'u': return relief.add({Body::bowl, v}, coat, place);
    case 'b': return relief.add({Body::box, v}, coat, place);
    case 'c': return relief.add({Body::pillar, v}, coat, place);
    case 'p': return relief.add({Body::polygon, v}, coat, place);
    case 'r': return relief.add({Body::ring, v}, coat, place);
    case 'g': return relief.add(star(v[0], v[1], v[2], v[3], int(v[4]), v.size() > 5 ? v[5] : 0), coat, place);
    case 'k': return relief.add(curve(v), coat, place);
    case 'l': return relief.add({Body::tube, {v[0], v[1], v[4], v[2], v[3], v.back()}}, coat, place);
    case 'z': return relief.line(spots(v), coat, place);
    case 'x': return relief.add(spots(v), coat, place);
    case 's':
      if (sign) relief.sign(*sign, {v[0], v[1]}, coat, place);
  }
}

Picture Script::picture(int width, int height) const {
  Relief relief(width, height);
  draw(relief, usual, {});
  return relief.picture();
}

Picture Script::thing(float size, float turn) const {
  constexpr float longest = 1.4f;  // a long thing that is turned reaches beyond the square it fills when upright
  const int box = int(std::ceil(size * longest)) + 2;
  Relief relief(box, box);
  draw(relief, usual, Placement{}.inside(box / 2.f, box / 2.f, size / 24, turn));
  return relief.picture();
}

}  // namespace art
