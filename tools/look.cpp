// Plays the game without a window and writes pictures: how we look at our screens and check scenarios.
//   build/look restart "run 200" "tap 269 150" "shot /tmp/title.png 2"
//   build/look -f SCENARIO
#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <map>
#include <sstream>

#include "art/creatures/creatures.h"
#include "art/effects/effects.h"
#include "art/items/items.h"
#include "art/sheets.h"
#include "battle/battle.h"
#include "engine/files.h"
#include "engine/png.h"
#include "game.h"
#include "record/save.h"
#include "shell/start.h"
#include "tables/rooms.h"
#include "tables/species.h"

namespace {

struct Wrong : std::runtime_error {
  using std::runtime_error::runtime_error;
};

constexpr double frameMicroseconds = 1e6 / 30;

class Player {
 public:
  Player() {
    moveIn(world);
    savesFolder() = std::filesystem::temp_directory_path() / ("quorin-look-" + std::to_string(std::random_device()()));
  }
  ~Player() {
    std::error_code ignored;
    if (ownFolder) std::filesystem::remove_all(savesFolder(), ignored);
  }

  void carryOut(const std::string& line) {
    std::istringstream rest(line);
    std::string command;
    if (!(rest >> command) || command[0] == '#') return;
    const auto known = std::ranges::find(commands, command, &Command::word);
    if (known == commands.end()) throw Wrong("unknown command");
    if (!started && !needsNoGame(command)) restart();
    arguments = std::move(rest);
    known->does();
    std::string extra;
    if (arguments >> extra) throw Wrong("too many words");
  }

  void tellWords() const {
    for (const Command& one : commands) std::cout << one.word << ' ' << one.takes << '\n';
  }

 private:
  static bool needsNoGame(const std::string& c) {
    return c == "dir" || c == "seed" || c == "clock" || c == "touch" || c == "focus" || c == "restart" || c == "sheet";
  }

  // ---- words of a command

  std::string word(const char* what) {
    std::string text;
    if (!(arguments >> text)) throw Wrong(std::string(what) + " is missing");
    return text;
  }
  double number(const char* what) {
    const std::string text = word(what);
    double value = 0;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (problem != std::errc() || end != text.data() + text.size() || !std::isfinite(value))
      throw Wrong(std::string(what) + " must be a number, not " + text);
    return value;
  }
  int whole(const char* what) {
    const double value = number(what);
    if (value != std::floor(value) || std::abs(value) > 1e9) throw Wrong(std::string(what) + " must be whole");
    return int(value);
  }
  std::string restOfLine() {
    std::string text;
    std::getline(arguments >> std::ws, text);
    return text;
  }
  bool onOff() {
    const std::string text = word("on or off");
    if (text != "on" && text != "off") throw Wrong("on or off, not " + text);
    return text == "on";
  }
  Key key() {
    static const char* const names[] = {"Space", "Enter", "Escape", "Backspace", "Shift", "Control",
                                        "Tab",   "Up",    "Down",   "Left",      "Right"};
    const std::string name = word("a key");
    if (name.size() == 1 && std::isalpha(static_cast<unsigned char>(name[0])))
      return Key(int(Key::A) + std::toupper(static_cast<unsigned char>(name[0])) - 'A');
    if (name.size() == 1 && std::isdigit(static_cast<unsigned char>(name[0]))) return Key(int(Key::N0) + name[0] - '0');
    for (int i = 0; i < int(std::size(names)); i++)
      if (name == names[i]) return Key(int(Key::Space) + i);
    throw Wrong("unknown key " + name);
  }

  // ---- time and hands

  void restart() {
    started = true;
    device().quit = false;
    startGame(world);
  }
  void run(int frames) {
    for (; frames > 0 && !device().quit; frames--) {
      device().microseconds += frameMicroseconds;
      passed += 1;
      const int seconds = int(startOfClock + passed / 30) % 86400;
      device().hour = seconds / 3600, device().minute = seconds / 60 % 60, device().second = seconds % 60;
      playFrame(world);
    }
  }
  void point(InputEvent::Kind kind) {
    const double x = number("x"), y = number("y");
    world.input.add({.kind = kind, .x = x, .y = y});
  }
  void tap() {
    const double x = number("x"), y = number("y");
    world.input.add({.kind = InputEvent::press, .x = x, .y = y});
    run(1);
    world.input.add({.kind = InputEvent::release, .x = x, .y = y});
    run(1);
  }
  void pressKey(Key pressed, bool down) {
    world.input.add({.kind = down ? InputEvent::keyDown : InputEvent::keyUp, .key = pressed});
  }

