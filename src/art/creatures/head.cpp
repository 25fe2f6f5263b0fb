// Heads and faces. The skull and jaw are drawings, set on the neck with all that grows from them. Eyes and mouths are
// never turned or enlarged, so a face reads at any size; they change with the mood.

#include "art/creatures/painter.h"

namespace art::creatures {
namespace {

const Drawing* sized(std::string name, float size, bool far = false) {
  const std::string end = far ? "-far" : "";
  if (size > 1.25f)
    if (const Drawing* fine = drawing(name + "+" + end)) return fine;
  if (const Drawing* plain = drawing(name + end)) return plain;
  return far ? sized(name, size) : nullptr;
}

}  // namespace

void Painter::grow(const std::string& name, V at, float angle, float size, int shift) {
  if (name.empty()) return;
  if (const Drawing* d = sized(name, size)) canvas.carve(*d, at, angle, size, shift);
}

void Painter::halo(V above, float radius) {
  constexpr int links = 12;
  const auto ring = [&](int i) {
    const float a = 2 * PI * i / links;
    return above + V{std::cos(a) * radius, std::sin(a) * radius * .3f};
  };
  Volume light = volume(GLOW);
  light.soft(.3f);
  for (int i = 0; i < links; i++) light.limb(ring(i), ring(i + 1), .6f * canvas.unit(), .6f * canvas.unit());
}

void Painter::features(const Face& face, bool mouthless) {
  const std::string& own = look.eyes;
  if (own == "none") return;  // painted on the head
  const auto put = [&](std::string name, V at, bool far = false) {
    if (face.pixels > (name.starts_with("eye-grown") || name == "eye-kind" || name == "eye-sly" ? 1.45f : 1.65f) &&
        drawing(name + "+"))
      name += "+";
    if (face.pixels < .85f && drawing(name + "-")) name += "-";
    if (far && drawing(name + "-far")) name += "-far";
    canvas.stamp(name, at);
  };
  const auto eyes = [&](const std::string& style) {
    if (face.farEye.x > face.nearEye.x) put("eye-" + style, face.farEye, true);
    put("eye-" + style, face.nearEye);
  };
  const Mood mood = pose.mood;
  const bool baby = look.stage < 3, shut = mood == Mood::BLINK || mood == Mood::ASLEEP;
  const bool closed = shut || mood == Mood::HURT || mood == Mood::HAPPY;
  const bool glowing = own == "glow", lit = own == "ember" || own == "slit" || own == "gem", soft = own == "soft";

  if (!mouthless && !glowing && !lit) {
    static constexpr const char* calm[] = {"mouth-cat", "mouth-smile", "mouth-fang"};
    if (pose.jaw > .3f)
      put(soft ? "mouth-tinyo" : baby ? "mouth-open" : "mouth-big", face.mouth);
    else if (soft)
      put("mouth-tiny", face.mouth);
    else if (mood == Mood::HURT || mood == Mood::ASLEEP)
      put("mouth-sad", face.mouth);
    else if (mood == Mood::FIERCE)
      put(baby ? "mouth-flat" : "mouth-grit", face.mouth);
    else
      put(look.stage == 1 ? "mouth-baby" : calm[look.key / 10 % 3], face.mouth);
  }
  if (glowing) return eyes(closed && mood != Mood::HURT ? "glowshut" : mood == Mood::CALM ? "glow" : "glowmad");
  if (soft) return eyes(closed ? "softshut" : "soft");
  if (lit) return eyes(closed ? "lid" : own);
  switch (mood) {
    case Mood::CALM: return eyes(own);
    case Mood::HAPPY: return eyes("happy");
    case Mood::HURT: return eyes("hurt");
    case Mood::FIERCE:
      return eyes(baby ? "babymad" : own == "grown" || own == "kind" || own == "sly" ? "grownmad" : "bold");
    default: return eyes("shut");
  }
}

void Painter::head(V neck, float angle, float size) {
  angle += pose.nod;
  float pixels = look.skull * size * canvas.scale / 13;
  const Drawing* skull = sized(look.head, pixels);
  if (!skull) return;
  // A head that nearly has the size of its drawing keeps every pixel of it.
  if (const float own = skull->fineness; std::fabs(pixels / own - 1) < .16f) pixels = own;

  const auto joint = canvas.places(*skull, neck, angle, pixels);
  const bool mouthless = !skull->has[4];  // seen from the side, or painted on
  const float spread = .3f;               // the far ear stands a little further forward

  grow(look.back, joint[9], angle, pixels);
  if (has(Trait::HALO)) halo(joint[5] + V{0, 7 + pose.sway * .6f}, look.skull * .42f);
  grow(look.ears, joint[7], angle - spread, pixels, -1);
  grow(look.horns, joint[7], angle - spread, pixels, -1);
  if (const Drawing* jaw = sized(look.head + "-jaw", pixels))
    canvas.carve(*jaw, joint[8], angle - pose.jaw * .45f, pixels);
  canvas.carve(*skull, neck, angle, pixels);

  features({joint[2], skull->has[3] ? joint[3] : V{-1000, 0}, joint[4], pixels}, mouthless);
  grow(look.face, joint[2], angle, pixels);
  grow(look.ears, joint[6], angle, pixels);
  grow(look.horns, joint[6], angle, pixels);
  grow(look.top, joint[5], angle, pixels);
  muzzle = joint[0];
  profile = {joint[9], joint[0], joint[2], skull->has[3] ? joint[3].x - joint[2].x : 0};
}

// Whoever rides is one with the horse, but each of them keeps a face.
void Painter::steedsHead(V neck, float size) {
  Look horse = look;
  horse.head = "head-horse", horse.back = "mane", horse.eyes = "grown";
  horse.ears = horse.horns = horse.top = horse.face = "";
  Painter(canvas, horse, pose).head(neck, 0, size);
}

// The other head looks up behind the first one.
void Painter::secondHead(V neck) {
  const V above = neck + V{-look.skull * .72f, look.skull * .5f};
  volume(BODY).limb(neck + V{-look.skull * .1f, -look.skull * .2f}, above, look.skull * .3f, look.skull * .26f);
  head(above, .3f, .92f);
}

}  // namespace art::creatures
