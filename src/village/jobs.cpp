#include "village/jobs.h"

#include <vector>

#include "art/art.h"
#include "art/interface/buttons.h"
#include "art/interface/panels.h"
#include "items/sources.h"
#include "record/items.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/pieces.h"
#include "screen/toasts.h"
#include "tables/quests.h"
#include "tables/table.h"
#include "talk/answers.h"
#include "talk/people.h"
#include "talk/way.h"
#include "world/lots.h"
#include "world/maps.h"

namespace {

// ---- a job and what it brings

struct Job {
  int worker, answer;
  double fee, frames;
  std::string_view firm;
  double look;
  int quest;
  double asks;  // at this stage of its quest the worker has come
  double &timer, &underWay;
  Cells<1, 6>&items, &quantity, &luck;
};
const Job jobs[] = {{1, 7, 1000, 27000, "Timberstrike Logging", 586, Quest::lumber, 4, global.Wood_Timer,
                     global.Wood_Ongoing, global.Wood, global.Wood_Quantity, global.Wood_ODD},
                    {2, 5, 1000, 27000, "Bedrock Quarry", 402, Quest::quarry, 1, global.Stone_Timer,
                     global.Stone_Ongoing, global.Stone, global.Stone_Quantity, global.Stone_ODD},
                    {3, 51, 5000, 54000, "Griova Expeditions", 579, Quest::expeditions, 3, global.Loot_Timer,
                     global.Loot_Ongoing, global.Loot, global.Loot_Quantity, global.Loot_ODD}};

bool hasCome(const Job& job) { return global.quest[job.quest] >= job.asks || global.quest_finished[job.quest] == 1; }
bool isBack(const Job& job) { return job.underWay == 1 && job.timer <= 0; }  // with what he found

struct Find {
  int job, row;
  std::vector<int> items;
  int least, most;
};
const std::vector<Find>& finds() {
  static const std::vector<Find> all = [] {
    std::vector<Find> all;
    for (const auto& row : Table("jobs.tsv"))
      all.push_back(
          {row.whole("job"), row.whole("row"), readLots(row.text("items")), row.whole("least"), row.whole("most")});
    return all;
  }();
  return all;
}

// What it will bring is decided when it begins.
void start(const Job& job) {
  job.timer = job.frames;
  job.underWay = 1;
  for (const Find& one : finds()) {
    if (one.job != job.worker) continue;
    job.items[one.row] = drawOf(one.items);
    job.quantity[one.row] = randomWhole(one.least, one.most);
    job.luck[one.row] = random(0, 100);
  }
}

// The first row is sure, the sixth comes once in a hundred times. What was taken is no longer there.
constexpr double odds[] = {101, 75, 60, 30, 10, 1};
bool brings(const Job& job, int row) { return job.items[row] > 0 && job.luck[row] < odds[row - 1]; }

void tellWhatIsBrought(int item, std::vector<Source>& found) {
  constexpr double minute = 60 * 30;
  for (const Job& job : jobs) {
    const double left = job.underWay == 1 ? std::max(0., job.timer) / minute : 0;
    double brought = 0;
    for (int row = 1; row <= int(std::size(odds)); row++)
      if (job.underWay == 1 && job.items[row] == item && brings(job, row)) brought += job.quantity[row];
    if (brought > 0)
      found.push_back({.kind = left > 0 ? "errand" : "find",
                       .map = &maps()[logInVillage],
                       .keeper = nameOf(job.look),
                       .minutes = left / brought,
                       .pieces = brought});
    double pieces = 0;  // each time, on average
    for (const Find& one : finds())
      if (one.job == job.worker)
        pieces += std::min(1., odds[one.row - 1] / 100) * (one.least + one.most) / 2 *
                  double(std::ranges::count(one.items, item)) / double(one.items.size());
    if (pieces > 0 && hasCome(job))
      found.push_back({left > 0 ? "next errand" : "worker", &maps()[logInVillage], nameOf(job.look),
                       (left + job.frames / minute + minutesToEarn(job.fee)) / pieces, double(job.fee)});
  }
}

// ---- the window in which it is handed over

constexpr double windowX = 176, windowY = 52, inFrontOfMap = -9500;

class obj_Expedition_Item_Loot : public Control {
 public:
  obj_Expedition_Item_Loot(const Job& job, int row) : job(job), row(row) {}

