// The real machine: a window that shows the canvas in whole factors, the player's hands, the clock.
#pragma once
#include <string>

#include "engine/input.h"
#include "engine/picture.h"

struct SDL_Window;
struct SDL_Renderer;
struct SDL_Texture;

class Window {
 public:
  explicit Window(const std::string& title);
  ~Window();
  Window(const Window&) = delete;
  bool open() const { return renderer != nullptr; }
  const std::string& problem() const { return trouble; }

  // Takes over what happened since the last call. False when the player closes the window.
  bool listen(Input& input);
  void show(const Picture& screen);

 private:
  void applyFullScreen();
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  SDL_Texture* texture = nullptr;
  bool fullScreen = false;
  std::string trouble;
};

// Waits until the next of thirty frames a second is due. True when the game is so late that a frame should be played
// without being shown.
bool waitForFrame();
