#include "tables/table.h"

#include <algorithm>

#include "tables/data.h"

namespace {
std::string place(std::string_view file, int line) { return std::string(file) + ':' + std::to_string(line) + ": "; }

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

void readLines(std::string_view file, std::string_view text, const std::function<void(std::string_view line)>& read) {
  int number = 0;
  for (const std::string_view line : split(text, '\n')) {
    number++;
    try {
      if (const std::string_view seen = trimmed(line); !seen.empty()) read(seen);
    } catch (const std::runtime_error& problem) {
      throw std::runtime_error(place(file, number) + problem.what());
    }
  }
}

Table::Table(std::string_view file) : Table(file, dataFile(file)) {}

Table::Table(std::string_view name, std::string_view content) : name(name) {
  int number = 0;
  for (const std::string_view line : split(content, '\n')) {
    number++;
    if (trimmed(line).empty() || line[0] == '#') continue;
    if (columns.empty()) {
      columns = fieldsOf(line);
      continue;
    }
    Row row;
    row.table = this;
    row.line = number;
    row.fields = fieldsOf(line);
    if (row.fields.size() > columns.size()) row.wrong(columns.back(), "has too many fields behind it");
    row.fields.resize(columns.size());
    all.push_back(std::move(row));
  }
}

std::size_t Table::column(std::string_view wanted) const {
  const auto found = std::ranges::find(columns, wanted);
  if (found == columns.end()) throw std::runtime_error(name + ": there is no column " + std::string(wanted));
  return std::size_t(found - columns.begin());
}

void Table::Row::wrong(std::string_view column, std::string_view what) const {
  throw std::runtime_error(place(table->name, line) + std::string(column) + ' ' + std::string(what));
}

std::string_view Table::Row::text(std::string_view column) const { return fields[table->column(column)]; }

double Table::Row::number(std::string_view column) const {
  const auto value = numberIn<double>(text(column));
  if (!value) wrong(column, "must be a number, not \"" + std::string(text(column)) + "\"");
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
