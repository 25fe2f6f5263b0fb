#include "pet/looks.h"

#include <algorithm>
#include <map>

#include "art/art.h"
#include "audio/audio.h"
#include "pet/pet.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

using Pet = obj_Zuvo;

// The pose of each action; walking and playing are the species' own choice.
constexpr std::pair<Pet::Action, std::string_view> usualPoses[] = {
    {Pet::idle, "idle"},    {Pet::eating, "eat"},      {Pet::isPleased, "win"},
    {Pet::scolded, "lose"}, {Pet::knockedOut, "lose"}, {Pet::angry, "angry"},
    {Pet::dying, "lose"},   {Pet::singing, "win"},     {Pet::cursing, "angry"}};

Gait gaitOf(int id) {
  static const auto gaits = [] {
    std::map<int, Gait> all;
    for (const auto& row : Table("gaits.tsv")) {
      const std::string_view word = row.text("gait");
      all[row.whole("id")] = word == "heavy"      ? Gait::heavySteps
                             : word == "heavier"  ? Gait::heavierSteps
                             : word == "stepping" ? Gait::stepping
                                                  : Gait::stride;
    }
    return all;
  }();
  const auto found = gaits.find(id);
  return found == gaits.end() ? Gait::smooth : found->second;
}

// Writes a species' own paces over the usual ones.
void takePaces(PetLook& look, int id) {
  constexpr std::pair<Pet::Action, std::string_view> columns[] = {
      {Pet::walking, "walking"}, {Pet::eating, "eating"},   {Pet::isPleased, "pleased"}, {Pet::angry, "angry"},
      {Pet::singing, "singing"}, {Pet::cursing, "cursing"}, {Pet::playing, "playing"}};
  for (const auto& row : Table("paces.tsv"))
    if (row.whole("id") == id)
      for (const auto& [action, column] : columns) look.imageSpeeds[action] = row.number(column, 0);
}

double companionHeight(int id) {
  for (const auto& row : Table("companions.tsv"))
    if (row.whole("id") == id) return row.number("height");
  return 0;
}

PetLook make(const Species& kind, const Skin& skin) {
  PetLook look;
  look.walkSpeed = kind.petWalk;
  look.toiletSpeed = kind.id == 161 ? 4.5 : 4;
  look.scoldedTime = kind.scold;
  look.kickFrame = skin.kick > 0 ? skin.kick : kind.kick;
  look.playEnd = kind.playEnd;
  look.starFront = kind.star;
  look.companionHeight = companionHeight(kind.id);
  look.gait = gaitOf(kind.id);
  look.voice = kind.voice;
  look.animeVoice = kind.animeVoice;
  const auto pose = [&](std::string_view role) {
    return &art::sprite(skin.strips + "home_" + std::string(role) + skin.ending);
  };
  for (const auto& [action, role] : usualPoses) look.poses[action] = pose(role);
  look.poses[Pet::walking] = look.poses[Pet::toiletWalk] = pose(kind.walkPose);
  look.poses[Pet::playing] = pose(skin.playPose);
  if (kind.id == 358) look.afterPlay = pose("idle");
  takePaces(look, kind.id);
  return look;
}

void takeVoice(int voice, Side& side) {
  const int first = audio::firstCry(voice);
  if (first < 0) return;
  side.Sound01 = first, side.Sound02 = first + 1, side.Sound03 = first + 2;
}

}  // namespace

const PetLook* petLook(const Monster& monster) {
  static std::map<std::pair<int, int>, PetLook> known;
  const Species& kind = species(monster.zuvo);
  if (kind.id == 0) return nullptr;
  const std::pair key(kind.id, int(monster.Skin));
  if (const auto found = known.find(key); found != known.end()) return &found->second;
  Skin chosen{1, "d" + std::to_string(kind.id) + "_", "", kind.playPose, -1};
  // A baby keeps the choice of its former life, which only means something to those who have a choice.
  if (monster.Skin != 1 && !kind.skins.empty()) {
    const auto skin = std::ranges::find(kind.skins, int(monster.Skin), &Skin::number);
    if (skin == kind.skins.end()) return nullptr;
    chosen = *skin;
  }
  return &known.emplace(key, make(kind, chosen)).first->second;
}

void voice_pack(int pack, Side& side) {
  if (pack == 0)
    side.Sound01 = side.Sound02 = side.Sound03 = -4;
  else if (pack > 0 && pack <= audio::spokenVoices)
    takeVoice(pack, side);
}

void voice_Anime_pack(int set, Side& side) {
  if (set >= 1 && set <= 4) takeVoice(audio::spokenVoices + set, side);
}
