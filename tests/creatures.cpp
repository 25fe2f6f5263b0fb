// needs: art
#include "art/creatures/creatures.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "tables/data.h"

namespace {

std::vector<std::vector<std::string>> table(std::string_view name) {
  std::vector<std::vector<std::string>> rows;
  std::string_view text = dataFile(name);
  while (!text.empty()) {
    std::string_view line = text.substr(0, text.find('\n'));
    text.remove_prefix(std::min(text.size(), line.size() + 1));
    if (line.empty() || line[0] == '#') continue;
    rows.emplace_back();
    while (true) {
      const auto tab = line.find('\t');
      rows.back().emplace_back(line.substr(0, tab));
      if (tab == line.npos) break;
      line.remove_prefix(tab + 1);
    }
  }
  rows.erase(rows.begin());
  return rows;
}

// "41" is d41, "4.1" is b4.
std::string stripName(const std::string& id, const std::string& pose) {
  const auto dot = id.find('.');
  return (dot == id.npos ? "d" : "b") + id.substr(0, dot) + "_" + pose;
}

int visible(const Picture& picture) {
  int count = 0;
  for (Colour pixel : picture.pixels) count += pixel >> 24 != 0;
  return count;
}

}  // namespace

TEST(Creatures, EverySpeciesStandsOnItsFeetAndHasAFace) {
  std::set<std::string> seen;
  for (const auto& row : table("species.tsv")) {
    SCOPED_TRACE(row[1] + " " + row[0]);
    const Sprite* idle = art::creatureSprite(stripName(row[0], "idle"));
    ASSERT_TRUE(idle);
    EXPECT_EQ(idle->frames % 2, 0);
    const Box box = idle->box(0);
    EXPECT_GT(visible(idle->frame(0)), 120);
    EXPECT_GE(box.bottom, -14) << "floats too high";
    EXPECT_LE(box.bottom, 0) << "stands in the ground";
    EXPECT_NE(idle->frame(0).pixels, idle->frame(idle->frames / 4).pixels) << "does not breathe";
    EXPECT_LT(box.left, 0);
    EXPECT_GT(box.right, 0);

    // The fight's box lies within the picture, and shots leave near the body.
    const art::CreatureBody& body = art::creatureBody(std::stod(row[0]));
    EXPECT_GE(body.width, 8);
    EXPECT_LE(body.height, -box.top + 2);
    EXPECT_GT(body.muzzleY, 0);
    EXPECT_LT(std::fabs(body.muzzleX), 130);

    for (const char* role : {"icon", "portrait"}) {
      const Sprite* face = art::creatureSprite(stripName(row[0], role));
      ASSERT_TRUE(face);
      EXPECT_GT(visible(face->frame(0)), face->width * face->height / 6) << role;
    }
    // In the book all of it is seen, hat and tail.
    const Box photo = art::creatureSprite(stripName(row[0], "photo"))->box(0);
    EXPECT_GE(photo.top, -143);
    EXPECT_LE(photo.right - photo.left, 182);

    // Small pictures leave out nothing that catches the eye: ponds, roses, a great fan.
    const int overlooked = visible(idle->frame(0)) / 50;
    std::map<Colour, int> colours;
    for (Colour pixel : idle->frame(0).pixels) colours[pixel]++;
    for (const char* role : {"figure", "stature"}) {
      const Picture& small = art::creatureSprite(stripName(row[0], role))->frame(0);
      for (const auto& [colour, pixels] : colours)
        EXPECT_TRUE(pixels <= overlooked || std::ranges::count(small.pixels, colour)) << role;
    }

    // No two species share one picture, not even the smallest.
    for (const Picture& picture : {idle->frame(0), art::creatureSprite(stripName(row[0], "icon"))->frame(0)})
      EXPECT_TRUE(
          seen.insert(std::string(reinterpret_cast<const char*>(picture.pixels.data()), picture.pixels.size() * 4))
              .second);
  }
}

