#include "art/effects/strip.h"

#include <ranges>
#include <span>

#include "art/effects/painter.h"
#include "art/items/items.h"
#include "tables/data.h"
#include "tables/table.h"

namespace art {
namespace {

constexpr struct {
  std::string_view name;
  Layer::Glow glow;
} glows[] = {{"puff", &Painter::puffs},  {"flash", &Painter::flash},     {"orb", &Painter::orb},
             {"ring", &Painter::ring},   {"ray", &Painter::rays},        {"beam", &Painter::beam},
             {"helix", &Painter::helix}, {"comet", &Painter::comet},     {"flame", &Painter::flames},
             {"bolt", &Painter::bolts},  {"zap", &Painter::zaps},        {"swirl", &Painter::swirl},
             {"wave", &Painter::waves},  {"twister", &Painter::twister}, {"slash", &Painter::slashes},
             {"sigil", &Painter::sigil}, {"rain", &Painter::rain},       {"line", &Painter::lines}};

enum Scale { none, lengths, across, down };  // which way a setting grows with the strip it is used in
struct Setting {
  char letter;
  float Layer::*value;
  Scale scale;
};
constexpr Setting settings[] = {
    {'n', &Layer::count, none},      {'r', &Layer::reach, lengths},  {'s', &Layer::size, lengths},
    {'a', &Layer::begin, none},      {'b', &Layer::end, none},       {'l', &Layer::late, none},
    {'j', &Layer::rounds, none},     {'d', &Layer::way, none},       {'w', &Layer::fan, none},
    {'o', &Layer::scatter, lengths}, {'v', &Layer::hollow, lengths}, {'p', &Layer::row, across},
    {'x', &Layer::x, across},        {'y', &Layer::y, down},         {'f', &Layer::from, lengths},
    {'g', &Layer::fall, lengths},    {'c', &Layer::curl, none},      {'u', &Layer::circles, none},
    {'k', &Layer::spin, none},       {'t', &Layer::turn, none},      {'z', &Layer::wave, none},
    {'q', &Layer::flat, none},       {'e', &Layer::fray, none},      {'i', &Layer::inwards, none},
    {'m', &Layer::opacity, none}};

bool isSetting(std::string_view word) {
  return word.size() > 1 && (std::isdigit(static_cast<unsigned char>(word[1])) || word[1] == '-' || word[1] == '.');
}
bool isSize(std::string_view word) {  // 40x60 or 40x60x12
  return std::isdigit(static_cast<unsigned char>(word[0])) && word.find('x') != word.npos;
}

void readSize(Strip& strip, std::string_view word) {
  const auto parts = split(word, 'x');
  strip.width = numberOf<int>(parts[0]);
  strip.height = numberOf<int>(parts[1]);
  if (parts.size() > 2) strip.frames = numberOf<int>(parts[2]);
}

// A group of layers that many strips share, painted for a size of its own. $1, $2 .. are the colours it is given.
struct Pattern {
  int width, height;
  std::string_view layers;
};

class Reader {
 public:
  std::map<std::string, Strip, std::less<>> strips;

  void read(std::string_view line) {
    if (line[0] == '#') return;
    if (line[0] == '=')
      readGroup(line.substr(1));
    else if (line[0] == '*')
      readPattern(line.substr(1));
    else
      readStrip(line);
  }

 private:
  Strip usual;  // of the group that is being read
  std::map<std::string_view, Pattern> patterns;

  // = 18x18x4 middle loops
  void readGroup(std::string_view line) {
    usual = {};
    for (const std::string_view word : wordsOf(line)) {
      if (isSize(word))
        readSize(usual, word);
      else if (word == "loops")
        usual.loops = true;
      else if (word == "foot")
        usual.hold = Hold::foot;
      else if (word == "left")
        usual.hold = Hold::left;
      else if (word == "left-foot")
        usual.hold = Hold::leftFoot;
      else if (word == "corner")
        usual.hold = Hold::corner;
      else if (word != "middle")
        complain("unknown word \"", word, '"');
    }
  }

  void readPattern(std::string_view line) {
    const auto all = wordsOf(line);
    if (all.size() < 3 || !isSize(all[1])) complain("a pattern needs a name, a size and layers");
    Strip size;
    readSize(size, all[1]);
    patterns[all[0]] = {size.width, size.height, line.substr(all[2].data() - line.data())};
  }

