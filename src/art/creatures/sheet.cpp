// Contact sheets, so that an artist sees at once what there is.
#include <algorithm>
#include <charconv>
#include <string>

#include "art/creatures/creatures.h"
#include "art/creatures/look.h"
#include "art/creatures/pose.h"

namespace art {
namespace {

constexpr Colour grass = 0xff84a090, label = 0xff304838;

void blend(Picture& sheet, const Picture& picture, int x0, int y0, bool silhouette) {
  for (int y = 0; y < picture.height; y++)
    for (int x = 0; x < picture.width; x++)
      if (picture.at(x, y) >> 24 && sheet.holds(x0 + x, y0 + y))
        sheet.at(x0 + x, y0 + y) = silhouette ? 0xff101018 : picture.at(x, y);
}

void writeNumber(Picture& sheet, int number, int x, int y) {
  static constexpr int rows[10][5] = {{7, 5, 5, 5, 7}, {2, 6, 2, 2, 7}, {7, 1, 7, 4, 7}, {7, 1, 7, 1, 7},
                                      {5, 5, 7, 1, 1}, {7, 4, 7, 1, 7}, {7, 4, 7, 5, 7}, {7, 1, 1, 1, 1},
                                      {7, 5, 7, 5, 7}, {7, 5, 7, 1, 7}};
  for (char c : std::to_string(number)) {
    for (int row = 0; row < 5; row++)
      for (int bit = 0; bit < 3; bit++)
        if (rows[c - '0'][row] >> (2 - bit) & 1 && sheet.holds(x + bit, y + row)) sheet.at(x + bit, y + row) = label;
    x += 4;
  }
}

struct Entry {
  const Sprite* sprite;
  int frame, number;
};

// Rows of pictures, each standing on its own line.
Picture laidOut(const std::vector<std::vector<Entry>>& groups, int width, bool silhouette) {
  Picture sheet(width, 1, grass);
  int y = 4;
  for (const auto& group : groups)
    for (std::size_t i = 0; i < group.size();) {
      int x = 3, tall = 0;
      std::size_t end = i;
      while (end < group.size() && (end == i || x + group[end].sprite->width + 3 <= width)) {
        x += group[end].sprite->width + 3;
        tall = std::max(tall, group[end].sprite->height);
        end++;
      }
      sheet.height = y + tall + 10;
      sheet.pixels.resize(std::size_t(width) * sheet.height, grass);
      for (x = 3; i < end; i++) {
        const Sprite& s = *group[i].sprite;
        blend(sheet, s.frame(group[i].frame), x, y + tall - s.height, silhouette);
        if (group[i].number >= 0) writeNumber(sheet, group[i].number, x + s.originX - 6, y + tall + 2);
        x += s.width + 3;
      }
      y += tall + 9;
    }
  return sheet;
}

}  // namespace

Picture creatureSheet(std::string_view what) {
  const auto space = what.find(' ');
  const std::string_view kind = what.substr(0, space);
  int number = 0, last = 1000;
  if (space != what.npos) {
    const auto [end, error] = std::from_chars(what.data() + space + 1, what.data() + what.size(), number);
    (void)error;
    if (end < what.data() + what.size()) std::from_chars(end + 1, what.data() + what.size(), last);
  }
  std::vector<std::vector<Entry>> groups;
  if (kind == "poses") {
    for (const char* pose : {"idle", "walk", "jump", "block", "dmg", "atk01", "atk02", "atk03", "atkSP", "lose", "win",
                             "eat", "angry", "sad", "scared", "weary", "play", "fly"}) {
      const Sprite* sprite = creatureSprite("d" + std::to_string(number) + "_" + pose);
      if (!sprite) continue;
      groups.emplace_back();
      const int shown = std::min(sprite->frames, 10);
      for (int i = 0; i < shown; i++)
        groups.back().push_back({sprite, sprite->frames <= 10 ? i : i * (sprite->frames - 1) / 9, -1});
    }
  } else if (kind == "only") {
    groups.emplace_back();
    for (std::size_t at = space; at < what.size(); at = what.find(' ', at + 1)) {
      std::from_chars(what.data() + at + 1, what.data() + what.size(), number);
      if (const Sprite* sprite = creatureSprite("d" + std::to_string(number) + "_idle"))
        groups.back().push_back({sprite, 0, number});
    }
  } else if (kind == "eggs") {
    for (int i = 0; i < 10; i++) {
      groups.emplace_back();
      for (const char* pose : {"_idle", "_shake", "_hatch"}) {
        const Sprite* sprite = creatureSprite("egg" + std::to_string(i) + pose);
        for (int f = 0; f < sprite->frames; f += pose[1] == 'h' ? 1 : 2) groups.back().push_back({sprite, f, -1});
      }
    }
  } else {
    const std::string pose = kind == "icons" ? "_icon" : kind == "portraits" ? "_portrait" : "_idle";
    groups.emplace_back();
    for (int id = 1; id < 700; id++) {
      const creatures::Look* look = creatures::lookOf(id * 10);
      if (!look || (number && number < 10 && look->stage != number) || id > last) continue;
      groups.back().push_back({creatureSprite("d" + std::to_string(id) + pose), 0, id});
    }
  }
  return laidOut(groups, 560, kind == "silhouettes");
}

}  // namespace art
