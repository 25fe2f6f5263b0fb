#include "screen/keyboard.h"

#include <array>

#include "art/art.h"
#include "record/state.h"
#include "screen/prompts.h"
#include "screen/text.h"

namespace {

constexpr int longestName = 16;
constexpr std::array<std::string_view, 50> characterKeys = {
    "1", "2", "3", "4", "5", "6", "7", "8", "9", "0", "A", "B", "C", "D", "E",      "F",     "G",
    "H", "I", "J", "K", "L", "M", "N", "O", "P", "Q", "R", "S", "T", "U", "V",      "W",     "X",
    "Y", "Z", "_", "/", "%", ":", "!", "?", ",", ".", "+", "-", "(", ")", "\u00bf", "\u00a1"};
constexpr int columns = 10, pitch = 32;

void openForPlayer() {
  spawn<obj_Teclado_Virtual>(19, 61, Typing{&global.KelvarName, longestName, [] {
                                              if (!global.KelvarName.empty())
                                                askYesNo(isThatYourName, global.KelvarName);
                                            }});
}

}  // namespace

std::string cleanName(std::string_view typed, int longest) {
  std::string clean;
  while (!typed.empty()) {
    const std::string_view letter = firstCharacters(typed, 1);
    const bool seen = letter != " " || !clean.empty();  // whoever hurries here by Space has not begun to write
    if (seen && art::text().has(letter) && art::display().has(letter)) clean += letter;
    typed.remove_prefix(letter.size());
  }
  return std::string(firstCharacters(clean, longest));
}

// ---- the keyboard

void obj_Teclado_Virtual::create() {
  onScreen = true;
  depth = -12000;
  for (int i = 0; i < int(characterKeys.size()); i++)
    spawn<KeyboardKey>(x + 98 + i % columns * pitch, y + 18 + i / columns * pitch, KeyboardKey::character,
                       std::string(characterKeys[i]));
  const auto key = [this](double dx, double dy, KeyboardKey::Kind kind, std::string symbol) {
    spawn<KeyboardKey>(x + dx, y + dy, kind, std::move(symbol));
  };
  key(50, 114, KeyboardKey::upperCase, "ABC");
  key(50, 146, KeyboardKey::lowerCase, "abc");
  key(418, 114, KeyboardKey::erase, "Del");
  key(98, 180, KeyboardKey::clear, "Clear");
  key(162, 178, KeyboardKey::space, "Space");
  key(354, 180, KeyboardKey::finish, "Done");
}

void obj_Teclado_Virtual::destroyed() {
  for (KeyboardKey& key : all<KeyboardKey>()) key.destroy();
}

void obj_Teclado_Virtual::append(std::string_view character) {
  *typing.text = cleanName(*typing.text + std::string(character), typing.longest);
}

void obj_Teclado_Virtual::finish() {
  const auto done = typing.done;
  destroy();
  if (done) done();
}

void obj_Teclado_Virtual::draw(Canvas& canvas) { canvas.draw(art::sprite("spr_Keyboard"), 0, x, y); }

void KeyboardKey::create() {
  onScreen = true;
  depth = -12001;
  blockedBy = asking;
  const bool small = kind == character || kind == upperCase || kind == lowerCase || kind == erase;
  sprite = &art::sprite(small ? "spr_Key" : kind == space ? "spr_Key_Space" : "spr_Key_Wide");
}

std::string KeyboardKey::shown() const {
  const auto* keyboard = first<obj_Teclado_Virtual>();
  const bool letter = kind == character && symbol.size() == 1 && symbol[0] >= 'A' && symbol[0] <= 'Z';
  return letter && keyboard && !keyboard->CAPS ? std::string(1, char(symbol[0] + 'a' - 'A')) : symbol;
}

void KeyboardKey::act() {
  auto* keyboard = first<obj_Teclado_Virtual>();
  if (!keyboard) return;
  switch (kind) {
    case character: keyboard->append(shown()); break;
    case space: keyboard->append(" "); break;
    case upperCase:
    case lowerCase: keyboard->CAPS = !keyboard->CAPS; break;
    case erase: dropLastCharacter(*keyboard->typing.text); break;
    case clear: keyboard->typing.text->clear(); break;
    case finish: keyboard->finish(); break;
  }
}

void KeyboardKey::draw(Canvas& canvas) {
  const auto* keyboard = first<obj_Teclado_Virtual>();
  const bool chosenCase = keyboard && ((kind == upperCase && keyboard->CAPS) || (kind == lowerCase && !keyboard->CAPS));
  canvas.draw(*sprite, chosenCase ? 1 : 0, x, y, {.blend = ImClicked ? 0xff949c84 : white});
  write(canvas, x + sprite->width / 2. - sprite->originX, y + sprite->height / 2. - sprite->originY, shown(),
        {.align = atMiddle, .upright = atMiddle});
}

// ---- the player's name

void obj_PlayerTypeName::create() {
  onScreen = true;
  depth = -9000;
  sprite = &art::sprite("spr_PlayerTypeName");
  blockedBy = asking | keyboardOpen;
  text = global.KelvarName;
}

bool obj_PlayerTypeName::ready() { return !clicked && !blocked(keyboardOpen); }

void obj_PlayerTypeName::act() {
  if (device().touch)
    openForPlayer();
  else
    clicked = true, input().typed = text;  // whatever was typed before was not meant for it
}

// Whoever taps it with a finger may have no other keyboard at hand.
void obj_PlayerTypeName::release() {
  if (!input().finger || blocked(blockedBy)) return Control::release();
  clicked = false;
  openForPlayer();
}

void obj_PlayerTypeName::step() {
  if (!clicked || exists<obj_Warning_Yes_No>())
    input().typed = text;
  else
    text = input().typed = cleanName(input().typed, longestName);
  y = exists<obj_Teclado_Virtual>() ? 38 : 150;
  if (global.YesNo == 1) {
    global.KelvarName.clear();
    text.clear();
    input().typed.clear();
    global.YesNo = 0;
  }
}

void obj_PlayerTypeName::keyUp(Key key) {
  if (key == Key::Enter) confirm();
}
void obj_PlayerTypeName::pressAnywhere() { confirm(); }

void obj_PlayerTypeName::confirm() {
  if (!clicked || text.empty()) return;
  global.KelvarName = text;
  clicked = false;
  askYesNo(isThatYourName, text);
}

void obj_PlayerTypeName::draw(Canvas& canvas) {
  drawSelf(canvas);
  const bool keyboard = exists<obj_Teclado_Virtual>();
  write(canvas, x, y + 2, clicked ? text + "<" : global.KelvarName + (keyboard ? "<" : ""),
        {.colour = ink, .align = atMiddle, .shadow = noShadow});
}
