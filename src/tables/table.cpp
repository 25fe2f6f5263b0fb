#include "tables/table.h"

#include <algorithm>
#include <cmath>

#include "tables/data.h"

namespace {
// Without the blanks at its end that nobody sees, nor what some editors put there.
std::string_view trimmed(std::string_view text) { return text.substr(0, text.find_last_not_of(" \r") + 1); }

std::vector<std::string_view> fieldsOf(std::string_view line) {
  std::vector<std::string_view> fields = split(line, '\t');
  for (std::string_view& field : fields) field = trimmed(field);
  return fields;
}
}  // namespace

std::vector<std::string_view> split(std::string_view text, char at) {
  std::vector<std::string_view> parts;
  parts.reserve(8);  // mostly enough
  for (;;) {
    const std::size_t end = text.find(at);
    parts.push_back(text.substr(0, end));
    if (end == text.npos) return parts;
    text.remove_prefix(end + 1);
  }
}

std::vector<std::string_view> wordsOf(std::string_view text) {
  auto all = split(text, ' ');
  std::erase(all, std::string_view());
  return all;
}

std::pair<int, double> pairOf(std::string_view text, char sign, double otherwise) {
  const std::size_t at = text.find(sign);
  return {numberOf<int>(text.substr(0, at)), at == text.npos ? otherwise : numberOf<double>(text.substr(at + 1))};
}

std::string written(double id) {
  const int tenths = int(std::lround(id * 10));
  return std::to_string(tenths / 10) + (tenths % 10 ? '.' + std::to_string(tenths % 10) : "");
}

Range rangeOf(std::string_view text) {
  const auto ends = split(text, '-');
  const Range range{numberOf<int>(ends.front()), numberOf<int>(ends.back())};
  if (range.least > range.most || ends.size() > 2) complain('"', text, "\" is no range like 3-5");
  return range;
}

void readLines(std::string_view file, std::string_view text, const std::function<void(std::string_view line)>& read) {
  int number = 0;
  for (const std::string_view line : split(text, '\n')) {
    number++;
    try {
      if (const std::string_view seen = trimmed(line); !seen.empty()) read(seen);
    } catch (const std::runtime_error& problem) {
      complain(file, ':', number, ": ", problem.what());
    }
  }
}

Table::Table(std::string_view file) : Table(file, dataFile(file)) {}

Table::Table(std::string_view name, std::string_view content) : name(name) {
  const auto lines = split(content, '\n');
  all.reserve(lines.size());
  for (int number = 1; const std::string_view line : lines) {
    const int here = number++;
    if (trimmed(line).empty() || line[0] == '#') continue;
    if (columns.empty()) {
      columns = fieldsOf(line);
      continue;
    }
    Row& row = all.emplace_back();
    row.table = this, row.line = here, row.fields = fieldsOf(line);
    if (row.fields.size() > columns.size()) row.wrong(columns.back(), "has too many fields behind it");
  }
}

std::size_t Table::column(std::string_view wanted) const {
  const auto found = std::ranges::find(columns, wanted);
  if (found == columns.end()) complain(name, ": there is no column ", wanted);
  return std::size_t(found - columns.begin());
}

std::string_view Table::Row::text(std::string_view column) const {
  const std::size_t which = table->column(column);
  return which < fields.size() ? fields[which] : std::string_view();
}

double Table::Row::number(std::string_view column) const {
  const auto value = numberIn<double>(text(column));
  if (!value) wrong(column, "must be a number, not \"", text(column), '"');
  return *value;
}

double Table::Row::number(std::string_view column, double otherwise) const {
  return text(column).empty() ? otherwise : number(column);
}

int Table::Row::whole(std::string_view column) const {
  const double value = number(column);
  if (value != int(value)) wrong(column, "must be a whole number");
  return int(value);
}
