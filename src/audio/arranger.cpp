#include "audio/arranger.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "audio/synth.h"
#include "tables/table.h"

namespace audio {
namespace {

std::vector<std::string> split(const std::string& line, char at = ' ') {
  std::vector<std::string> words;
  std::istringstream in(line);
  for (std::string word; std::getline(in, word, at);)
    if (!word.empty() && word != "|" && word != "...") words.push_back(word);
  return words;
}

std::vector<int> scaleOf(const std::string& mode) {
  if (mode == "minor") return {0, 2, 3, 5, 7, 8, 10};
  if (mode == "dorian") return {0, 2, 3, 5, 7, 9, 10};
  if (mode == "phrygian") return {0, 1, 3, 5, 7, 8, 10};
  if (mode == "lydian") return {0, 2, 4, 6, 7, 9, 11};
  if (mode == "mixolydian") return {0, 2, 4, 5, 7, 9, 10};
  if (mode != "major") misspelt(mode);
  return {0, 2, 4, 5, 7, 9, 11};
}

int semitones(const std::vector<int>& scale, int step) {
  const int octave = step >= 0 ? step / 7 : -((6 - step) / 7);
  return scale[step - 7 * octave] + 12 * octave;
}

// Melodies climb one ladder: u v w x y z 0 below the key note, 1 to 7, then 8 9 a b c d e f.
constexpr int offLadder = 99;
int ladder(char c) {
  if (c >= '0' && c <= '9') return c - '1';
  if (c >= 'a' && c <= 'f') return 9 + c - 'a';
  if (c >= 'u' && c <= 'z') return c - 'z' - 2;
  return offLadder;
}

// One place of the grid: a letter, and whether a # or & before it shifts the note.
struct Place {
  char letter;
  int shift;
};
std::vector<Place> grid(const std::string& line) {
  std::vector<Place> places;
  int shift = 0;
  for (char c : line) {
    if (c == '#' || c == '&')
      shift = c == '#' ? 1 : -1;
    else if (c != ' ' && c != '|')
      places.push_back({c, shift}), shift = 0;
  }
  return places;
}

struct Chord {
  int root, bass;          // semitones above the key note
  std::vector<int> tones;  // semitones above the root
};

// "2", "5M", "57", "&7", "4m", "5s", "1/3": the step the chord stands on, its colour, its bass.
Chord readChord(const std::string& word, const std::vector<int>& scale) {
  const int shift = word[0] == '#' ? 1 : word[0] == '&' ? -1 : 0;
  std::size_t i = shift != 0;
  const int degree = word[i++] - '1', root = semitones(scale, degree) + shift;
  if (degree < 0 || degree > 6) misspelt(word);
  int third = shift ? 4 : semitones(scale, degree + 2) - root;
  int fifth = shift ? 7 : semitones(scale, degree + 4) - root;
  int seventh = shift ? 10 : semitones(scale, degree + 6) - root;
  Chord chord{root, root, {}};
  bool four = false;
  for (; i < word.size(); ++i) {
    if (word[i] == 'M') third = 4, fifth = 7, seventh = 10;
    if (word[i] == 'm') third = 3, fifth = 7, seventh = 10;
    if (word[i] == 's') third = 5, fifth = 7;
    if (word[i] == '7') four = true;
    if (word[i] == '/') {
      chord.bass = semitones(scale, word[i + 1] - '1');
      break;
    }
  }
  chord.tones = {0, third, fifth};
  if (four) chord.tones.push_back(seventh);
  return chord;
}

int chordTone(const Chord& chord, char c, int base) {
  const int third = chord.tones[1], fifth = chord.tones[2], seventh = chord.tones.size() > 3 ? chord.tones[3] : 12;
  switch (c) {
    case '3': return base + third;
    case '5': return base + fifth;
    case '7': return base + seventh;
    case '8': return base + 12;
    case 'a': return base + 12 + third;
    case 'c': return base + 12 + fifth;
    default: return base;
  }
}

int nearest(int midi, int centre) {  // the same note in the octave closest to the centre
  while (midi > centre + 6) midi -= 12;
  while (midi < centre - 6) midi += 12;
  return midi;
}

int bassNote(int midi) {
  while (midi > 47) midi -= 12;
  while (midi < 36) midi += 12;
  return midi;
}

// Reads the chords of the whole form, then lets each musician play each section.
class Arranger {
 public:
  Arranger(const Sheet& sheet, const Band& band) : sheet(sheet), band(band) {
    std::string key = "C", mode = "major";
    std::istringstream(said("key")) >> key >> mode;
    const auto step = std::string("C D EF G A B").find(key[0]);
    if (step == std::string::npos) misspelt(key);
    const int letter = int(step) + (key.size() > 1 && key[1] == '#');
    tonic = letter > 7 ? 48 + letter : 60 + letter;
    scale = scaleOf(mode);
    const auto number = [this](const std::string& what, float otherwise) {
      const std::string value = said(what);
      return value.empty() ? otherwise : numberOf<float>(value);
    };
    const float tempo = number("tempo", 120);
    int beats = 4;
    std::istringstream(said("time")) >> beats >> stepsInBeat;
    swing = number("swing", swing);
    tune.gain = number("gain", tune.gain);
    tune.air = number("air", tune.air);
    tune.loops = said("once").empty();
    stepsInBar = beats * stepsInBeat;
    if (tempo <= 0) misspelt(said("tempo"));
    if (stepsInBar <= 0) misspelt(said("time"));
    stepSeconds = 60 / tempo / stepsInBeat;
    tune.echo = stepSeconds * (stepsInBeat == 4 ? 3 : 1.5f);

    std::vector<std::pair<std::string, int>> form;
    for (const auto& name : split(said("form"))) {
      section = name;
      form.push_back({name, int(chords.size())});
      readChords();
    }
    for (std::size_t i = 0; i < form.size(); ++i) {
      section = form[i].first;
      start = form[i].second;
      length = (i + 1 < form.size() ? form[i + 1].second : int(chords.size())) - start;
      lead();
      second();
      comp();
      arpeggio();
      bass();
      drums();
    }
    tune.blocks = when(int(chords.size()));
    std::stable_sort(tune.notes.begin(), tune.notes.end(),
                     [](const Note& a, const Note& b) { return a.start < b.start; });
  }
  Tune tune;

