#include "audio/songbook.h"

#include <sstream>

#include "audio/arranger.h"

namespace audio {

Songbook::Songbook(std::string_view instruments, std::string_view tunes) {
  std::istringstream players{std::string(instruments)}, pages{std::string(tunes)};
  for (std::string line; std::getline(players, line);)
    if (!line.empty() && line[0] != '#') band[line.substr(0, line.find(' '))] = recipe(line.substr(line.find(' ') + 1));

  Sheet* sheet = nullptr;
  std::string section;
  for (std::string line; std::getline(pages, line);) {
    if (line.empty() || line[0] == '#') continue;
    std::istringstream words(line);
    std::string key, rest;
    words >> key;
    if (key == "=") {
      words >> key;
      sheet = &sheets[key];
      sheet->name = key;
      section.clear();
    } else if (key == "from") {
      words >> key;
      if (!sheets.contains(key)) misspelt(key, sheet->name);
      sheet->sections = sheets[key].sections;
    } else if (key[0] == '[') {
      section = key.substr(1, key.size() - 2);
      sheet->sections[section];
    } else {
      if (key == "play") {
        std::string part;
        words >> part;
        key += " " + part;
      }
      std::getline(words >> std::ws, rest);
      if (section.empty())  // said for the whole tune: it also replaces what sections taken from another tune say
        for (auto& [name, lines] : sheet->sections) lines.erase(key);
      sheet->sections[section][key] = rest;
    }
  }
}

Tune Songbook::tune(const std::string& name) const {
  const auto sheet = sheets.find(name);
  if (sheet == sheets.end()) misspelt(name, "the book of tunes");
  return arrange(sheet->second, band);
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
