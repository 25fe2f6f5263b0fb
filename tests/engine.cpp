// needs: engine
// The world's promises, which the timing of the whole game relies on.
#include <SDL.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>

#include "engine/device.h"
#include "engine/files.h"
#include "engine/window.h"
#include "engine/world.h"

namespace {

std::string story;
void note(const std::string& word) { story += story.empty() ? word : " " + word; }
std::string told() { return std::exchange(story, ""); }

Picture dot(int) { return Picture(10, 10, white); }
const Sprite square{"square", 10, 10, 4, 5, 5, dot};

class Witness : public Instance {
 public:
  std::string name;
  explicit Witness(std::string name) : name(std::move(name)) {}
  void create() override { sprite = &square, note(name + ".create"); }
  void beginStep() override { note(name + ".begin"); }
  void ring(int n) override { note(name + ".ring" + std::to_string(n)); }
  void pointerEnter() override { note(name + ".enter"); }
  void pointerLeave() override { note(name + ".leave"); }
  void press() override { note(name + ".press"); }
  void hold() override { note(name + ".hold"); }
  void release() override { note(name + ".release"); }
  void pressAnywhere() override { note(name + ".anywhere"); }
  void step() override { note(name + ".step"); }
  void contacts() override {
    touch<Witness>([this](Witness& other) { note(name + ".touch-" + other.name); });
  }
  void outside() override { note(name + ".outside"); }
  void animationEnd() override { note(name + ".end"); }
  void endStep() override { note(name + ".last"); }
};

// Does one thing in one event, once.
class Actor : public Instance {
 public:
  std::function<void(Actor&)> inStep, inRing, inPress, inContacts;
  void create() override { sprite = &square; }
  void step() override { act(inStep); }
  void ring(int) override { act(inRing); }
  void press() override { act(inPress); }
  void contacts() override { act(inContacts); }

 private:
  void act(std::function<void(Actor&)>& deed) {
    if (auto once = std::exchange(deed, nullptr)) once(*this);
  }
};

class WorldTest : public testing::Test {
 protected:
  World world;
  void SetUp() override {
    told();
    world.add({.number = 1, .name = "one", .build = [] { note("room1"); }});
    world.add({.number = 2, .name = "kept", .kept = true, .build = [] {
                 auto& one = spawn<Witness>(50, 50, "k");
                 one.alarm[0] = 3;
                 note("room2");
               }});
    world.go(1);
    told();
  }
  void frames(int n) {
    while (n-- > 0) world.frame();
  }
  void press(double x, double y) { world.input.add({.kind = InputEvent::press, .x = x, .y = y}); }
};

}  // namespace

TEST_F(WorldTest, AFrameHasOneOrder) {
  auto& a = spawn<Witness>(100., 100., "a");
  auto& b = spawn<Witness>(105., 100., "b");
  a.alarm[2] = a.alarm[1] = 1;
  a.image_index = 3.5, a.image_speed = 0.5;
  b.hspeed = -400;
  press(96, 100);
  told();
  world.frame();
  EXPECT_EQ(told(),
            "a.begin b.begin a.ring1 a.ring2 a.enter a.press a.anywhere b.anywhere a.hold a.step b.step "
            "b.outside a.end a.last b.last");
  EXPECT_EQ(a.image_index, 0);
}

TEST_F(WorldTest, AlarmsWaitTheirFullTimeWhoeverSetsThem) {
  struct Case {
    double set;
    int frames;
  };
  for (const auto& [set, expected] : {Case{1, 1}, {2, 2}, {2.5, 3}, {0.4, 1}}) {
    auto& clock = spawn<Actor>();
    int rang = 0;
    clock.inRing = [&](Actor&) { rang = int(world.frames); };
    // Set during an alarm of an older instance, when this frame's clocks have already gone on.
    auto& setter = spawn<Actor>();
    clock.alarm[0] = -1;
    setter.alarm[0] = 1;
    int from = 0;
    setter.inRing = [&, set = set](Actor&) { clock.alarm[0] = set, from = int(world.frames); };
    frames(8);
    EXPECT_EQ(rang - from, expected) << set;
  }
  auto& stopped = spawn<Actor>();
  stopped.alarm.delay(0);
  EXPECT_LT(stopped.alarm[0], 0);
}

