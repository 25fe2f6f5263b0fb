#include "record/columns.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <list>
#include <map>
#include <unordered_set>

#include "art/art.h"
#include "art/creatures/creatures.h"
#include "record/when.h"
#include "tables/challenges.h"
#include "tables/evolutions.h"
#include "tables/species.h"
#include "tables/table.h"

namespace {

// The columns of all tables, first the one by which others name its rows. Behind a name stands ? where fields may be
// empty, # where no two may be the same and + where several things may stand in one, and then what they hold: a number,
// a whole one from 1..8, any from 0.1..20, a row of items.tsv, a condition (when), a picture, a pose, or just this
// word; in brackets what a sign may join to it: 229x3, 1*1.5, 3-5. Where nothing is said it is a text, or something
// that its reader looks through at the start.
constexpr std::string_view everyColumn = R"(
sounds.tsv name# number?#=0..999 kind=music|effect|voice for
backgrounds.tsv number#=0..199 shows
rooms.tsv number#=0..999 name# title? plate?=0..24 back?=rooms.tsv tune?=sounds.tsv rests?=0|1
abilities.tsv id#=1..999 name text
techniques.tsv id#=1..11 name rules
species.tsv id#=1..999 name stage=1..8 family=0..9 element=0..10 attribute=0..4 tech1=-1|techniques.tsv
    tech2=-1|techniques.tsv ability=0|abilities.tsv cell=-1..199 voice=0..63 star=-1.0..1 petwalk=0.1..20 kick=0..99
    scold=0..999 walkpose=walk|idle playpose=play|walk|idle|atk01|atk02|atk03 armour=-1..2 wild?=0.1..20 hp=1..9999
    atk=1..9999 spatk=1..9999 def=1..9999 spdef=1..9999 spirit=1..9999 animevoice?=0..4 playend?=0.1..99
species-descriptions.tsv id#=species.tsv description
elsewhere.tsv id=creatures.tsv place=evolution|battle|wild|challenge|fusion|leader name?
    stage?=1..8 family?=0..9 element?=0..10 attribute?=0..4 hp?=1..9999 atk?=1..9999 spatk?=1..9999 def?=1..9999
    spdef?=1..9999 spirit?=1..9999
gaits.tsv id#=species.tsv gait=stepping|heavy|heavier|stride
paces.tsv id#=species.tsv walking?=0.01..9 eating?=0.01..9 pleased?=0.01..9 angry?=0.01..9 singing?=0.01..9
    cursing?=0.01..9 playing?=0.01..9
companions.tsv id#=species.tsv height=0..300
painters.tsv credit species+=species.tsv
creature-colours.tsv words# colour
creature-builds.tsv build# skeleton skull=0.0..99 neck=0.0..99 torso=0.0..99 girth=0.0..99 shoulders=0.0..99
    stoop=-1.0..1 leg=0.0..99 legs=0.0..99 arm=0.0..99 arms=0.0..99 tails=0.0..99 span=0.0..99 words?
creatures.tsv id#=number like=-|creatures.tsv stage=1..8 height=10..200 colours look?
pose-frames.tsv id=creatures.tsv pose=pose frames=1..200 acts?=1..200 ends?=1..200 between?=pose
portraits.tsv portrait#=0..999 face=creatures.tsv
breaths.tsv ahead=0..999 around=0..999 pictures=1..99 species+=creatures.tsv
attack-divisors.tsv kind=BarrageAtk|SpAtkMASK|SurgeAtk|atkMASK when?=melee|ranged divisor=0.1..99
    species+=all|creatures.tsv
attack-pictures.tsv kind=AtkBomb|BarrageAtk|SpAtkMASK|SurgeAtk|UltatkBomb|UltatkBurstAtk|UltatkSpATK
    when?=melee|ranged|special|burrow|foe picture=picture width?=0.1..9 height?=0.1..9 pace?=0.1..9 mirrored?=1
    species+=0|creatures.tsv
attack-sounds.tsv kind=AtkBomb|BarrageAtk|SpAtkMASK|SurgeAtk|UltatkBomb|UltatkBurstAtk|UltatkSpATK|UltatkMASK
    when=launch|also|loop|burst|burrow sound=sounds.tsv of+=creatures.tsv|picture
explosions.tsv kind=SpAtkMASK|UltatkSpATK explosion=picture pictures+=picture
items.tsv id#=1..5000 name buy=0..9999999 category=0..18 sell?=0..9999999
item-descriptions.tsv id#=items.tsv description
restrictions.tsv words# when?=when
power-ups.tsv item#=items.tsv text restriction? name?
equipment.tsv item#=items.tsv effect1 effect2? effect3? restriction?=restrictions.tsv atk?=number spatk?=number
    def?=number spdef?=number
recipes.tsv item#=items.tsv first=items.tsv count1=1..999 second=items.tsv count2=1..999
shelves.tsv screen kind things+=items.tsv
gear.tsv slot=1..4 item#=items.tsv effect?
shops.tsv id#=1..999 name species=creatures.tsv crafts?=1 wares?+=items.tsv[*0.1..99]
jobs.tsv job=1..3 row=1..6 items+=items.tsv[x1..99] least=1..999 most=1..999
maps.tsv id#=0..199 room=rooms.tsv name# levels? backdrop=backgrounds.tsv most=0..200 viewX=0..9999 viewY=0..9999
    tune?=sounds.tsv nightTune?=sounds.tsv nodes? land pinTurn pinY pinX view?=backgrounds.tsv description
gathering.tsv node=grass|mushroom|scrap|ore|floating map=maps.tsv items+=items.tsv[x1..99] finder+=items.tsv[x1..99]
wild.tsv map=maps.tsv spot=monster|spawner|baby|rookie where=anywhere|land|water from=0..101 day+=species.tsv[x1..99]
    night?+=species.tsv[x1..99] level=1..100[-1..100] later?=1..100[-1..100] capture=1..99999[-1..99999]
givers.tsv map givers+=number alone?=alone when?=when
townsfolk.tsv place=resident|shop number=1..999 who=shop|number when?=when
buildings.tsv picture stands?=when there?=when
fusions.tsv members#+=74|species.tsv into=species.tsv chip=items.tsv level=1..100 family?=1..9 experience?=0..9999999
    wins?=1..100
leaders.tsv id#=1..2000 species=species.tsv into=species.tsv name skill essence=0..999 item1=items.tsv count1=1..999
    item2=items.tsv count2=1..999 place#=1..99 field?=1..14 plug?=red|green|purple crafted? more? text
skins.tsv id=species.tsv skin=2..9 strips ending? playpose=play|walk|idle|atk01|atk02|atk03 kick?=0..99 name when=when
challenges.tsv id#=1..3000 pool name fee=0..9999999 reward=0..9999999 restriction?=restrictions.tsv family=0..9
    times=0..99 pays=0|1 label? opponents icons?+=species.tsv
medals.tsv challenges+=challenges.tsv[-challenges.tsv] story
skills.tsv skill=0..149 value=0.01..9 name# price=0..999 needs?+=skills.tsv[*0.01..9] description
)";