  // ---- questions

  void enterRoom() {
    const std::string name = restOfLine();
    int roomNumber = -1;
    const auto [end, problem] = std::from_chars(name.data(), name.data() + name.size(), roomNumber);
    const Room* room =
        problem == std::errc() && end == name.data() + name.size() ? world.find(roomNumber) : world.find(name);
    if (!room) throw Wrong("no room " + name);
    for (const auto& one : world.everything())
      if (one->is("obj_Transition")) one->destroy();
    world.forgetRooms();
    world.go(room->number);
  }
  static std::string shown(double value) {
    char digits[32];
    char* const end = digits + sizeof digits;
    const bool whole = value == std::floor(value) && std::abs(value) < 1e15;  // 100000, not 1e+05
    return {digits, (whole ? std::to_chars(digits, end, (long long)value) : std::to_chars(digits, end, value)).ptr};
  }
  void set() {
    const std::string name = word("a field");
    const FieldValue field = findField(name);
    if (!field) throw Wrong("no field " + name);
    if (field.text)
      *field.text = restOfLine();
    else
      *field.number = number("a value");
  }
  void get() {
    const std::string name = word("a field");
    const FieldValue field = findField(name);
    if (!field) throw Wrong("no field " + name);
    std::cout << name << " = " << (field.text ? *field.text : shown(*field.number)) << '\n';
  }
  const Instance* oldest(const std::string& name) const {
    for (const auto& one : world.everything())
      if (!one->gone() && one->is(name)) return one.get();
    return nullptr;
  }
  void countClass() {
    const std::string name = word("a class");
    int found = 0;
    for (const auto& one : world.everything()) found += !one->gone() && one->is(name);
    std::cout << "count " << name << " = " << found << '\n';
  }
  void firstOf() {
    const std::string name = word("a class"), field = word("a field");
    std::cout << "first " << name << ' ' << field << " = ";
    const Instance* one = oldest(name);
    std::cout << (one ? fieldOf(*one, field) : "none") << '\n';
  }
  static std::string fieldOf(const Instance& one, const std::string& field) {
    if (field == "sprite") return one.sprite ? one.sprite->name : "none";
    int alarm = -1;
    if (field.starts_with("alarm[")) {
      std::from_chars(field.data() + 6, field.data() + field.size(), alarm);
      if (alarm >= 0 && alarm < Alarms::count) return shown(one.alarm[alarm]);
    }
    std::map<std::string, double> known = {{"x", one.x},
                                           {"y", one.y},
                                           {"hspeed", one.hspeed},
                                           {"vspeed", one.vspeed},
                                           {"depth", one.depth},
                                           {"image_index", one.image_index},
                                           {"image_speed", one.image_speed},
                                           {"image_alpha", one.image_alpha},
                                           {"image_xscale", one.image_xscale},
                                           {"image_yscale", one.image_yscale},
                                           {"image_angle", one.image_angle},
                                           {"gravity", one.gravity},
                                           {"visible", one.visible}};
    one.tell([&](std::string_view name, double value) { known[std::string(name)] = value; });
    const auto found = known.find(field);
    if (found == known.end()) throw Wrong("no field " + field);
    return shown(found->second);
  }
  void shot() {
    const std::string file = word("a file");
    int scale = 1;
    if (arguments >> std::ws; !arguments.eof()) scale = whole("the scale");
    if (scale < 1 || scale > 16) throw Wrong("the scale must be 1 to 16");
    world.draw(canvas);
    if (!savePng(canvas.screen, file, scale)) throw Wrong("cannot write " + file);
  }

  // Everything before the last word says what to show.
  void sheet() {
    std::string what = restOfLine();
    const std::size_t space = what.rfind(' ');
    if (space == what.npos) throw Wrong("a file is missing");
    const std::string file = what.substr(space + 1);
    what.resize(space);
    const Picture picture = what == "items"       ? art::itemSheet()
                            : what == "backdrops" ? art::backdropSheet()
                            : what == "interface" ? art::interfaceSheet()
                            : what.starts_with("effects")
                                ? art::effectSheet(std::string_view(what).substr(std::min<std::size_t>(what.size(), 8)))
                                : art::creatureSheet(what);
    if (picture.width == 0) throw Wrong("nothing to show of " + what);
    if (!savePng(picture, file)) throw Wrong("cannot write " + file);
  }
  void battle() {
    const double species = number("a species");
    const int level = whole("a level");
    if (!opponentStats(species)) throw Wrong("nobody of that species fights");
    if (level < 1 || level > 100) throw Wrong("the level must be 1 to 100");
    startBattle({.foe = wildOpponent(species, level), .place = 62, .backTo = mainRoom});
    run(34);
  }