  void readStrip(std::string_view line) {
    const auto all = wordsOf(line);
    Strip strip = usual;
    for (const char letter : all[0]) strip.seed = (strip.seed * 31 + letter) % 100003;
    std::size_t first = 1;
    if (all.size() > 1 && isSize(all[1])) readSize(strip, all[first++]);
    if (strip.width <= 0 || strip.height <= 0 || strip.frames <= 0) complain("a size is missing");
    if (all.size() <= first) complain("nothing to paint");
    addLayers(strip, line.substr(all[first].data() - line.data()), strip.width, strip.height);
    if (!strips.emplace("spr_" + std::string(all[0]), std::move(strip)).second) complain("stands twice");
  }

  // Adds layers that were written for a picture of the given size.
  void addLayers(Strip& strip, std::string_view text, float width, float height) {
    const float wider = strip.width / width, higher = strip.height / height;
    const auto all = wordsOf(text);
    for (std::size_t i = 0; i < all.size();) {
      const std::string_view word = all[i++], name = word.substr(0, word.find(':'));
      std::vector<std::string_view> wishes;
      for (; i < all.size() && isSetting(all[i]); i++) wishes.push_back(all[i]);
      const auto colours = split(word, ':');
      if (const auto pattern = patterns.find(name); pattern != patterns.end()) {
        const std::size_t first = strip.layers.size();
        addLayers(strip, fill(pattern->second.layers, colours), pattern->second.width, pattern->second.height);
        fit(std::span(strip.layers).subspan(first), wishes, wider, higher);
      } else {
        strip.layers.push_back(layer(word, name, colours));
        for (const std::string_view wish : wishes) set(strip.layers.back(), wish, wider, higher);
      }
    }
  }

  // A pattern may be moved (x, y), sized (s) and given a share of the time (a, b).
  static void fit(std::span<Layer> layers, const std::vector<std::string_view>& wishes, float wider, float higher) {
    float x = 0, y = 0, size = 1, begin = 0, end = 1;
    for (const std::string_view wish : wishes) {
      const float value = numberOf<float>(wish.substr(1));
      switch (wish[0]) {
        case 'x': x = value * wider; break;
        case 'y': y = value * higher; break;
        case 's': size = value; break;
        case 'a': begin = value; break;
        case 'b': end = value; break;
        default: complain("a pattern takes x, y, s, a and b only, not \"", wish, '"');
      }
    }
    for (Layer& layer : layers) {
      for (const Setting& setting : settings)
        if (setting.scale != none) layer.*setting.value *= size;
      layer.x += x, layer.y += y;
      layer.begin = begin + layer.begin * (end - begin), layer.end = begin + layer.end * (end - begin);
    }
  }

  static std::string fill(std::string_view layers, const std::vector<std::string_view>& colours) {
    std::string text;
    for (std::size_t i = 0; i < layers.size(); i++) {
      if (layers[i] != '$') {
        text += layers[i];
        continue;
      }
      const std::size_t which = layers[++i] - '0';
      if (which >= colours.size()) complain(colours[0], " needs more colours");
      text += colours[which];
    }
    return text;
  }

  static Layer layer(std::string_view word, std::string_view name, const std::vector<std::string_view>& colours) {
    Layer layer;
    if (const auto kind = std::ranges::find(glows, name, [](const auto& row) { return row.name; });
        kind != std::end(glows)) {
      layer.glow = kind->glow;
      layer.colours = colours.size() > 1 ? heatColours(colours[1]) : nullptr;
      if (!layer.colours) complain("no such glow: \"", word, '"');
    } else if (name[0] == '#') {
      const Script& item = itemScript(numberOf<int>(name.substr(1)));
      if (&item == &itemScript(0)) complain("no such item: \"", word, '"');
      layer.thing = std::make_shared<Script>(item);
    } else {
      layer.thing = std::make_shared<Script>(word);
    }
    return layer;
  }

  static void set(Layer& layer, std::string_view word, float wider, float higher) {
    const auto setting = std::ranges::find(settings, word[0], &Setting::letter);
    if (setting == std::end(settings)) complain("no such setting: \"", word, '"');
    const float scales[] = {1, std::min(wider, higher), wider, higher};
    layer.*setting->value = numberOf<float>(word.substr(1)) * scales[setting->scale];
  }
};

}  // namespace

Spot Strip::origin() const {
  const bool atFoot = hold == Hold::foot || hold == Hold::leftFoot,
             atLeft = hold == Hold::left || hold == Hold::leftFoot;
  if (hold == Hold::corner) return {0, 0};
  return {atLeft ? 0 : width / 2.f, atFoot ? float(height) : height / 2.f};
}

const std::map<std::string, Strip, std::less<>>& effectStrips() {
  static const auto all = [] {
    Reader reader;
    readLines("art/effects.txt", dataFile("art/effects.txt"), [&reader](std::string_view line) { reader.read(line); });
    return std::move(reader.strips);
  }();
  return all;
}

}  // namespace art
