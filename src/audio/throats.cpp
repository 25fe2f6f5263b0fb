#include "audio/throats.h"

#include <algorithm>
#include <cmath>

namespace audio {
namespace {

// How a creature cries, as the table of voices numbers it.
enum Manner { once = 1, shortAndLong, threeQuick, trill, swell, words, barks, yodel, laugh };

struct Temper {
  float pitch, glide[3];  // where each cry starts, its top, its end
  float climb, length;    // from one cry of a breath to the next; of the whole breath
  int growl;
};
constexpr Temper tempers[] = {
    {1.22f, {.88f, 1.12f, 1.3f}, 1.26f, .8f, -2},  // pleased: up, bright and short
    {1.f, {.86f, 1.16f, 1.02f}, 1.06f, 1.15f, 0},  // calling: an arch that carries far
    {.8f, {1.16f, .96f, .7f}, .86f, 1.f, 2},       // displeased: down and rough
    {1.05f, {1.3f, 1.05f, .85f}, 1.f, .55f, 2},    // attack
    {1.4f, {1.25f, 1.f, .75f}, 1.f, .5f, 0},       // hurt
    {1.f, {.8f, 1.15f, 1.2f}, 1.1f, 1.5f, 2},      // special
};

bool fighting(Mood mood) { return mood >= Mood::attack; }

int criesInABreath(const Throat& throat, Mood mood) {
  constexpr int usual[] = {1, 1, 2, 3, 1, 1, 4, 2, 1, 4};
  const int cries = usual[throat.manner];
  if (fighting(mood)) return mood == Mood::special && cries > 2 ? cries : 1;
  return mood == Mood::pleased && throat.manner == once ? 2 : cries;
}

// Lips and tongue give some cries a clear start: p, t and k pop, r rolls.
struct Start {
  char letter = 0;
  float popHz = 0;
};
Start startOf(const std::string& sings) {
  switch (sings[0]) {
    case 'p': return {'p', 750};
    case 't': return {'t', 4300};
    case 'k': return {'k', 1900};
    case 'r': return {'r', 0};
    default: return {};
  }
}

}  // namespace

Recipe cry(const Throat& throat, Mood mood) {
  const Temper& temper = tempers[int(mood)];
  const float shortness = 1.85f - .125f * throat.size;  // of the throat: it lifts every vowel
  const float growl = std::clamp(throat.growl + temper.growl * (throat.growl > 0 ? 1.f : .5f), 0.f, 10.f) / 10;
  const float swing = .4f + .25f * throat.swing;
  const int cries = criesInABreath(throat, mood);
  const Start start = startOf(throat.sings);
  const std::string vowels = throat.sings.substr(start.letter != 0);

  float breath = (.3f + .045f * throat.size) * temper.length * (throat.manner == swell ? 1.3f : 1);
  if (!fighting(mood)) breath = std::clamp(breath, .24f, .64f);
  const float closing = throat.manner == barks ? .5f : throat.manner == laugh ? .62f : .92f;  // of each cry's share

  Recipe sound;
  float at = 0, pitch = 600 * std::exp2(-.31f * throat.size + (throat.pack * 7 % 5 - 2) / 18.f) * temper.pitch;
  for (int number = 0; number < cries; ++number, pitch *= temper.climb) {
    const float share = cries == 1 ? 1 : (number + 1 == cries ? 1.5f : 1) / (cries + .5f);  // the last is the longest

    // What all layers of the cry have in common.
    Layer tone;
    tone.at = at;
    tone.length = breath * share * closing;
    const auto glide = [&](int i) { return pitch * std::pow(temper.glide[i], swing); };
    tone.pitch = throat.manner == yodel ? Curve{glide(0), glide(0), glide(2) * 1.45f, glide(2) * 1.35f}
                                        : Curve{glide(0), glide(1), glide(2)};
    tone.atk = throat.manner == swell ? tone.length * .3f : fighting(mood) ? .004f : .012f + .002f * throat.size;
    tone.sus = .45f;
    tone.rel = .05f + .008f * throat.size;
    tone.room = .08f + .02f * throat.size;
    tone.rough = .15f + growl * .8f;
    tone.vibRate = throat.manner == trill ? 19 : 6.5f - .25f * throat.size;
    tone.vib = throat.manner == trill ? 1.6f : throat.manner == swell ? .5f : .15f;

    if (start.popHz > 0) {
      Layer pop;
      pop.wave = Wave::noise;
      pop.pitch = 16000;
      pop.length = .02f;
      pop.at = at;
      pop.filter = Filter::bp;
      pop.cut = start.popHz * std::sqrt(shortness);
      pop.res = 1.6f;
      pop.vol = 1.1f;
      sound.push_back(pop);
      tone.at += .018f;
    }

    // A reed through the two resonances of the mouth, growling at its own slow rate.
    Layer reed = tone;
    reed.wave = throat.chirp > 6 ? Wave::tri : throat.metal > 6 ? Wave::pulse : Wave::saw;
    reed.duty = .2f;
    std::string sung = vowels;
    if (throat.manner == words) sung = {vowels[number % vowels.size()], vowels[(number + 1) % vowels.size()]};
    if (mood == Mood::displeased) std::ranges::reverse(sung);
    reed.mouth1 = mouth(sung, 0, shortness);
    reed.mouth2 = mouth(sung, 1, shortness);
    reed.ringRate = start.letter == 'r' ? 27 : 46 - 2.6f * throat.size;
    reed.ring = start.letter == 'r' ? Curve{.9f, .5f, growl * .6f + .01f} : Curve(growl * .6f);
    reed.fat = growl > .3f ? .012f : 0;
    reed.drive = growl > .5f ? growl : 0;
    reed.vol = .9f - .05f * throat.chirp;
    sound.push_back(reed);
    if (growl > .45f) {  // a big chest sounds an octave lower too
      for (float& hz : reed.pitch.point) hz /= 2;
      reed.vol = growl * .6f;
      sound.push_back(reed);
    }
    Layer air = tone;
    air.wave = Wave::noise;
    air.pitch = 9000;
    air.mouth1 = reed.mouth1, air.mouth2 = reed.mouth2;
    air.vol = .06f + growl * .2f;
    sound.push_back(air);
    if (throat.chirp > 0) {  // a whistle on top that darts upwards
      Layer whistle = tone;
      const float high = pitch * (throat.size > 4 ? 4 : throat.size > 1 ? 2.5f : 2);
      whistle.pitch =
          mood == Mood::displeased ? Curve{high * 1.3f, high * .8f} : Curve{high * .8f, high * 1.5f, high * 1.1f};
      whistle.vol = throat.chirp * .06f;
      sound.push_back(whistle);
    }
    if (throat.metal > 0) {  // plates and wires that ring with the voice
      Layer plates = tone;
      plates.wave = Wave::fm;
      plates.ratio = throat.pack % 2 ? 1.41f : 2.76f;
      plates.index = {throat.metal * .4f, throat.metal * .12f};
      plates.vol = throat.metal * .06f;
      sound.push_back(plates);
    }
    for (int drop = 0; throat.wet > 0 && drop < 2 + int(tone.length * 12); ++drop) {
      Layer bubble;
      const float high = pitch * (1.3f + .45f * ((drop * 5 + throat.pack) % 4));
      bubble.pitch = {high, high * 2.1f};
      bubble.length = .05f;
      bubble.at = at + drop * .07f;
      bubble.vol = throat.wet * .07f;
      bubble.room = tone.room;
      sound.push_back(bubble);
    }
    at += breath * share;
  }
  return sound;
}

}  // namespace audio