  void create() override {
    static constexpr Box slot{-14, -14, 14, 14};
    onScreen = true;
    depth = inFrontOfMap - 1;
    weight = Weight::light;
    shape = &slot;
    blockedBy = changingRoom | talking;
  }
  void act() override {
    const int item = int(job.items[row]), count = int(job.quantity[row]);
    if (!give(item, count)) return;
    job.items[row] = 0;
    Effect& flash = effect("obj_CollectItem", x, y);
    flash.onScreen = true, flash.depth = depth - 1;
    auto& news = spawn<obj_OW_Item_Collect>(x, y);
    news.item = item, news._quantity = global.LootQuantity = count;
    news.onScreen = true, news.depth = depth - 2;
    destroy();
  }
  void draw(Canvas& canvas) override {
    drawItem(canvas, job.items[row], x, y, {.count = job.quantity[row], .slot = 28, .chosen = ImClicked});
  }
  void tell(const Tell& tell) const override { tell("_ItemType", job.items[row]); }

 private:
  const Job& job;
  const int row;
};

class obj_Expedition_HUD : public Instance {
 public:
  const Job& job;
  explicit obj_Expedition_HUD(const Job& job) : job(job) {}

  void create() override {
    onScreen = true;
    depth = inFrontOfMap;
    global.CanMoveCam = 0;
    global.Chat = 1;
    std::vector<int> found;
    for (int row = 1; row <= 6; row++)
      if (brings(job, row)) found.push_back(row);
    constexpr int inARow = 3;
    constexpr double pitch = 37;
    for (int i = 0, all = int(found.size()); i < all; i++) {
      const int line = i / inARow, beside = std::min(inARow, all - line * inARow);
      spawn<obj_Expedition_Item_Loot>(269 + (i % inARow - (beside - 1) / 2.) * pitch,
                                      all > inARow ? 124 + line * pitch : 142, job, found[std::size_t(i)]);
    }
    auto& close = spawn<Button>(269, 202, [] {
      if (!exists<obj_Expedition_Item_Loot>()) first<obj_Expedition_HUD>()->done = true;
    });
    close.called = "obj_Close_Expedition";
    close.sprite = &art::button("Close", art::FIRE, 76, 22);
    close.look = Control::framed;
    close.depth = inFrontOfMap - 1;
    close.blockedBy = changingRoom | talking;
    close.weight = Instance::Weight::wayBack;
    closing = close;
  }
  // Only an empty window closes. Until then the goods are the worker's, also if the player stops playing.
  void step() override {
    closing->visible = !exists<obj_Expedition_Item_Loot>();
    if (!done) return;
    job.underWay = 0;
    global.CanMoveCam = 1;
    global.Chat = 0;
    closing->destroy();
    destroy();
  }
  void draw(Canvas& canvas) override {
    canvas.draw(art::panel(186, 170, art::Frame::speech), windowX, windowY);
    write(canvas, 269, 66, job.firm, {.colour = yellow, .align = atMiddle});
    write(canvas, 269, 82, exists<obj_Expedition_Item_Loot>() ? "Take what was found." : "All of it is yours.",
          {.colour = quiet, .align = atMiddle});
  }
  void tell(const Tell& tell) const override { tell("ExpeditionMarket", job.worker); }

 private:
  bool done = false;
  Ref<Button> closing;
};

// ---- the workers

class obj_Expedition_NPC : public Character {
 public:
  const Job& job;
  obj_Expedition_NPC(const Job& job, bool left)
      : Character(job.worker, manner::passerby), job(job), homeSide(left ? -1 : 1) {
    look = job.look;
    image_xscale = homeSide;
  }

  void create() override {
    Character::create();
    homeX = x, homeY = y;
    if (job.timer > 0)
      become(away), x = awayX(), y = awayY();
    else if (job.underWay == 1)
      become(back);
  }

