// Those who sell and make things: keepers of the shops in the towns, and merchants whose stalls turn up on the maps.
#include <algorithm>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "items/shop.h"
#include "items/sources.h"
#include "leaders/leaders.h"
#include "record/items.h"
#include "record/when.h"
#include "screen/dialogue.h"
#include "tables/items.h"
#include "tables/quests.h"
#include "tables/table.h"
#include "talk/people.h"
#include "talk/way.h"
#include "village/town.h"
#include "world/maps.h"
#include "world/scenery.h"

namespace {

constexpr int leaderShop = 38;
constexpr int tools = 7;  // a merchant who is only there at the very beginning

constexpr std::string_view words[] = {" greeting", " no money", " missing", " farewell"}, part = " part",
                           nothingBought = " farewell, nothing bought";

// Where somebody has no words of his own, those of a neighbour are heard.
struct Voice {
  std::string own, neighbour;
  std::string passage(std::string_view what) const {  // empty where neither has any
    for (const std::string& name : {own, neighbour})
      if (const std::string passage = name + std::string(what); isSaid(passage)) return passage;
    return {};
  }
};
void expectVoice(const Voice& voice, bool crafts, double look, std::string_view row) {
  const auto expect = [&](std::string_view what) {
    const std::string passage = voice.passage(what);
    expectPassage(passage.empty() ? voice.own + std::string(what) : passage, row);
  };
  for (const std::string_view word : words)
    if (crafts || word != words[Shop::noMaterials]) expect(word);
  if (crafts) expect(part);
  if (!voice.passage(nothingBought).empty()) expect(nothingBought);
  expectFace(voice.own, look);
}
std::function<void(Shop::Word)> speaks(Instance& keeper, Voice voice) {
  return [who = Ref<Instance>(keeper), voice = std::move(voice)](Shop::Word word) {
    std::string passage = word == Shop::farewellForNothing ? voice.passage(nothingBought) : "";
    if (passage.empty()) passage = voice.passage(words[std::min(word, Shop::farewell)]);
    if (who && !passage.empty()) say(*who, passage);
    const auto* open = first<Counter>();
    if (who && word == Shop::noMaterials && open) nameMissingPart(*who, voice.passage(part), open->chosen.materials);
  };
}

// ---- in the towns

struct Store {
  std::string_view name;
  double species = 0;
  bool crafts = false;
  std::vector<std::pair<int, double>> wares;  // and how many times its price each costs
};
const std::map<int, Store>& stores() {
  static const std::map<int, Store> all = [] {
    std::map<int, Store> all;
    for (const auto& row : Table("shops.tsv")) {
      Store one{row.text("name"), row.number("species"), row.number("crafts", 0) == 1, {}};
      for (const std::string_view ware : wordsOf(row.text("wares"))) one.wares.push_back(pairOf(ware, '*', 1));
      all[row.whole("id")] = std::move(one);
    }
    return all;
  }();
  return all;
}

// Stores of one name belong together: whom words are missing borrows those of the first.
Voice voiceOf(int shop, const Store& store) {
  const auto first = std::ranges::find(stores(), store.name, [](const auto& one) { return one.second.name; });
  return {'S' + std::to_string(shop), 'S' + std::to_string(first->first)};
}

// As his name stands over his words.
std::string_view keeperOf(int shop) {
  const std::string greeting = voiceOf(shop, stores().at(shop)).passage(words[Shop::greeting]);
  return passages().lower_bound(greeting)->second[0].speaker;
}

// What two keepers have to tell before they sell anything.
struct News {
  int shop;
  When when;
  std::string_view words;
  Milestone sets;
};
const std::vector<News>& keepersNews() {
  static const std::vector<News> all = {{7, "done4 quest17=22 foes450", "S7.22", {Quest::story, 23}},
                                        {9, "done6 quest17=23 foes460", "S9.23", {Quest::story, 24}}};
  return all;
}

class Shopkeeper : public Character {
 public:
  const Store& store;
  Shopkeeper(int shop, const Store& store) : Character(shop, manner::shopkeeper), store(store) {
    constexpr int mustache = 35;
    called = store.crafts ? "obj_Crafting_NPC" : "obj_Vendedor_Cidade";
    look = store.species;
    if (shop == mustache) rest = "idleB";
  }
  std::string_view name() const override { return keeperOf(int(ID)); }
  Balloon balloon() const override { return tells() ? Character::news : silent; }
  void talk() override {
    if (const News* first = tells()) {
      say(*this, first->words);
      return reach(first->sets);
    }
    if (ID == leaderShop) return openCrafting();
    Shop shop{.name = std::string(store.name), .keeper = int(look)};
    for (const auto& [item, times] : store.wares)
      shop.wares.push_back(store.crafts ? crafted(item) : forSale(item, times));
    shop.says = speaks(*this, voiceOf(int(ID), store));
    openShop(std::move(shop));
  }

