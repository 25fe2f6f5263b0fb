// The things worth wanting.
#pragma once
#include <string>
#include <vector>

struct Item {
  // Those that rules speak of.
  static constexpr int smallMeat = 1, bigMeat = 2, bandage = 3, medicine = 4, zuvoCloneS = 9, broom = 10, potty = 11,
                       blueApple = 12, protein = 13, anchovy = 14, ball = 56, syrup = 57, blueDiamante = 84,
                       greenMalachite = 85, thessark = 205, accelerator = 207, modeSelector = 208, dragonPastille = 315,
                       dragonVitamin = 324, resetCoin = 364;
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
  std::string text, restriction, name;  // two are called otherwise there than in the shops
};
const PowerUp* powerUp(int item);

// What a crafting station takes for one piece.
struct Recipe {
  int first = 0, count1 = 0, second = 0, count2 = 0;
};
const Recipe* recipe(int item);