  // A tap: the welcome, the offer, or the goods.
  void talk() override {
    const std::string voice = 'W' + std::to_string(job.worker);
    if (global.quest_finished[job.quest] == 0) {
      global.quest_finished[job.quest] = 1;
      say(*this, voice + " welcome");
    } else if (acao == idle) {
      say(*this, voice + " ask");
    } else if (acao == back) {
      say(*this, voice + " back");
      spawn<obj_Expedition_HUD>(0, 0, job);
    }
  }
  Balloon balloon() const override { return acao == back || global.quest_finished[job.quest] == 0 ? news : silent; }
  bool reachable() override { return (acao == idle || acao == back) && Character::reachable(); }
  void hire() {
    start(job);
    become(digs() ? leaving : hired);
  }

  void live() override {
    depth = layer::standing(*this);
    visible = acao != away || digs();
    if (acao == hired && !shownLine()) become(leaving);
    if (acao == leaving && (digs() ? done("dig_Down") : walk(awayX(), awayY()))) become(away);
    if (acao == away && job.timer <= 0) become(returning);
    if (acao == returning && (digs() ? done("dig_Up") : walk(homeX, homeY))) become(back);
    if (acao == back && job.underWay == 0) become(idle);
  }
  void tell(const Tell& tell) const override {
    Character::tell(tell);
    tell("acao", acao);
  }

 private:
  enum State { idle, hired, leaving, away, returning, back };

  bool digs() const { return job.worker == 3; }
  // The wood-cutter leaves the village, the quarryman goes in among his stones.
  double awayX() const { return job.worker == 1 ? -70 : job.worker == 2 ? 524 : homeX; }
  double awayY() const { return job.worker == 2 ? 434 : homeY; }

  void become(State next) {
    constexpr std::string_view digging[] = {"idle", "idle", "dig_Down", "dug", "dig_Up", "idle"};
    constexpr std::string_view walking[] = {"idle", "idle", "walk", "idle", "walk", "idle"};
    acao = next;
    rest = (digs() ? digging : walking)[next];
    if (next == idle || next == back) x = homeX, y = homeY, image_xscale = homeSide;
  }
  bool done(std::string_view pose) const { return sprite->name.ends_with(pose) && image_index > sprite->frames - 1; }
  bool walk(double toX, double toY) {
    const double speed = job.worker == 1 ? 3 : 0.8, far = std::hypot(toX - x, toY - y);
    if (far <= speed) return x = toX, y = toY, true;
    image_xscale = toX < x ? -1 : 1;
    x += (toX - x) / far * speed, y += (toY - y) / far * speed;
    return false;
  }

  const double homeSide;
  double homeX = 0, homeY = 0;
  State acao = idle;
};

void expectWorkers() {
  for (const Job& job : jobs) {
    const std::string voice = 'W' + std::to_string(job.worker);
    expectPassages(voice, "welcome,ask,back");
    expectFace(voice, job.look);
    for (int row = 1; row <= int(std::size(odds)); row++) {
      const auto is = [&](const Find& one) { return one.job == job.worker && one.row == row && one.least <= one.most; };
      if (std::ranges::count_if(finds(), is) != 1)
        complain("jobs.tsv: job ", job.worker, " must have row ", row, " once, with no more at least than at most");
    }
  }
}

}  // namespace

void addJobs() {
  expectWorkers();
  tellSources("workers", {"worker", "next errand", "errand", "find"}, tellWhatIsBrought);
  tellAims("workers", [](std::vector<Aim>& aims) {
    for (const Job& job : jobs)
      if (hasCome(job) && (global.quest_finished[job.quest] == 0 || isBack(job)))
        aims.push_back({.map = &maps()[logInVillage], .name = nameOf(job.look)});
  });
  for (const Job& job : jobs)
    addAnswers({{job.answer, {.bits = job.fee, .also = [](Character& worker) {
                                dynamic_cast<obj_Expedition_NPC&>(worker).hire();
                              }}}});
  furnish("workers", [](const Map& map) {
    for (const Spot& spot : map.spotsOf("worker"))
      for (const Job& job : jobs)
        if (job.worker == spot.number() && hasCome(job)) spawn<obj_Expedition_NPC>(spot.x, spot.y, job, spot.left());
  });
}
