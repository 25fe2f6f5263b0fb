#include "story/reminder.h"

#include "art/art.h"
#include "art/interface/panels.h"
#include "challenges/challenges.h"
#include "pet/care.h"
#include "pet/pet.h"
#include "pet/toys.h"
#include "record/items.h"
#include "record/state.h"
#include "record/steps.h"
#include "screen/controls.h"
#include "screen/hand.h"
#include "screen/keyboard.h"
#include "screen/prompts.h"
#include "screen/text.h"
#include "story/news.h"
#include "tables/items.h"
#include "tables/rooms.h"
#include "tables/species.h"
#include "talk/character.h"
#include "world/hunting.h"
#include "world/maps.h"

namespace {

std::string read(std::string_view passage, const Telling& telling) {
  std::string all;
  if (const auto found = passages().find(passage); found != passages().end())
    for (const auto& line : found->second) all += (all.empty() ? "" : "\n") + spoken(line.text, telling);
  return all;
}
std::string reminder(std::string_view name, const Telling& telling = {}) {
  return read("hint " + std::string(name), telling);
}

bool byKeys() { return handInUse(); }

// What is carried lies in the tray, as a learner hears. Whoever plays by keys may not have carried anything yet.
std::string carry(std::string_view what) {
  if (global.Tutorial[home] >= Step::finished[home]) return reminder(what);
  const auto* tray = first<obj_FoodBar>();
  const bool closed = tray && !tray->Aberto;
  return reminder(what) + (closed ? '\n' + reminder("tray"_hint) : byKeys() ? '\n' + reminder("keys"_hint) : "");
}

// Nobody speaks, unless it is to ask for a name, and no window takes the whole screen.
bool mayRemind() {
  if (blocked(asking | keyboardOpen | changingRoom)) return false;
  if (exists<obj_PlayerTypeName>()) return true;
  return !blocked(guideThere | talking) && (!here() || global.CanMoveCam == 1);
}

// Nobody is sent to buy what he cannot pay for, but to where the Bits come from.
std::string earnFor(int thing) {
  const Telling telling{.thing = item(thing).name};
  if (active().EvoStage >= Stage::babyII) return reminder("item too dear"_hint, telling);
  const auto sells = [](const Item& one) { return one.sell > 0 && owned(one.id) > 0; };
  return std::ranges::any_of(allItems(), sells) ? reminder("sell for Bits"_hint, telling) : "";
}
std::string buy(int thing, std::string_view advice) {
  return global.Money < item(thing).buy ? earnFor(thing) : reminder(advice);
}

bool firstHunt() { return here() && here()->hunting() && global.EnemiesDefeated == 0; }
// A newcomer beats nine of ten at L1, but only every other at L2.
std::string firstOpponent() {
  return reminder(byKeys() ? "in the wild by keys"_hint : "in the wild"_hint, {.n = std::max(1., weakestInView())});
}

// Hunger, illness and what brings it may cost its life: everybody hears of them before all else. Of what else the
// balloon over the partner asks for, only newcomers do.
bool starves(const Monster& partner) { return partner.fome >= 300; }
std::string urgent(const Monster& partner) {
  const auto need = starves(partner)       ? std::optional(hungry)
                    : partner.doente >= 20 ? std::optional(sick)
                    : newcomer()           ? gravestNeed(partner)
                                           : std::nullopt;
  if (need == hungry) return foodInTray() ? carry("hungry"_hint) : buy(Item::smallMeat, "no food"_hint);
  if (need == sick || need == hurt) {
    const int remedy = need == sick ? Item::medicine : Item::bandage;
    if (owned(remedy) > 0) return carry(need == sick ? "sick"_hint : "hurt"_hint);
    if (owned(Item::syrup) > 0) return carry("syrup"_hint);
    return buy(remedy, need == sick ? "no medicine"_hint : "no bandage"_hint);
  }
  if (count<obj_Coco>() > 1) return carry("cleaning"_hint);  // among them it falls sick, and never plays
  if (need != bored) return "";
  constexpr double slows = 50;
  return exists<obj_Ball>() ? "" : reminder(partner.Bored > slows ? "very bored"_hint : "bored"_hint);
}

// What the partner asks for at home is told before all that lies ahead.
std::string wish() {
  if (const std::string need = urgent(active()); !need.empty()) return need;
  const auto* pet = first<obj_Zuvo>();
  return pet && pet->wantsAnAnswer() ? reminder(pet->acao == obj_Zuvo::singing ? "song"_hint : "curse"_hint) : "";
}

std::string outside() {
  if (starves(active()))
    return foodInTray() ? reminder("hungry outside"_hint) : buy(Item::smallMeat, "hungry outside"_hint);
  if (newcomer() && here()->hunting() && active().hp < active().maxhp / 2) return reminder("weak"_hint);
  if (firstHunt()) return firstOpponent();
  for (const Way& way : whatIsAhead()) {
    const std::string_view missing = way.aim.missing().word;
    if (missing == "map" && active().hp < active().maxhp / 2) continue;  // nobody is sent to a guardian half beaten
    // Nor away from here for anything but him, or what somebody misses.
    const bool isToldHere = way.isHere() || missing == "map" || missing == "find" || missing == "catch";
    if (way.where && !isToldHere) continue;
    if (const std::string words = way.words + " outside"; isSaid(words)) return read(words, way.telling);
    if (isToldHere) return read(way.words, way.telling);
  }
  return "";
}

std::string atHome() {
  // Nobody leaves a partner who lies on the floor: until it is up again, no way out of the room answers.
  const auto* pet = first<obj_Zuvo>();
  if (pet && pet->acao == obj_Zuvo::knockedOut) return reminder("knocked out"_hint);
  const double step = global.Tutorial[home];
  if (step == Step::feeding) return carry("feeding"_hint);
  if (step == Step::cleaning) return carry("cleaning"_hint);
  if (step == Step::playing) return exists<obj_Ball>() ? "" : carry("playing"_hint);
  if (step != Step::growing && step < Step::finished[home]) return "";
  if (const std::string asked = wish(); !asked.empty()) return asked;
  const std::vector<Way> ways = whatIsAhead();
  if (ways.empty()) return "";
  return ways[0].words.ends_with("tired"_hint) ? carry("tired"_hint) : read(ways[0].words, ways[0].telling);
}

// Somebody who wants a word with the player stands where nobody sees him yet.
bool isSearched(std::string_view words) {
  for (const Character& one : all<Character>())
    if (words == reminder("neighbour outside"_hint, {.thing = one.name()}) && !inView(one.bounds())) return true;
  return false;
}

}  // namespace

