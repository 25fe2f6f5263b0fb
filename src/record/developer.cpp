#include "record/developer.h"

#include "art/art.h"
#include "record/items.h"
#include "record/state.h"

namespace {

constexpr int petCheck = 2, hatching = 5;  // alarms of the pet

void giveRange(int from, int to) {
  for (int item = from; item <= to; item++) give(item);
}
void giveAll(std::initializer_list<int> items) {
  for (const int item : items) give(item);
}

void ringPet(int alarm) {
  for (const auto& one : World::current().everything())
    if (one->is("obj_Zuvo")) one->alarm[alarm] = 2;
}
void changeSpecies(int by) { active().zuvo = within(active().zuvo + by, 0, lastSpecies()); }

void trainAll() {
  Monster& monster = active();
  for (const auto value : Monster::trained) monster.*value = randomWhole(0, 499);
  monster.spiritTRAIN = 30;
  monster.computeStats();
}

}  // namespace

void obj_HACK::create() { sprite = &art::sprite("spr_HACK"); }

void obj_HACK::keyDown(Key key) {
  Monster& monster = active();
  switch (key) {
    case Key::M: monster.AtkFX = randomWhole(0, 10), monster.SpAtkFX = randomWhole(0, 10); break;
    case Key::Q: monster.Belly += 100; break;
    case Key::W: monster.age += 20; break;
    case Key::E: monster.fome += 80; break;
    case Key::G: monster.hp += 50000; break;
    case Key::H: monster.hp -= 500; break;
    case Key::R: monster.Revert++; break;
    case Key::V: global.AnimeVoice = 1 - global.AnimeVoice; break;
    case Key::P:
      giveRange(103, 139), giveRange(168, 175), giveRange(203, 205), giveRange(12, 25);
      giveAll({77, 78, 86, 87, 183, 207});
      break;
    case Key::I: giveAll({249, 256, 257, 258, 259}); break;
    case Key::X:
      giveRange(30, 43), giveRange(63, 74);
      giveAll({84, 85, 88, 89, 102, 140, 143, 146, 149, 152, 206});
      for (const int leader : {1, 2, 3}) global.LeadSkillUnlocked[leader] = 1;
      break;
    case Key::Up: changeSpecies(1), ringPet(petCheck); break;
    case Key::Down: changeSpecies(-1), ringPet(petCheck); break;
    case Key::N0: monster.Friendship += 10; break;
    case Key::Keypad1: monster.Skin = 1; break;
    case Key::Keypad2: monster.Skin = 2; break;
    case Key::Tab: trainAll(); break;
    default: break;
  }
}

void obj_HACK::keyUp(Key key) {
  if (key == Key::F1) global.AnimeVoice = 1 - global.AnimeVoice;
  if (key == Key::F2) global.LeadSkillUnlocked[6] = global.LeadSkillUnlocked[8] = 1;
  if (key == Key::Space) give(249);
}

// What goes on while a key is held.
void obj_HACK::step() {
  Monster& monster = active();
  const Input& keys = input();
  if (keys.down(Key::D)) global.DesafioTimer = 2;
  if (keys.down(Key::L)) monster.xp += 100;
  if (keys.down(Key::N)) monster.level = 100;
  if (keys.down(Key::Shift)) earn(1'500'000);
  if (keys.down(Key::Control)) earn(1'500'000, global.ZuvoCore);
  if (keys.down(Key::Right)) changeSpecies(1);
  if (keys.down(Key::Left)) changeSpecies(-1);
  if (keys.down(Key::KeypadMinus)) ringPet(hatching);
  double* const families[] = {&monster.dr, &monster.bt, &monster.hl, &monster.dk, &monster.in,
                              &monster.mc, &monster.br, &monster.aq, &monster.pl};
  for (int i = 0; i < 9; i++)
    if (keys.down(Key(int(Key::N1) + i))) *families[i] += 10000;
}

void obj_HACK::draw(Canvas& canvas) {
  if (active().zuvo != 0) image_alpha = 0;
  drawSelf(canvas);
}
