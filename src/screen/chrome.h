// What menu screens have in common: the title plate, the way back, and the big picture buttons.
#pragma once
#include "screen/controls.h"
#include "tables/rooms.h"

// The plate at the top left that names the screen. Its title follows from the room.
class obj_Room_Label : public Instance {
 public:
  void create() override;
  void draw(Canvas& canvas) override;
};

class obj_Back_Button : public Control {
 public:
  int BackRoom = roomFacts(room().number).back;
  // Asked before the player leaves; the lessons hold a newcomer back in some rooms, with a word of explanation.
  static std::function<bool()> mayLeave;

  void create() override;
  void act() override;
};

// One of three tall pictures that open a room of their own.
class obj_Big_Button : public Control {
 public:
  int MyRoom;
  bool CanGo = true;
  obj_Big_Button(int frame, int room) : MyRoom(room) { image_index = frame; }

  void create() override;
  void step() override;
  void act() override;
  void draw(Canvas& canvas) override;
};

// Leads to another page of a ring.
class obj_BiosSeta : public Control {
 public:
  const int Destiny;
  explicit obj_BiosSeta(int page) : Destiny(page) {}

  void create() override;
  void act() override;
};
// The arrows to the pages before and after this one, in a ring of rooms from the first to the last.
void placePageArrows(int first, int last, double left, double right, double y);

// The frame of a menu screen: its backdrop, the title plate and the back button.
void placeMenuFrame(std::string_view backdrop = "bg_Menu", int frame = 0);
// A room with all that its row of data/rooms.tsv tells. Until somebody furnishes it, it has a frame and nothing else.
void addRoom(
    World& world, int number, std::function<void()> build = [] { placeMenuFrame(); }, std::function<bool()> ahead = {});
