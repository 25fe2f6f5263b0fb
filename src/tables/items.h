// The things worth wanting.
#pragma once
#include <string>
#include <vector>

struct Item {
  int id = 0;
  std::string name;
  double buy = 0, sell = 0;
  int category = 0;
  std::string description;  // # breaks a line
};

const Item& item(double id);  // an unknown id gives an empty one
const std::vector<Item>& allItems();

// What a monster can hold: up to three effects in words, who may hold it, and what it adds to the holder's strength.
struct Equipment {
  std::vector<std::string> effects;
  std::string restriction;
  double atk = 0, spatk = 0, def = 0, spdef = 0;
};
const Equipment* equipment(int item);  // none for what cannot be held

// What changes a monster for good, as the screens for power-ups and special food tell it.
struct PowerUp {
  std::string text, restriction;
};
const PowerUp* powerUp(int item);

// What a crafting station takes for one piece.
struct Recipe {
  int first = 0, count1 = 0, second = 0, count2 = 0;
};
const Recipe* recipe(int item);
