#include "record/save.h"

#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

#include <charconv>
#include <cmath>
#include <unordered_map>
#include <utility>

#include "engine/device.h"
#include "engine/files.h"
#include "engine/numbers.h"

namespace {

bool restarting = false;

std::string slotName() { return std::to_string(int(global.gameSaveSlot)); }
std::string settingsName() { return "QK2_MusicSave" + slotName() + ".sav"; }
const std::string snapshotName = "EmergencySAV.dat";

// ---- writing

void addText(std::string& out, const std::string& text) {
  out += '"';
  for (const char c : text) {
    if (c == '"' || c == '\\') {
      (out += '\\') += c;
    } else if (static_cast<unsigned char>(c) < 0x20) {
      constexpr char digits[] = "0123456789abcdef";
      ((out += "\\u00") += digits[c >> 4]) += digits[c & 15];
    } else {
      out += c;
    }
  }
  out += '"';
}

void addNumber(std::string& out, double value) {
  char digits[32];
  const auto end = std::to_chars(digits, digits + sizeof digits, std::isfinite(value) ? value : 0).ptr;
  out.append(digits, end);
}

// One member for every cell of the given fields, as UTF-8 text with one NUL byte behind it.
std::string encode(const std::vector<FieldCells>& cells) {
  std::string out = "{";
  out.reserve(3'000'000);
  for (const FieldCells& field : cells)
    for (int cell = 0; cell < field.count; cell++) {
      if (out.size() > 1) out += ',';
      (out += '"') += field.key;
      if (!field.field->single || field.count > 1) {
        char index[12];
        out.append(index, std::to_chars(index, index + sizeof index, field.first + cell).ptr);
      }
      out += "\":";
      field.field->text ? addText(out, field.text(cell)) : addNumber(out, field.number(cell));
    }
  out += '}';
  out += '\0';
  return out;
}

// ---- reading

// Receives the members of the file. They mostly come in the order in which they were written, so the key expected next
// is looked at first; only a stranger is searched for.
class Members : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Members> {
 public:
  explicit Members(const std::vector<FieldCells>& cells) : fields(cells) {
    for (std::size_t i = 0; i < fields.size(); i++) byKey[fields[i].key] = int(i);
  }
  int found = 0;
  bool strange = false;  // a value of the wrong kind

  bool StartObject() { return depth++ == 0 || skip(); }
  bool EndObject(rapidjson::SizeType) { return depth--, true; }
  bool StartArray() { return depth++ > 0 && skip(); }
  bool EndArray(rapidjson::SizeType) { return depth--, true; }
  bool Key(const char* text, rapidjson::SizeType length, bool) {
    if (depth == 1) wanted = seek({text, length});
    return true;
  }
  bool String(const char* text, rapidjson::SizeType length, bool) {
    if (!wanted) return depth > 0;
    if (field().field->text)
      field().text(cell).assign(text, length), found++;
    else
      strange = true;
    return taken();
  }
  bool Default() { return depth > 0 && (wanted ? skip() : true); }  // true, false and null are no values of ours
  bool Double(double value) { return number(value); }
  bool Int(int value) { return number(value); }
  bool Uint(unsigned value) { return number(value); }
  bool Int64(std::int64_t value) { return number(double(value)); }
  bool Uint64(std::uint64_t value) { return number(double(value)); }

 private:
  const FieldCells& field() const { return fields[at]; }
  bool taken() {
    wanted = false;
    if (++cell == field().count) cell = 0, at = (at + 1) % fields.size();
    return true;
  }
  bool skip() {
    strange |= wanted;
    wanted = false;
    return true;
  }
  static std::string written(double value) {
    char digits[400];
    return {digits, std::to_chars(digits, digits + sizeof digits, value, std::chars_format::fixed).ptr};
  }
  bool number(double value) {
    if (!wanted) return depth > 0;
    const Field& terms = *field().field;
    if (!std::isfinite(value))
      strange = true;
    else if (terms.text)  // somebody is called 7
      field().text(cell) = written(value), found++;
    else
      field().number(cell) = within(terms.whole ? std::floor(value) : value, terms.low, terms.high), found++;
    return taken();
  }

