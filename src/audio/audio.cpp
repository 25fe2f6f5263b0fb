#include "audio/audio.h"

#include <charconv>
#include <map>

#include "audio/songbook.h"
#include "audio/sounds.h"
#include "tables/data.h"

namespace audio {
namespace {

constexpr int noSound = -4;

// The numbers under which the game, and its saved files, know every sound. Those that only have a name get one from
// 1000 on; nothing saves it.
struct Numbers {
  std::map<int, std::string> names;
  std::map<std::string, int, std::less<>> numbers;
  std::map<int, bool> music;

  Numbers() {
    std::string_view text = dataFile("sounds.tsv");
    text.remove_prefix(text.find('\n') + 1);
    int unnumbered = 1000;
    while (!text.empty()) {
      const std::string_view line = text.substr(0, text.find('\n'));
      text.remove_prefix(std::min(text.size(), line.size() + 1));
      const std::size_t first = line.find('\t'), second = line.find('\t', first + 1);
      int number = first == 0 ? unnumbered++ : noSound;
      std::from_chars(line.data(), line.data() + first, number);
      const std::string name(line.substr(first + 1, second - first - 1));
      names[number] = name;
      numbers[name] = number;
      music[number] = line.substr(second + 1).starts_with("music");
    }
  }
};

const Numbers& table() {
  static const Numbers all;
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
  const auto found = table().music.find(number);
  return found != table().music.end() && found->second;
}

const std::vector<std::int16_t>& samples(int number) {
  static const Sounds sounds(dataFile("audio/effects.txt"), dataFile("audio/voices.txt"));
  static std::map<int, std::vector<std::int16_t>> made;
  const auto [place, fresh] = made.try_emplace(number);
  if (fresh)
    if (const auto name = table().names.find(number); name != table().names.end() && !isMusic(number))
      for (const float sample : sounds.make(name->second)) place->second.push_back(pcm(sample));
  return place->second;
}

std::unique_ptr<Stream> tune(int number) {
  const auto name = table().names.find(number);
  if (name == table().names.end() || !isMusic(number)) return nullptr;
  return std::make_unique<TuneStream>(songbook().tune(name->second));
}

}  // namespace audio