TEST_F(WorldTest, BirthAndDeathAcrossPhases) {
  auto& actor = spawn<Actor>(100, 100);
  actor.inPress = [](Actor&) { spawn<Witness>(100., 100., "p"); };
  press(100, 100);
  world.frame();
  std::string said = told();
  EXPECT_EQ(said.find("p.press"), said.npos);  // never the event that made it
  EXPECT_EQ(said.find("p.anywhere"), said.npos);
  EXPECT_NE(said.find("p.step"), said.npos);  // but it steps in this frame

  actor.inContacts = [](Actor&) { spawn<Witness>(300., 100., "c"); };
  world.frame();
  said = told();
  EXPECT_EQ(said.find("c.last"), said.npos);  // born late: it begins with the next frame
  world.frame();
  EXPECT_NE(told().find("c.begin"), said.npos);

  actor.inStep = [](Actor&) {
    for (Witness& one : all<Witness>()) one.destroy();
    EXPECT_EQ(count<Witness>(), 0);
  };
  Ref<Witness> known = *first<Witness>();
  world.frame();
  EXPECT_EQ(told(), "p.begin c.begin p.hold");
  EXPECT_FALSE(known);
}

TEST_F(WorldTest, AKeptRoomFreezesAndReturns) {
  world.go(2);
  EXPECT_EQ(told(), "k.create room2");
  world.frame();
  Ref<Witness> known = *first<Witness>();
  auto& traveller = spawn<Actor>();
  traveller.lasting = true;
  traveller.inStep = [&](Actor&) {
    world.go(1);
    EXPECT_EQ(count<Witness>(), 1);  // the change waits for the end of the event
  };
  world.frame();
  EXPECT_FALSE(known);
  frames(5);
  EXPECT_EQ(count<Actor>(), 1);
  told();
  world.go(2);
  world.go(2);
  EXPECT_TRUE(known);
  EXPECT_EQ(told(), "");
  frames(2);
  EXPECT_NE(told().find("k.ring0"), std::string::npos);  // its clock went on where it had stopped
  EXPECT_FALSE(world.go(77));
}

TEST_F(WorldTest, FrozenInstancesAreNowhere) {
  spawn<Witness>(100., 100., "a");
  auto& actor = spawn<Actor>();
  freeze<Actor>();
  EXPECT_FALSE(exists<Witness>());
  told();
  world.frame();
  EXPECT_EQ(told(), "");
  thaw();
  EXPECT_EQ(gap(first<Witness>(), &actor), gap(&actor, first<Witness>()));
  EXPECT_TRUE(exists<Witness>());
}

TEST_F(WorldTest, ASolidStopsAMoverWhereItTouches) {
  class Wall : public Instance {
   public:
    void create() override { sprite = &square, solid = true; }
  };
  spawn<Wall>(200, 100);
  auto& mover = spawn<Actor>(185, 100);
  mover.hspeed = 8;
  mover.inContacts = nullptr;
  bool touched = false;
  mover.inContacts = [&](Actor& one) { one.touch<Wall>([&](Wall&) { touched = true; }); };
  world.frame();
  EXPECT_TRUE(touched);
  EXPECT_DOUBLE_EQ(mover.x, 190);
}

TEST_F(WorldTest, TheViewLeadsThePointer) {
  view() = {100, 50, 269, 150};
  spawn<Witness>(110., 60., "room");
  spawn<Witness>(400., 200., "screen").onScreen = true;
  told();
  press(20, 20);
  world.frame();
  EXPECT_NE(told().find("room.press"), std::string::npos);
  press(400, 200);
  world.frame();
  EXPECT_NE(told().find("screen.press"), std::string::npos);
}

TEST_F(WorldTest, APictureLeavesNothingBehind) {
  Canvas canvas;
  auto& one = spawn<Actor>(100, 100);
  world.draw(canvas);
  EXPECT_EQ(canvas.screen.at(100, 100), white);
  one.destroy();
  world.draw(canvas);
  EXPECT_EQ(canvas.screen.at(100, 100), black);
}