  static bool indexed(const FieldCells& field) { return !field.field->single || field.count > 1; }
  bool expected(std::string_view key) const {
    const std::string& own = field().key;
    if (!key.starts_with(own)) return false;
    if (!indexed(field())) return key.size() == own.size();
    int index = -1;
    const auto [end, problem] = std::from_chars(key.data() + own.size(), key.data() + key.size(), index);
    return problem == std::errc() && end == key.data() + key.size() && index == field().first + cell;
  }
  bool seek(std::string_view key) {
    if (expected(key)) return true;
    // The key may itself end in digits: the longest name that fits is the right one.
    for (std::size_t length = key.size(); length > 0; length--) {
      if (length < key.size() && (key[length] < '0' || key[length] > '9')) break;
      const auto known = byKey.find(std::string(key.substr(0, length)));
      if (known == byKey.end()) continue;
      const FieldCells& candidate = fields[known->second];
      int index = candidate.first;
      if (indexed(candidate) != (length < key.size())) continue;
      if (length < key.size() && std::from_chars(key.data() + length, key.data() + key.size(), index).ec != std::errc())
        continue;  // no cell has a number that large
      if (index < candidate.first || index >= candidate.first + candidate.count) continue;
      at = std::size_t(known->second), cell = index - candidate.first;
      return true;
    }
    return false;
  }

  const std::vector<FieldCells>& fields;
  std::unordered_map<std::string, int> byKey;
  std::size_t at = 0;
  int cell = 0, depth = 0;
  bool wanted = false;
};

enum class Reading { unreadable, partial, whole };

// Fills the given cells from a file's content. Only a content that is one whole object counts as readable.
Reading decode(const std::string& content, const std::vector<FieldCells>& cells) {
  Members members(cells);
  rapidjson::Reader reader;
  rapidjson::StringStream stream(content.c_str());  // it ends at the first NUL
  // Step by step, for a foreign file may hold any number of brackets within each other.
  constexpr unsigned way = rapidjson::kParseFullPrecisionFlag | rapidjson::kParseIterativeFlag;
  if (reader.Parse<way>(stream, members).IsError()) return Reading::unreadable;
  // A save from before a field was added lacks it, and is whole all the same.
  return members.found > 0 && !members.strange ? Reading::whole : Reading::partial;
}

// The settings file holds five values, the last under a name of its own.
std::vector<FieldCells> settingsCells(GameState& state) {
  std::vector<FieldCells> chosen;
  static const Field flag{"ExtraVAR[0]", "IsFullScreen", false, 0, 0, 1, true, 0, 1};
  for (const char* key : {"music", "soundFX", "ZuvolingVoice", "AnimeVoice"})
    for (FieldCells& field : savedCells(state))
      if (field.key == key) chosen.push_back(field);
  chosen.push_back({flag.name, &flag, reinterpret_cast<char*>(&state.ExtraVAR[Extra::windowed]), sizeof(double), 0, 1,
                    "IsFullScreen"});
  return chosen;
}

// The snapshot holds the whole record, what is not saved included.
std::vector<FieldCells> allCells(GameState& state) {
  std::vector<FieldCells> all = savedCells(state);
  const auto add = [&](const auto& fields, void* record, const std::string& prefix) {
    for (const Field& field : fields)
      all.push_back({field.name, &field, static_cast<char*>(record) + field.offset,
                     field.text ? sizeof(std::string) : sizeof(double), field.first, field.count,
                     prefix + "." + field.name});
  };
  add(GlobalFields::fields(), static_cast<GlobalFields*>(&state), "now");
  add(Monster::fields(), &state.held, "held");
  add(Monster::fields(), &state.opponent, "opponent");
  add(Side::fields(), &state.side[0], "player");
  add(Side::fields(), &state.side[1], "foe");
  return all;
}

// The next save replaces the file, so a content that could not be read is kept for whoever may still rescue it, beside
// those that wait for that already.
void keepDamaged(const std::string& content) {
  const std::string first = saveName() + ".damaged";
  std::string copy = first;
  for (int number = 2; fileExists(copy); number++) {
    if (readFile(copy) == content) return;
    copy = first + std::to_string(number);
  }
  writeFile(copy, content);
}

}  // namespace

