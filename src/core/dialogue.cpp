#include "core/dialogue.h"

#include <charconv>
#include <map>
#include <utility>

#include "art/art.h"
#include "core/sound.h"
#include "core/state.h"
#include "core/text.h"

namespace {

constexpr double boxTop = 234;
constexpr int lineHeight = 12, textWidth = 430;
constexpr Colour paleShadow = 0xffd9d9d9, arrowColour = 0xffc58e4a;
constexpr std::string_view shownName = "obj_Text", waitingName = "obj_Text_Queued";

std::map<int, Answer>& answers() {
  static std::map<int, Answer> all;
  return all;
}

TalkBox::Reply reply(std::string_view text) {
  const std::size_t colon = text.find(':');
  TalkBox::Reply made;
  std::from_chars(text.data(), text.data() + colon, made.number);
  made.label = text.substr(colon + 1);
  return made;
}

TalkBox& open(Instance* speaker, int portrait, std::string name, std::string message) {
  TalkBox& box = spawn<TalkBox>(0, boxTop);
  box.portrait_image = portrait;
  box.Name = std::move(name);
  box.message = std::move(message);
  if (speaker) box.originInstance = *speaker;
  return box;
}

}  // namespace

void onAnswer(int number, Answer answer) { answers()[number] = std::move(answer); }

void NewTextBox(Instance* speaker, int portrait, std::string name, std::string message) {
  open(speaker, portrait, std::move(name), std::move(message));
}

void NewTextBox(Instance* speaker, int portrait, std::string name, std::string message, std::string_view answer0,
                std::string_view answer1) {
  TalkBox& box = open(speaker, portrait, std::move(name), std::move(message));
  box.IsAsking = true;
  box.responses = {reply(answer0), reply(answer1)};
}

TalkBox* shownLine() {
  for (TalkBox& box : all<TalkBox>())
    if (box.shown()) return &box;
  return nullptr;
}

void TalkBox::create() {
  onScreen = true;
  depth = -10000;
  sprite = &art::sprite("spr_Textbox");
  if (shownLine()) {
    called = waitingName;
    visible = false;
  } else {
    show();
    since--;  // nothing was shown before it, so it may begin at once
  }
}

void TalkBox::show() {
  called = shownName;
  visible = true;
  since = World::current().frames;
  global.Chat = 1;
}

int TalkBox::length() const { return characters(message); }

void TalkBox::releaseAnywhere() {
  constexpr double answersTop = 262, answersBottom = 288;
  if (shown() && (!IsAsking || (input().y > answersTop && input().y < answersBottom))) clicked = true;
}

void TalkBox::keyDown(Key key) {
  if (!shown()) return;
  if (key == Key::Space || key == Key::Enter) clicked = true;
  if (key == Key::Up || key == Key::Down) responseSelected = key == Key::Down;
}

// Its own frame comes after those of the characters, so that they see the line as the player sees it.
void TalkBox::endStep() {
  if (!shown() || since == World::current().frames) return;
  constexpr double secondAnswer = 275;
  textProgress = std::min<double>(textProgress + global.textSpeed, length());
  if (input().y != pointerWas) responseSelected = input().y < secondAnswer ? 0 : 1;  // else the keys may choose
  pointerWas = input().y;

  const int talk = audio::number("snd_NPC_dialogue01");
  if (!typing())
    loudspeaker().stop(talk);
  else if (global.soundFX == 1 && !loudspeaker().playing(talk))
    loudspeaker().play(talk, true);

  if (!std::exchange(clicked, false)) return;
  constexpr double tooEarly = 2;  // a click that was meant for the line before
  if (!typing())
    close();
  else if (textProgress > tooEarly)
    textProgress = length();
}

void TalkBox::close() {
  if (IsAsking) {
    const auto answer = answers().find(responses[responseSelected].number);
    Instance* speaker = originInstance.get();
    if (speaker && answer != answers().end()) answer->second(*speaker);
  }
  destroy();
  for (TalkBox& next : all<TalkBox>()) {
    if (&next == this) continue;
    next.show();
    return;
  }
  global.Chat = 0;
}

void TalkBox::destroyed() { loudspeaker().stop(audio::number("snd_NPC_dialogue01")); }

// A change of room drops what was still to be said.
void TalkBox::roomEnd() {
  destroy();
  global.Chat = 0;
}

void TalkBox::draw(Canvas& canvas) {
  drawSelf(canvas);
  draw_set_format(art::text(), white, atStart, atStart);
  draw_text_shadow(canvas, x + 5, y + 6, Name, white, black);
  canvas.draw(art::sprite("spr_Portraits"), portrait_image, x + 5, y + 24);

  const double left = x + 48, top = y + 29;
  // Lines are broken before they are typed, or a word would begin on one line and jump to the next.
  std::string lines;
  for (const std::string& line : art::wrap(art::text(), message, textWidth)) lines += line + '\n';
  draw_text_ext_shadow(canvas, left, top, firstCharacters(lines, int(textProgress)), lineHeight, textWidth, black,
                       paleShadow);
  if (typing()) return;
  if (!IsAsking) {  // a small arrow nods until the player goes on
    const double tip = y + 58 + World::current().frames / 8 % 2;
    return canvas.triangle(x + 518, tip - 5, x + 528, tip - 5, x + 523, tip, arrowColour);
  }
  const double answersTop = top + (message.empty() ? 0 : lineHeight);
  for (int i = 0; i < 2; i++) {
    const std::string& label = responses[i].label;
    draw_text_shadow(canvas, left, answersTop + i * lineHeight,
                     i == responseSelected ? "> " + label + " <" : "   " + label, black, paleShadow);
  }
}

void TalkBox::tell(const Tell& tell) const {
  tell("textProgress", textProgress);
  tell("portrait_image", portrait_image);
}
