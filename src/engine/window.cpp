#include "engine/window.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <ctime>

#include "engine/canvas.h"
#include "engine/device.h"

namespace {

constexpr double framesPerSecond = 30;

void (*farewell)() = nullptr;

// A letter is the key that types it. On a keyboard without Latin letters it is the key in that letter's place.
SDL_Keycode meant(const SDL_Keysym& pressed) {
  if (pressed.scancode < SDL_SCANCODE_A || pressed.scancode > SDL_SCANCODE_Z) return pressed.sym;
  const SDL_Keycode latin = int(SDLK_a) + (pressed.scancode - SDL_SCANCODE_A);
  return SDL_GetScancodeFromKey(latin) == SDL_SCANCODE_UNKNOWN ? latin : pressed.sym;
}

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

// A terminal that hangs up asks for the same as whoever ends the program, which SDL tells as closing the window; under
// nohup it asks for nothing. And that nobody reads what is logged is no reason to end.
void heedTheTerminal() {
  if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
  std::signal(SIGPIPE, SIG_IGN);
}

// From the library that speaks to X displays. Other displays do without.
template <class Function>
Function* ofX(const char* name) {
  return reinterpret_cast<Function*>(SDL_LoadFunction(SDL_LoadObject("libX11.so.6"), name));
}

// An X display whose windows nobody manages. Whoever did would own this name.
bool isBare() {
  using Name = unsigned long;
  if (std::string_view(SDL_GetCurrentVideoDriver()) != "x11") return false;
  void* display = ofX<void*(const char*)>("XOpenDisplay")(nullptr);
  if (!display) return false;
  const Name manager = ofX<Name(void*, const char*, int)>("XInternAtom")(display, "WM_S0", false);
  const bool bare = ofX<Name(void*, Name)>("XGetSelectionOwner")(display, manager) == 0;
  ofX<int(void*)>("XCloseDisplay")(display);
  return bare;
}

SDL_Point wholeScreen() {
  SDL_DisplayMode mode{};
  SDL_GetDesktopDisplayMode(0, &mode);
  return {mode.w, mode.h};
}

// The largest whole factor that leaves room for the desktop around the window.
SDL_Point usualSize() {
  const auto [width, height] = wholeScreen();
  const int factor = std::clamp(std::min(int(width * 0.9) / screenWidth, int(height * 0.85) / screenHeight), 1, 8);
  return {screenWidth * factor, screenHeight * factor};
}

SDL_Texture* canvasOf(SDL_Renderer* renderer, SDL_TextureAccess access, int factor) {
  return SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, access, screenWidth * factor, screenHeight * factor);
}

}  // namespace

Window::Window(const std::string& title) {
  // An X display tells when it goes away, in time to save; a Wayland desktop need not. And SDL draws where nobody
  // sees it only for a player who asks for that.
  const bool any = SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "x11,wayland,kmsdrm", SDL_HINT_DEFAULT);
  if (SDL_Init(SDL_INIT_VIDEO) != 0) {
    trouble = any ? "there is no display" : SDL_GetError();
    return;
  }
  const SDL_Point size = usualSize();
  window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                            SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window) renderer = SDL_CreateRenderer(window, -1, 0);
  if (!renderer) {
    trouble = SDL_GetError();
    return;
  }
  SDL_SetWindowMinimumSize(window, screenWidth, screenHeight);
  // A window that fills the screen before it has shown anything cuts off its first picture.
  SDL_RenderClear(renderer);
  SDL_RenderPresent(renderer);
  texture = canvasOf(renderer, SDL_TEXTUREACCESS_STREAMING, 1);
  SDL_StartTextInput();
  heedTheTerminal();
  readClock();
}

Window::~Window() {
  farewell = nullptr;
  SDL_DestroyTexture(enlarged);
  SDL_DestroyTexture(texture);
  SDL_DestroyRenderer(renderer);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::wear(const Picture& icon) {
  constexpr int size = 64;
  const Box seen = icon.visible();
  SDL_Rect from{int(seen.left), int(seen.top), int(seen.right - seen.left), int(seen.bottom - seen.top)};
  const int factor = std::max(1, size / std::max(from.w, from.h));
  SDL_Rect to{(size - from.w * factor) / 2, (size - from.h * factor) / 2, from.w * factor, from.h * factor};
  SDL_Surface* square = SDL_CreateRGBSurfaceWithFormat(0, size, size, 32, SDL_PIXELFORMAT_ARGB8888);
  SDL_Surface* drawn =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Colour*>(icon.pixels.data()), icon.width, icon.height, 32,
                                         icon.width * int(sizeof(Colour)), SDL_PIXELFORMAT_ARGB8888);
  SDL_SetSurfaceBlendMode(drawn, SDL_BLENDMODE_NONE);
  SDL_BlitScaled(drawn, &from, square, &to);
  SDL_SetWindowIcon(window, square);
  SDL_FreeSurface(drawn);
  SDL_FreeSurface(square);
}

