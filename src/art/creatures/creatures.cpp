#include "art/creatures/creatures.h"

#include <algorithm>
#include <charconv>
#include <list>
#include <memory>
#include <unordered_map>

#include "art/creatures/eggs.h"
#include "art/creatures/painter.h"
#include "tables/data.h"

namespace art {
namespace {

using namespace creatures;

// Where a creature stands on its picture, and how big that has to be.
struct Frame {
  int left = 0, top = 0, right = 1;  // pixels from the origin
  void hold(const Box& box) {
    left = std::min(left, int(std::floor(box.left)) - 2);
    top = std::min(top, int(std::floor(box.top)) - 2);
    right = std::max(right, int(std::ceil(box.right)) + 2);
  }
};

Box extent(const Look& look, const Pose& pose) {
  Canvas measure(look.palette, look.scale);
  Painter(measure, look, pose).paint();
  return measure.extent;
}

// A fallen creature lies on the ground, not in it.
float lift(const Pose& pose, const Box& extent) {
  return pose.fall > 0 ? float(std::round(std::max(0., extent.bottom - 1))) : 0;
}

Picture painted(const Look& look, const Pose& pose, int width, int height, V feet) {
  Canvas canvas(look.palette, look.scale, width, height, feet);
  Painter(canvas, look, pose).paint();
  Picture picture = canvas.finish();
  if (pose.fade > 0)
    for (int y = 0; y < height; y++)
      for (int x = 0; x < width; x++)
        if (speck(x, y, 5) < pose.fade) picture.at(x, y) = 0;
  return picture;
}

// How many frames a strip has: the moves say so, by id and pose.
int frameCount(int key, std::string_view pose) {
  static const auto counts = [] {
    std::unordered_map<std::string, int> all;
    std::string_view text = dataFile("pose-frames.tsv");
    while (!text.empty()) {
      std::string_view line = text.substr(0, text.find('\n'));
      text.remove_prefix(std::min(text.size(), line.size() + 1));
      const auto first = line.find('\t'), second = line.rfind('\t');
      if (first == line.npos || first == second) continue;
      int frames = 0;
      std::from_chars(line.data() + second + 1, line.data() + line.size(), frames);
      if (!frames) continue;
      double id = 0;
      std::from_chars(line.data(), line.data() + first, id);
      all[std::to_string(std::lround(id * 10)) + std::string(line.substr(first, second - first))] = frames;
    }
    return all;
  }();
  const auto found = counts.find(std::to_string(key) + '\t' + std::string(pose));
  return found == counts.end() ? 0 : found->second;
}

std::unique_ptr<Sprite> strip(const Look& look, int countKey, std::string_view pose) {
  auto sprite = std::make_unique<Sprite>();
  const PoseKind* kind = poseKind(pose);
  if (!kind) kind = poseKind(pose = "idle");
  int frames = frameCount(countKey, pose);
  if (!frames) frames = kind->frames;
  if (kind->even) frames += frames % 2;
  sprite->frames = frames;

  // A special that starts with a strip of its own runs on in the other at the same position.
  int whole = frames;
  if (pose == "atkSP_start") whole = std::max(whole, frameCount(countKey, "atkSP"));
  if (pose == "atkSP") whole = std::max(whole, frameCount(countKey, "atkSP_start"));
  const auto moment = [kind, whole](int i) {
    const float t = whole == 1                     ? .5f
                    : kind->course == Course::LOOP ? i / float(whole)
                    : kind->course == Course::HOLD ? (i + .5f) / whole
                                                   : i / (whole - 1.f);
    return kind->at(t);
  };

  Frame frame;
  for (int i = 0; i < frames; i++) {
    const Pose p = moment(i);
    Box box = extent(look, p);
    box.top -= lift(p, box);
    frame.hold(box);
  }
  sprite->width = frame.right - frame.left;
  sprite->height = -frame.top;
  sprite->originX = -frame.left;
  sprite->originY = -frame.top;
  sprite->paint = [&look, moment, frame](int i) {
    const Pose p = moment(i);
    const float up = lift(p, p.fall > 0 ? extent(look, p) : Box()), down = std::round(p.sink * look.scale);
    return painted(look, p, frame.right - frame.left, -frame.top, {float(-frame.left), float(-frame.top) - up + down});
  };
  return sprite;
}

// The head and shoulders in a window. The face is drawn anew at that size, so its eyes stay eyes.
std::unique_ptr<Sprite> bust(const Look& look, int width, int height, float face) {
  auto sprite = std::make_unique<Sprite>();
  sprite->width = width, sprite->height = height;
  sprite->originX = width / 2, sprite->originY = height / 2;
  sprite->paint = [&look, width, height, face](int) {
    Look near = look;
    near.wings = look.stage > 3 ? Wings::NONE : look.wings;
    near.hold = near.other = "";
    near.scale = face / look.skull;
    V middle;
    Box all;
    // Long heads are drawn smaller, but not too small: rather the back of the head is left out than the face.
    const bool round = look.skeleton == Skeleton::BALL || look.skeleton == Skeleton::FISH;
    const float room = width * (round ? .9f : width < 20 ? 1.3f : 1.05f);
    for (int i = 0; i < 3; i++) {
      Canvas measure(near.palette, near.scale);
      Painter painter(measure, near, Pose{});
      painter.paint();
      const auto& head = painter.profile;
      all = measure.extent;
      const float back = head.back.x * near.scale, nose = head.nose.x * near.scale;
      middle = {std::max((back + nose) / 2, nose - width / 2.f + 1), head.eye.y * near.scale + 1};
      if (nose - back <= room) break;
      near.scale *= room / (nose - back);
    }
    // A creature that fits whole is shown whole.
    if (all.right - all.left <= width + 3) middle.x = float(all.left + all.right) / 2;
    if (-all.top <= height + 2) middle.y = height / 2.f - 1;
    return painted(near, Pose{}, width, height,
                   {std::round(width / 2.f - middle.x), std::round(height / 2.f + middle.y)});
  };
  return sprite;
}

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

std::unique_ptr<Sprite> made(std::string_view name) {
  if (std::unique_ptr<Sprite> egg = eggStrip(name)) return egg;
  for (const auto& [companion, strip] : companions)
    if (name == companion) return made(strip);
  if (name.size() < 4 || (name[0] != 'd' && name[0] != 'b')) return nullptr;
  int id = 0;
  const auto [end, error] = std::from_chars(name.data() + 1, name.data() + name.size(), id);
  if (error != std::errc() || end == name.data() + name.size() || *end != '_') return nullptr;
  std::string_view pose(end + 1, name.data() + name.size() - end - 1);
  if (pose.empty() || pose.find("mask") != pose.npos || pose.find("MASK") != pose.npos) return nullptr;

  // b4 is the creature 4.1.
  const int countKey = id * 10 + (name[0] == 'b' ? 1 : 0);
  int key = countKey;
  for (const auto& [ending, number] : {std::pair{"_B", 2}, {"_C", 3}})
    if (pose.ends_with(ending) && creatures::lookOf(key + number)) {
      key += number;
      if (!frameCount(countKey, pose)) pose.remove_suffix(2);
      break;
    }
  const Look* look = creatures::lookOf(key);
  if (!look) return nullptr;
  if (pose == "icon") return bust(*look, 17, 18, 12);
  if (pose == "portrait") return bust(*look, 42, 42, 26);
  return strip(*look, countKey, pose);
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

const Sprite* creatureSprite(std::string_view name) {
  static std::unordered_map<std::string, std::unique_ptr<Sprite>, NameHash, std::equal_to<>> all;
  if (const auto known = all.find(name); known != all.end()) return known->second.get();
  std::unique_ptr<Sprite> sprite = made(name);
  if (!sprite) return nullptr;
  sprite->name = name;
  sprite->paint = [paint = std::move(sprite->paint), self = sprite.get()](int frame) {
    keepWithinMemory(self);
    return paint(frame);
  };
  return (all[std::string(name)] = std::move(sprite)).get();
}

const CreatureBody& creatureBody(double id) {
  static std::unordered_map<int, CreatureBody> all;
  const int key = int(std::lround(id * 10));
  if (const auto known = all.find(key); known != all.end()) return known->second;
  CreatureBody& body = all[key];
  const Look* look = creatures::lookOf(key);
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