std::function<void()> finishFirst = [] {};

std::string saveName() { return "QK2_save" + slotName() + ".sav"; }
bool saveExists() { return fileExists(saveName()); }
bool deleteSave() { return deleteFile(saveName()); }
void awaitRestart(bool pending) { restarting = pending; }
bool restartPending() { return restarting; }

double playTime() { return device().microseconds + global.TimePlayed; }

bool SaveGame() {
  if (restarting) return false;
  finishFirst();
  global.section_time = playTime();
  const double loaded = std::exchange(global.TimePlayed, global.section_time);
  const bool written = writeFile(saveName(), encode(savedCells(global)));
  global.TimePlayed = loaded;
  log(written ? "Game Saved!" : "The game could not be saved.");
  return written;
}

bool readSave(int slot) {
  global.gameSaveSlot = slot;
  const auto content = readFile(saveName());
  if (!content) {
    log("No save in this slot...");
    return false;
  }
  // Read into a copy: the record changes as a whole or not at all.
  const auto loaded = std::make_unique<GameState>(global);
  const Reading reading = decode(*content, savedCells(*loaded));
  if (reading != Reading::whole) keepDamaged(*content);
  if (reading == Reading::unreadable) {
    log("The save file cannot be read.");
    return false;
  }
  loaded->CamMulti = loaded->CamMulti < 0.75 ? 0.5 : 1;  // near or far, nothing between
  double& partner = loaded->slot[loaded->ZuvoInBattle].zuvo;
  partner = std::max(0., partner);  // nobody there? An egg, then
  global = *loaded;
  log("Game Loaded??");
  return true;
}

bool scr_SaveMusic() {
  const std::vector<FieldCells> settings = settingsCells(global);
  bool written = writeFile(settingsName(), encode(settings));
  // Whoever goes on with a saved game gets its settings, so they change there too, and nothing else does.
  const auto saved = std::make_unique<GameState>(global);
  for (const auto& [name, cells] : {std::pair{saveName(), savedCells(*saved)}, {snapshotName, allCells(*saved)}}) {
    const auto content = readFile(name);
    if (!content || decode(*content, cells) != Reading::whole) continue;
    const std::vector<FieldCells> old = settingsCells(*saved);
    for (std::size_t i = 0; i < old.size(); i++) old[i].number(0) = settings[i].number(0);
    written &= writeFile(name, encode(cells));
  }
  log(written ? "Music Saved!" : "The settings could not be saved.");
  return written;
}

void scr_LoadMusic(int slot) {
  global.gameSaveSlot = slot;
  if (const auto content = readFile(settingsName()))
    decode(*content, settingsCells(global));
  else
    log("No music here...");
}

bool takeSnapshot() {
  const double loaded = std::exchange(global.TimePlayed, playTime());
  const bool written = writeFile(snapshotName, encode(allCells(global)));
  global.TimePlayed = loaded;
  return written;
}

bool snapshotExists() { return fileExists(snapshotName); }

bool readSnapshot() {
  const auto content = readFile(snapshotName);
  const auto restored = std::make_unique<GameState>(global);
  if (!content || decode(*content, allCells(*restored)) == Reading::unreadable) return false;
  global = *restored;
  global.TimePlayed -= device().microseconds;  // the total holds this run's share already
  return true;
}