void Window::beforeItIsLost(void (*last)()) {
  using Handler = int (*)(void* display);
  farewell = last;
  // Some displays take the window away before they break off. To draw is an error then.
  for (const char* name : {"XSetIOErrorHandler", "XSetErrorHandler"})
    if (const auto set = ofX<Handler(Handler)>(name))
      set([](void*) -> int {
        if (farewell) farewell();
        std::_Exit(0);  // the loudspeaker still plays from what an ordinary end would tidy away
      });
}

bool Window::listen(Input& input) {
  readClock();
  applyFullScreen();
  bool stays = true;
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT: stays = false; break;
      case SDL_MOUSEMOTION: input.add(pointer(InputEvent::move, event.motion.x, event.motion.y)); break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP: {
        if (event.button.button != SDL_BUTTON_LEFT) break;
        const auto kind = event.type == SDL_MOUSEBUTTONDOWN ? InputEvent::press : InputEvent::release;
        InputEvent tap = pointer(kind, event.button.x, event.button.y);
        tap.finger = event.button.which == SDL_TOUCH_MOUSEID;
        input.add(tap);
        break;
      }
      case SDL_MOUSEWHEEL: input.add({.kind = InputEvent::wheel, .steps = event.wheel.y}); break;
      case SDL_KEYDOWN:
      case SDL_KEYUP: {
        const SDL_Keysym& pressed = event.key.keysym;
        const Key key = keyOf(meant(pressed));
        const bool down = event.type == SDL_KEYDOWN;
        if (down && (pressed.sym == SDLK_F11 || (key == Key::Enter && pressed.mod & KMOD_ALT))) {
          if (!event.key.repeat) device().otherScreen = !device().otherScreen;
          notForTheGame = key;
          break;
        }
        // A key that is held repeats only where text is taken back.
        if (key == Key::count || (event.key.repeat && key != Key::Backspace)) break;
        if (key == notForTheGame) {
          notForTheGame = Key::count;
          if (!down) break;
        }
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
  if (fullScreen) maximised = SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED;
  const auto resize = [this](SDL_Point size) {
    SDL_SetWindowSize(window, size.x, size.y);
    SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
  };
  const bool bare = isBare();  // then nobody else resizes it, though SDL believes so
  if (bare && fullScreen) resize(wholeScreen());
  SDL_SetWindowFullscreen(window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
  if (bare && !fullScreen) resize(usualSize());
  if (!fullScreen && maximised) SDL_MaximizeWindow(window);
}

// ---- the picture in the window

// As large as its shape allows, in the dots of the screen.
SDL_Rect Window::place() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer, &width, &height);
  const double factor = std::min(double(width) / screenWidth, double(height) / screenHeight);
  const int shownWidth = int(std::lround(screenWidth * factor)), shownHeight = int(std::lround(screenHeight * factor));
  return {(width - shownWidth) / 2, (height - shownHeight) / 2, shownWidth, shownHeight};
}

// What the picture shows where the pointer is. A window may count in points of several dots each.
InputEvent Window::pointer(InputEvent::Kind kind, int x, int y) const {
  int width = 1, height = 1, dotsAcross = 0, dotsDown = 0;
  SDL_GetWindowSize(window, &width, &height);
  SDL_GetRendererOutputSize(renderer, &dotsAcross, &dotsDown);
  const SDL_Rect shown = place();
  return {.kind = kind,
          .x = std::floor(((x + 0.5) * dotsAcross / width - shown.x) * screenWidth / shown.w),
          .y = std::floor(((y + 0.5) * dotsDown / height - shown.y) * screenHeight / shown.h)};
}

bool Window::seen() const { return !(SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)); }

void Window::show(const Picture& screen) {
  SDL_UpdateTexture(texture, nullptr, screen.pixels.data(), screen.width * int(sizeof(Colour)));
  const SDL_Rect shown = place();
  SDL_Texture* picture = texture;
  // Between two whole factors it is drawn sharply at the larger one and then smoothly made smaller: every pixel keeps
  // its edges, and all of them look equally large. Four times is sharp enough for any screen; more would only be slow
  // where there is no graphics chip.
  const int sharp = std::min((shown.w + screenWidth - 1) / screenWidth, 4);
  if (shown.w % screenWidth != 0) {
    if (sharp != enlargedBy) {
      SDL_DestroyTexture(enlarged);
      enlarged = canvasOf(renderer, SDL_TEXTUREACCESS_TARGET, enlargedBy = sharp);
      SDL_SetTextureScaleMode(enlarged, SDL_ScaleModeLinear);
    }
    if (enlarged) {  // an old graphics chip may not hold one that large
      SDL_SetRenderTarget(renderer, enlarged);
      SDL_RenderCopy(renderer, texture, nullptr, nullptr);
      SDL_SetRenderTarget(renderer, nullptr);
      picture = enlarged;
    }
  }
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
  SDL_RenderClear(renderer);
  SDL_RenderCopy(renderer, picture, nullptr, &shown);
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
