// What the game asks of the loudspeaker. Tests use a silent one that remembers.
#pragma once
#include <algorithm>
#include <set>
#include <vector>

class Loudspeaker {
 public:
  virtual ~Loudspeaker() = default;
  virtual void play(int sound, bool loop) = 0;
  virtual void stop(int sound) = 0;
  virtual bool playing(int sound) const = 0;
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

  void play(int sound, bool loop) override {
    started.push_back(sound);
    if (loop) loops.insert(sound);
  }
  void stop(int sound) override { loops.erase(sound); }
  bool playing(int sound) const override { return loops.contains(sound); }
  void stopAll() override { loops.clear(); }
  void pause(int) override {}
  void resume(int) override {}
  void pauseAll() override {}
  void resumeAll() override {}

 private:
  std::set<int> loops;
};
