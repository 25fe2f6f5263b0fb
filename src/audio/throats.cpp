#include "audio/throats.h"

#include <algorithm>
#include <cmath>

namespace audio {
namespace {

// How a creature cries, as the table of voices numbers it.
enum Manner { once = 1, shortAndLong, threeQuick, trill, swell, words, barks, yodel, laugh };

struct Temper {
  float pitch, glide[3];  // of the whole breath; where each cry starts, its top, its end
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

float shortness(const Throat& throat) { return 1.85f - .125f * throat.size; }  // a short throat lifts every vowel

float growl(const Throat& throat, Mood mood) {
  const float temper = tempers[int(mood)].growl * (throat.growl > 0 ? 1.f : .5f);
  return std::clamp(throat.growl + temper, 0.f, 10.f) / 10;
}

// What all layers of a cry have in common: its tune, its swelling and its unsteadiness.
Layer toneOf(const Throat& throat, Mood mood, float pitch, float at, float length) {
  const float swing = .4f + .25f * throat.swing;
  const auto glide = [&](int i) { return pitch * std::pow(tempers[int(mood)].glide[i], swing); };
  Layer l;
  l.at = at;
  l.length = length;
  l.pitch = throat.manner == yodel ? Curve{glide(0), glide(0), glide(2) * 1.45f, glide(2) * 1.35f}
                                   : Curve{glide(0), glide(1), glide(2)};
  l.atk = throat.manner == swell ? length * .3f : fighting(mood) ? .004f : .012f + .002f * throat.size;
  l.sus = .45f;
  l.rel = .05f + .008f * throat.size;
  l.room = .08f + .02f * throat.size;
  l.rough = .15f + growl(throat, mood) * .8f;
  l.vibRate = throat.manner == trill ? 19 : 6.5f - .25f * throat.size;
  l.vib = throat.manner == trill ? 1.6f : throat.manner == swell ? .5f : .15f;
  return l;
}

// Lips and tongue pop before the voice comes.
Layer pop(const Throat& throat, char letter, float at) {
  Layer l;
  l.wave = Wave::noise;
  l.pitch = 16000;
  l.length = .02f;
  l.at = at;
  l.filter = Filter::bp;
  l.cut = (letter == 'p' ? 750 : letter == 'k' ? 1900 : 4300) * std::sqrt(shortness(throat));
  l.res = 1.6f;
  l.vol = 1.1f;
  return l;
}

// The throat itself: a reed and some air through the two resonances of the mouth, growling at its own slow rate.
void sing(Recipe& sound, const Throat& throat, Mood mood, const Layer& tone, const std::string& vowels, bool rolled) {
  const float rough = growl(throat, mood);
  Layer reed = tone;
  reed.wave = throat.chirp > 6 ? Wave::tri : throat.metal > 6 ? Wave::pulse : Wave::saw;
  reed.duty = .2f;
  reed.mouth1 = mouth(vowels, 0, shortness(throat));
  reed.mouth2 = mouth(vowels, 1, shortness(throat));
  reed.ringRate = rolled ? 27 : 46 - 2.6f * throat.size;
  reed.ring = rolled ? Curve{.9f, .5f, rough * .6f + .01f} : Curve(rough * .6f);
  reed.fat = rough > .3f ? .012f : 0;
  reed.drive = rough > .5f ? rough : 0;
  reed.vol = .9f - .05f * throat.chirp;
  sound.push_back(reed);
  if (rough > .45f) {  // a big chest sounds an octave lower too
    for (float& hz : reed.pitch.point) hz /= 2;
    reed.vol = rough * .6f;
    sound.push_back(reed);
  }
  Layer air = tone;
  air.wave = Wave::noise;
  air.pitch = 9000;
  air.mouth1 = reed.mouth1, air.mouth2 = reed.mouth2;
  air.vol = .06f + rough * .2f;
  sound.push_back(air);
}

// A whistle on top that darts upwards.
Layer whistle(const Throat& throat, Mood mood, const Layer& tone, float pitch) {
  Layer l = tone;
  const float high = pitch * (throat.size > 4 ? 4 : throat.size > 1 ? 2.5f : 2);
  l.pitch = mood == Mood::displeased ? Curve{high * 1.3f, high * .8f} : Curve{high * .8f, high * 1.5f, high * 1.1f};
  l.vol = throat.chirp * .06f;
  return l;
}

// Plates and wires that ring with the voice.
Layer plates(const Throat& throat, const Layer& tone) {
  Layer l = tone;
  l.wave = Wave::fm;
  l.ratio = throat.pack % 2 ? 1.41f : 2.76f;
  l.index = {throat.metal * .4f, throat.metal * .12f};
  l.vol = throat.metal * .06f;
  return l;
}

Layer bubble(const Throat& throat, const Layer& tone, float pitch, int number) {
  Layer l;
  const float high = pitch * (1.3f + .45f * ((number * 5 + throat.pack) % 4));
  l.pitch = {high, high * 2.1f};
  l.length = .05f;
  l.at = tone.at + number * .07f;
  l.vol = throat.wet * .07f;
  l.room = tone.room;
  return l;
}

}  // namespace

Recipe cry(const Throat& throat, Mood mood) {
  const Temper& temper = tempers[int(mood)];
  const int cries = criesInABreath(throat, mood);
  float breath = (.3f + .045f * throat.size) * temper.length * (throat.manner == swell ? 1.3f : 1);
  if (!fighting(mood)) breath = std::clamp(breath, .24f, .64f);
  const float sounding = throat.manner == barks ? .5f : throat.manner == laugh ? .62f : .92f;  // before the next cry

  const char start = throat.sings[0];
  const bool pops = start == 'p' || start == 't' || start == 'k', rolled = start == 'r';
  const std::string vowels = throat.sings.substr(pops || rolled);
  if (vowels.empty()) misspelt(throat.sings);

  Recipe sound;
  float at = 0, pitch = 600 * std::exp2(-.31f * throat.size + (throat.pack * 7 % 5 - 2) / 18.f) * temper.pitch;
  for (int number = 0; number < cries; ++number, pitch *= temper.climb) {
    const float share = cries == 1 ? 1 : (number + 1 == cries ? 1.5f : 1) / (cries + .5f);  // the last is the longest
    if (pops) sound.push_back(pop(throat, start, at));
    const Layer tone = toneOf(throat, mood, pitch, pops ? at + .018f : at, breath * share * sounding);

    std::string sung = vowels;
    if (throat.manner == words) sung = {vowels[number % vowels.size()], vowels[(number + 1) % vowels.size()]};
    if (mood == Mood::displeased) std::ranges::reverse(sung);
    sing(sound, throat, mood, tone, sung, rolled);
    if (throat.chirp > 0) sound.push_back(whistle(throat, mood, tone, pitch));
    if (throat.metal > 0) sound.push_back(plates(throat, tone));
    for (int drop = 0; throat.wet > 0 && drop < 2 + int(tone.length * 12); ++drop)
      sound.push_back(bubble(throat, tone, pitch, drop));
    at += breath * share;
  }
  return sound;
}

}  // namespace audio
