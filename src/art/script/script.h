// Small pictures drawn from short texts: every item, and every solid thing that flies in a fight.
// data/art/recipes.txt tells the language and holds the things that many pictures share.
#pragma once
#include <string_view>
#include <vector>

#include "art/script/relief.h"

namespace art {

class Script {
 public:
  // Throws an error that names the word which it does not know.
  explicit Script(std::string_view text);

  Picture picture(int width = 24, int height = 24) const;
  // The thing alone, `size` pixels large and turned by degrees, in a square that holds it.
  Picture thing(float size, float turn = 0) const;

 private:
  // A colour or a sign, with the tones that are added to it; or the number of one that the recipe was given.
  struct Look {
    int material = -1;
    const Drawing* sign = nullptr;
    int given = 0;
    int tones = 0;
    bool joined = false;
  };
  struct Step {
    char letter = 0;  // of a shape, or 0 for a recipe
    bool dye = false;
    std::vector<float> numbers;
    std::vector<Look> looks;
    const Script* recipe = nullptr;
  };
  struct Recipes;
  static const Recipes& recipes();

  Script() = default;
  void read(std::string_view text, const Recipes& known);
  static Look look(std::string_view word);
  static void shape(Relief& relief, const Step& step, const Coat& coat, const Drawing* sign, const Placement& place);
  void draw(Relief& relief, const std::vector<Look>& given, Placement place) const;

  std::vector<Step> steps;
  std::vector<Look> usual;  // the colours of a recipe that is called without any
};

}  // namespace art
