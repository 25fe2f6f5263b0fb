// What the game knows of its 413 species.
#pragma once
#include <string>
#include <vector>

struct BaseStats {
  double hp = 0, atk = 0, spatk = 0, def = 0, spdef = 0, spirit = 0;
};

// Another look that an owner may choose. Its pictures are a species' own with another beginning or ending, or those of
// another species.
struct Skin {
  int number = 1;
  std::string strips;  // such as b4_ or d413_
  std::string ending;  // such as _B
  std::string playPose;
  double kick = -1;  // -1: as the first look
};

struct Species {
  int id = 0;
  std::string name;
  int stage = 0;  // 1 Baby I .. 8 No Level
  int family = 0, element = 10, attribute = 0;
  int scale = 1;  // of its big picture in the database
  int tech1 = -1, tech2 = -1;
  int ability = 0;
  int cell = -1;  // its place on the database page of its stage
  int voice = 0, animeVoice = 0;
  // At home: where the knock-out stars stand, walking speed, the frame of its kick, how long a scolding lasts.
  double star = 1, petWalk = 3, kick = 4, scold = 30, playEnd = -1;
  std::string walkPose, playPose;
  double armour = -1;  // hits that it takes in battle without flinching
  double wildWalk = 2;
  BaseStats base;
  std::string description;
  std::vector<Skin> skins;  // without the first
};

// By id; eggs and codes that name no species give an empty one with id 0.
const Species& species(double id);
const std::vector<Species>& allSpecies();  // by id

// A few species bear another name, nature or strength in some places; three are only ever met in battle (4.1, 34.1 and
// 86.1). `offeredTo` is the species that an evolution card is shown to.
enum class Place { evolution, battle, wild, challenge, fusion, leader };
const Species& species(double id, Place place, double offeredTo = 0);

// What a species fights with as an opponent; none for eggs and the smallest babies.
const BaseStats* opponentStats(double id);

// Display texts.
std::string_view stageName(int stage);
std::string_view familyName(int family);
std::string_view elementName(int element);
std::string_view attributeName(int attribute);
std::string_view abilityName(int ability);
