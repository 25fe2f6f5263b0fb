// Small marks that tell a kind at a glance: stage, family, element, attribute, conditions, grades, needs. The frame of
// a strip is the game's own code for the kind.
#include "art/art.h"
#include "art/font.h"
#include "art/interface/buttons.h"
#include "art/interface/pictures.h"
#include "tables/species.h"

namespace art {
namespace {

struct Mark {
  std::string_view symbol;
  Ramp ramp;
};
constexpr Mark stages[] = {{"shell", SAND},  {"babyI", ROSE},    {"babyII", LEAF},
                           {"rookie", SAND}, {"champion", TEAL}, {"ultimate", BLUE},
                           {"mega", VIOLET}, {"ultra", FIRE},    {"nolevel", STEEL}};
constexpr Mark families[] = {{"none", STONE}, {"dragon", VIOLET}, {"beast", EARTH},  {"insect", LEAF},
                             {"holy", SAND},  {"bird", STEEL},    {"aquatic", BLUE}, {"machine", STONE},
                             {"dark", INK},   {"plant", TEAL}};
constexpr Mark elements[] = {{"fire", FIRE}, {"ice", BLUE},    {"earth", EARTH},    {"light", SAND},
                             {"pitch", INK}, {"steel", STEEL}, {"thunder", VIOLET}, {"water", BLUE},
                             {"wind", TEAL}, {"wood", LEAF},   {"neutral", STONE}};
constexpr Mark attributes[] = {
    {"free", STONE}, {"vaccine", TEAL}, {"virus", ROSE}, {"data", BLUE}, {"unknown", VIOLET}};
// 5 to 8, 11 and 12 are cuts of defence and attack.
constexpr Mark conditions[] = {
    {"none", STONE},   {"burn", FIRE},  {"freeze", BLUE}, {"poison", VIOLET}, {"bolt", SAND},
    {"guard", STEEL},  {"guard", BLUE}, {"sword", FIRE},  {"sword", VIOLET},  {"dataloss", TEAL},
    {"memory", STEEL}, {"down", FIRE},  {"down", BLUE},   {"burn", ROSE},     {"poison", LEAF},
    {"love", ROSE},    {"drop", BLUE},  {"sleep", INK},   {"malware", FIRE},
};
constexpr Mark grades[] = {{"mark", SAND}, {"tick", LEAF}, {"no", FIRE}};
constexpr Mark ready[] = {{"tick", LEAF}, {"closed", STEEL}};
// Hunger, injury, sickness, and the marks of loved and hated food.
constexpr Mark needs[] = {{"hunger", FIRE}, {"plaster", EARTH}, {"sick", LEAF}, {"likes", ROSE}, {"hates", INK}};

template <const auto& marks>
Picture paintBadge(int frame) {
  return badge(marks[frame].symbol, marks[frame].ramp);
}

// A bare symbol with a dark rim, where a badge would be too much.
Picture bare(std::string_view symbol, int ramp, int light = 6) {
  Picture picture(10, 10);
  stamp(picture, 1, 1, symbol, shade(ramp + light), shade(ramp + light - 2));
  return outlined(picture);
}
Picture paintStage(int frame) { return bare(stages[frame].symbol, stages[frame].ramp, frame == 8 ? 6 : 5); }
Picture paintNeed(int frame) {
  return bare(needs[frame].symbol, needs[frame].ramp == INK ? STEEL : needs[frame].ramp, 5);
}

// Who has the advantage: even on either side, better, worse.
Picture paintAdvantage(int frame) {
  constexpr Mark arrows[] = {{"even", STEEL}, {"even", STEEL}, {"up", LEAF}, {"down", FIRE}};
  return bare(arrows[frame].symbol, arrows[frame].ramp, 5);
}

Picture paintBigGrade(int frame) {
  constexpr Mark big[] = {{"star", SAND}, {"check", LEAF}, {"cross", FIRE}};
  return button(big[frame].symbol, big[frame].ramp).frame(up);
}

// The cells of the training wheel: what goes up, and how much.
Picture paintTrainingCell(int frame, Ramp ramp, std::string_view symbol) {
  constexpr int strength[] = {2, 1, 3, 1, 3, 1, 3, 2, 2, 4};
  Picture picture(30, 30);
  paintButton(picture, 15, 13, {Shape::square, 13}, ramp, up);
  stamp(picture, 7, 4, symbol, white, shade(ramp + 1));
  for (int i = 0; i < strength[frame]; i++) fill(picture, 6 + i * 5, 21, 4, 3, shade(SAND + 6));
  return picture;
}

Picture paintHearts(int) {  // five hearts, uncovered from the left as the friendship grows
  Picture picture(69, 15);
  for (int i = 0; i < 5; i++) {
    Picture heart(12, 12);
    stamp(heart, 2, 2, "love", shade(ROSE + 4), shade(ROSE + 3));
    put(heart, 4, 3, shade(ROSE + 6));
    copy(picture, outlined(heart), 1 + i * 14, 1);
  }
  return picture;
}

Picture paintStars(int frame) {
  Picture picture(44, 11);
  for (int i = 0; i < 4; i++) {
    const bool won = i <= frame;
    copy(picture, bare("mark", won ? SAND : STEEL, won ? 5 : 2), i * 11, 0);
  }
  return picture;
}

Picture paintRank(int frame) {
  constexpr Ramp ramps[] = {LEAF, BLUE, VIOLET, FIRE};
  Picture picture(22, 24);
  paintButton(picture, 11, 10, {Shape::cog, 9}, ramps[frame], up);
  const std::string number = std::to_string(frame + 1);
  display().drawCentred(picture, 11, 3, number, white);
  return picture;
}

Picture paintDone(int) {  // a stamp of red ink, pale where the rubber did not quite touch
  Picture word(46, 16);
  display().drawCentred(word, 23, 0, "Done", shade(FIRE + 4));
  Picture picture(48, 24);
  paint(picture, 0, 0, 48, 24, [&](int x, int y) -> Colour {
    const bool frame =
        (y == 3 || y == 4 || y == 20 || y == 21) ? x > 0 && x < 47 : (x < 2 || x > 45) && y > 4 && y < 20;
    if (frame) return speck(x, y, 3) < .1 ? shade(FIRE + 2) : shade(FIRE + 3);
    return word.holds(x - 1, y - 5) ? word.at(x - 1, y - 5) : 0;
  });
  return picture;
}

Picture paintEgg() {
  Picture picture(17, 18);
  limb(picture, 8, 10, 5.6, 8, 7, 4.2, shades(SAND), 3.6, 7.2);
  for (const auto& [x, y] : {std::pair{6, 6}, {10, 10}, {6, 12}}) ball(picture, x, y, 1.4, 1.4, shades(ROSE), 4, 5);
  return outlined(picture);
}

// The icon of every species by its number; numbers without a creature stay empty.
Picture paintIcon(int species) {
  const std::string name = 'd' + std::to_string(species) + "_icon";
  if (species == 0) return paintEgg();
  return exists(name) ? sprite(name).frame(0) : Picture(17, 18);
}

}  // namespace

std::span<const InterfacePicture> markPictures() {
  static const InterfacePicture pictures[] = {
      {"spr_EvoStage", 10, 10, 9, 0, 2, paintStage},
      {"spr_Family", 14, 14, 10, 0, 0, paintBadge<families>},
      {"spr_ElemAttribute", 14, 14, 11, 0, 0, paintBadge<elements>},
      {"spr_Attribute", 14, 14, 5, 0, 1, paintBadge<attributes>},
      {"spr_Status_Cond", 14, 14, 19, 0, 0, paintBadge<conditions>},
      {"spr_attri_Setas", 10, 10, 4, 0, 0, paintAdvantage},
      {"spr_care_mini_icons", 10, 10, 5, 0, 0, paintNeed},
      {"spr_CanEvo", 14, 14, 2, 0, 0, paintBadge<ready>},
      {"spr_Heart", 69, 15, 1, 0, 0, paintHearts},
      {"spr_Medal_Stars", 44, 11, 4, 0, 0, paintStars},
      {"spr_Challenge_Rank", 22, 24, 4, 0, 0, paintRank},
      {"spr_done_stamp", 48, 24, 1, 0, 0, paintDone},
      {"spr_TrainingIcons_SMALL", 14, 14, 3, 0, 0, paintBadge<grades>},
      {"spr_TrainingIcons_BIG", 41, 44, 3, 20, 20, paintBigGrade},
      {"spr_TrainingDash", 10, 10, 1, 0, 0, [](int) { return bare("dash", SAND); }},
      {"spr_Train_Icons01", 30, 30, 10, 15, 13, [](int frame) { return paintTrainingCell(frame, FIRE, "swords"); }},
      {"spr_Train_Icons02", 30, 30, 9, 15, 13, [](int frame) { return paintTrainingCell(frame, LEAF, "heart"); }},
      {"spr_Icons", 17, 18, lastSpecies() + 1, 8, 9, paintIcon},
  };
  return pictures;
}

}  // namespace art
