#include "audio/audio.h"

#include <map>

#include "audio/songbook.h"
#include "audio/sounds.h"
#include "tables/table.h"

namespace audio {
namespace {

constexpr int noSound = -4;

// The numbers under which the game, and its saved files, know every sound. Those that only have a name get one from
// 1000 on; nothing saves it.
struct Register {
  struct Row {
    std::string name;
    bool music;
  };
  std::map<int, Row> rows;
  std::map<std::string, int, std::less<>> numbers;

  Register() {
    int unnumbered = 1000;
    for (const auto& row : Table("sounds.tsv")) {
      const std::string name(row.text("name"));
      const int number = row.text("number").empty() ? unnumbered++ : row.whole("number");
      numbers[name] = number;
      rows[number] = {name, row.text("kind") == "music"};
    }
  }
  const Row* find(int number) const {
    const auto row = rows.find(number);
    return row == rows.end() ? nullptr : &row->second;
  }
};

const Register& sounds() {
  static const Register all;
  return all;
}

const Songbook& songbook() {
  static const Songbook book;
  return book;
}

const Sounds& recipes() {
  static const Sounds all;
  return all;
}

class TuneStream : public Stream {
 public:
  explicit TuneStream(Tune tune) : player(std::move(tune)) {}
  void read(std::int16_t* stereo, int samples) override {
    for (int i = 0; i < samples; ++i) {
      if (used == ready.size()) player.next(ready.data()), used = 0;
      stereo[i] = pcm(ready[used++]);
    }
  }
  bool over() const override { return player.over(); }

 private:
  Player player;
  std::array<float, 2 * block> ready{};  // the block that is being read
  std::size_t used = ready.size();
};

}  // namespace

int number(std::string_view name) {
  const auto found = sounds().numbers.find(name);
  return found == sounds().numbers.end() ? noSound : found->second;
}

int firstCry(int voice) { return number((voice < 10 ? "voice0" : "voice") + std::to_string(voice) + "_pleased"); }

bool isMusic(int number) {
  const auto* row = sounds().find(number);
  return row && row->music;
}

const std::vector<std::int16_t>& samples(int number) {
  static std::map<int, std::vector<std::int16_t>> made;
  const auto [place, fresh] = made.try_emplace(number);
  if (const auto* row = sounds().find(number); fresh && row && !row->music)
    for (const float sample : recipes().make(row->name)) place->second.push_back(pcm(sample));
  return place->second;
}

std::unique_ptr<Stream> tune(int number) {
  const auto* row = sounds().find(number);
  return row && row->music ? std::make_unique<TuneStream>(songbook().tune(row->name)) : nullptr;
}

void expectSounds() {
  for (const auto& row : Table("sounds.tsv")) {
    const std::string name(row.text("name"));
    const bool music = row.text("kind") == "music";
    if (music ? !songbook().know(name) : !recipes().know(name))
      row.wrong("name", name, " is missing in ", music ? "audio/tunes.txt" : "audio/effects.txt and voices.txt");
    if (music) songbook().tune(name);
  }
}

}  // namespace audio
