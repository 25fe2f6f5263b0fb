#include "audio/songbook.h"

#include <algorithm>
#include <stdexcept>

#include "audio/arranger.h"
#include "tables/data.h"
#include "tables/table.h"

namespace audio {

namespace {

// What a tune or a section of it may say.
constexpr std::string_view keys[] = {"key",         "tempo",     "swing",    "time",      "gain",      "air",
                                     "once",        "form",      "chords",   "lead",      "second",    "comp",
                                     "arp",         "bass",      "drums",    "turn",      "fill",      "hit",
                                     "play second", "play lead", "play arp", "play comp", "play bass", "play drums"};

}  // namespace

Songbook::Songbook() {
  readLines("audio/instruments.txt", dataFile("audio/instruments.txt"), [this](std::string_view line) {
    if (line[0] == '#') return;
    const std::string_view name = line.substr(0, line.find(' '));
    band[std::string(name)] = recipe(line.substr(name.size()));
  });

  Sheet* sheet = nullptr;
  std::string section;
  readLines("audio/tunes.txt", dataFile("audio/tunes.txt"), [&](std::string_view line) {
    const auto words = wordsOf(line);
    if (words.empty() || line[0] == '#') return;
    if (words[0][0] == '[') {
      section = words[0].substr(1, words[0].size() - 2);
      if (!sheet || section.empty()) misspelt(line);
      sheet->sections[section];
      return;
    }
    const std::size_t said = words[0] == "play" ? 2 : 1;  // what follows the key
    if (words.size() <= said) misspelt(line);
    const std::string next(words[1]);
    if (words[0] == "=") {
      sheet = &sheets[next];
      sheet->name = next;
      section.clear();
    } else if (words[0] == "from") {
      if (!sheet || !sheets.contains(next)) misspelt(next);
      sheet->sections = sheets[next].sections;
    } else {
      const std::string key = said == 2 ? "play " + next : std::string(words[0]);
      if (!sheet || std::ranges::find(keys, key) == std::end(keys)) misspelt(key);
      if (section.empty())  // said for the whole tune: it also replaces what sections taken from another tune say
        for (auto& [name, lines] : sheet->sections) lines.erase(key);
      sheet->sections[section][key] = line.substr(words[said].data() - line.data());
    }
  });
}

Tune Songbook::tune(const std::string& name) const {
  try {
    return arrange(sheets.at(name), band);
  } catch (const std::runtime_error& problem) {
    complain("audio/tunes.txt: ", name, ": ", problem.what());
  }
}

void Player::next(float* stereo) {
  if (at == tune.blocks && tune.loops) at = 0, note = 0;
  for (; note < tune.notes.size() && tune.notes[note].start <= at; ++note) {
    const Note& n = tune.notes[note];
    stage.play(*n.sound, n.pitch, n.held, n.volume * tune.gain, 0, n.pan);
  }
  ++at;
  stage.next(stereo);
  // Small speakers need some air: everything above about 2 kHz is lifted.
  for (int i = 0; i < 2 * block; ++i) {
    float& below = low[i % 2];
    below += .25f * (stereo[i] - below);
    stereo[i] += tune.air * (stereo[i] - below);
  }
}

}  // namespace audio
