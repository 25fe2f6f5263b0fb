#include "art/creatures/look.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <unordered_map>

#include "art/creatures/creatures.h"
#include "art/creatures/painter.h"
#include "tables/table.h"

namespace art::creatures {
namespace {

constexpr std::string_view traitNames[] = {
    "belly",    "stripes", "spots",   "rings",     "seams",   "claws",   "patch",   "armour",     "mail",
    "spikes",   "plates",  "blocks",  "tiles",     "apron",   "coat",    "gown",    "robe",       "tunic",
    "tutu",     "belt",    "sash",    "scarf",     "collar",  "ruff",    "bib",     "cape",       "cloak",
    "buttons",  "bow",     "shell",   "spines",    "quills",  "ridge",   "drum",    "pack",       "mortars",
    "pipes",    "rockets", "pads",    "burden",    "orb",     "boots",   "hooves",  "wheels",     "talons",
    "flippers", "stilts",  "treads",  "roots",     "hover",   "mitts",   "fists",   "sickles",    "pincers",
    "guns",     "blades",  "shovels", "leaves",    "needles", "winged",  "sleeves", "four-arms",  "few-arms",
    "shield",   "mane",    "fluff",   "drip",      "square",  "star",    "flames",  "prickles",   "mist",
    "spiral",   "fin",     "halo",    "two-heads", "socks",   "written", "ribbons", "more-wings", "rider",
    "steed"};
static_assert(std::size(traitNames) == std::size_t(Trait::COUNT));

constexpr std::string_view skeletonNames[] = {"ball", "biped",  "quadruped", "centaur", "serpent",
                                              "bird", "insect", "larva",     "crab",    "squid",
                                              "fish", "ray",    "flower",    "tree",    "ghost"};
constexpr std::string_view wingNames[] = {"none", "feather", "bat", "gauze", "blade", "moth", "paper", "sail", "stub"};
constexpr std::string_view tailNames[] = {"none", "thick",  "whip",   "bushy", "fan",  "sting", "flame",
                                          "fish", "ringed", "ribbon", "puff",  "club", "blade", "curl"};
constexpr std::string_view stanceNames[] = {"plain", "guard", "proud", "prowl", "wild", "shy"};
constexpr std::string_view materialNames[] = {"body", "belly", "accent", "horn", "metal", "cloth", "glow",
                                              "dark", "iris",  "trim",   "skin", "mouth", "white"};

[[noreturn]] void unknown(std::string_view word) { complain("no creature knows \"", word, '"'); }

template <class Kind, std::size_t N>
Kind named(const std::string_view (&names)[N], std::string_view name) {
  const auto found = std::ranges::find(names, name);
  if (found == std::end(names)) unknown(name);
  return Kind(found - std::begin(names));
}

// The proportions, as a build lists them and as a creature's own words change them.
constexpr std::pair<std::string_view, float Look::*> sizes[] = {
    {"skull", &Look::skull},   {"neck", &Look::neck},           {"torso", &Look::torso},
    {"girth", &Look::girth},   {"shoulders", &Look::shoulders}, {"stoop", &Look::stoop},
    {"leg", &Look::leg},       {"legs", &Look::legGirth},       {"arm", &Look::arm},
    {"arms", &Look::armGirth}, {"tails", &Look::tailLength},    {"span", &Look::wingSpan}};

const std::unordered_map<std::string_view, Colour>& colours() {
  static const auto all = [] {
    std::unordered_map<std::string_view, Colour> found;
    for (const auto& row : Table("creature-colours.tsv")) {
      const std::string_view written = row.text("colour");
      unsigned value = 0;
      const auto [end, problem] = std::from_chars(written.data(), written.data() + written.size(), value, 16);
      if (written.size() != 6 || end != written.data() + written.size())
        row.wrong("colour", "must be six hexadecimal digits, not \"", written, '"');
      found[row.text("words")] = 0xff000000 | value;
    }
    return found;
  }();
  return all;
}

// "ember red": the last word rules, the others tinge it.
Colour colourOf(std::string_view words) {
  if (const auto whole = colours().find(words); whole != colours().end()) return whole->second;
  Colour colour = 0;
  for (const std::string_view word : wordsOf(words)) {
    const auto found = colours().find(word);
    if (found == colours().end()) complain("no colour is called \"", word, '"');
    colour = colour ? mix(colour, found->second, .62) : found->second;
  }
  if (!colour) complain("a colour is missing");
  return colour;
}

const Table& builds() {
  static const Table all("creature-builds.tsv");
  return all;
}

// What the lines of creatures.tsv say, before anything is measured or painted.
class Description {
 public:
  Look look;

