#include "art/creatures/strips.h"

#include <algorithm>
#include <array>
#include <map>
#include <unordered_map>

#include "art/creatures/creatures.h"
#include "art/creatures/painter.h"
#include "tables/evolutions.h"
#include "tables/table.h"

namespace art::creatures {
namespace {

// Where a creature stands on its picture, and how big that has to be.
struct Room {
  int left = 0, top = 0, right = 1;  // pixels from the origin
  void hold(const Box& box) {
    left = std::min(left, int(std::floor(box.left)) - 2);
    top = std::min(top, int(std::floor(box.top)) - 2);
    right = std::max(right, int(std::ceil(box.right)) + 2);
  }
};

// How a move uses its strip.
struct Timing {
  int frames = 0;            // 0 when it does not care
  float acts = 0, ends = 0;  // the pictures at which it lets go and at which that is over; 0 the usual
  std::string_view between;  // what it does from the one to the other: it runs at its foe, is below, shoots on
};

const Timing& timingOf(int key, std::string_view pose) {
  static const auto all = [] {
    std::map<std::pair<int, std::string_view>, Timing> found;
    for (const auto& row : Table("pose-frames.tsv"))
      found[{int(std::lround(row.number("id") * 10)), row.text("pose")}] = {
          row.whole("frames"), float(row.number("acts", 0)), float(row.number("ends", 0)), row.text("between")};
    return found;
  }();
  static const Timing usual;
  const auto found = all.find({key, pose});
  return found == all.end() ? usual : found->second;
}

// A pose is stretched so that its blow lands when the move lets go, and lasts until that is over.
float stretched(const PoseKind& kind, const Timing& timing, int picture, int whole) {
  const float last = whole - 1.f, now = float(picture);
  if (timing.acts <= 0) return now / last;
  if (now <= timing.acts) return kind.hit * now / timing.acts;
  if (now <= timing.ends) return kind.hit + (kind.over - kind.hit) * (now - timing.acts) / (timing.ends - timing.acts);
  return kind.over + (1 - kind.over) * (now - timing.ends) / std::max(1.f, last - timing.ends);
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

}  // namespace

Box extent(const Look& look, const Pose& pose) {
  Canvas measure(look.palette, look.scale);
  Painter(measure, look, pose).paint();
  return measure.extent;
}

int framesAsked(int key, std::string_view pose) { return timingOf(key, pose).frames; }

std::unique_ptr<Sprite> poseStrip(const Look& look, int key, std::string_view pose) {
  auto sprite = std::make_unique<Sprite>();
  const PoseKind* kind = poseKind(pose);
  if (!kind) kind = poseKind(pose = "idle");
  int frames = timingOf(key, pose).frames;
  if (!frames) frames = kind->frames;
  if (kind->even) frames += frames % 2;
  sprite->frames = frames;

  // A special that starts with a strip of its own runs on in the other at the same position.
  int whole = frames;
  if (pose == "atkSP_start") whole = std::max(whole, timingOf(key, "atkSP").frames);
  if (pose == "atkSP") whole = std::max(whole, timingOf(key, "atkSP_start").frames);
  const Timing timing = timingOf(key, pose == "atkSP_start" ? "atkSP" : pose);
  // Too few pictures for two breaths hold one, and no blink.
  const float round = pose.starts_with("idle") && whole < 8 ? .5f : 1;
  const auto moment = [kind, whole, round, timing](int i) {
    if (!timing.between.empty() && float(i) >= timing.acts && float(i) <= timing.ends) {
      constexpr int steps = 4;  // pictures of a run
      const PoseKind& other = *poseKind(timing.between);
      return other.at(other.course == Course::LOOP ? float(i % steps) / steps : (other.hit + other.over) / 2);
    }
    const float t = whole == 1                     ? .5f
                    : kind->course == Course::LOOP ? i * round / float(whole)
                    : kind->course == Course::HOLD ? (i + .5f) / whole
                                                   : stretched(*kind, timing, i, whole);
    return kind->at(t);
  };

  Room room;
  for (int i = 0; i < frames; i++) {
    const Pose p = moment(i);
    Box box = extent(look, p);
    box.top -= lift(p, box);
    room.hold(box);
  }
  sprite->width = room.right - room.left;
  sprite->height = -room.top;
  sprite->originX = -room.left;
  sprite->originY = -room.top;
  sprite->paint = [look, moment, room](int i) {
    const Pose p = moment(i);
    const float up = lift(p, p.fall > 0 ? extent(look, p) : Box()), down = std::round(p.sink * look.scale);
    return painted(look, p, room.right - room.left, -room.top, {float(-room.left), float(-room.top) - up + down});
  };
  return sprite;
}

Look atHome(Look look) {
  for (int tall; (tall = poseStrip(look, look.key, "idle")->height) > tallestAtHome;)
    look.resize(float(tallestAtHome - 1) / float(tall));
  return look;
}

// What the book's photograph has room for above the feet.
constexpr int photoWidth = 182, photoHeight = 143;

// The young are painted as they always are, and then enlarged by whole steps: so their faces stay as drawn.
int enlargement(const Look& look) { return look.stage > 3 ? 1 : std::clamp(int(118 / look.height), 1, 4); }

// Painted to stand there that tall, with wings and tail drawn in as far as they have to be.
struct Posing {
  Look look;
  bool fits = false;
  Posing(const Look& plain, float height) : look(plain) {
    const int step = enlargement(plain);
    look.resize(height / plain.height / float(step));
    for (int i = 0; i < 8 && !fits; i++) {
      if (i) look.wingSpan *= .9f, look.tailLength *= .9f;
      Room room;
      for (const float breath : {0.f, .125f, .375f}) room.hold(extent(look, poseAt("idle", breath)));
      fits = -room.top * step <= photoHeight && (room.right - room.left) * step <= photoWidth;
    }
  }
};

float photographedHeight(const Look& look) {
  static std::unordered_map<int, float> known;
  if (const auto found = known.find(look.key); found != known.end()) return found->second;
  float height = look.stage > 3 ? 118 : look.height * float(enlargement(look));
  while (!Posing(look, height).fits) height--;
  for (const Evolution& next : evolutions(look.key / 10.))
    if (const Look* grown = lookOf(next.into * 10); grown && grown->stage > look.stage)
      height = std::min(height, photographedHeight(*grown));
  return known[look.key] = height;
}

std::unique_ptr<Sprite> photograph(const Look& look, int key) {
  const int step = enlargement(look);
  auto sprite = poseStrip(Posing(look, photographedHeight(look)).look, key, "idle");
  if (step == 1) return sprite;
  sprite->width *= step, sprite->height *= step, sprite->originX *= step, sprite->originY *= step;
  sprite->paint = [small = sprite->paint, step](int i) {
    const Picture one = small(i);
    Picture large(one.width * step, one.height * step);
    for (int y = 0; y < large.height; y++)
      for (int x = 0; x < large.width; x++) large.at(x, y) = one.at(x / step, y / step);
    return large;
  };
  return sprite;
}

// What a face may show, and the poses that feel like that.
struct Feeling {
  std::array<std::string_view, 2> poses;
  Mood mood = Mood::CALM;
  float jaw = 0;
};
constexpr std::array<Feeling, feelings> felt = {{{{"idle", "walk"}},
                                                 {{"win", "cheer"}, Mood::HAPPY, .6f},
                                                 {{"angry", "bully"}, Mood::FIERCE, .6f},
                                                 {{"sad", "bored"}, Mood::ASLEEP},
                                                 {{"weary", "lose"}, Mood::HURT},
                                                 {{"scared", "idle_Scared"}, Mood::HURT, .6f},
                                                 {{"zen", "sleep"}, Mood::BLINK}}};

namespace {

// It comes near without what would cover its face.
Look closeUp(const Look& look, float face) {
  constexpr float behindItsSteed = .75f;
  Look near = look;
  if (look.stage > 3) near.wings = Wings::NONE;
  if (look.skeleton == Skeleton::CRAB) near.arm = 0;
  near.hold = near.other = "";
  near.traits[std::size_t(Trait::STEED)] = false;
  near.scale = face / look.skull;
  if (look.has(Trait::STEED)) near.scale *= behindItsSteed;
  return near;
}

// What of it lies in the middle of the window, in pixels from its feet. A long head is drawn smaller until it fits.
V framed(Look& near, int width, int height) {
  // The widest heads, in widths of the window. In an icon the end of a beak is left out rather than the eye.
  constexpr float widestRound = .9f, widest = 1.05f, widestInIcon = 1.3f, widestProfileInIcon = 1.4f;
  constexpr float eyeFromEdge = 6;
  const bool icon = width < 20;
  const float half = width / 2.f;
  V middle;
  Box all;
  for (int i = 0; i < 3; i++) {
    Canvas measure(near.palette, near.scale);
    Painter painter(measure, near, Pose{});
    painter.paint();
    const auto& head = painter.profile;
    all = measure.extent;
    const float back = head.back.x * near.scale, nose = head.nose.x * near.scale, eye = head.eye.x * near.scale;
    const bool profile = head.apart == 0;
    const bool round = near.skeleton == Skeleton::BALL || near.skeleton == Skeleton::FISH ||
                       2 * head.apart > head.nose.x - head.back.x;
    middle = {std::max((back + nose) / 2, nose - half + 1), head.eye.y * near.scale + 1};
    if (profile) middle.x = std::min(middle.x, eye + half - eyeFromEdge);
    const float room = width * (round ? widestRound : !icon ? widest : profile ? widestProfileInIcon : widestInIcon);
    if (nose - back <= room) break;
    near.scale *= room / (nose - back);
  }
  // Whoever fits whole is shown whole, even when the tips of it are cut off.
  constexpr int tipsAcross = 3, tipAbove = 2;
  if (all.right - all.left <= width + tipsAcross) middle.x = float(all.left + all.right) / 2;
  if (-all.top <= height + tipAbove) middle.y = height / 2.f - 1;
  return middle;
}

}  // namespace

// The head and shoulders in a window. The face is drawn anew at that size, so its eyes stay eyes.
std::unique_ptr<Sprite> portrait(const Look& look, int width, int height, float face) {
  auto sprite = std::make_unique<Sprite>();
  sprite->width = width, sprite->height = height;
  sprite->originX = width / 2, sprite->originY = height / 2;
  sprite->paint = [&look, width, height, face](int feeling) {
    Look near = closeUp(look, face);
    const V middle = framed(near, width, height);
    // What makes some of them lies in front, and the face moves aside: the great claw, or the horse that somebody
    // rides. Places and lengths are shares of the window.
    const bool claw = look.skeleton == Skeleton::CRAB && look.has(Trait::FISTS), steed = look.has(Trait::STEED);
    const V aside = claw ? V{.1f, .1f} : steed ? V{.1f, .25f} : V{};
    const V feet{std::round(width * (.5f - aside.x) - middle.x), std::round(height * (.5f - aside.y) + middle.y)};
    const Feeling& shown = felt[std::size_t(feeling)];
    Canvas canvas(near.palette, near.scale, width, height, feet);
    Painter painter(canvas, near, {.jaw = shown.jaw, .mood = shown.mood});
    painter.paint();
    const auto at = [&](V place) {
      return V{(width * place.x - feet.x) / near.scale, (feet.y - height * place.y) / near.scale};
    };
    if (claw) {
      constexpr V wrist{.5f, .8f};
      constexpr float length = .46f, girth = .155f, angle = .4f, open = .5f;
      const float across = width / near.scale;
      painter.pincer(at(wrist), angle, length * across, girth * across, open);
    }
    if (steed) {
      constexpr V brow{.75f, .52f}, toNeck{-.3f, .45f};
      constexpr float usual = .95f, smallest = 11;  // in pixels: or its eye would be too small to see
      const float size = std::max(usual, smallest / (near.skull * near.scale));
      painter.steedsHead(at(brow + toNeck * size), size);
    }
    return canvas.finish();
  };
  return sprite;
}

namespace {

// As small as it has to be for the whole of it to fit.
Look fitted(Look look, int width, int height) {
  for (int i = 0; i < 3; i++) {
    const Box all = extent(look, Pose{});
    const double fits = std::min((width - 4) / (all.right - all.left), (height - 4) / -all.top);
    if (fits >= 1) break;
    look.resize(float(fits));
  }
  return look;
}

}  // namespace

// Drawn anew at that size, so its outline stays one pixel wide.
std::unique_ptr<Sprite> figure(const Look& look, int width, int height) {
  auto sprite = std::make_unique<Sprite>();
  sprite->width = width, sprite->height = height;
  sprite->originX = width / 2, sprite->originY = height / 2;
  sprite->paint = [&look, width, height](int) {
    // What the hand holds is left out before its bearer becomes too small to read.
    constexpr float readable = 40;
    Look small = fitted(look, width, height), unarmed = look;
    unarmed.hold = "";
    unarmed = fitted(unarmed, width, height);
    if (small.height < std::min(readable, unarmed.height - 1)) small = unarmed;
    const Box all = extent(small, Pose{});
    return painted(small, Pose{}, width, height,
                   {std::round(float(width - all.left - all.right) / 2), float(height - 2)});
  };
  return sprite;
}

}  // namespace art::creatures

int art::feelingOf(std::string_view pose) {
  for (int i = feelings - 1; i > 0; i--)
    for (const std::string_view name : creatures::felt[std::size_t(i)].poses)
      if (pose.starts_with(name)) return i;
  return 0;
}
