// needs: art tables
#include "art/effects/effects.h"

#include <gtest/gtest.h>

#include "art/art.h"
#include "art/effects/strip.h"
#include "art/items/items.h"
#include "tables/data.h"
#include "tables/items.h"

namespace art {
namespace {

TEST(Items, EveryItemOfTheGameHasAnIconOfItsOwn) {
  const Sprite& icons = *itemSprite("spr_Items");
  std::map<std::vector<Colour>, std::string> seen;
  for (const Item& item : allItems()) {
    const Picture& icon = icons.frame(item.id);
    EXPECT_GT(icon.visible().right, 0) << item.id << ' ' << item.name;
    const auto [twin, fresh] = seen.emplace(icon.pixels, item.name);
    EXPECT_TRUE(fresh) << item.name << " looks like " << twin->second;
  }
  EXPECT_GT(seen.size(), 400u);
}

TEST(Items, BaitGetsSmallerWithEveryBite) {
  const Sprite& bait = *itemSprite("spr_Sirloin");
  const auto pixels = [&](int frame) {
    return std::ranges::count_if(bait.frame(frame).pixels, [](Colour c) { return c != 0; });
  };
  for (int bites = 1; bites < bait.frames; bites++) EXPECT_LT(pixels(bites), pixels(bites - 1));
  EXPECT_GT(pixels(bait.frames - 1), 0);
}

TEST(Scripts, AWordThatIsUnknownIsNamed) {
  for (const char* broken : {"o12,12,5:purplish", "starr", "o12,12,x", "s9,9,no-such-sign:red", "y3,4", "o12:red"}) {
    try {
      Script(broken).picture();
      ADD_FAILURE() << broken << " was taken";
    } catch (const std::runtime_error& problem) {
      EXPECT_NE(std::string(problem.what()).find('"'), std::string::npos) << problem.what();
    }
  }
}

TEST(Effects, EveryPictureThatATableNamesExists) {
  int found = 0;
  for (const auto& [file, text] : dataFiles())
    for (std::size_t at = text.find("spr_"); at != text.npos; at = text.find("spr_", at + 1)) {
      const std::string_view name = text.substr(at, text.find_first_of(" \t\n", at) - at);
      EXPECT_TRUE(exists(name)) << file << ' ' << name;
      found++;
    }
  EXPECT_GT(found, 100);
}

// What cannot be seen cannot hit, so an attack must show something from its first frame to its last.
TEST(Effects, EveryFrameCanBeSeen) {
  for (const auto& [name, strip] : effectStrips()) {
    const Sprite& sprite = *effectSprite(name);
    for (int frame = 0; frame < sprite.frames; frame++) {
      const Picture& picture = sprite.frame(frame);
      ASSERT_EQ(picture.width, strip.width) << name;
      ASSERT_EQ(picture.height, strip.height) << name;
      EXPECT_GT(picture.visible().right, 0) << name << ' ' << frame;
    }
    sprite.forget();
  }
}

// Frames are painted in whatever order a fight asks for them, and again after they were forgotten.
TEST(Effects, AFrameIsTheSameWheneverItIsPainted) {
  for (const char* name : {"spr_exp27", "spr_BananaBlast", "spr_BeamBurst06", "spr_SnowStorm"}) {
    const Sprite& sprite = *effectSprite(name);
    const Picture first = sprite.frame(sprite.frames / 2);
    sprite.forget();
    for (int frame = sprite.frames - 1; frame >= 0; frame--) sprite.frame(frame);
    EXPECT_EQ(sprite.frame(sprite.frames / 2).pixels, first.pixels) << name;
  }
}

TEST(Effects, TheyStandWhereTheyAreHeld) {
  EXPECT_EQ(effectSprite("spr_FireBurst06")->box(5).bottom, 0) << "on the floor";
  const Box beam = effectSprite("spr_BeamBurst10")->box(12);
  EXPECT_GE(beam.left, 0) << "out of the mouth";
  EXPECT_GT(beam.right, 250) << "across the arena";
  const Box ball = effectSprite("spr_ball21")->box(0);
  EXPECT_NEAR(ball.left, -ball.right, 2);
}

}  // namespace
}  // namespace art