 private:
  struct Musician {
    const Recipe* sound = nullptr;  // nobody plays
    float volume = 0;
    int octave = 0;
    float held = 0, pan = 0;
  };

  const Sheet& sheet;
  const Band& band;
  int stepsInBar = 8, stepsInBeat = 2, tonic = 60;
  float swing = 0, stepSeconds = 0;
  std::vector<int> scale;
  std::vector<Chord> chords;  // one for each step of the whole tune
  std::string section;
  int start = 0, length = 0;  // of the section, in steps
  std::vector<int> melody;    // for each step of the section the note that sounds; 0 none
  std::vector<int> rungs;     // where a melody note begins, its place on the ladder
  int leadBase = 0, lastSecond = 0, lastTop = 0;

  // What a section does not say is said by the one it varies (A2 by A), then by the tune.
  std::string said(const std::string& key) const {
    for (const std::string& from : {section, section.substr(0, 1), std::string()})
      if (const auto s = sheet.sections.find(from); s != sheet.sections.end())
        if (const auto line = s->second.find(key); line != s->second.end()) return line->second;
    return {};
  }
  // "..." keeps the start of what the varied section says, and gives it a new end.
  template <class Read>
  auto whole(const std::string& key, Read read) const {
    const std::string own = said(key);
    if (!own.starts_with("... ")) return read(own);
    const auto& varied = sheet.sections.at(section.substr(0, 1));
    auto all = read(varied.contains(key) ? varied.at(key) : "");
    const auto end = read(own.substr(4));
    if (end.size() > all.size()) misspelt(own);
    std::copy(end.begin(), end.end(), all.end() - end.size());
    return all;
  }

  void readChords() {
    if (!sheet.sections.contains(section.substr(0, 1))) misspelt(section);
    const auto bars = whole("chords", [](const std::string& line) { return split(line); });
    if (bars.empty()) complain(section, " has no chords");
    for (const auto& bar : bars) {
      const auto shares = split(bar, ':');
      for (int s = 0; s < stepsInBar; ++s) chords.push_back(readChord(shares[s * shares.size() / stepsInBar], scale));
    }
  }

  const Chord& chordAt(int step) const { return chords[(start + step) % chords.size()]; }
  bool inChord(int midi, int step) const {
    const Chord& chord = chordAt(step);
    const int above = ((midi - tonic - chord.root) % 12 + 12) % 12;
    return std::any_of(chord.tones.begin(), chord.tones.end(), [&](int t) { return t % 12 == above; });
  }