// Many new poses at once would stop the game for a moment. Only what moves may wait; a list of icons may not, unless
// nobody sees it.
TEST(Canvas, WhoMovesKeepsTheLastPoseWhenTimeIsShort) {
  Canvas canvas;
  const Sprite strip{"strip", 1, 1, 3, 0, 0, [&](int frame) { return Picture(1, 1, black + 1 + Colour(frame)); }};
  const auto seen = [&](int frame, const Look& look = {.moves = true}) {
    canvas.draw(strip, frame, 5, 5, look);
    return canvas.screen.at(5, 5) - black - 1;
  };
  canvas.patience = -1;
  EXPECT_EQ(seen(1), 1u) << "nothing could take its place";
  EXPECT_EQ(seen(2), 1u);
  EXPECT_EQ(seen(0, {}), 0u);
  canvas.covered = true;
  strip.forget();
  EXPECT_EQ(seen(1, {}), 0u) << "it waits, and what lies there stays";
  canvas.covered = false;
  EXPECT_EQ(seen(1, {}), 1u);
  canvas.patience = 1e6;
  EXPECT_EQ(seen(2), 2u);
}

TEST(Canvas, ATintLeavesAPictureReadable) {
  const auto tinted = [](Colour own, Colour tint) {
    Canvas canvas;
    canvas.draw(Picture(1, 1, own), 0, 0, {.blend = tint});
    return canvas.screen.at(0, 0);
  };
  constexpr Colour red = 0xffc03030, grey = 0xff808080, green = 0xff008000;
  EXPECT_EQ(tinted(red, black), black);
  EXPECT_EQ(tinted(red, grey), 0xff601818);
  const auto greenOf = [&](Colour own) { return tinted(own, green) >> 8 & 255; };
  EXPECT_GT(greenOf(white), greenOf(red) + 60);
  EXPECT_GT(greenOf(red), greenOf(black) + 60);  // it has little green of its own
}

TEST(Canvas, DrawsWhereTheViewSays) {
  Canvas canvas;
  Picture arrow(2, 1);
  arrow.pixels = {0xffff0000, 0xff0000ff};
  const Sprite sprite{"arrow", 2, 1, 1, 0, 0, [&](int) { return arrow; }};
  canvas.view(10, 10, 2);
  canvas.draw(sprite, 0, 12, 11);
  EXPECT_EQ(canvas.screen.at(4, 2), 0xffff0000);
  EXPECT_EQ(canvas.screen.at(7, 3), 0xff0000ff);
  canvas.view();
  canvas.draw(sprite, 0, 52, 20, {.xscale = -1});
  EXPECT_EQ(canvas.screen.at(50, 20), 0xff0000ff);
  EXPECT_EQ(canvas.screen.at(51, 20), 0xffff0000);
  canvas.draw(sprite, 0, 60, 20, {.angle = 90});  // the tip, to the right at first, now points up
  EXPECT_EQ(canvas.screen.at(60, 18), 0xff0000ff);
  canvas.clip({0, 0, 100, 50});
  canvas.rectangle({90, 40, 200, 200}, white, 0.5);
  EXPECT_NE(canvas.screen.at(99, 49), black);
  EXPECT_EQ(canvas.screen.at(100, 49), black);
  canvas.draw(sprite, 0, -500, -500);              // far outside nothing happens
  canvas.drawPart(arrow, {0, 0, 0.4, 1}, 70, 20);  // nor where less than half a pixel is left
  EXPECT_EQ(canvas.screen.at(70, 20), black);
}

// A window that nobody sees, with hands of its own.
class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_RENDER_DRIVER", "software", 1);
    device() = {};
    window = std::make_unique<Window>("test");
    for (Uint32 number = 1; !own; number++) own = SDL_GetWindowFromID(number);
    heard();
  }
  std::vector<InputEvent> heard() {
    Input input;
    open = window->listen(input);
    return input.take();
  }
  void key(SDL_Keycode code, int with = KMOD_NONE) {
    for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
      SDL_Event event{.type = type};
      event.key.keysym.sym = code, event.key.keysym.mod = Uint16(with);
      SDL_PushEvent(&event);
      with = KMOD_NONE;  // the other finger may be quicker
    }
  }
  std::unique_ptr<Window> window;
  SDL_Window* own = nullptr;
  bool open = true;
};

