// The things worth wanting.
#pragma once
#include <string>
#include <vector>

struct Item {
  int id = 0;
  std::string name;
  double buy = 0, sell = 0;
  int category = 0;
  std::string description;
};

const Item& item(double id);  // an unknown id gives an empty one
const std::vector<Item>& allItems();