  void read(const Table::Row& row) {
    look.stage = row.whole("stage");
    look.height = float(row.number("height"));
    if (look.height < 10 || look.height > 200) row.wrong("height", "must be from 10 to 200 pixels");
    own = row.read("colours", [](std::string_view text) {
      std::vector<Colour> all;
      for (const std::string_view phrase : split(text, ','))
        all.push_back(colourOf(phrase.substr(phrase.starts_with(' '))));
      while (all.size() < 3) all.push_back(all.back());
      return all;
    });
    row.read("look", [this](std::string_view words) { read(words); });
  }

  void wear(const Table::Row& build) {
    look.skeleton = build.read("skeleton", [](std::string_view name) { return named<Skeleton>(skeletonNames, name); });
    for (const auto& [column, size] : sizes) look.*size = float(build.number(column));
    build.read("words", [this](std::string_view words) { read(words); });
  }

  Palette palette() const {
    Colour base[MATERIALS] = {own[0],     own[1],    own[2],     0xfff0e4c4, 0xff9aa8c0, own[2],    0xffffe890,
                              0xff352c42, iris(own), 0xffe8b040, 0xfff8d0a8, 0xffc8485c, 0xffe6e6f4};
    for (const auto& [material, colour] : paints) base[material] = colour < own.size() ? own[colour] : colour;
    Palette palette;
    for (int i = 0; i < MATERIALS; i++)
      palette[i] = tones(base[i], i == GLOW ? .5 : i == BELLY || i == SKIN ? .75 : i == METAL ? 1.15 : 1);
    palette[WHITE].tone = {0xff9a9ab8, 0xffc0c0d8, 0xffe0e0f0, 0xfff4f4fc, 0xffffffff};
    palette[DARK].tone[0] = 0xff1a1226;
    return palette;
  }

 private:
  std::vector<Colour> own;
  std::map<Material, Colour> paints;  // 0, 1, 2: the creature's own

  // Eyes take the colour that stands out most from the body.
  static Colour iris(const std::vector<Colour>& own) {
    const Lch body = toLch(own[0]);
    for (std::size_t i = own.size(); i-- > 1;) {
      Lch eye = toLch(own[i]);
      if (eye.chroma < .07 || std::fabs(std::remainder(eye.hue - body.hue, 2 * PI)) < .7) continue;
      eye.lightness = std::min(eye.lightness, .58);
      return fromLch(eye);
    }
    return body.hue > 0 && body.hue < 2 ? 0xff2f6fb8 : 0xffc06a28;
  }

  void read(std::string_view words) {
    for (const std::string_view word : wordsOf(words)) {
      const auto sign = word.find('=');
      if (sign == word.npos)
        plain(word);
      else
        set(word.substr(0, sign), word.substr(sign + 1));
    }
  }

  void plain(std::string_view word) {
    const bool off = word.starts_with('-');
    if (const auto trait = std::ranges::find(traitNames, word.substr(off)); trait != std::end(traitNames)) {
      look.traits[std::size_t(trait - traitNames)] = !off;
      return;
    }
    const auto build = std::ranges::find(builds(), word, [](const auto& row) { return row.text("build"); });
    if (build == builds().end()) unknown(word);
    wear(*build);
  }