TEST(Creatures, StripsHaveTheFramesThatMovesWaitFor) {
  const std::set<std::string> even = {"idle", "walk", "jump", "block", "dmg"};
  for (const auto& row : table("pose-frames.tsv")) {
    SCOPED_TRACE(row[0] + " " + row[1]);
    const Sprite* sprite = art::creatureSprite(stripName(row[0], row[1]));
    ASSERT_TRUE(sprite);
    const int wanted = std::stoi(row[2]);
    if (even.contains(row[1].substr(0, row[1].find_first_of("_0"))))
      EXPECT_EQ(sprite->frames, wanted + wanted % 2);
    else
      EXPECT_EQ(sprite->frames, wanted);
  }
}

TEST(Creatures, EveryPoseOfEveryBuildShowsSomethingInEachFrame) {
  // One creature for each kind of body.
  for (const char* id : {"1", "3", "7", "12", "20", "46", "47", "53", "54", "68", "144", "238", "245", "251", "258",
                         "417", "473", "601"})
    for (const char* pose : {"idle", "walk", "jump", "block", "dmg", "atk01", "atk02", "atk03", "atk04", "atkSP",
                             "lose", "win", "eat", "angry", "play", "fly", "stun", "scared"}) {
      SCOPED_TRACE(std::string(id) + " " + pose);
      const Sprite* sprite = art::creatureSprite(stripName(id, pose));
      ASSERT_TRUE(sprite);
      for (int i = 0; i < sprite->frames; i++) EXPECT_GT(visible(sprite->frame(i)), 60) << i;
      sprite->forget();
    }
}

// What a player must see at a glance in a fight: who strikes reaches out, who has lost lies down.
TEST(Creatures, BlowsReachAheadAndTheBeatenLieLow) {
  for (const char* id : {"3", "7", "41", "53", "56", "119", "152", "164", "251", "253", "417"}) {
    SCOPED_TRACE(id);
    const Sprite *idle = art::creatureSprite(stripName(id, "idle")),
                 *blow = art::creatureSprite(stripName(id, "atk01")),
                 *lost = art::creatureSprite(stripName(id, "lose"));
    double reach = 0;
    for (int i = 0; i < blow->frames; i++) reach = std::max(reach, blow->box(i).right);
    EXPECT_GT(reach, idle->box(0).right + 3);
    EXPECT_LT(-lost->box(lost->frames - 1).top, -.9 * idle->box(0).top);
  }
}

TEST(Creatures, APictureIsTheSameWheneverItIsPainted) {
  const Sprite* sprite = art::creatureSprite("d151_atk01");
  ASSERT_TRUE(sprite);
  EXPECT_EQ(art::creatureSprite("d151_atk01"), sprite);
  const std::vector<Colour> first = sprite->frame(2).pixels;
  sprite->forget();
  EXPECT_EQ(sprite->frame(2).pixels, first);
}

TEST(Creatures, NamesOutsideTheFamilyAreLeftToOthers) {
  for (const char* name : {"", "d", "d_idle", "d72_idle", "dx_idle", "d41", "d41_", "d41_atk01_mask", "egg", "egg0",
                           "eggs_idle", "spr_Items", "spr_egg00", "spr_egg11", "b41_idle"})
    EXPECT_FALSE(art::creatureSprite(name)) << name;
  for (const char* name :
       {"d41_gossip", "b4_idle", "b34_atk01", "b86_atk03", "b2_idle", "d245_idle_B", "d245_atk01_C", "d527_idle_B",
        "d590_idle_B", "d613_show01", "egg0_idle", "egg9_hatch", "spr_egg01", "spr_egg10", "spr_pombo"})
    EXPECT_TRUE(art::creatureSprite(name)) << name;
  // Where a skin is no more than other colours, it is the same creature.
  const Sprite *own = art::creatureSprite("d527_idle"), *skin = art::creatureSprite("d527_idle_B");
  EXPECT_EQ(visible(own->frame(0)), visible(skin->frame(0)));
  EXPECT_NE(own->frame(0).pixels, skin->frame(0).pixels);
}