 private:
  const News* tells() const {
    for (const News& one : keepersNews())
      if (one.shop == ID && one.when.holds()) return &one;
    return nullptr;
  }
};

// ---- on the maps

struct Line {
  std::vector<int> oneOf;
  int least, most;
};
struct Merchant {
  int shop;
  double species;
  std::string_view name;
  When stays;
  std::vector<std::pair<When, std::vector<Line>>> stocks;  // the first that holds
  // A farewell that is heard once, and what comes of it.
  When once = "never";
  std::string_view words = {};
  void (*then)() = [] {};
};
Voice voiceOf(int number, const Merchant& merchant) {
  return {'M' + std::to_string(number), 'S' + std::to_string(merchant.shop)};
}
const std::vector<Merchant>& merchants() {
  static const std::vector<Merchant> all = {
      {1,
       574,
       "Short Bakery Stand",
       "",
       {{"", {{{19}, 10, 19}, {{452}, 8, 15}, {{82}, 3, 6}}}},
       "done17 city>=6 quest28=0",
       "M1 farewell, city safe",
       [] { global.quest[28] = 1; }},
      {2,
       245,
       "Dipoath's Sewing Stand",
       "",
       {{"", {{{92, 93}, 1, 3}, {{94, 95}, 1, 3}, {{96, 97}, 1, 3}, {{98, 99}, 1, 3}, {{100, 101}, 1, 3}}}},
       "!skin1 done27 item92>=5 item93>=5 item94>=5 item95>=5 item96>=5 item97>=5 item98>=5 item99>=5 item100>=5 "
       "item101>=5",
       "M2 farewell, ten robes",
       [] { global.SkinUnlocked[1] = 1; }},
      {3,
       473,
       "Flora's Flowers Floriculture",
       "",
       {{"medal16 medal92",
         {{{103, 104, 117, 118}, 3, 5},
          {{106, 108, 115, 113, 107}, 3, 5},
          {{109, 110, 119}, 2, 3},
          {{111, 116, 120, 121}, 1, 1},
          {{105, 112, 114, 203, 204}, 1, 1}}},
        {"medal16",
         {{{103, 104, 117, 118}, 3, 5},
          {{106, 108, 115}, 3, 5},
          {{109, 110, 119}, 2, 3},
          {{111, 116}, 1, 1},
          {{105, 112, 114}, 1, 1}}},
        {"", {{{103, 104}, 3, 5}, {{106, 108}, 3, 5}, {{109, 110}, 2, 3}, {{111}, 1, 1}, {{105, 112, 114}, 1, 1}}}}},
      {4,
       31,
       "Boulder Shop Madoax and Co.",
       "",
       {{"medal17",
         {{{132, 133, 134, 138, 139}, 4, 9},
          {{122, 126, 136, 130}, 3, 5},
          {{123, 127, 124, 125, 137}, 2, 3},
          {{128, 129, 131}, 2, 3}}},
        {"", {{{132, 133, 134}, 4, 9}, {{122, 126, 136}, 3, 5}, {{123, 127}, 2, 3}, {{128, 129}, 2, 3}}}}},
      {5,
       82,
       "The Scarlet Carapace Emporium",
       "!quest39 !done39",
       {{"", {{{58}, 5, 9}, {{59}, 5, 9}, {{60}, 5, 9}}}},
       "done17",
       "M5 farewell, land in the city",
       [] { global.quest[39] = 1; }},
      {6, 582, "Krovxiath's Aroma Haven", "", {{"", {{{168}, 4, 5}, {{169}, 3, 4}, {{170}, 2, 3}, {{171}, 1, 2}}}}},
      {7, 36, "Monochrome Tools'n Items", "", {{"", {{{3}, 5, 5}, {{4}, 5, 5}, {{184}, 5, 5}}}}},
      {20,
       465,
       "Vivgaova Fishing Baits",
       "done13 !done37",
       {{"", {{{256}, 3, 6}, {{257}, 3, 6}, {{258}, 2, 4}, {{259}, 2, 4}}}},
       "done36 !done37",
       "M8 farewell, fishmonger open",
       [] { global.quest_finished[37] = 1; }},
      {28, 469, "Amplification Stock", "quest53 done53", {{"", {{{343}, 3, 4}, {{344}, 2, 3}, {{345}, 1, 2}}}}},
  };
  return all;
}

// A stall with its merchant. It is gone as soon as one has taken leave.
class obj_Vendedor : public Character {
 public:
  const Merchant& merchant;
  obj_Vendedor(int number, const Merchant& merchant) : Character(number, manner::passerby), merchant(merchant) {
    look = merchant.species;
    image_xscale = -1;
  }
  std::string_view name() const override { return merchant.name; }
  void live() override {
    static constexpr Box stallToo{-74, -52, 18, 2};  // behind his back
    shape = &stallToo;
    if (!merchant.stays.holds() && mayTalk()) destroy();
  }
  void talk() override {
    Shop shop{.name = std::string(merchant.name), .keeper = int(look)};
    for (const auto& [when, lines] : merchant.stocks)
      if (when.holds()) {
        for (const Line& line : lines) {
          Ware ware = forSale(line.oneOf[std::size_t(randomWhole(0, int(line.oneOf.size()) - 1))]);
          ware.stock = randomWhole(line.least, line.most);
          shop.wares.push_back(std::move(ware));
        }
        break;
      }
    shop.says = [this, usual = speaks(*this, voiceOf(int(ID), merchant))](Shop::Word word) {
      if (word < Shop::farewell || !merchant.once.holds()) return usual(word);
      merchant.then();
      say(*this, merchant.words);
    };
    shop.closed = [who = Ref<obj_Vendedor>(*this)] {
      if (who) who->destroy();
    };
    openShop(std::move(shop));
  }
  void draw(Canvas& canvas) override {
    drawShadow(canvas, x + 34, y - 6, 34);
    canvas.draw(art::sprite("stall"), int(ID) - 1, x + 34, y - 6);
    Character::draw(canvas);
  }
};

// Now and then one of them sets up his stall. Each comes once before any comes again.
class obj_Wild_Seller_Spawner : public Instance {
 public:
  void create() override { alarm[0] = random(300, 800); }
  void ring(int) override {
    alarm[0] = random(400, 650);
    if (exists<obj_Vendedor>() || !mayTalk() || randomWhole(0, 5) != 1 || !findPlace()) return;
    if (waiting.empty()) waiting = {1, 2, 3, 4, 5, 6, 8, 9};
    const std::size_t next = std::size_t(randomWhole(0, int(waiting.size()) - 1));
    const int number = waiting[next];
    waiting.erase(waiting.begin() + std::ptrdiff_t(next));
    const Merchant& merchant = merchants()[std::size_t(number - 1)];
    if (merchant.stays.holds()) spawn<obj_Vendedor>(x, y, number, merchant);
  }

