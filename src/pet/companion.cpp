#include "art/art.h"
#include "pet/pet.h"

void obj_Player_Bird::create() {
  struct Friend {
    double species;
    std::string_view picture;
  };
  sprite = &art::sprite("spr_TratroSpr01");
  for (const auto& [species, picture] : {Friend{203, "spr_TratroSpr02"}, {354, "spr_Freyja"}, {536, "spr_pombo"}})
    if (active().zuvo == species) sprite = &art::sprite(picture);
  image_speed = 0.3;
}

// It catches up when its friend walks off, and else flutters to and fro above them, or beside their head where the line
// at the top leaves no room above it. When they die it goes with them.
void obj_Player_Bird::step() {
  constexpr double near = 25, pace = 5, nearTheLine = 95, besideTheHead = 55;
  const auto* owner = first<obj_Zuvo>();
  if (!owner) return;
  if (active().egg()) return destroy();
  const double above = owner->headY() - 10, highest = view().y + nearTheLine * global.CamMulti;
  const bool beside = above < highest;
  const double side = x < owner->x ? -besideTheHead : besideTheHead;  // where it is: it does not cross the face
  const double toX = owner->x + (beside ? side : 0), toY = std::max(above, highest);
  const double distance = std::hypot(toX - x, toY - y);
  friction = distance > near ? 1 : 0;
  if (distance > near) {
    hspeed = (toX - x) / distance * pace;
    vspeed = (toY - y) / distance * pace;
    lado = hspeed > 0 ? 1 : -1;
  } else {
    hspeed = pace * lado;
  }
  gravity = image_index < 2 ? -0.5 : 0.5;
  image_xscale = lado;
  depth = owner->depth + (beside ? -1 : 1);
}
