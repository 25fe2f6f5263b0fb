#include "art/creatures/creatures.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <list>
#include <memory>
#include <unordered_map>

#include "art/creatures/eggs.h"
#include "art/creatures/painter.h"
#include "art/creatures/strips.h"

namespace art {
namespace {

using namespace creatures;

// The little ones that keep some of the great company, and the painted horse's head that a rider sends ahead.
constexpr std::pair<std::string_view, std::string_view> companions[] = {
    {"spr_TratroSpr01", "d701_fly"},
    {"spr_TratroSpr02", "d702_fly"},
    {"spr_Freyja", "d703_fly"},
    {"spr_pombo", "d704_fly"},
    {"spr_SerpentCure", "d705_idle"},
    {"spr_GyrbaosCompanion", "d706_walk"},
    {"spr_Gyrbaos02Companion", "d707_walk"},
    {"spr_spirit01", "d708_fly"},
    {"d590_Horse_Head01", "d709_idle"},
    {"d590_Horse_Head02", "d709_atk02"},
};

constexpr std::string_view home = "home_";

std::unique_ptr<Sprite> made(std::string_view name) {
  if (std::unique_ptr<Sprite> egg = eggStrip(name)) return egg;
  for (const auto& [companion, strip] : companions)
    if (name == companion) return made(strip);
  if (name.size() < 4 || (name[0] != 'd' && name[0] != 'b')) return nullptr;
  int id = 0;
  auto [end, error] = std::from_chars(name.data() + 1, name.data() + name.size(), id);
  const bool secondLook = name.substr(std::size_t(end - name.data())).starts_with("B_");
  end += secondLook;
  if (error != std::errc() || end == name.data() + name.size() || *end != '_') return nullptr;
  std::string_view pose(end + 1, name.data() + name.size() - end - 1);
  if (pose.empty() || pose.find("mask") != pose.npos || pose.find("MASK") != pose.npos) return nullptr;

  // b4 is the creature 4.1.
  const int countKey = id * 10 + (name[0] == 'b' ? 1 : 0);
  int key = countKey + (secondLook ? 2 : 0);
  // d44_atk01=413 is creature 44 in the look of 413: it moves as it always does.
  if (const auto as = pose.find('='); as != pose.npos) {
    std::from_chars(pose.data() + as + 1, pose.data() + pose.size(), key);
    key *= 10;
    pose = pose.substr(0, as);
  }
  for (const auto& [ending, number] : {std::pair{"_B", 2}, {"_C", 3}})
    if (pose.ends_with(ending) && lookOf(key + number)) {
      key += number;
      if (!framesAsked(countKey, pose)) pose.remove_suffix(2);
      break;
    }
  const Look* look = lookOf(key);
  if (!look) return nullptr;
  if (pose.starts_with(home)) return poseStrip(atHome(*look), countKey, pose.substr(home.size()));
  if (pose == "icon") return portrait(*look, 17, 18, 12);
  if (pose == "portrait") {
    auto face = portrait(*look, 42, 42, 26);
    face->frames = feelings;
    return face;
  }
  if (pose == "figure") return figure(*look, 46, 44);
  if (pose == "stature") return figure(*look, 104, 92);
  if (pose == "photo") return photograph(*look, countKey);
  return poseStrip(*look, countKey, pose);
}

// Only so many painted strips are kept: when there are more, those painted longest ago are forgotten. Should one of
// them still be in use, its frames are painted again as they come, which nobody notices.
void keepWithinMemory(const Sprite* painting) {
  constexpr std::size_t limit = 40 << 20;
  struct Strip {
    const Sprite* sprite;
    std::size_t bytes;
  };
  static std::list<Strip> strips;
  static std::size_t total = 0;
  auto strip = std::find_if(strips.begin(), strips.end(), [&](const Strip& s) { return s.sprite == painting; });
  if (strip == strips.end()) strip = strips.insert(strips.end(), {painting, 0});
  strips.splice(strips.end(), strips, strip);
  const std::size_t frame = std::size_t(painting->width) * painting->height * sizeof(Colour);
  strip->bytes += frame, total += frame;
  while (total > limit && strips.front().sprite != painting) {
    total -= strips.front().bytes;
    strips.front().sprite->forget();
    strips.pop_front();
  }
}

struct NameHash {
  using is_transparent = void;
  std::size_t operator()(std::string_view name) const { return std::hash<std::string_view>()(name); }
};

}  // namespace

std::string stripsOf(double look) {
  const int tenths = int(std::lround(look * 10)), second = tenths % 10;
  return (second == 1 ? "b" : "d") + std::to_string(tenths / 10) + (second == 2 ? "B_" : "_");
}

const Sprite* creatureSprite(std::string_view name) {
  static std::unordered_map<std::string, std::unique_ptr<Sprite>, NameHash, std::equal_to<>> all;
  if (const auto known = all.find(name); known != all.end()) return known->second.get();
  // Nearly all are at home as they are everywhere, and need no second strip.
  if (const auto at = name.find(home); at != name.npos) {
    const std::string strips(name.substr(0, at));
    if (const Sprite* idle = creatureSprite(strips + "idle"); idle && idle->height <= tallestAtHome)
      return creatureSprite(strips + std::string(name.substr(at + home.size())));
  }
  std::unique_ptr<Sprite> sprite = made(name);
  if (!sprite) return nullptr;
  sprite->name = name;
  sprite->paint = [paint = std::move(sprite->paint), self = sprite.get()](int frame) {
    keepWithinMemory(self);
    return paint(frame);
  };
  return (all[std::string(name)] = std::move(sprite)).get();
}

bool creaturesCan(std::string_view pose) { return poseKind(pose); }

double photographedHeight(int id) { return creatures::photographedHeight(*lookOf(id * 10)); }

const CreatureBody& creatureBody(double id) {
  static std::unordered_map<int, CreatureBody> all;
  const int key = int(std::lround(id * 10));
  if (const auto known = all.find(key); known != all.end()) return known->second;
  CreatureBody& body = all[key];
  const Look* look = lookOf(key);
  if (!look) return body = {20, 20, 10, 10};
  const Box box = extent(bare(*look), Pose{});
  body.width = std::round((box.right - box.left) * .7);
  body.height = std::round(-box.top * .9);
  Canvas measure(look->palette, look->scale);
  Painter painter(measure, *look, poseAt("atk02", .52f));
  painter.paint();
  body.muzzleX = std::round(painter.muzzle.x * look->scale);
  body.muzzleY = std::round(painter.muzzle.y * look->scale);
  return body;
}

}  // namespace art
