// All talk of the game: a box at the bottom of the screen types a line, or offers two answers. Lines opened together
// are shown one after another; the next takes over in the frame in which the last one closes.
#pragma once
#include <array>

#include "screen/controls.h"

class TalkBox;
struct SpokenLine;  // of data/dialogue/, see talk/passages.h

// Opens a box. An answer is "NUMBER:label"; its number picks what happens, 0 just closes. The speaker is the character
// in whose name the answer is carried out; when it is gone by then, nothing is.
TalkBox& NewTextBox(Instance* speaker, int portrait, std::string name, std::string message);
TalkBox& NewTextBox(Instance* speaker, int portrait, std::string name, std::string message, std::string_view answer0,
                    std::string_view answer1);

// What the answers do is told in talk/answers.h.
extern std::function<void(Instance& speaker, int answer)> dialogue_responses;

// A line: one is shown and answers to obj_Text, the others wait as obj_Text_Queued. Left behind in a room that is kept,
// it goes on when the player is back.
class TalkBox : public Instance {
 public:
  struct Reply {
    int number = 0;
    std::string label;
  };
  int portrait_image = 0;
  int feeling = 0;  // what that face shows: see art::feelingOf
  std::string Name, message;
  Ref<Instance> originInstance;
  bool IsAsking = false;
  std::array<Reply, 2> responses;
  const SpokenLine* line = nullptr;  // as it stands in the text, if it does
  std::function<void()> begins;      // happens as it is shown

  void create() override;
  void pressAnywhere() override;
  void releaseAnywhere() override;
  void keyDown(Key key) override;
  bool uses(Key) override { return true; }
  void endStep() override;
  void roomStart() override;
  void roomEnd() override;
  void destroyed() override;
  void draw(Canvas& canvas) override;
  void tell(const Tell& tell) const override;

  bool shown() const { return called == "obj_Text"; }
  bool typing() const { return textProgress < length(); }

 private:
  void show();
  void close();
  int length() const;
  bool answersRead() const { return !IsAsking || reading.done(); }

  double textProgress = 0;
  int responseSelected = 0;
  bool pointerBelow = false;  // on the second answer
  bool clicked = false, pressed = false;
  bool disregarded = false;  // that tap answers a question which lies over it
  std::uint64_t since = 0;   // the frame in which it was shown; it first runs in the next
  Reading reading;           // of its answers
};

// The line being said just now, if any.
TalkBox* shownLine();

// Whose words bring something about: somebody fights, gives, leaves. That happens in the frame after the last line, and
// until it is done they are still speaking: nobody walks away from them, and nothing is saved half way.
class Talker : public Instance {
 public:
  virtual bool hasMoreToCome() const = 0;
};
bool speaking();
