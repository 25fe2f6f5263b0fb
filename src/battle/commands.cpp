#include "battle/commands.h"

#include <algorithm>
#include <utility>

#include "art/art.h"
#include "battle/fighters/fighter.h"
#include "battle/finish.h"
#include "battle/gimmicks/hindrances.h"
#include "screen/pieces.h"
#include "screen/text.h"

namespace {

constexpr double wholePause = 100, pauseOver = 13;             // of a command that was given
double recovery() { return 0.5 + active().Friendship / 100; }  // a frame: whoever is fond of its master is quicker

// The buttons stand in a row, counted from 0.
void place(Instance& button, int number) {
  static constexpr Box box{-17, -17, 17, 17};
  constexpr double first = 157, pitch = 56;
  button.onScreen = true;
  button.depth = -900;
  button.shape = &box;
  button.x = first + pitch * number;
  button.y = commandTop;
}

bool countingDown() { return exists<obj_Battle_Countdown>(); }
bool somebodyFell() { return active().hp <= 0 || global.opponent.hp <= 0 || battleOver(); }
// The opponent's special move holds the player's hands too.
bool handsTied() { return opponentSide->ActivateSpecial == 1; }

// The shield empties in 50 frames, rests for 20 and fills in 200.
void runShield(Side& side, double& rest) {
  side.Block = within(side.Block, 0, 100);
  rest = rest < 0 ? rest + 1 : 0;
  if (side.IsBlocking == 1) {
    side.Block = std::max(0., side.Block - 2);
    rest = -20;
  } else if (rest == 0) {
    side.Block = std::min(100., side.Block + 0.5);
  }
}

// Once the battle is over there is nothing to command.
void drawButton(Canvas& canvas, const Instance& button, int face, bool pressed, std::string_view word) {
  if (battleOver()) return;
  canvas.draw(art::sprite("spr_Command_Buttons"), face * 2 + (pressed ? 1 : 0), button.x, button.y);
  write(canvas, button.x, button.y + 18, word, {.align = atMiddle, .rimmed = true});
}

struct CommandRow {
  obj_Command_Button::Command command;
  Key key;
  double action;
  std::string_view word;
};
constexpr CommandRow commands[] = {{obj_Command_Button::jump, Key::C, Fighter::jump, "Jump"},
                                   {obj_Command_Button::melee, Key::Z, Fighter::melee, "Attack"},
                                   {obj_Command_Button::ranged, Key::X, Fighter::ranged, "Shoot"}};

const CommandRow& rowOf(obj_Command_Button::Command command) {
  return *std::ranges::find(commands, command, &CommandRow::command);
}

}  // namespace

std::string adviceForNewcomers() {
  if (global.EnemiesDefeated > 0 || active().TotalBattles > 0 || battleOver()) return "";
  constexpr double framesASecond = 30;
  const double seconds = std::ceil((wholePause - pauseOver) / recovery() / framesASecond);
  return std::string("Attack") + (device().touch ? "" : " (Z)") + " when close! It needs " + number(seconds) +
         " seconds to come back";
}

// ---- whatever is pressed and let go

void FightButton::press() {
  if (mayPress()) pressed = true;
}

void FightButton::release() {
  if (std::exchange(pressed, false)) act();
}

void FightButton::keyDown(Key down) {
  if (down == key && !handsTied()) press();
}

void FightButton::keyUp(Key up) {
  if (up == key) handsTied() ? pointerLeave() : release();
}

// ---- the three commands

obj_Command_Button::obj_Command_Button(Command command) : FightButton(0, rowOf(command).key), ID(command) {}

void obj_Command_Button::create() { place(*this, ID - 1); }

void obj_Command_Button::step() {
  double& pause = global.TimerAtk[ID];
  if (pause < pauseOver) pause = 0;
  if (pause > 0) pause -= recovery();
  if (somebodyFell()) Active = false;
}

bool obj_Command_Button::mayPress() const { return Active && !handsTied(); }

void obj_Command_Button::keyDown(Key down) {
  if (!countingDown()) FightButton::keyDown(down);
}

// It cuts short whatever the fighter does, unless that cannot be interrupted.
void obj_Command_Button::act() {
  Fighter* fighter = playerSide.fighter();
  if (!Active || countingDown() || !fighter || global.TimerAtk[ID] != 0) return;
  const double now = fighter->acao;
  if (now == Fighter::block || now == Fighter::flinch || now >= Fighter::ability) return;
  if (ID == jump && !fighter->CanJump) return;
  global.TimerAtk[ID] = wholePause;
  fighter->image_index = 0;
  fighter->acao = rowOf(ID).action;
  if (ID == jump) {
    fighter->toldToJump = true;
    return;
  }
  fighter->CanShoot = fighter->CanCreateMask = fighter->cry = true;
  fighter->alarm[Fighter::wait] = -1;
}

