// Options, window, loop.
#include <SDL.h>

#include <charconv>
#include <cstdlib>
#include <iostream>
#include <string_view>

#include "art/art.h"
#include "audio/speaker.h"
#include "engine/files.h"
#include "engine/window.h"
#include "game.h"
#include "screen/sound.h"
#include "shell/start.h"

namespace {

constexpr std::string_view usage =
    "usage: quorin [--saves FOLDER] [--touch] [--frames N] [--by-itself]\n"
    "  --saves FOLDER  keeps the saved game there\n"
    "  --touch         for a screen that is tapped\n"
    "  --frames N      ends after N frames\n"
    "  --by-itself     plays alone, as fast as it can\n";

struct Options {
  std::string saves;
  bool wrong = false, help = false;

  // For trying the program out:
  long frames = -1;       // it ends after so many
  bool byItself = false;  // it plays alone, as fast as it can
};

bool wholeNumber(std::string_view text, long& number) {
  const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  return problem == std::errc() && end == text.data() + text.size() && number >= 0;
}

Options read(int count, char** words) {
  Options options;
  for (int i = 1; i < count; i++) {
    const std::string_view word = words[i], value = i + 1 < count ? words[i + 1] : "";
    if (word == "--saves" && !value.empty()) {
      options.saves = value;
      i++;
    } else if (word == "--frames" && wholeNumber(value, options.frames)) {
      i++;
    } else if (word == "--by-itself") {
      options.byItself = true;
    } else if (word == "--touch") {
      device().touch = true;
    } else if (word == "--developer") {
      device().developer = true;
    } else if (word == "--help") {
      options.help = true;
    } else {
      std::cerr << "quorin: wrong option " << word << '\n' << usage;
      options.wrong = true;
      break;
    }
  }
  return options;
}

// An arrow, a letter, Enter and a second to read: whoever knows no more than that hatches the first egg.
void play(Input& input, long frame) {
  switch (frame % 38) {
    case 0: input.add({.kind = InputEvent::keyDown, .key = Key::Left}); break;
    case 3:
      input.add({.kind = InputEvent::keyUp, .key = Key::Left});
      input.add({.kind = InputEvent::text, .typed = "A"});
      input.add({.kind = InputEvent::keyDown, .key = Key::Enter});
      break;
    case 6: input.add({.kind = InputEvent::keyUp, .key = Key::Enter}); break;
  }
}

// Nothing where the player has no home: a game saved in some other place would not be found again.
std::string usualFolder() {
  // An empty one is none, but would be taken for the root of the disk.
  for (const char* home : {"HOME", "XDG_DATA_HOME"})
    if (const char* path = std::getenv(home); path && !*path) unsetenv(home);
  char* path = SDL_GetPrefPath("", "Quorin Kelvars 2");
  const std::string folder = path ? path : "";
  SDL_free(path);
  return folder;
}

}  // namespace

int main(int count, char** words) try {
  const Options options = read(count, words);
  if (options.wrong) return 2;
  if (options.help) {
    std::cout << usage;
    return 0;
  }
  savesFolder() = options.saves.empty() ? usualFolder() : options.saves;
  if (savesFolder().empty()) {
    std::cerr << "quorin: there is no home folder to keep the saved game in; name another with --saves FOLDER\n";
    return 1;
  }
  if (!device().developer) std::clog.setstate(std::ios::failbit);  // the log is not for players
  if (!claimSavesFolder()) {
    std::cerr << "quorin: the game is already running\n";
    return 1;
  }

  Window window("Quorin Kelvars 2");
  if (!window.open()) {
    std::cerr << "quorin: no window can be opened: " << window.problem() << '\n';
    return 1;
  }
  window.wear(art::sprite("egg1_idle").frame(0));
  audio::Speaker speaker;
  useLoudspeaker(speaker);
  device().chance.seed(std::random_device()());

  World world;
  moveIn(world);
  startGame(world);
  window.beforeItIsLost([] { mayClose(); });
  Canvas canvas;
  canvas.patience = 3;
  for (long frame = 0; !device().quit && frame != options.frames; frame++) {
    if (!window.listen(world.input) && mayClose()) break;
    if (options.byItself) play(world.input, frame);
    playFrame(world);
    if ((!options.byItself && waitForFrame()) || !window.seen()) continue;
    world.draw(canvas);
    window.show(canvas.screen);
  }
} catch (const std::exception& wrong) {
  std::cerr << "quorin: " << wrong.what() << '\n';
  return 1;
}
