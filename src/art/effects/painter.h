// Paints one frame of an effect, layer by layer. Every kind of glow is one function.
#pragma once
#include "art/effects/strip.h"

namespace art {

class Painter {
 public:
  Painter(const Strip& strip, int frame);
  Picture picture;

  void puffs();    // soft blobs that merge, cool down and fray
  void flash();    // one jagged star of light that shrinks white hot
  void orb();      // a ball of power with a bright heart
  void ring();     // a shock wave
  void rays();     // tapered streaks that fly out
  void beam();     // a band of power with boiling edges
  void helix();    // strands that wind around a beam
  void comet();    // a ball of fire with its tail
  void flames();   // fire that stands and licks upwards
  void bolts();    // lightning from above to the place
  void zaps();     // short sparks around the place
  void swirl();    // spiral arms
  void waves();    // arcs that go out one after the other: sound
  void twister();  // a funnel of wind
  void slashes();  // crescent strokes
  void sigil();    // a magic circle
  void rain();     // streaks that blow through the whole picture without end
  void lines();    // hair-thin straight lines: threads, strings, aims

 private:
  const Strip& strip;
  const int frame;
  int seed;  // another one for every layer of every strip
  const Layer* layer = nullptr;
  float age = 0;  // of the layer, 0 to 1
  Spot middle;    // of the layer
  Heat heat;

  // One of the many in a layer, at its own moment.
  struct One {
    Spot at;
    float age, size;  // not there when its age is outside 0 to 1
  };
  One one(int index) const;
  float chance(int a, int b = 0) const { return float(speck(a, b, seed)); }
  int count() const { return std::max(1, int(layer->count)); }
  // The layer's own fraying, or what is usual for its kind.
  float fray(float usual) const { return layer->fray >= 0 ? layer->fray : usual; }
  float grown(float in, float out) const;  // opens at the start and closes at the end of a strip that ends
  void things();
  const Picture& thing(float size, float turn) const;
};

}  // namespace art
