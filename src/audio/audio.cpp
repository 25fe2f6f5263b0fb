#include "audio/audio.h"

#include <map>
#include <sstream>

#include "audio/songbook.h"
#include "audio/sounds.h"
#include "tables/data.h"

namespace audio {
namespace {

constexpr int noSound = -4;

// The numbers under which the game, and its saved files, know every sound. Those that only have a name get one from
// 1000 on; nothing saves it.
struct Table {
  struct Row {
    std::string name;
    bool music;
  };
  std::map<int, Row> rows;
  std::map<std::string, int, std::less<>> numbers;

  Table() {
    std::istringstream text{std::string(dataFile("sounds.tsv"))};
    std::string line, number, name, kind;
    std::getline(text, line);
    for (int unnumbered = 1000; std::getline(text, line);) {
      std::istringstream cells(line);
      std::getline(std::getline(std::getline(cells, number, '\t'), name, '\t'), kind, '\t');
      numbers[name] = number.empty() ? unnumbered++ : std::stoi(number);
      rows[numbers[name]] = {name, kind == "music"};
    }
  }
  const Row* find(int number) const {
    const auto row = rows.find(number);
    return row == rows.end() ? nullptr : &row->second;
  }
};

const Table& table() {
  static const Table all;
  return all;
}

const Songbook& songbook() {
  static const Songbook book(dataFile("audio/instruments.txt"), dataFile("audio/tunes.txt"));
  return book;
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
  const auto found = table().numbers.find(name);
  return found == table().numbers.end() ? noSound : found->second;
}

bool isMusic(int number) {
  const auto* row = table().find(number);
  return row && row->music;
}

const std::vector<std::int16_t>& samples(int number) {
  static const Sounds sounds(dataFile("audio/effects.txt"), dataFile("audio/voices.txt"));
  static std::map<int, std::vector<std::int16_t>> made;
  const auto [place, fresh] = made.try_emplace(number);
  if (const auto* row = table().find(number); fresh && row && !row->music)
    for (const float sample : sounds.make(row->name)) place->second.push_back(pcm(sample));
  return place->second;
}

std::unique_ptr<Stream> tune(int number) {
  const auto* row = table().find(number);
  return row && row->music ? std::make_unique<TuneStream>(songbook().tune(row->name)) : nullptr;
}

}  // namespace audio
