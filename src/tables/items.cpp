/*
 * Answers what an item is, what it does when held, what it changes for good and what crafting it
 * takes, each from a table read at the first request and then kept. The tables lean on each other:
 * the item list asks equipment() for effects, and powerUp() asks item() for names. Equipment must
 * therefore never ask for items while it is being read, or the first request would wait for
 * itself.
 */
#include "tables/items.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "tables/table.h"

namespace {

template <class T>
const T* find(const std::map<int, T>& all, int item) {
  const auto found = all.find(item);
  return found == all.end() ? nullptr : &found->second;
}

// Equipment ends with a line of its effects. Spirits and what is used up in battle tell theirs in their own words.
std::string withEffects(std::string description, int id) {
  constexpr int modeSelector = 208;
  const Equipment* held = equipment(id);
  // The first effect can be read without a test, since equipment() refuses a row that has none.
  if (!held || id == modeSelector || held->effects[0] == "Spirit Evolution" ||
      description.starts_with("(Consumable Item)"))
    return description;
  description += "##";
  // A # breaks a line, so those inside an effect become blanks. After that only the ## put in
  // above can end the text with #, which marks the first effect: two effects A and B give ##A / B.
  for (std::string effect : held->effects) {
    std::ranges::replace(effect, '#', ' ');
    description += (description.ends_with('#') ? "" : " / ") + effect;
  }
  return description;
}

}  // namespace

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
      // Without a price of its own an item sells for half, rounded down: bought for 25, sold for
      // 12.
      one.sell = row.number("sell", std::floor(one.buy / 2));
      one.category = row.whole("category");
      // An item without a description gets an empty one here, and its effects may still follow.
      one.description = withEffects(std::string(told[one.id]), one.id);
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
    // The pointers stay good because the list is complete and does not change any more.
    for (const Item& one : allItems()) all[one.id] = &one;
    return all;
  }();
  // The fraction is cut off, so 57.5 finds item 57.
  const auto found = byId.find(int(id));
  return found == byId.end() ? nothing : *found->second;
}

const Equipment* equipment(int item) {
  static const auto all = [] {
    std::map<int, Equipment> found;
    for (const auto& row : Table("equipment.tsv")) {
      Equipment one{{},
                    std::string(row.text("restriction")),
                    row.number("atk", 0),
                    row.number("spatk", 0),
                    row.number("def", 0),
                    row.number("spdef", 0)};
      // Empty columns leave no gap, so the effects stand one after another from the first place
      // on.
      for (const char* column : {"effect1", "effect2", "effect3"})
        if (const auto text = row.text(column); !text.empty()) one.effects.emplace_back(text);
      if (one.effects.empty()) row.wrong("effect1", "is missing");
      found[row.whole("item")] = std::move(one);
    }
    return found;
  }();
  return find(all, item);
}

const PowerUp* powerUp(int item) {
  static const auto all = [] {
    std::map<int, PowerUp> found;
    for (const auto& row : Table("power-ups.tsv")) {
      const int one = row.whole("item");
      const std::string_view name = row.text("name");
      found[one] = {std::string(row.text("text")), std::string(row.text("restriction")),
                    name.empty() ? ::item(one).name : std::string(name)};
    }
    return found;
  }();
  return find(all, item);
}

const Recipe* recipe(int item) {
  static const auto all = [] {
    std::map<int, Recipe> found;
    for (const auto& row : Table("recipes.tsv"))
      found[row.whole("item")] = {row.whole("first"), row.whole("count1"), row.whole("second"), row.whole("count2")};
    return found;
  }();
  return find(all, item);
}
