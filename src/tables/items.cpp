#include "tables/items.h"

#include <cmath>
#include <map>

#include "tables/table.h"

const std::vector<Item>& allItems() {
  static const std::vector<Item> all = [] {
    std::map<int, std::string_view> told;
    const Table descriptions("item-descriptions.tsv");
    for (const auto& row : descriptions) told[row.whole("id")] = row.text("description");
    std::vector<Item> items;
    for (const auto& row : Table("items.tsv")) {
      Item one;
      one.id = row.whole("id");
      one.name = row.text("name");
      one.buy = row.number("buy");
      one.sell = row.number("sell", std::floor(one.buy / 2));
      one.category = row.whole("category");
      one.description = told[one.id];
      items.push_back(std::move(one));
    }
    return items;
  }();
  return all;
}

const Item& item(double id) {
  static const Item nothing;
  static const auto byId = [] {
    std::map<int, const Item*> all;
    for (const Item& one : allItems()) all[one.id] = &one;
    return all;
  }();
  const auto found = byId.find(int(id));
  return found == byId.end() ? nothing : *found->second;
}
