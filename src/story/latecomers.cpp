// Those who come to Bralken City late: a liar and a hunter, two who want to be mean, a doctor, and some who are hard to
// beat.
#include "audio/audio.h"
#include "record/state.h"
#include "screen/dialogue.h"
#include "story/quests.h"
#include "tables/quests.h"
#include "talk/answers.h"
#include "world/wild/wild.h"

namespace {

using Giver = obj_Zuvo_QUEST_NPC;
constexpr double minute = 60 * 30;

// ---- the liar calls a hunter

constexpr double mizuix = 45, hunter = 45.5;

void callsHunter(Character& liar) {
  liar.afterwards([](Character& one) {
    say(callGiver(hunter), "45.5 arrives"_said);
    one.fight({.species = 527, .level = 50, .reward = 6});
  });
}

// The liar is gone before the hunter has finished.
void isLeftBehind(std::string_view words) {
  if (auto* left = person<Giver>(hunter))
    left->afterwards([words](Character& one) {
      say(one, words);
      movesOn(one);
    });
}

void isFoundOut(Character& liar) {
  isLeftBehind("45.5 won");
  liar.leave();
}

void escapes(Character& liar) {
  isLeftBehind("45.5 lost");
  global.OneTimeActionNPC[Pause::hiding] = 10 * minute;
  movesOn(liar);
}

// ---- two who want to be mean, and the star who told them to

constexpr double gravkoyx = 46, cheira = 47;

void bothMoveOn(Character&) {
  for (const double id : {gravkoyx, cheira})
    if (auto* one = person<Giver>(id)) movesOn(*one);
}

void haveHadEnough(Character& one) {
  global.OneTimeActionNPC[Pause::offended] = 5 * minute;
  bothMoveOn(one);
}

void areSorry(Character& one) {
  reach({27, 4});
  bothMoveOn(one);
}

void isOverheard(Character& star) {
  star.afterwards([](Character& skivzyova) {
    callGiver(gravkoyx);
    callGiver(cheira);
    say(skivzyova, "48 quarrel"_said);
    skivzyova.afterwards([](Character& one) {
      one.vanish();
      Giver& friendly = *person<Giver>(gravkoyx);
      say(friendly, "48 gone"_said);
      friendly.afterwards([](Character& left) {
        person<Giver>(cheira)->vanish();
        say(left, "46 alone"_said);
        left.leave();
      });
    });
  });
}

// These stand with their backs to somebody, and turn round in one pose only.
void turnsIn(std::string_view pose, Character& one) { one.image_xscale = one.sprite->name.ends_with(pose) ? 1 : -1; }

// ---- a doctor without a hospital

double& deadline() { return global.OneTimeActionNPC[Pause::patientsLast]; }
void startsTheClock(Character& doctor) {
  doctor.afterwards([](Character&) { deadline() = 120 * minute; });
}

// What he warns of is there before he has finished.
void warnsTooLate(Character&) {
  constexpr double haesbriath = 253, neverCaught = 10000;
  spawn<obj_Zuvo_HUNT>(720, 160, haesbriath, 70, neverCaught, obj_Zuvo_HUNT::glitch);
}

// ---- one who stays where he was beaten

void settlesHere(Character& chaenzaur) {
  chaenzaur.afterwards([](Character& one) {
    constexpr double resident = 61;
    reach({62, 4, true});
    global.City_NPC_count++;
    if (residents().contains(resident)) spawn<obj_Zuvo_NPC>(one.x, one.y, resident).image_xscale = one.image_xscale;
    one.destroy();
  });
}

}  // namespace

