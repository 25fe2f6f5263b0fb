#include "screen/dialogue.h"

#include <charconv>
#include <utility>

#include "art/art.h"
#include "record/state.h"
#include "screen/sound.h"
#include "screen/text.h"
#include "tables/portraits.h"

namespace {

constexpr double boxTop = 234, secondAnswer = 275;
constexpr int lineHeight = 12, textWidth = 430;
constexpr Colour paleShadow = 0xffd9d9d9, unread = 0xff8f8a84, arrowColour = 0xffc58e4a;
constexpr std::string_view shownName = "obj_Text", waitingName = "obj_Text_Queued";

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

std::function<void(Instance&, int)> dialogue_responses;

TalkBox& NewTextBox(Instance* speaker, int portrait, std::string name, std::string message) {
  return open(speaker, portrait, std::move(name), std::move(message));
}

TalkBox& NewTextBox(Instance* speaker, int portrait, std::string name, std::string message, std::string_view answer0,
                    std::string_view answer1) {
  TalkBox& box = open(speaker, portrait, std::move(name), std::move(message));
  box.IsAsking = true;
  box.responses = {reply(answer0), reply(answer1)};
  return box;
}

TalkBox* shownLine() {
  for (TalkBox& box : all<TalkBox>())
    if (box.shown()) return &box;
  return nullptr;
}

bool speaking() {
  for (const Talker& one : all<Talker>())
    if (one.hasMoreToCome()) return true;
  return exists<TalkBox>();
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

void TalkBox::pressAnywhere() {
  disregarded = blocked(asking);
  if (!shown() || disregarded) return;
  pressed = answersRead();
  reading.disturb();
  responseSelected = pointerBelow = input().y >= secondAnswer;
}

void TalkBox::releaseAnywhere() {
  constexpr double answersTop = 262, answersBottom = 288;
  const bool begunHere = std::exchange(pressed, false);
  if (!shown() || std::exchange(disregarded, false)) return;
  if (!IsAsking || ((begunHere || typing()) && input().y > answersTop && input().y < answersBottom)) clicked = true;
}

void TalkBox::keyDown(Key key) {
  if (!shown() || blocked(asking)) return;
  if (key == Key::Space || key == Key::Enter) {
    if (answersRead() || typing()) clicked = true;
    reading.disturb();
  }
  if (key == Key::Up || key == Key::Down) responseSelected = key == Key::Down;
}

// Its own frame comes after those of the characters, so that they see the line as the player sees it.
void TalkBox::endStep() {
  if (!shown() || since == World::current().frames) return;
  if (begins) std::exchange(begins, nullptr)();
  textProgress = std::min<double>(textProgress + global.textSpeed, length());
  const bool unsteady = (input().pressed || clicked) && !input().dragged;  // it means where it went down
  const bool below = input().y >= secondAnswer;
  if (!unsteady && below != std::exchange(pointerBelow, below)) responseSelected = below;  // else the keys may choose

  const int talk = audio::number("snd_NPC_dialogue01");
  if (!typing())
    loudspeaker().stop(talk);
  else if (global.soundFX == 1 && !loudspeaker().playing(talk))
    loudspeaker().play(talk, true);

  const bool read = answersRead();
  if (!typing()) reading.goOn();
  const bool asked = blocked(asking);  // "Exit?", for instance, by the same tap
  if (!std::exchange(clicked, false) || asked) return;
  constexpr double tooEarly = 2;  // a click that was meant for the line before
  if (!typing() && read)
    close();
  else if (textProgress > tooEarly)
    textProgress = length();
}

void TalkBox::close() {
  Instance* speaker = originInstance.get();
  if (IsAsking && speaker && dialogue_responses) dialogue_responses(*speaker, responses[responseSelected].number);
  destroy();
  for (TalkBox& next : all<TalkBox>()) {
    if (&next == this) continue;
    next.show();
    return;
  }
  global.Chat = 0;
}

void TalkBox::destroyed() { loudspeaker().stop(audio::number("snd_NPC_dialogue01")); }

void TalkBox::roomStart() {
  if (shown()) global.Chat = 1;
}

void TalkBox::roomEnd() {
  if (!shown()) return;
  destroyed();
  global.Chat = 0;
}

void TalkBox::draw(Canvas& canvas) {
  drawSelf(canvas);
  write(canvas, x + 5, y + 6, Name);
  canvas.draw(art::sprite("spr_Portraits"), portrait_image + feeling * portraits(), x + 5, y + 24);

  const double left = x + 48, top = y + 29;
  // Lines are broken before they are typed, or a word would begin on one line and jump to the next.
  std::string lines;
  for (const std::string& line : art::wrap(art::text(), message, textWidth)) lines += line + '\n';
  write(canvas, left, top, firstCharacters(lines, int(textProgress)),
        {.colour = black, .shadow = paleShadow, .width = textWidth, .pitch = lineHeight});
  if (typing()) return;
  if (!IsAsking) {  // a small arrow nods until the player goes on
    const double tip = y + 58 + World::current().frames / 8 % 2;
    return canvas.triangle(x + 518, tip - 5, x + 528, tip - 5, x + 523, tip, arrowColour);
  }
  const double answersTop = top + (message.empty() ? 0 : lineHeight);
  for (int i = 0; i < 2; i++) {
    const std::string& label = responses[i].label;
    const bool chosen = i == responseSelected && answersRead();
    write(canvas, left, answersTop + i * lineHeight, chosen ? "> " + label + " <" : "   " + label,
          {.colour = answersRead() ? black : unread, .shadow = paleShadow});
  }
}

void TalkBox::tell(const Tell& tell) const {
  tell("textProgress", textProgress);
  tell("portrait_image", portrait_image);
}
