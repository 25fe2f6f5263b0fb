#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <ctime>

#include "engine/canvas.h"
#include "engine/device.h"

namespace {

constexpr double framesPerSecond = 30;

Key keyOf(SDL_Keycode code) {
  if (code >= SDLK_a && code <= SDLK_z) return Key(int(Key::A) + code - SDLK_a);
  if (code >= SDLK_0 && code <= SDLK_9) return Key(int(Key::N0) + code - SDLK_0);
  switch (code) {
    case SDLK_SPACE: return Key::Space;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: return Key::Escape;
    case SDLK_BACKSPACE: return Key::Backspace;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT: return Key::Shift;
    case SDLK_LCTRL:
    case SDLK_RCTRL: return Key::Control;
    case SDLK_TAB: return Key::Tab;
    case SDLK_UP: return Key::Up;
    case SDLK_DOWN: return Key::Down;
    case SDLK_LEFT: return Key::Left;
    case SDLK_RIGHT: return Key::Right;
    case SDLK_F1: return Key::F1;
    case SDLK_F2: return Key::F2;
    case SDLK_KP_MINUS: return Key::KeypadMinus;
    case SDLK_KP_1: return Key::Keypad1;
    case SDLK_KP_2: return Key::Keypad2;
    default: return Key::count;
  }
}

void readClock() {
  const std::time_t now = std::time(nullptr);
  if (const std::tm* local = std::localtime(&now))
    device().hour = local->tm_hour, device().minute = local->tm_min, device().second = local->tm_sec;
  device().microseconds = double(SDL_GetTicks64()) * 1000;
}

}  // namespace

Window::Window(const std::string& title) {
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "nearest");
  if (SDL_Init(SDL_INIT_VIDEO) == 0) {
    // The largest whole factor that leaves room for the desktop around the window.
    SDL_DisplayMode mode{};
    SDL_GetDesktopDisplayMode(0, &mode);
    const int factor = std::clamp(std::min(int(mode.w * 0.9) / screenWidth, int(mode.h * 0.85) / screenHeight), 1, 8);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, screenWidth * factor,
                              screenHeight * factor, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  }
  if (window) renderer = SDL_CreateRenderer(window, -1, 0);
  if (!renderer) {
    trouble = SDL_GetError();
    return;
  }
  SDL_SetWindowMinimumSize(window, screenWidth, screenHeight);
  SDL_RenderSetLogicalSize(renderer, screenWidth, screenHeight);
  SDL_RenderSetIntegerScale(renderer, SDL_TRUE);
  texture =
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, screenWidth, screenHeight);
  SDL_StartTextInput();
  readClock();
}

Window::~Window() {
  SDL_DestroyTexture(texture);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::listen(Input& input) {
  readClock();
  applyFullScreen();
  bool stays = true;
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT: stays = false; break;
      case SDL_MOUSEMOTION:
        input.add({.kind = InputEvent::move, .x = double(event.motion.x), .y = double(event.motion.y)});
        break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
          input.add({.kind = event.type == SDL_MOUSEBUTTONDOWN ? InputEvent::press : InputEvent::release,
                     .x = double(event.button.x),
                     .y = double(event.button.y)});
        break;
      case SDL_MOUSEWHEEL: input.add({.kind = InputEvent::wheel, .steps = event.wheel.y}); break;
      case SDL_KEYDOWN:
      case SDL_KEYUP: {
        const Key key = keyOf(event.key.keysym.sym);
        const bool down = event.type == SDL_KEYDOWN;
        // A key that is held repeats only where text is taken back.
        if (key == Key::count || (event.key.repeat && key != Key::Backspace)) break;
        input.add({.kind = down ? InputEvent::keyDown : InputEvent::keyUp, .key = key});
        break;
      }
      case SDL_TEXTINPUT: input.add({.kind = InputEvent::text, .typed = event.text.text}); break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) device().focused = false, input.letGo();
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) device().focused = true;
        break;
      default: break;
    }
  }
  return stays;
}

void Window::applyFullScreen() {
  if (device().fullScreen == fullScreen) return;
  fullScreen = device().fullScreen;
  SDL_SetWindowFullscreen(window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

void Window::show(const Picture& screen) {
  SDL_UpdateTexture(texture, nullptr, screen.pixels.data(), screen.width * int(sizeof(Colour)));
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  SDL_RenderCopy(renderer, texture, nullptr, nullptr);
  SDL_RenderPresent(renderer);
}

bool waitForFrame() {
  static double due = 0;
  const double now = double(SDL_GetTicks64());
  due += 1000 / framesPerSecond;
  if (now > due + 250) due = now;  // after a long stop the game goes on, it does not hurry
  if (now < due) SDL_Delay(Uint32(due - now));
  return now > due + 1000 / framesPerSecond;
}