void obj_Command_Button::draw(Canvas& canvas) {
  drawButton(canvas, *this, ID - 1, pressed, rowOf(ID).word);
  const double missing = global.TimerAtk[ID] / wholePause;
  if (missing <= 0 || battleOver()) return;
  // The face comes back from the top.
  canvas.clip({x - 17, y + 17 - 34 * missing, x + 17, y + 18});
  canvas.draw(art::sprite("spr_Commands_Reload"), 0, x, y);
  canvas.unclip();
}

// ---- the shield

void obj_BLOCK_button::create() { place(*this, 3); }

// Once a frame: after a tap, but before a key.
void obj_BLOCK_button::runShields() {
  if (std::exchange(ran, true)) return;
  for (int side = 0; side < 2; side++) runShield(global.side[side], rest[side]);
}

void obj_BLOCK_button::step() {
  runShields();
  ran = false;
  if (waiting && !handsTied() && !somebodyFell()) raise();
}

void obj_BLOCK_button::raise() {
  Fighter* fighter = playerSide.fighter();
  pressed = true;
  waiting = !fighter || countingDown() || fighter->acao >= Fighter::special || fighter->acao == Fighter::flinch;
  if (waiting) return;
  playerSide->IsBlocking = 1;
  fighter->acao = Fighter::block;
}

void obj_BLOCK_button::lower() {
  pressed = waiting = false;
  playerSide->IsBlocking = 0;
  Fighter* fighter = playerSide.fighter();
  if (!fighter || fighter->acao != Fighter::block) return;
  fighter->acao = Fighter::recover;
  fighter->alarm[Fighter::wait] = fighter->WaitTimer;
}

void obj_BLOCK_button::keyDown(Key key) {
  if (key != Key::Shift) return;
  runShields();
  handsTied() ? void(waiting = true) : raise();
}

// Letting go always counts, even while the opponent's special move holds everything else still.
void obj_BLOCK_button::keyUp(Key key) {
  if (key == Key::Shift) runShields(), lower();
}

void obj_BLOCK_button::draw(Canvas& canvas) { drawButton(canvas, *this, 3, pressed, "Block"); }

// ---- special moves

void SpecialTrigger::create() {
  called = owner == 0 ? "obj_Special_PLAYER" : "obj_Special_ENEMY";
  place(*this, 4);
  if (owner == 1) visible = false, x = -100;
}

void SpecialTrigger::step() {
  const BattleSide own(owner);
  own->Special = within(own->Special, 0, 100);
  if (owner == 1 && ready() && seesItsChance()) fire();
}

bool SpecialTrigger::seesItsChance() const {
  constexpr double close = 70;
  const Fighter *own = BattleSide(owner).fighter(), *foe = BattleSide(1 - owner).fighter();
  return own && foe && !exists<obj_Stun>() && own->acao < Fighter::knockout && own->acao != Fighter::block &&
         foe->acao != Fighter::special && foe->acao != Fighter::block && gap(own, foe) < close;
}

bool SpecialTrigger::mayPress() const { return owner == 0 && !somebodyFell(); }

void SpecialTrigger::act() {
  const Fighter *own = BattleSide(owner).fighter(), *foe = BattleSide(1 - owner).fighter();
  if (!own || !foe || !ready() || own->acao >= Fighter::knockout || foe->acao == Fighter::special ||
      foe->acao == Fighter::block || playerSide->IsBlocking == 1)
    return;
  fire();
}

void SpecialTrigger::fire() {
  const BattleSide own(owner);
  Fighter& fighter = *own.fighter();
  fighter.begin(Fighter::special);
  fighter.CanCreateMask = fighter.cry = true;
  own->ActivateSpecial = 1;
  own->Special = 0;
}

void SpecialTrigger::draw(Canvas& canvas) {
  if (ready() && !battleOver()) {
    const double pulse = 0.5 + 0.5 * std::sin(double(World::current().frames) * 0.25);
    canvas.circle(x, y, 20, 0xffffe27a, 0.25 + 0.35 * pulse);
  }
  drawButton(canvas, *this, ready() ? 5 : 4, pressed, "Special");
}

// ---- three, two, one

void obj_Battle_Countdown::create() {
  Countdown::create();
  depth = -950;
  x = screenWidth / 2;
  y = 120;
  begin();
}

void obj_Battle_Countdown::destroyed() {
  for (const BattleSide own : {playerSide, opponentSide})
    if (Fighter* fighter = own.fighter()) fighter->StartingPose = false;
}