  int when(int step) const {  // off-beats come late when the tune swings
    const bool off = stepsInBeat % 2 == 0 && step % 2;
    return int((step + (off ? swing : 0)) * stepSeconds * sampleRate / block);
  }
  float accent(int step) const {
    const int inBar = step % stepsInBar;
    return inBar == 0 ? 1.f : inBar % stepsInBeat == 0 ? .92f : .82f;
  }

  Musician player(const std::string& part) const {
    const auto words = split(said("play " + part));
    if (words.empty()) return {};
    const auto number = [&words](std::size_t i, float otherwise) {
      return i < words.size() ? numberOf<float>(words[i]) : otherwise;
    };
    const auto sound = band.find(words[0]);
    if (sound == band.end()) misspelt(words[0]);
    const float volume = number(1, 1);
    return {volume > 0 ? &sound->second : nullptr, volume, int(number(2, 0)), number(3, .95f), number(4, 0)};
  }
  void add(const Musician& p, int step, int steps, int midi, float loud = 1) {
    tune.notes.push_back({when(start + step), p.sound, noteHz(float(midi)), steps * stepSeconds * p.held,
                          p.volume * accent(step) * loud, p.pan});
  }
  // Calls play(step, steps, place) for each note of a line; a short line repeats through the section.
  template <typename Play>
  void each(const std::string& key, Play play) {
    const auto places = whole(key, grid);
    const int size = int(places.size());
    if (size == 0) return;
    if (size > 4 * stepsInBar && size != length) complain('"', said(key), "\" must last ", length, " steps");
    for (int s = 0, end; s < length; s = end) {
      const Place& place = places[s % size];
      for (end = s + 1; place.letter != '.' && end < length && places[end % size].letter == '-';) ++end;
      if (place.letter != '.' && place.letter != '-') play(s, end - s, place);
    }
  }

  // The middle part begins with the melody almost alone, so that a tune draws breath once a round.
  bool breathing(int step) const { return section[0] == 'B' && length >= 8 * stepsInBar && step < 2 * stepsInBar; }

  void lead() {
    melody.assign(length, 0);
    rungs.assign(length, offLadder);
    const Musician p = player("lead");
    leadBase = tonic + 12 * p.octave;
    if (!p.sound) return;
    each("lead", [&](int s, int steps, Place place) {
      rungs[s] = ladder(place.letter);
      if (rungs[s] == offLadder) misspelt(said("lead"));
      const int midi = leadBase + semitones(scale, rungs[s]) + place.shift;
      std::fill_n(melody.begin() + s, steps, midi);
      add(p, s, steps, midi);
    });
  }

  // The second voice finds its own way: x moves to the nearest note of the chord that leaves the melody
  // room, h sings along a third or so below it.
  void second() {
    const Musician p = player("second");
    if (!p.sound) return;
    int sum = 0, count = 0;
    for (int m : melody)
      if (m) sum += m, ++count;
    const int home = (count ? sum / count - 9 : tonic) + 12 * p.octave;
    each("second", [&](int s, int steps, Place place) {
      if (place.letter == 'h')
        along(p, s, s + steps);
      else
        add(p, s, steps, lastSecond = beside(s, steps, home));
    });
  }
  void along(const Musician& p, int from, int to) {
    for (int s = from; s < to; ++s) {
      if (rungs[s] == offLadder) continue;
      int midi = leadBase + semitones(scale, rungs[s] - 2), end = s + 1;
      for (int below = 5; below >= 2; --below)
        if (const int m = leadBase + semitones(scale, rungs[s] - below); inChord(m, s)) midi = m;
      while (end < length && rungs[end] == offLadder && melody[end] == melody[s]) ++end;
      add(p, s, end - s, midi);
    }
  }
  int beside(int step, int steps, int home) const {
    int best = home;
    float least = 1e9f;
    for (int m = home - 9; m <= home + 9; ++m) {
      if (!inChord(m, step)) continue;
      float cost =
          .25f * std::abs(m - home) + (lastSecond ? std::abs(m - lastSecond) : 0) + (m == lastSecond ? 1.5f : 0);
      for (int i = step; i < step + steps; ++i) {
        if (!melody[i]) continue;
        const int gap = melody[i] - m, apart = std::abs(gap) % 12;
        cost += ((gap < 3 ? 6.f : 0) + (apart == 0 ? 5.f : apart == 1 || apart == 11 ? 12.f : 0)) / steps;
      }
      if (cost < least) least = cost, best = m;
    }
    return best;
  }