// What others may name: the first column of each table.
std::map<std::string_view, std::unordered_set<std::string_view>> known;

using Test = std::function<bool(std::string_view)>;
const std::map<std::string_view, Test> kinds = {
    {"number", [](std::string_view text) { return numberIn<double>(text).has_value(); }},
    {"picture", art::exists},
    {"pose", art::creaturesCan},
    {"when", [](std::string_view text) { return When(text), true; }}};  // it complains itself

Test testOf(std::string_view wanted) {
  if (const auto kind = kinds.find(wanted); kind != kinds.end()) return kind->second;
  if (wanted.ends_with(".tsv")) return [&rows = known[wanted]](std::string_view text) { return rows.contains(text); };
  const std::size_t dots = wanted.find("..");
  if (dots == wanted.npos) return [wanted](std::string_view text) { return text == wanted; };
  const auto least = numberOf<double>(wanted.substr(0, dots)), most = numberOf<double>(wanted.substr(dots + 2));
  return [least, most, whole = std::ranges::count(wanted, '.') == 2](std::string_view text) {
    const auto value = numberIn<double>(text);
    return value && *value >= least && *value <= most && !(whole && text.find('.') != text.npos);
  };
}

// Any of these will do: "0|abilities.tsv".
struct Choice {
  std::string_view words;
  std::vector<Test> tests = {};

  explicit Choice(std::string_view words = {}) : words(words) {
    if (!words.empty()) std::ranges::transform(split(words, '|'), std::back_inserter(tests), testOf);
  }
  void expect(std::string_view part, std::string_view whole) const {
    if (words.empty() || std::ranges::any_of(tests, [part](const Test& fits) { return fits(part); })) return;
    if (words.ends_with(".tsv")) complain('"', whole, "\" is missing in ", split(words, '|').back());
    complain('"', whole, kinds.contains(words) ? "\" is no " : "\" is none of ", words);
  }
};

struct Column {
  std::string_view name, marks;
  Choice holds, joined;
  char sign = 0;

  explicit Column(std::string_view text) {  // "wares?+=items.tsv[*number]"
    const auto until = [&text](char end) {
      const std::string_view part = text.substr(0, text.find(end));
      text.remove_prefix(std::min(text.size(), part.size() + 1));
      return part;
    };
    marks = until('=');
    name = marks.substr(0, marks.find_first_of("?#+"));
    marks.remove_prefix(name.size());
    holds = Choice(until('['));
    if (!text.empty()) sign = text[0], joined = Choice(text.substr(1, text.size() - 2));
  }
  bool is(char mark) const { return marks.find(mark) != marks.npos; }
  void expect(std::string_view field) const {
    for (const std::string_view one : is('+') ? wordsOf(field) : std::vector{field}) {
      const std::size_t at = sign ? one.find(sign) : one.npos;
      holds.expect(one.substr(0, at), one);
      if (at != one.npos) joined.expect(one.substr(at + 1), one);
    }
  }
};

struct File {
  std::string_view name;
  Table rows;
  std::vector<Column> columns = {};
  explicit File(std::string_view name) : name(name), rows(name) {}
};

std::unordered_set<std::string_view> fieldsOf(const File& file, const Column& column) {
  std::unordered_set<std::string_view> all;
  for (const auto& row : file.rows)
    if (const auto field = row.text(column.name); !field.empty() && !all.insert(field).second && column.is('#'))
      row.wrong(column.name, "is that of another row");
  return all;
}

}  // namespace

void expectColumns() {
  known.clear();
  std::list<File> files;
  for (const std::string_view line : split(everyColumn, '\n'))
    for (const std::string_view word : wordsOf(line))
      if (word.ends_with(".tsv") && word.find('=') == word.npos)
        files.emplace_back(word);
      else
        files.back().columns.emplace_back(word);

  for (const File& file : files) known[file.name] = fieldsOf(file, file.columns[0]);
  for (const File& file : files)
    for (const auto& row : file.rows)
      for (const Column& column : file.columns)
        if (!row.text(column.name).empty())
          row.read(column.name, [&column](std::string_view field) { column.expect(field); });
        else if (!column.is('?'))
          row.wrong(column.name, "is missing");
  for (const File& file : files)
    for (const Column& column : file.columns)
      if (column.is('#')) fieldsOf(file, column);
  allChallenges(), evolutions(0), species(0, Place::battle);  // whose readers find all the rest
}
