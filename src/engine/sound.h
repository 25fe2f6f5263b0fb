// What the game asks of the loudspeaker. Tests use a silent one that remembers.
#pragma once
#include <set>
#include <vector>

class Loudspeaker {
 public:
  virtual ~Loudspeaker() = default;
  virtual void play(int sound, bool loop) = 0;
  virtual void stop(int sound) = 0;
  virtual bool playing(int sound) const = 0;  // also while it is paused
  virtual void stopAll() = 0;
  virtual void pause(int sound) = 0;
  virtual void resume(int sound) = 0;
  virtual void pauseAll() = 0;
  virtual void resumeAll() = 0;
};

// Loops play until they are stopped; what sounds once is over at once.
class SilentLoudspeaker : public Loudspeaker {
 public:
  std::vector<int> started;  // every sound asked for, in order
  std::set<int> loops, paused;

  void play(int sound, bool loop) override {
    started.push_back(sound);
    if (loop) loops.insert(sound);
  }
  void stop(int sound) override { loops.erase(sound), paused.erase(sound); }
  bool playing(int sound) const override { return loops.contains(sound); }
  void stopAll() override { loops.clear(), paused.clear(); }
  void pause(int sound) override {
    if (playing(sound)) paused.insert(sound);
  }
  void resume(int sound) override { paused.erase(sound); }
  void pauseAll() override { paused = loops; }
  void resumeAll() override { paused.clear(); }
};
