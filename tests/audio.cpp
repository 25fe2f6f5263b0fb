// needs: audio
// Whatever the game asks to hear is heard, and never hurts.
#include "audio/audio.h"

#include <SDL.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "audio/songbook.h"
#include "audio/speaker.h"
#include "tables/data.h"

namespace {

using Samples = std::vector<std::int16_t>;

int loudest(const Samples& sound) {
  int most = 0;
  for (const int sample : sound) most = std::max(most, std::abs(sample));
  return most;
}

Samples listen(int number, int seconds) {
  Samples heard(std::size_t(2 * 44100 * seconds));
  audio::tune(number)->read(heard.data(), int(heard.size()));
  return heard;
}

void wait(int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); }

// A loudspeaker that writes into a file what it would play, as fast as it can.
class Recording {
 public:
  Recording() {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "1", 1);
  }
  ~Recording() {
    std::filesystem::remove(file);
    unsetenv("SDL_AUDIODRIVER");
  }
  Samples heard() const {
    Samples samples(std::filesystem::file_size(file) / 2);
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(samples.data()), long(samples.size() * 2));
    return samples;
  }
  void listenForASecond() const {
    const auto end = played() + 4 * 44100;
    while (played() < end) wait(1);
  }

 private:
  std::uintmax_t played() const { return std::filesystem::exists(file) ? std::filesystem::file_size(file) : 0; }
  std::string file = std::filesystem::temp_directory_path() / ("quorin-heard-" + std::to_string(getpid()));
};

// The loudspeaker plays in parts of this many samples, and whatever begins, begins with one.
constexpr int part = 2 * 1024;

bool alone(const Samples& heard, int at, const Samples& tune, int begun) {
  for (int i = at; i < at + part; i++)
    if (std::abs(heard[std::size_t(i)] - tune[std::size_t(i - begun)]) > 8) return false;
  return true;
}

}  // namespace

TEST(Audio, EveryNumberPlaysSomething) {
  std::istringstream table{std::string(dataFile("sounds.tsv"))};
  std::string line, number, name, kind;
  std::getline(table, line);
  int rows = 0;
  for (; std::getline(table, line); rows++) {
    std::istringstream cells(line);
    std::getline(std::getline(std::getline(cells, number, '\t'), name, '\t'), kind, '\t');
    const int known = audio::number(name);
    EXPECT_EQ(number.empty() ? known : std::stoi(number), known) << name;
    EXPECT_EQ(audio::isMusic(known), kind == "music") << name;
    const Samples sound = kind == "music" ? listen(known, 3) : audio::samples(known);
    EXPECT_GT(loudest(sound), 1500) << name;
    EXPECT_LT(loudest(sound), 32000) << name;
  }
  EXPECT_GT(rows, 400);
}

TEST(Audio, UnknownNumbersAreSilent) {
  EXPECT_EQ(audio::number("snd_Nobody"), -4);
  for (const int nobody : {-4, 346, 99999}) {
    EXPECT_TRUE(audio::samples(nobody).empty());
    EXPECT_EQ(audio::tune(nobody), nullptr);
  }
}

TEST(Audio, SameNumberSameTune) {
  const int title = audio::number("BGM_Title");
  EXPECT_EQ(listen(title, 2), listen(title, 2));
}

TEST(Audio, LoopsHaveNoSeam) {
  const audio::Songbook book;
  for (const char* name : {"BGM_MainRoom", "BGM_SnowLand_Night", "BGM_Battle04"}) {
    const audio::Tune tune = book.tune(name);
    audio::Player player(tune);
    float last = 0, usual = 0, seam = 0, part[2 * audio::block];
    for (int at = 0; at < tune.blocks + 200; at++) {
      player.next(part);
      for (int i = 0; i < 2 * audio::block; i += 2) {
        float& largest = at == tune.blocks && i < 8 ? seam : usual;
        largest = std::max(largest, std::abs(part[i] - last));
        last = part[i];
      }
    }
    EXPECT_LT(seam, usual) << name;
  }
  for (const char* name : {"snd_NPC_dialogue01", "snd_swing"}) {
    const auto& sound = audio::samples(audio::number(name));
    EXPECT_LT(std::abs(sound.front() - sound[sound.size() - 2]), 300) << name;
  }
}

