#include "tower/scores.h"

#include <algorithm>

#include "engine/files.h"
#include "engine/numbers.h"
#include "tables/table.h"

namespace {

constexpr const char* file = "scores.ini";

// Names are whatever players typed: what has a meaning in the file is written as a code.
std::string coded(std::string_view text) {
  std::string written = "\"";
  for (const char letter : text) {
    if (letter == '\\' || letter == '"') written += '\\';
    if (letter == '\n')
      written += "\\n";
    else if (letter == '\r')
      written += "\\r";
    else
      written += letter;
  }
  return written + '"';
}

std::string plain(std::string_view written) {
  if (written.size() < 2 || written.front() != '"' || written.back() != '"') return std::string(written);
  std::string text;
  for (std::size_t i = 1; i + 1 < written.size(); i++) {
    if (written[i] != '\\' || i + 2 >= written.size()) {
      text += written[i];
      continue;
    }
    const char next = written[++i];
    text += next == 'n' ? '\n' : next == 'r' ? '\r' : next;
  }
  return text;
}

}  // namespace

BestRuns readScores() {
  BestRuns runs;
  const auto content = readFile(file);
  if (!content) return runs;
  TowerRun* run = nullptr;
  for (std::string_view line : split(*content, '\n')) {
    if (line.ends_with('\r')) line.remove_suffix(1);
    if (line.starts_with('[') && line.ends_with(']')) {
      const auto place = numberIn<int>(line.substr(1, line.size() - 2));
      run = place && *place >= 0 && *place < int(runs.size()) ? &runs[std::size_t(*place)] : nullptr;
      continue;
    }
    const std::size_t sign = line.find('=');
    if (!run || sign == line.npos) continue;
    const std::string_view key = line.substr(0, sign), value = line.substr(sign + 1);
    if (key == "Name") run->name = plain(value);
    if (key == "Score") run->waves = within(numberIn<double>(plain(value)).value_or(0), 0, 1e9);
  }
  return runs;
}

bool writeScores(const BestRuns& runs) {
  std::string content;
  for (std::size_t place = 0; place < runs.size(); place++)
    content += "[" + std::to_string(place) + "]\nName=" + coded(runs[place].name) +
               "\nScore=" + std::to_string(long(runs[place].waves)) + "\n";
  return writeFile(file, content);
}

void insertRun(BestRuns& runs, const TowerRun& run) {
  const auto beaten = std::ranges::find_if(runs, [&run](const TowerRun& other) { return other.waves < run.waves; });
  if (beaten == runs.end()) return;
  std::move_backward(beaten, runs.end() - 1, runs.end());
  *beaten = run;
}