 private:
  // Dry, in sight, and nobody else's.
  bool findPlace() {
    constexpr double margin = 50;
    constexpr int most = 200;
    for (int tries = 0; tries < most; tries++) {
      x = random(margin, room().width - margin), y = random(margin, room().height - margin);
      const Box stall{x - 24, y - 52, x + 76, y + 6};
      if (!walled(stall) && !lies<obj_water>(stall) && !lies<obj_Lava>(stall) && !lies<StallOnly>(stall) &&
          !lies<Scenery>(stall) && !lies<Character>(stall))
        return true;
    }
    return false;
  }

  std::vector<int> waiting;
};

void tellOfKeepers(std::vector<Aim>& aims) {
  for (const News& one : keepersNews())
    aims.push_back({.map = &maps()[logInVillage], .lacks = one.when.lacks(), .name = keeperOf(one.shop)});
  const auto* stall = first<obj_Vendedor>();
  for (const Merchant& one : merchants())
    if (one.stays.holds() && one.once.holds())
      aims.push_back(
          {.map = stall && &stall->merchant == &one ? here() : nullptr, .kind = "merchant", .name = one.name});
}

void tellOfStores(int item, std::vector<Source>& found) {
  for (const auto& [shop, store] : stores()) {
    const auto sold = std::ranges::find(store.wares, item, &std::pair<int, double>::first);
    const Map* town = sold == store.wares.end() ? nullptr : townOf("shop", shop);
    if (!town) continue;
    const Ware ware = store.crafts ? crafted(item) : forSale(item, sold->second);
    Source source{store.crafts ? "bench" : "shop", town, keeperOf(shop), minutesToEarn(ware.price), ware.price};
    const bool ready = std::ranges::all_of(ware.materials, [&source](const Material& part) {
      const Source where = sourceOf(part.item);
      source.minutes += part.count * where.minutes;
      return owned(part.item) >= part.count || !where.kind.empty();
    });
    if (ready) found.push_back(source);
  }
}

void tellOfMerchants(int item, std::vector<Source>& found) {
  constexpr double round = 14;  // minutes until the same one comes again
  for (const Merchant& one : merchants()) {
    if (!one.stays.holds() || &one == &merchants()[tools - 1]) continue;
    const auto stock = std::ranges::find_if(one.stocks, [](const auto& stock) { return stock.first.holds(); });
    for (const Line& line : stock->second)
      if (const auto lots = std::ranges::count(line.oneOf, item); lots > 0) {
        const double pieces = double(lots) / double(line.oneOf.size()) * (line.least + line.most) / 2;
        const double price = forSale(item).price;
        found.push_back({"stall", nullptr, one.name, round / pieces + minutesToEarn(price), price});
      }
  }
}

void expectKeepers() {
  for (const auto& [number, store] : stores()) {
    const auto wrong = [&](const auto&... what) { complain("shops.tsv: ", store.name, " (", number, ") ", what...); };
    expectVoice(voiceOf(number, store), store.crafts, store.species, store.name);
    for (const auto& [ware, times] : store.wares) {
      if (item(ware).buy <= 0) wrong("sells item ", ware, ", which has no price in items.tsv");
      if (store.crafts && !recipe(ware)) wrong("makes item ", ware, ", but recipes.tsv does not tell out of what");
    }
  }
  for (const auto& row : Table("recipes.tsv"))
    if (std::ranges::none_of(stores(), [made = row.whole("item")](const auto& one) {
          return one.second.crafts && std::ranges::count(one.second.wares, made, &std::pair<int, double>::first) > 0;
        }))
      row.wrong("item", "is made by nobody in shops.tsv");
  for (int number = 1; const Merchant& one : merchants()) {
    if (!art::hasLook(one.species)) complain(one.name, " belongs to somebody whom creatures.tsv does not have");
    expectVoice(voiceOf(number++, one), false, one.species, "");
    if (!one.words.empty()) expectPassage(one.words);
  }
  for (const News& one : keepersNews()) expectPassage(one.words);
}

}  // namespace

Character& openCounter(int shop, double x, double y, bool left) {
  auto& keeper = spawn<Shopkeeper>(x, y, shop, stores().at(shop));
  keeper.image_xscale = left ? -1 : 1;
  return keeper;
}

void addShops() {
  expectKeepers();
  tellAims("keepers", tellOfKeepers);
  tellSources("stores", {"shop", "bench"}, tellOfStores);
  tellSources("merchants", {"stall"}, tellOfMerchants);
  comeWithClock("merchants", [](const Map& map) {
    if (!map.hunting()) return;
    spawn<obj_Wild_Seller_Spawner>(-50, -50);
    if (map.id == villageOfOstrevel && global.quest_finished[1] == 0)
      spawn<obj_Vendedor>(544, 320, tools, merchants()[tools - 1]);
  });
}
