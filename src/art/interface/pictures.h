// The named pictures of the interface, as rows: what it is called, how large it is, where it is held, how it is
// painted.
#pragma once
#include <array>
#include <span>
#include <string_view>

#include "engine/picture.h"

namespace art {

struct InterfacePicture {
  std::string_view name;
  int width, height, frames;
  int originX, originY;
  Picture (*paint)(int frame);
};

std::span<const InterfacePicture> shellPictures();       // title, menus, options, keyboard, prompts, speech
std::span<const InterfacePicture> hudPictures();         // the room's and the battle's instruments
std::span<const InterfacePicture> markPictures();        // strips of badges and marks, chosen by a code
std::span<const InterfacePicture> moodPictures();        // what the pet thinks and feels
std::span<const InterfacePicture> toyPictures();         // ball, broom, orbs and the markers of a fight
std::span<const InterfacePicture> fieldPictures();       // maps, leaders, storage, the book of species
std::span<const InterfacePicture> peoplePictures();      // the guide, and the faces of those who speak
std::span<const InterfacePicture> challengePictures();   // medals
std::span<const InterfacePicture> firstHourPictures();   // the first connection, the eggs, training
std::span<const InterfacePicture> storagePictures();     // the cabinet of twelve boxes
std::span<const InterfacePicture> skillPictures();       // the tree of skills
std::span<const InterfacePicture> ownPagePictures();     // the player's page, the salon
std::span<const InterfacePicture> decoratingPictures();  // the pages that furnish the main room
std::span<const InterfacePicture> bookPictures();        // the book of all creatures
std::span<const InterfacePicture> warePictures();        // kitchen, armoury, laboratory
std::span<const InterfacePicture> tradePictures();       // satchel, shop, stall
std::span<const InterfacePicture> globePictures();       // the planet of the monsters
std::span<const InterfacePicture> huntPictures();        // panel, gear and analysis on the maps
std::span<const InterfacePicture> fusionPictures();      // many become one
std::span<const InterfacePicture> leaderPictures();      // plugs, their console, their workbench
std::span<const InterfacePicture> towerPictures();       // the tower without an end

inline auto allInterfacePictures() {
  return std::array{shellPictures(), hudPictures(),     markPictures(),       moodPictures(),      toyPictures(),
                    fieldPictures(), peoplePictures(),  challengePictures(),  firstHourPictures(), storagePictures(),
                    skillPictures(), ownPagePictures(), decoratingPictures(), bookPictures(),      warePictures(),
                    tradePictures(), globePictures(),   huntPictures(),       fusionPictures(),    leaderPictures(),
                    towerPictures()};
}

const Sprite* interfaceSprite(std::string_view name);  // nullptr for any other name

}  // namespace art