  struct Command {
    std::string_view word, takes;
    std::function<void()> does;
  };

  World world;
  Canvas canvas;
  std::istringstream arguments;
  bool started = false, ownFolder = true;
  double startOfClock = 12 * 3600, passed = 0;

  const std::vector<Command> commands = {
      {"dir", "FOLDER", [this] { savesFolder() = restOfLine(), ownFolder = false; }},
      {"seed", "NUMBER", [this] { device().chance.seed(std::uint64_t(whole("a seed"))); }},
      {"clock", "HH:MM:SS",
       [this] {
         const std::string time = word("a time");
         int hour = -1, minute = -1, second = -1;
         char end = 0;
         if (std::sscanf(time.c_str(), "%2d:%2d:%2d%c", &hour, &minute, &second, &end) != 3 || hour < 0 || hour > 23 ||
             minute < 0 || minute > 59 || second < 0 || second > 59)
           throw Wrong("the time must be HH:MM:SS");
         startOfClock = hour * 3600 + minute * 60 + second, passed = 0;
         device().hour = hour, device().minute = minute, device().second = second;
       }},
      {"touch", "on|off", [this] { device().touch = onOff(); }},
      {"focus", "on|off",
       [this] {
         device().focused = onOff();
         if (!device().focused) world.input.letGo();
       }},
      {"restart", "", [this] { restart(); }},
      {"room", "NAME|NUMBER", [this] { enterRoom(); }},
      {"run", "FRAMES",
       [this] {
         const int frames = whole("the number of frames");
         if (frames < 0) throw Wrong("the number of frames must not be negative");
         run(frames);
       }},
      {"tap", "X Y", [this] { tap(); }},
      {"press", "X Y", [this] { point(InputEvent::press); }},
      {"release", "X Y", [this] { point(InputEvent::release); }},
      {"move", "X Y", [this] { point(InputEvent::move); }},
      {"wheel", "STEPS", [this] { world.input.add({.kind = InputEvent::wheel, .steps = whole("the steps")}); }},
      {"key", "KEY",
       [this] {
         const Key one = key();
         pressKey(one, true);
         run(3);  // as long as people do
         pressKey(one, false);
         run(1);
       }},
      {"hold", "KEY", [this] { pressKey(key(), true); }},
      {"free", "KEY", [this] { pressKey(key(), false); }},
      {"type", "TEXT", [this] { world.input.add({.kind = InputEvent::text, .typed = restOfLine()}); }},
      {"save", "", [] { SaveGame(); }},
      {"load", "", [] { std::cout << "load = " << LoadGame(0) << '\n'; }},
      {"set", "FIELD VALUE", [this] { set(); }},
      {"get", "FIELD", [this] { get(); }},
      {"count", "CLASS", [this] { countClass(); }},
      {"first", "CLASS FIELD", [this] { firstOf(); }},
      {"shot", "FILE [SCALE]", [this] { shot(); }},
      {"battle", "SPECIES LEVEL", [this] { battle(); }},
      {"sheet", "items|backdrops|interface|effects [NAME]|CREATURE FILE", [this] { sheet(); }},
  };
};

}  // namespace

int main(int count, char** words) try {
  // A scenario is carried out while it is read, so that it may come through a pipe from somebody who looks on.
  const bool fromFile = count == 3 && std::string(words[1]) == "-f";
  std::ifstream file(fromFile ? words[2] : "");
  if (fromFile && !file) {
    std::cerr << "look: cannot read " << words[2] << '\n';
    return 2;
  }
  Player player;
  if (count == 1) player.tellWords();
  int at = 1, result = 0;
  for (std::string line; fromFile ? bool(std::getline(file, line)) : at < count && (line = words[at++], true);) {
    try {
      player.carryOut(line);
    } catch (const Wrong& problem) {
      std::cerr << "look: " << line << ": " << problem.what() << '\n';
      result = 2;
    }
  }
  return result;
} catch (const std::exception& wrong) {  // in the tables, before anything could begin
  std::cerr << "look: " << wrong.what() << '\n';
  return 2;
}