TEST(Speaker, TenAtOnceStayBelowTheCeiling) {
  const Recording recording;
  {
    audio::Speaker speaker;
    speaker.play(audio::number("BGM_BattleMega"), true);
    for (const char* name : {"snd_Thunder", "snd_exp05", "snd_exp06", "snd_Meteor", "snd_Heavy_Impact", "snd_gun",
                             "snd_BeamBurst", "snd_Roar01", "snd_Heat_Blast", "snd_GroundImpact"})
      speaker.play(audio::number(name), true);
    wait(300);
  }
  const Samples heard = recording.heard();
  EXPECT_GT(loudest(heard), 15000);
  EXPECT_LE(loudest(heard), 29000);
}

TEST(Speaker, KeepsWhatItPlays) {
  const Recording recording;
  audio::Speaker speaker;
  const int tune = audio::number("BGM_Lab"), other = audio::number("BGM_Menu"),
            talk = audio::number("snd_NPC_dialogue01"), click = audio::number("snd_Click01");
  speaker.play(tune, true);
  speaker.play(talk, true);
  speaker.pauseAll();
  speaker.play(other, true);
  EXPECT_TRUE(speaker.playing(tune));
  EXPECT_TRUE(speaker.playing(talk));
  speaker.stop(tune);
  EXPECT_FALSE(speaker.playing(tune));
  EXPECT_TRUE(speaker.playing(other));
  speaker.resumeAll();
  speaker.play(click, false);
  wait(300);
  EXPECT_FALSE(speaker.playing(click));
  EXPECT_TRUE(speaker.playing(talk));
  speaker.stopAll();
  EXPECT_FALSE(speaker.playing(talk));
  EXPECT_FALSE(speaker.playing(other));
}

TEST(Speaker, TunesLeaveSoftlyAndPauseQuickly) {
  static const int old = audio::number("BGM_RuinedCity"), next = audio::number("BGM_DinaPlains_Night");
  constexpr int silence = -4;
  constexpr double softly = .33, quickly = .06, notAtAll = 0;
  const struct {
    const char* what;
    void (*happens)(audio::Speaker&);
    int then;  // what is heard at last
    double leaves;
  } cases[] = {
      {"one stops", [](auto& speaker) { speaker.stop(old); }, silence, softly},
      {"another follows", [](auto& speaker) { speaker.stopAll(), speaker.play(next, true); }, next, softly},
      {"the same again", [](auto& speaker) { speaker.stopAll(), speaker.play(old, true); }, old, softly},
      {"another instead", [](auto& speaker) { speaker.play(next, true), speaker.pause(old); }, next, softly},
      {"all pause", [](auto& speaker) { speaker.pauseAll(); }, silence, quickly},
      {"another never begins", [](auto& speaker) { speaker.play(next, true), speaker.stop(next); }, old, notAtAll},
  };
  for (const auto& one : cases) {
    const Recording recording;
    audio::Speaker speaker;
    speaker.play(old, true);
    recording.listenForASecond();
    constexpr SDL_AudioDeviceID device = 2;  // the only one that is open
    SDL_LockAudioDevice(device);             // it happens between two parts, on a slow machine, too
    one.happens(speaker);
    SDL_UnlockAudioDevice(device);
    recording.listenForASecond();
    const Samples heard = recording.heard();
    const int end = int(heard.size()) / part * part, seconds = end / 88200 + 1;
    const Samples before = listen(old, seconds);
    const Samples after = one.then == silence ? Samples(before.size()) : listen(one.then, seconds);
    int begun = 0, followed = 0, both = 0;
    while (begun < end && !alone(heard, begun, before, begun)) begun += part;
    while (followed < end && !alone(heard, end - part, after, followed)) followed += part;
    ASSERT_LT(std::max(begun, followed), end) << one.what;
    for (int at = begun; at < end; at += part)
      both += !alone(heard, at, before, begun) && (at < followed || !alone(heard, at, after, followed));
    EXPECT_NEAR(both * part / 88200., one.leaves, .03) << one.what;
  }
}

TEST(Speaker, NoDeviceIsNoFault) {
  setenv("SDL_AUDIODRIVER", "none of these", 1);
  audio::Speaker speaker;
  speaker.play(audio::number("snd_Click01"), true);
  speaker.play(audio::number("BGM_Title"), true);
  speaker.pauseAll();
  speaker.stopAll();
  EXPECT_FALSE(speaker.playing(audio::number("BGM_Title")));
  unsetenv("SDL_AUDIODRIVER");
}
