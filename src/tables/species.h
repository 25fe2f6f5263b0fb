// What the game knows of its species.
#pragma once
#include <string>
#include <vector>

// What a monster is, in numbers that saves and tables know.
namespace Stage {
constexpr int egg = 0, babyI = 1, babyII = 2, rookie = 3, champion = 4, ultimate = 5, mega = 6, ultra = 7, noLevel = 8;
}
namespace Family {
constexpr int none = 0, dragon = 1, beast = 2, insect = 3, holy = 4, bird = 5, aquatic = 6, machine = 7, dark = 8,
              plant = 9;
}
namespace Element {
constexpr int fire = 0, ice = 1, earth = 2, light = 3, pitchBlack = 4, steel = 5, thunder = 6, water = 7, wind = 8,
              wood = 9, neutral = 10;
}
namespace Attribute {
constexpr int none = 0, vaccine = 1, virus = 2, data = 3, unknown = 4;
}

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
int lastSpecies();                         // the highest id

// In some places a few species have another name, nature or strength. 4.1, 34.1 and 86.1 exist in fights only.
enum class Place { evolution, battle, wild, challenge, fusion, leader };
const Species& species(double id, Place place);

// What a species fights with as an opponent; none for eggs and the smallest babies.
const BaseStats* opponentStats(double id);

// Display texts.
std::string_view stageName(int stage);
std::string_view familyName(int family);
std::string_view elementName(int element);
std::string_view attributeName(int attribute);
std::string_view abilityName(int ability);
