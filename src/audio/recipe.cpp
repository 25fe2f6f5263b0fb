#include "audio/recipe.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "tables/table.h"

namespace audio {

void misspelt(std::string_view word) { complain('"', word, "\" means nothing"); }

Curve::Curve(std::initializer_list<float> values) : points(0) {
  for (float v : values) point[points++] = v;
}

float Curve::at(float t) const {
  if (points == 1) return point[0];
  const float place = std::clamp(t, 0.f, 1.f) * (points - 1);
  const int i = std::min(static_cast<int>(place), points - 2);
  const float a = point[i], b = point[i + 1], part = place - i;
  return a > 0 && b > 0 ? a * std::pow(b / a, part) : a + (b - a) * part;
}

float noteHz(float midi) { return 440 * std::exp2((midi - 69) / 12); }

Curve mouth(std::string_view letters, int resonance, float scale) {
  struct Shape {
    char letter;
    float hz[2];
  };
  static constexpr Shape shapes[] = {{'a', {820, 1250}}, {'e', {460, 1950}}, {'i', {300, 2400}}, {'o', {480, 850}},
                                     {'u', {330, 680}},  {'m', {230, 1050}}, {'w', {260, 560}},  {'y', {250, 2600}}};
  Curve curve;
  curve.points = 0;
  for (char letter : letters.substr(0, 4)) {
    const auto shape = std::ranges::find(shapes, letter, &Shape::letter);
    if (shape == std::end(shapes)) misspelt({&letter, 1});
    curve.point[curve.points++] = shape->hz[resonance] * scale;
  }
  return curve;
}

namespace {

// "440", "A4" or "C#5".
float number(std::string_view word) {
  if (const auto value = numberIn<float>(word)) return *value;
  const auto step = std::string_view("C D EF G A B").find(word.empty() ? ' ' : word[0]);
  const bool sharp = word.size() == 3 && word[1] == '#';
  if (step == std::string_view::npos || word.size() != std::size_t(2 + sharp) || word.back() < '0' || word.back() > '9')
    misspelt(word);
  return noteHz(float(12 * (word.back() - '0' + 1)) + step + sharp);
}

Curve curve(std::string_view word) {
  Curve c;
  c.points = 0;
  for (auto part : split(word, '>')) {
    if (c.points == int(c.point.size())) misspelt(word);
    c.point[c.points++] = number(part);
  }
  return c;
}

// What follows a word: "5,.16,.5". A missing value is 0.
struct Values {
  std::vector<std::string_view> parts;
  float operator[](std::size_t i) const { return i < parts.size() ? number(parts[i]) : 0.f; }
  Curve travel(std::size_t i = 0) const { return i < parts.size() ? curve(parts[i]) : Curve(); }
};

// A layer as it is written: one that may sound several times.
struct Phrase : Layer {
  int times = 1;
  float gap = 0, up = 0, fall = 1;  // from one to the next: seconds, semitones, and the loudness that is left
};

template <Filter kind>
void filter(Phrase& l, const Values& v) {
  l.filter = kind;
  l.cut = v.travel();
  if (v.parts.size() > 1) l.res = v[1];
}

using Meaning = void (*)(Phrase&, const Values&);
const std::map<std::string_view, Meaning> meanings = {
    {"at", [](Phrase& l, const Values& v) { l.at = v[0]; }},
    {"vol", [](Phrase& l, const Values& v) { l.vol = v.travel(); }},
    {"atk", [](Phrase& l, const Values& v) { l.atk = v[0]; }},
    {"dec", [](Phrase& l, const Values& v) { l.dec = v[0]; }},
    {"sus", [](Phrase& l, const Values& v) { l.sus = v[0]; }},
    {"rel", [](Phrase& l, const Values& v) { l.rel = v[0]; }},
    {"duty", [](Phrase& l, const Values& v) { l.duty = v.travel(); }},
    {"fm", [](Phrase& l, const Values& v) { l.ratio = v[0], l.index = v.travel(1); }},
    {"fat", [](Phrase& l, const Values& v) { l.fat = v[0]; }},
    {"vib", [](Phrase& l, const Values& v) { l.vibRate = v[0], l.vib = v[1], l.vibWait = v[2]; }},
    {"ring", [](Phrase& l, const Values& v) { l.ringRate = v[0], l.ring = v.travel(1); }},
    {"rough", [](Phrase& l, const Values& v) { l.rough = v[0]; }},
    {"lp", filter<Filter::lp>},
    {"hp", filter<Filter::hp>},
    {"bp", filter<Filter::bp>},
    {"mouth",
     [](Phrase& l, const Values& v) {
       const float scale = v.parts.size() > 1 ? v[1] : 1;
       l.mouth1 = mouth(v.parts[0], 0, scale), l.mouth2 = mouth(v.parts[0], 1, scale);
     }},
    {"drive", [](Phrase& l, const Values& v) { l.drive = v[0]; }},
    {"room", [](Phrase& l, const Values& v) { l.room = v[0]; }},
    {"echo", [](Phrase& l, const Values& v) { l.echo = v[0]; }},
    {"pan", [](Phrase& l, const Values& v) { l.pan = v[0]; }},
    {"x", [](Phrase& l, const Values& v) { l.times = int(v[0]), l.gap = v[1]; }},
    {"step", [](Phrase& l, const Values& v) { l.gap = v[0]; }},
    {"up", [](Phrase& l, const Values& v) { l.up = v[0]; }},
    {"fall", [](Phrase& l, const Values& v) { l.fall = v[0]; }},
};

Wave wave(std::string_view word) {
  static constexpr std::string_view names[] = {"sine", "tri", "saw", "pulse", "noise", "fm"};
  const auto name = std::ranges::find(names, word);
  if (name == std::end(names)) misspelt(word);
  return static_cast<Wave>(name - names);
}

}  // namespace

// wave pitch length, then words with their values; "+" starts the next layer. A pitch "C5,E5,G5" plays
// the notes one after another, "x 4,.08" repeats the layer every .08 seconds, "up 2" raises each
// repeat by two semitones and "fall .8" softens it.
Recipe recipe(std::string_view text) {
  Recipe sound;
  const auto words = wordsOf(text);
  for (std::size_t w = 0; w < words.size(); ++w) {
    if (w + 2 >= words.size()) misspelt(words[w]);
    Phrase phrase;
    phrase.wave = wave(words[w]);
    const auto notes = split(words[w + 1], ',');
    phrase.gap = phrase.length = number(words[w + 2]);
    for (w += 3; w < words.size() && words[w] != "+"; w += 2) {
      const auto meaning = meanings.find(words[w]);
      if (meaning == meanings.end() || w + 1 == words.size()) misspelt(words[w]);
      meaning->second(phrase, {split(words[w + 1], ',')});
    }
    int played = 0;
    for (int again = 0; again < phrase.times; ++again)
      for (auto note : notes) {
        Layer layer = phrase;
        layer.pitch = curve(note);
        for (float& hz : layer.pitch.point) hz *= std::exp2(phrase.up * again / 12);
        for (float& volume : layer.vol.point) volume *= std::pow(phrase.fall, float(played));
        layer.at += phrase.gap * played++;
        sound.push_back(layer);
      }
  }
  return sound;
}

}  // namespace audio