std::string whatToDo() {
  if (!mayRemind()) return "";
  if (exists<obj_PlayerTypeName>()) return reminder(device().touch ? "name by touch"_hint : "name"_hint);
  if (here()) return outside();
  if (room().number != mainRoom)
    return global.Tutorial[evolution] == Step::done ? reminder(byKeys() ? "evolved by keys"_hint : "evolved"_hint) : "";
  return atHome();
}

void Reminder::create() {
  onScreen = true;
  depth = -320;
  if (where == mainRoom) beginNews();
  alarm[0] = 1;
}

// The lessons want an answer at once. To look through all that may be new is too much for every frame.
void Reminder::ring(int) {
  constexpr double soon = 5, second = 30;
  const bool now = mayRemind();
  alarm[0] = now && global.EnemiesDefeated > 0 ? second : soon;
  stale = !now;
  if (stale) return;
  if (std::string told = whatToDo(); told != words || isSearched(told))
    since = World::current().frames, words = std::move(told);
}

void Reminder::roomEnd() {
  leave(where);
  if (where == mainRoom && !wish().empty()) global.Told.clear();  // the way on has not had its turn yet
}

// What helps those who press in vain comes before all else.
std::string Reminder::line() const {
  const auto help = [](auto* one) { return one ? one->help() : std::string_view(); };
  for (const std::string_view key : {help(first<Hand>()), help(first<obj_Warning_Yes_No>())})
    if (!key.empty()) return reminder(key);
  if (stale || !mayRemind()) return "";
  // Out there it goes by itself, so that one sees who comes.
  constexpr double readingTime = 300;
  const bool stays = !here() || firstHunt() || starves(active());
  return stays || World::current().frames - since <= readingTime ? words : "";
}

void Reminder::step() {
  shown = line();
  const auto* field = first<obj_PlayerTypeName>();
  const double top = field ? field->y + 25 : 1, middle = screenWidth / 2;
  plate = {middle - 107, top, middle + 107, top + (shown.find('\n') != shown.npos ? 32 : 22)};
  shape = shown.empty() ? nullptr : &plate;
}

void Reminder::draw(Canvas& canvas) {
  if (!shape) return;
  const auto [left, top, right, bottom] = plate;
  canvas.draw(art::panel(int(right - left), int(bottom - top), art::Frame::speech), left, top);
  write(canvas, (left + right) / 2, (top + bottom) / 2, shown, {.align = atMiddle, .upright = atMiddle});
}

void remindEverywhere(World& world) {
  // Put together from two pieces.
  expectPassages("hint", "evolves outside,caught outside,item that ripens outside");
  for (Room& room : world.everyRoom())
    if (room.number == introRoom || (room.number >= mainRoom && room.number != battleRoom))
      room.build = [build = std::move(room.build)] {
        if (build) build();
        spawn<Reminder>();
      };
}
