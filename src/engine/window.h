// The real machine: a window that the canvas fills as far as its shape allows, the player's hands, the clock.
#pragma once
#include <string>

#include "engine/input.h"
#include "engine/picture.h"

struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

class Window {
 public:
  explicit Window(const std::string& title);
  ~Window();
  Window(const Window&) = delete;
  bool open() const { return renderer != nullptr; }
  const std::string& problem() const { return trouble; }

  void wear(const Picture& icon);
  // When the display goes away, the library that speaks to it ends the program. It does this first.
  void beforeItIsLost(void (*farewell)());

  // Takes over what happened since the last call. False when the player closes the window, or the terminal behind it.
  bool listen(Input& input);
  bool seen() const;  // not while it is minimised
  void show(const Picture& screen);

 private:
  void applyFullScreen();
  SDL_Rect place() const;
  InputEvent pointer(InputEvent::Kind kind, int x, int y) const;
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  SDL_Texture* texture = nullptr;
  SDL_Texture* enlarged = nullptr;  // by this whole factor
  int enlargedBy = 0;
  bool fullScreen = false;
  bool maximised = false;          // before it filled the screen
  Key notForTheGame = Key::count;  // it was pressed together with Alt and is still held
  std::string trouble;
};

// Waits until the next of thirty frames a second is due. True when the game is so late that a frame should be played
// without being shown.
bool waitForFrame();