  void set(std::string_view key, std::string_view value) {
    const std::pair<std::string_view, std::string*> drawings[] = {
        {"head", &look.head}, {"eyes", &look.eyes}, {"ears", &look.ears}, {"horns", &look.horns}, {"top", &look.top},
        {"back", &look.back}, {"face", &look.face}, {"hold", &look.hold}, {"other", &look.other}};
    for (const auto& [name, place] : drawings)
      if (name == key) {
        const bool eyes = key == "eyes", none = value == "none";
        if (const std::string drawn = (eyes ? "eye-" : "") + std::string(value); !none && !drawing(drawn))
          complain("creature-drawings.txt has no \"", drawn, '"');
        *place = none && !eyes ? "" : value;  // without eyes of its own, a head has the usual ones
        return;
      }
    for (const auto& [name, size] : sizes)
      if (name == key) {
        const float share = numberOf<float>(value);
        const bool inFull = key == "stoop" || look.*size <= 0;  // what the build lacks cannot grow
        look.*size = inFull ? share : look.*size * share;
        return;
      }
    if (key == "wings") {
      look.wings = named<Wings>(wingNames, value);
    } else if (key == "tail") {
      look.tail = named<Tail>(tailNames, value);
    } else if (key == "stance") {
      look.stance = named<Stance>(stanceNames, value);
    } else {
      Colour& paint = paints[named<Material>(materialNames, key)];
      std::string phrase(value);
      std::ranges::replace(phrase, '-', ' ');
      const bool mine = value == "1" || value == "2" || value == "3";
      paint = mine ? Colour(value[0] - '1') : colourOf(phrase);
    }
  }
};

// The face that goes with a head when the line names none.
std::string usualEyes(const Look& look) {
  const std::string& head = look.head;
  const auto is = [&](std::initializer_list<std::string_view> names) {
    return std::find(names.begin(), names.end(), head) != names.end();
  };
  if (is({"head-sack", "head-moth", "head-bell", "head-oven", "head-oven2", "head-lens", "head-eye", "head-oval",
          "head-night", "head-bucket", "head-fence", "head-brick", "young-lens"}) ||
      head.starts_with("head-mask-"))
    return "none";
  if (look.stage == 1) return look.height < 19 ? "dot" : "baby";
  if (look.stage == 2) return "baby2";
  if (is({"head-robot", "head-tree", "head-hood", "head-skull", "young-robot"})) return "glow";
  if (is({"head-helm", "head-mecha", "head-mask", "head-diver", "head-clock"})) return "ember";
  if (is({"head-bug"})) return "gem";
  if (is({"head-face"})) return "soft";
  return head.starts_with("head-") && !is({"head-squid", "head-flower"}) ? "grown" : "young";
}

// The smaller a grown creature, the bigger its head, or a fight would not show its face.
void showFace(Look& look) {
  constexpr float enough = 36;
  const bool allHead = look.skeleton == Skeleton::SQUID || look.skeleton == Skeleton::BALL;
  if (look.stage < 4 || allHead || look.skull > enough) return;
  look.skull = std::min(enough, look.skull * std::clamp(1.48f - (look.height - 54) * .015f, 1.f, 1.48f));
}

// Sizes the standing body, bare of wings, hats and what it holds, to its height. Very wide bodies are kept smaller.
void fit(Look& look) {
  Look body = bare(look);
  const float widest = 1.5f * look.height;
  look.scale = look.height / 100;
  for (int i = 0; i < 3; i++) {
    Canvas measure(look.palette, look.scale);
    Painter(measure, body, Pose{}).paint();
    const float tall = float(-measure.extent.top), wide = float(measure.extent.right - measure.extent.left);
    look.scale *= std::min(look.height / std::max(4.f, tall), widest / std::max(4.f, wide));
  }
  // Wings open wide, but a fight needs room for two.
  for (int i = 0; i < 12 && look.wings != Wings::NONE; i++) {
    Look winged = bare(look);
    winged.wings = look.wings;
    winged.tail = Tail::NONE;
    Canvas measure(look.palette, look.scale);
    Painter(measure, winged, Pose{}).paint();
    const bool high = -measure.extent.top > look.height * 1.2 + 4;
    const bool wide = measure.extent.right - measure.extent.left > look.height * (look.stage == 7 ? 1.5 : 1.2) + 48;
    if (!high && !wide) break;
    if (high) look.wingRaise -= .09f;
    look.wingSpan *= wide ? .93f : .97f;
  }
}

const std::unordered_map<int, Description>& descriptions() {
  static const auto all = [] {
    std::unordered_map<int, Description> read;
    for (const auto& row : Table("creatures.tsv")) {
      const auto key = [&row](std::string_view column) { return int(std::lround(row.number(column) * 10)); };
      Description one;
      if (row.text("like") != "-") {
        const auto other = read.find(key("like"));
        if (other == read.end()) row.wrong("like", "must be \"-\" or a creature that stands above");
        one = other->second;
      }
      one.read(row);
      one.look.key = key("id");
      if (!read.emplace(one.look.key, one).second) row.wrong("id", "stands twice");
    }
    return read;
  }();
  return all;
}

}  // namespace

Look bare(Look look) {
  look.wings = Wings::NONE;
  look.hold = look.other = look.top = look.horns = look.ears = look.back = "";
  return look;
}

void expectLooks() {
  drawing("");  // what others are made of comes first
  colours();
  for (const auto& build : builds()) Description().wear(build);
  descriptions();
}

const Look* lookOf(int key) {
  static std::unordered_map<int, Look> made;
  if (const auto known = made.find(key); known != made.end()) return &known->second;
  const auto description = descriptions().find(key);
  if (description == descriptions().end()) return nullptr;
  Look& look = made[key] = description->second.look;
  look.palette = description->second.palette();
  if (look.eyes.empty()) look.eyes = usualEyes(look);
  showFace(look);
  fit(look);
  return &look;
}

}  // namespace art::creatures

bool art::hasLook(double id) { return creatures::descriptions().contains(int(std::lround(id * 10))); }