  // Chords move as little as they can from one to the next.
  void comp() {
    const Musician p = player("comp");
    if (!p.sound) return;
    const int centre = 62 + 12 * p.octave;
    each("comp", [&](int s, int steps, Place) {
      if (breathing(s)) return;
      const Chord& chord = chordAt(s);
      std::vector<int> best;
      float least = 1e9f;
      for (std::size_t turned = 0; turned < chord.tones.size(); ++turned) {
        std::vector<int> notes;
        for (std::size_t t = 0; t < chord.tones.size(); ++t)
          notes.push_back(tonic + chord.root + chord.tones[t] + (t < turned ? 12 : 0));
        std::sort(notes.begin(), notes.end());
        const int shift = nearest(notes[1], centre) - notes[1];
        for (int& n : notes) n += shift;
        const float cost = (lastTop ? std::abs(notes.back() - lastTop) : 0) + .3f * std::abs(notes[1] - centre);
        if (cost < least) least = cost, best = notes;
      }
      lastTop = best.back();
      for (int n : best) add(p, s, steps, n, .8f);
    });
  }

  void arpeggio() {
    const Musician p = player("arp");
    if (!p.sound) return;
    each("arp", [&](int s, int steps, Place place) {
      const Chord& chord = chordAt(s);
      add(p, s, steps, chordTone(chord, place.letter, nearest(tonic + chord.root, 58) + 12 * p.octave));
    });
  }

  void bass() {
    const Musician p = player("bass");
    if (!p.sound) return;
    each("bass", [&](int s, int steps, Place place) {
      const Chord& chord = chordAt(s);
      const int base = bassNote(tonic + chord.bass);
      int midi = chordTone(chord, place.letter, base);
      if (chord.bass != chord.root) midi = base + (place.letter == '8' ? 12 : 0);  // a turned chord keeps its bass
      if (place.letter == '*') {                                                   // leads into the next chord by step
        const int goal = bassNote(tonic + chordAt(s + steps).bass);
        const int above = ((goal + 2 - tonic) % 12 + 12) % 12;
        const bool natural = std::find(scale.begin(), scale.end(), above) != scale.end();
        midi = goal > base ? goal - 1 : goal + (natural ? 2 : 1);
      }
      add(p, s, steps, (midi > 52 ? midi - 12 : midi) + 12 * p.octave);
    });
  }

  // Each word of the drums line is one drummer's pattern. The last bar of a section may have its own, the fill; so may
  // the fourth, the turn; and the first beat its hit. Fills grow towards the next section, and no two strokes are
  // equally strong.
  void drums() {
    const std::string loudness = said("play drums");
    const float volume = loudness.empty() ? 1 : numberOf<float>(loudness);
    if (volume <= 0) return;
    const auto beat = split(said("drums")), turn = split(said("turn")), fill = split(said("fill"));
    const auto strike = [&](int s, char letter, float loud) {
      const auto drum = band.find(std::string("drum-") + letter);
      if (drum == band.end()) misspelt(std::string("drum-") + letter);
      const float hand = 1 + .04f * float((s * 7 + letter * 3) % 5 - 2);
      tune.notes.push_back({when(start + s), &drum->second, 1, -1, volume * accent(s) * loud * hand, 0});
    };
    for (const char letter : said("hit")) strike(0, letter, 1);
    const int bars = length / stepsInBar;
    for (int s = 0; s < length; ++s) {
      if (breathing(s)) continue;
      const int bar = s / stepsInBar;
      const bool filling = bar + 1 == bars && !fill.empty(), turning = !filling && bar % 8 == 3 && !turn.empty();
      const float loud = filling ? .75f + .4f * float(s % stepsInBar) / float(stepsInBar) : 1;
      for (const auto& drummer : filling ? fill : turning ? turn : beat)
        if (const char letter = drummer[s % drummer.size()]; letter != '-' && letter != '.') strike(s, letter, loud);
    }
  }
};

}  // namespace

Tune arrange(const Sheet& sheet, const Band& band) { return Arranger(sheet, band).tune; }

}  // namespace audio
