// The story of a little one who wanted a friend: it grows, loses, breaks, and is found again in the ruins of a city.
#include "audio/audio.h"
#include "record/state.h"
#include "screen/controls.h"
#include "screen/dialogue.h"
#include "screen/effects.h"
#include "screen/sound.h"
#include "screen/transition.h"
#include "story/quests.h"
#include "tables/quests.h"
#include "tables/rooms.h"
#include "talk/answers.h"
#include "world/maps.h"
#include "world/tune.h"

namespace {

using Quest::story;
constexpr double rakboir = 18, sorry = 17.4;
constexpr double lit = 2.2, burntDown = 4.2;  // his looks, by the match on his head

void turnTo(std::string_view tune) {
  global.MapMusic = audio::number(tune);
  playOnly(tune);
}

// Somebody changes shape before one's eyes, and goes on talking when the light has gone.
class Change : public Talker {
 public:
  Change(Character& who, double into) : who(who), into(into) {}
  void create() override {
    visible = false;
    light = effect("obj_EvoMidBattle_FX", who->x, who->y);
    light->image_xscale = light->image_yscale = std::max(1., who->spriteHeight() / 70);
    light->depth = layer::lights;
  }
  bool hasMoreToCome() const override { return true; }
  void step() override {
    constexpr double brightest = 25;  // the frame behind which anything may happen
    if (light && light->image_index > brightest && who->ID != into) {
      Character& old = *who;
      who = spawn<obj_Zuvo_QUEST_NPC>(old.x, old.y, into);
      who->image_xscale = old.image_xscale;
      old.destroy();
    }
    if (light) return;
    who->talk();
    destroy();
  }

 private:
  Ref<Character> who;
  double into;
  Ref<Effect> light;
};

void grows(Character& little) {
  little.afterwards([](Character& one) {
    constexpr double shegoar = 17;
    one.rest = "win";
    spawn<Change>(0, 0, one, shegoar);
  });
}

void shrinks(Character& giant) {
  giant.rest = "lose";
  giant.afterwards([](Character& one) {
    turnTo("BGM_RuinedCity");
    spawn<Change>(0, 0, one, sorry);
  });
}

void drivesOff(Character& giant) {
  giant.afterwards([](Character&) { leaveForGood(5, mainRoom); });
}

void bringsPeace(Character& lemreira) {
  lemreira.afterwards([](Character&) {
    loudspeaker().stopAll();
    restartTune();
    PlaySoundFX("snd_Peace_Returns");
  });
}

// ---- scenes on arriving somewhere

class obj_Cinematic_CTRL : public Talker {
 public:
  using Acts = std::vector<void (*)(Instance& scene)>;
  explicit obj_Cinematic_CTRL(Acts acts) : acts(std::move(acts)) {}
  void create() override { visible = false; }
  bool hasMoreToCome() const override { return true; }
  void step() override {
    if (shownLine() || blocked(changingRoom)) return;
    if (Act == acts.size()) return destroy();
    acts[Act++](*this);
  }

 private:
  Acts acts;
  std::size_t Act = 0;
};

void elderComesHome(Instance& scene) {
  say(scene, "scene village"_said);
  reach({1, unchanged, true});
}

void showGiant() {
  view().x = 312, view().y = 577;
  turnTo("BGM_Boss");
}

void giantAttacks(Instance&) {
  if (auto* giant = person<obj_Zuvo_QUEST_NPC>(rakboir)) giant->talk();
}

void openScene(const Map& map) {
  const double stage = global.quest[story];
  if (map.id == logInVillage && !global.quest_finished[1]) {
    view().x = 190, view().y = 96;  // his house, and the well
    spawn<obj_Cinematic_CTRL>(0, 0, obj_Cinematic_CTRL::Acts{elderComesHome});
  } else if (map.id == bralkenCity && stage == 26) {
    turnTo("BGM_RuinedCity");
    spawn<obj_Cinematic_CTRL>(
        0, 0,
        obj_Cinematic_CTRL::Acts{[](Instance& scene) { say(scene, "scene ruins 1"_said); },
                                 [](Instance& scene) { showGiant(), say(scene, "scene ruins 2"_said); }, giantAttacks});
  } else if (map.id == bralkenCity && stage == 27) {
    showGiant();
    spawn<obj_Cinematic_CTRL>(0, 0, obj_Cinematic_CTRL::Acts{giantAttacks});
  }
}

}  // namespace

void addStory() {
  using enum Then;
  const Opponent giant = {.species = 86.1, .level = 50, .reward = 7, .tune = audio::number("BGM_Boss")};

  addGivers({
      // From behind a rock, then from behind another one, and at last face to face.
      {.id = 16,
       .name = "Vinkroar",
       .look = 2.1,
       .quest = story,
       .says = {{.when = "quest17=0", .sets = {story, 1}, .then = leaves},
                {.when = "quest17=1", .sets = {story, 2}, .then = leaves},
                {.when = "quest17=2", .sets = {story, 3}, .then = leaves},
                {.when = "quest17=3", .sets = {story, 4}, .then = leaves},
                {.when = "quest17=4", .sets = {story, 5}, .also = grows}}},
      {.id = 17,
       .name = "Shegoar",
       .look = 4.1,
       .quest = story,
       .says = {{.when = "quest17=5", .sets = {story, 6}}},
       .leaves = {{story, 8, false, friendsHouse}}},
      {.id = 17.1,
       .name = "Shegoar",
       .look = 4.1,
       .quest = story,
       .says = {{.when = "quest17=9", .sets = {story, 10}}},
       .leaves = {{story, 12}}},
      {.id = 17.2,
       .name = "Shegoar",
       .look = burntDown,
       .quest = story,
       .says = {{.when = "quest17=12", .sets = {story, 13}}},
       .leaves = {{story, 15}}},
      {.id = 17.3,
       .name = "Lemreira",
       .look = 34.1,
       .quest = story,
       .says = {{.when = "quest17=19", .sets = {story, 20}}},
       .leaves = {{story, 22}}},
      {.id = rakboir,  // he does not wait to be spoken to
       .name = "Rakboir",
       .look = 86.2,
       .rest = "atk04",
       .says = {{.when = "quest17=26", .words = "scene ruins 3", .sets = {story, 27}, .fight = giant},
                {.words = "scene ruins again", .sets = {story, 27}, .fight = giant}},
       .won = shrinks,
       .lost = drivesOff},
      {.id = sorry,
       .name = "Lemreira",
       .look = 34.1,
       .rest = "sad",
       .quest = story,
       .says = {{.then = leaves, .also = bringsPeace}},
       .leaves = {{story, 28}}},
  });

  addAnswers({
      {57, {.sets = {story, 7}, .fight = {.species = 4.1, .level = 15, .reward = 7}}},
      {58, {.sets = {story, 11}, .fight = {.species = 4.1, .level = 25, .reward = 7}}},
      {60, {.sets = {story, 14}, .fight = {.species = 4.1, .level = 30, .reward = 7}}},
      {61, {.sets = {story, 21}, .fight = {.species = 34.1, .level = 40, .reward = 7}}},
  });

  expectPassage("17.4.27");
  onLine("lights", [](Instance& little) {
    dynamic_cast<Character&>(little).change(lit);
    PlaySoundFX("snd_fire_S");
  });
  onLine("roars", [](Instance&) { PlaySoundFX("snd_Beast_Roar"); });
  furnish("scenes", openScene);
}