TEST_F(WindowTest, APictureFillsAnyWindowAndIsTappedWhereItIsSeen) {
  struct Case {
    int width, height;
    bool whole;
  };
  for (const auto& [width, height, whole] : {Case{1076, 600, true},
                                             {1614, 1080, true},
                                             {1366, 768, false},
                                             {1600, 900, false},
                                             {1024, 768, false},
                                             {1080, 1920, false},
                                             {2000, 610, false},
                                             {3840, 2160, false}}) {
    SDL_SetWindowSize(own, width, height);
    SDL_Renderer* renderer = SDL_GetRenderer(own);
    Picture seen(width, height);
    Box all{double(width), double(height), 0, 0};
    for (const auto& [left, top] : {std::pair{0, 0}, {535, 0}, {0, 297}, {535, 297}, {100, 201}}) {
      SCOPED_TRACE(testing::Message() << width << " x " << height << ", a dot at " << left << " " << top);
      Picture screen(screenWidth, screenHeight, 0xff0000ff);
      for (int i = 0; i < 9; i++) screen.at(left + i % 3, top + i / 3) = 0xffff0000;
      window->show(screen);
      SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, seen.pixels.data(), width * 4);
      Box dot{double(width), double(height), 0, 0};
      for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
          const Colour colour = seen.at(x, y);
          ASSERT_TRUE(!whole || colour == 0xff0000ff || colour == 0xffff0000 || colour == 0xff000000);
          if ((colour & 0xff0000) < 0x900000) continue;
          dot = {std::min<double>(dot.left, x), std::min<double>(dot.top, y), std::max<double>(dot.right, x),
                 std::max<double>(dot.bottom, y)};
        }
      ASSERT_LT(dot.left, dot.right);
      EXPECT_NEAR(dot.right - dot.left, dot.bottom - dot.top, 1);
      all = {std::min(all.left, dot.left), std::min(all.top, dot.top), std::max(all.right, dot.right),
             std::max(all.bottom, dot.bottom)};
      const std::pair<double, double> corners[] = {{dot.left, dot.top}, {dot.right, dot.bottom}};
      for (const auto& [x, y] : corners) {
        SDL_Event event{.type = SDL_MOUSEBUTTONDOWN};
        event.button.button = SDL_BUTTON_LEFT, event.button.x = int(x), event.button.y = int(y);
        SDL_PushEvent(&event);
      }
      const auto taps = heard();
      ASSERT_EQ(taps.size(), 2u);
      EXPECT_EQ(taps[0].x, left);
      EXPECT_EQ(taps[0].y, top);
      EXPECT_EQ(taps[1].x, left + 2);
      EXPECT_EQ(taps[1].y, top + 2);
    }
    EXPECT_TRUE((all.left == 0 && all.right == width - 1) || (all.top == 0 && all.bottom == height - 1));
  }
}

TEST_F(WindowTest, TheKeysOfFullScreenAreNoneOfTheGames) {
  struct Case {
    SDL_Keycode code;
    int with;
    bool turns;
  };
  for (const auto& [code, with, turns] :
       {Case{SDLK_F11, KMOD_NONE, true}, {SDLK_RETURN, KMOD_LALT, true}, {SDLK_RETURN, KMOD_NONE, false}}) {
    device().otherScreen = false;
    key(code, with);
    EXPECT_EQ(heard().size(), turns ? 0u : 2u) << SDL_GetKeyName(code);
    EXPECT_EQ(device().otherScreen, turns) << SDL_GetKeyName(code);
  }
}

TEST_F(WindowTest, ATerminalThatHangsUpClosesIt) {
  EXPECT_TRUE(open);
  std::raise(SIGHUP);
  heard();
  EXPECT_FALSE(open);
}

TEST(Window, OpensOnlyWhereItCanBeSeen) {
  for (const char* way : {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY", "XDG_RUNTIME_DIR"}) unsetenv(way);
  const Window window("test");
  EXPECT_FALSE(window.open());
  EXPECT_FALSE(window.problem().empty());
}

TEST(Files, OneGameHasTheFolderAsLongAsItRuns) {
  savesFolder() = std::filesystem::temp_directory_path() / ("quorin-test-" + std::to_string(getpid()));
  int wire[2];
  ASSERT_EQ(pipe(wire), 0);
  const pid_t other = fork();
  if (other == 0) {
    const char claimed = claimSavesFolder();
    _exit(write(wire[1], &claimed, 1) == 1 && pause());
  }
  char claimed = false;
  ASSERT_EQ(read(wire[0], &claimed, 1), 1);
  EXPECT_TRUE(claimed);
  EXPECT_FALSE(claimSavesFolder());
  kill(other, SIGKILL);
  waitpid(other, nullptr, 0);
  EXPECT_TRUE(claimSavesFolder()) << "after a crash";
  std::filesystem::remove_all(savesFolder());
  savesFolder() = "/proc/nowhere";
  EXPECT_TRUE(claimSavesFolder()) << "where nothing can be written, one can still play";
}
