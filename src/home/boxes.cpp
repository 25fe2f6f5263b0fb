#include "home/boxes.h"

#include "art/art.h"
#include "screen/pieces.h"
#include "screen/sound.h"

void drawNest(Canvas& canvas, double x, double y, int slot, bool chosen) {
  enum { empty, lit, partners };
  const Monster& one = global.slot[slot];
  const Sprite& nest = art::sprite("spr_Storage_Nest");
  const bool partner = slot == global.ZuvoInBattle;
  if (one.zuvo < 0) canvas.draw(nest, empty, x, y);
  if (chosen) canvas.draw(nest, lit, x, y);
  if (one.zuvo < 0) return;
  if (partner) canvas.draw(nest, partners, x, y);
  drawIcon(canvas, one, x, y + (partner ? -1 : 1));
  if (one.HeldItem != 0) canvas.draw(art::sprite("spr_FolderMARKS"), 0, x + 3, y + 1);
}

void obj_Folder_Box_Mini::create() {
  onScreen = true;
  sprite = &art::sprite("spr_Storage_Tab");
  blockedBy |= guideThere | keyboardOpen;
}

void obj_Folder_Box_Mini::act() {
  global.Box = Iam;
  PlaySoundFX("snd_Page");
}

void obj_Folder_Box_Mini::draw(Canvas& canvas) {
  const bool shown = global.Box == Iam;
  drawPressed(canvas, *sprite, 2 * (Iam - 1) + shown);
  write(canvas, x, y - (shown ? 5 : 4), (Iam < 10 ? "0" : "") + std::to_string(Iam), {.align = atMiddle});
}