void addLatecomers() {
  using enum Town;
  using enum Then;

  addGivers({
      {.id = mizuix,
       .name = "Mizuix",
       .look = 617,
       .quest = 58,
       .says = {{.sets = {58, 2}, .also = callsHunter}},
       .leaves = {{58, 4}, city},
       .won = isFoundOut,
       .lost = escapes},
      {.id = hunter, .name = "Wovkrioth", .look = 527, .rest = "angry"},
      {.id = 45.6,
       .name = "Wovkrioth",
       .look = 527,
       .says = {{.then = leaves, .also = [](Character&) { global.SkinUnlocked[0] = 1; }}}},

      {.id = gravkoyx,
       .name = "Gravkoyx",
       .look = 615,
       .quest = 27,
       .says = {begins(27)},
       .leaves = {{27, 6}, city},
       .won = areSorry,
       .lost = haveHadEnough},
      {.id = cheira,
       .name = "Cheira",
       .look = 107,
       .follows = gravkoyx,
       .lives = [](Character& one) { turnsIn("gossip", one); }},
      {.id = 48,
       .name = "Skivzyova",
       .look = 618,
       .rest = "win",
       .quest = 27,
       .says = {{.when = "quest27=4", .sets = {27, 5}, .also = isOverheard}}},

      {.id = 49,
       .name = "Vrevfien",
       .look = 603,
       .quest = 44,
       .says = {{.when = "quest44=0", .sets = {44, 1}, .hurries = true, .also = startsTheClock},
                {.when = "!patientsLast", .words = "49 too late", .sets = {44, 15}, .then = leaves}},
       .leaves = {.joins = city, .people = 2, .news = "Vrevfien joins"}},
      {.id = 50,
       .name = "Xuxpuoth",
       .look = 103,
       .rest = "lose",
       .lives = [](Character& one) { turnsIn("idle", one); }},

      {.id = 51,
       .name = "Xomgroith",
       .look = 600,
       .rest = "angry",
       .quest = 51,
       .says = {begins(51)},
       .leaves = {{51, 4}, city}},
      {.id = 52,
       .name = "Tentoesh",
       .look = 38,
       .says = {{.sets = {26, 2}, .then = leaves, .also = warnsTooLate}},
       .leaves = {{26, 3}, city}},
      {.id = 53, .name = "Zawyka", .look = 247, .says = {goes()}, .leaves = {{56, 2}, city}},
      {.id = 54,
       .name = "Tratroesh",
       .look = 570,
       .rest = "lose",
       .quest = 49,
       .says = {begins(49)},
       .leaves = {{49, 3}, city}},
      {.id = 55, .name = "Chaenzaur", .look = 179, .quest = 62, .says = {begins(62)}, .won = settlesHere},
      {.id = 56,
       .name = "Lastroesh",
       .look = 620,
       .quest = 55,
       .says = {{.when = "done17 done45 city22 rubble<=22 item211",
                 .adds = "56 toothbrush",
                 .sets = {55, 1},
                 .then = leaves},
                {.when = "done17 done45 city22 rubble<=22"},
                {.words = "56 busy"}},
       .leaves = {{55, 2}, city}},
      {.id = 57,
       .name = "Juxdraok",
       .look = 433,
       .quest = 23,
       .says = {{.when = "done62 quest23=0", .sets = {23, 1}}, {.when = "done62"}, {.words = "57 not ready"}},
       .leaves = {{23, 3}, city}},
      {.id = 58, .name = "Broesh", .look = 630, .quest = 28, .says = {goes()}, .leaves = {{28, 2}, city}},
      {.id = 59,
       .name = "Krarfeka",
       .look = 233,
       .quest = 64,
       .says = {{.when = "player>=2"}, {.words = "59 not ready"}},
       .leaves = {{64, 2, true}, village}},
      {.id = 60,
       .name = "Minioth",
       .look = 642,
       .quest = 63,
       .says = {begins(63), {.when = "quest63=2", .sets = {63, 3}, .then = leaves}},
       .leaves = {{63, 4}, city}},
      {.id = 61,
       .name = "Gulhoen",
       .look = 51,
       .rest = "idle02",
       .quest = 59,
       .says = {begins(59)},
       .leaves = {{59, 3}, city}},
      {.id = 62,
       .name = "Grontryoth",
       .look = 112,
       .quest = 66,
       .says = {begins(66)},
       .leaves = {{66, 4}, city},
       .lives = [](Character& one) { one.rest = shownLine() ? "idle" : "bored"; }},
  });

  constexpr int poison = 3;
  addAnswers({
      {117, {.sets = {27, 2}, .fight = {.species = 107, .level = 99, .reward = 7}}},
      {118, {.also = haveHadEnough}},
      {120, {.takes = {{446}, {302}, {183, 20}}, .sets = {44, 3}, .then = leaves}},
      {122, {.sets = {51, 2}, .fight = {.species = 600, .level = 85, .reward = 6}}},
      {125, {.takes = {{87}}, .sets = {49, 2}, .then = leaves}},
      {127,
       {.sets = {62, 2},
        .fight = {.species = 179, .level = 100, .reward = 6, .tune = audio::number("BGM_Duel03"), .inflicts = poison}}},
      {129, {.takes = {{249, 20}}, .sets = {23, 2}, .then = leaves}},
      {133, {.then = leaves}},
      {134, {.then = leaves}},
      {138, {.takes = {{402}}, .sets = {59, 2}, .then = leaves}},
      {140, {.sets = {66, 2}, .fight = {.species = 112, .level = 69, .reward = 6}}},
  });
  onMark("minutes left", [] { return std::floor(deadline() / minute); });
}
