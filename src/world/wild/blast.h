// What gear does when it goes off: for a moment a blast hits everybody in its reach, each of them once.
#pragma once
#include "world/wild/wild.h"

struct Blast {
  std::string_view picture, sound;
  double reach, size;  // pixels to either side, and how much larger than life it all is
  double damage;       // share of the victim's hit points
  obj_Zuvo_HUNT::Status status = obj_Zuvo_HUNT::healthy;
  double stun = 15;  // frames
  bool shakes = false;
};

namespace blast {
using Wild = obj_Zuvo_HUNT;
constexpr double small = 20, wide = 26, huge = 34;
constexpr Blast chicken{"spr_exp11", "snd_exp01", small, 1.6, 0.06};
constexpr Blast smallMine{"spr_exp11", "snd_exp01", small, 1.2, 0.04};
constexpr Blast bigMine{"spr_exp14", "snd_exp02", wide, 1.3, 0.08};
constexpr Blast jumboMine{"spr_exp27", "snd_exp03", huge, 1.4, 0.15};
constexpr Blast shock{"spr_Paralysis_FX", "snd_shock", wide, 2.8, 0, Wild::healthy, 300, true};
constexpr Blast paralysis{"spr_exp04", "snd_shock", small, 1.6, 0, Wild::paralysed};
constexpr Blast poison{"spr_exp34", "snd_Poison", small, 1.6, 0, Wild::poisoned};
constexpr Blast burn{"spr_exp01", "snd_exp01", small, 1.6, 0, Wild::burnt};
constexpr Blast bomb{"spr_exp11", "snd_exp01", small, 1, 0.01};
constexpr Blast freeze{"spr_exp33", "snd_Freeze", wide, 1, 0, Wild::iced};
constexpr Blast jolt{"spr_Paralysis_FX", "", wide, 0.8, 0, Wild::healthy, 150, true};
}  // namespace blast

class obj_Gear_Explosion : public Instance {
 public:
  explicit obj_Gear_Explosion(const Blast& kind) : kind(kind), area{-kind.reach, -kind.reach, kind.reach, kind.reach} {}
  void create() override;
  void contacts() override;
  void animationEnd() override { destroy(); }

 private:
  const Blast& kind;
  const Box area;
  std::vector<const Instance*> victims;
};
