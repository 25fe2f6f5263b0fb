// What every screen is built of: framed panels, bars and slots. They are painted once for each size and kept.
#pragma once
#include "art/palette.h"
#include "engine/canvas.h"

namespace art {

// Who a frame belongs to: windows violet, titles and speech gold, plain things steel, the own side teal, the other red.
enum class Frame { window = VIOLET, speech = SAND, plain = STEEL, own = TEAL, foe = FIRE };

// A panel of dark glass. Its frame takes 3 pixels; words sit well from 9 pixels inside.
const Picture& panel(int width, int height, Frame frame = Frame::window);
const Picture& plate(int width, int height);  // the wooden plate behind a title
const Picture& paper(int width, int height);  // bright, for dark words: questions, warnings, speech

// A sunken square that holds one thing; 28 pixels for an item picture of 24.
const Picture& slot(int size, bool chosen = false);

// A bar in its dark groove, full from 0 to 1, in one of the ramps. Mirrored it empties towards the left.
// Notches cut it into so many equal parts.
void drawBar(Canvas& canvas, double x, double y, int width, int height, double full, Ramp ramp, bool mirrored = false,
             int notches = 0);

}  // namespace art
