// Reads the text tables of data/: one row a thing, fields parted by tabs, the first line names the columns. Lines that
// begin with # are remarks.
#pragma once
#include <charconv>
#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class Table {
 public:
  explicit Table(std::string_view file);  // a file of data/
  Table(std::string_view name, std::string_view content);

  class Row {
   public:
    std::string_view text(std::string_view column) const;
    double number(std::string_view column) const;
    // The given value where the field is empty.
    double number(std::string_view column, double otherwise) const;
    int whole(std::string_view column) const;
    // What a reader such as readLots makes of the field.
    template <class Read>
    auto read(std::string_view column, Read reader) const {
      try {
        return reader(text(column));
      } catch (const std::runtime_error& problem) {
        wrong(std::string(column) + ':', problem.what());
      }
    }
    // Throws an error that names the file, the line and the column.
    [[noreturn]] void wrong(std::string_view column, std::string_view what) const;

   private:
    friend class Table;
    const Table* table = nullptr;
    int line = 0;
    std::vector<std::string_view> fields;
  };
  // A table is walked row by row: for (const auto& row : Table("items.tsv")) ...
  auto begin() const { return all.begin(); }
  auto end() const { return all.end(); }

 private:
  std::size_t column(std::string_view name) const;
  std::string name;
  std::vector<std::string_view> columns;
  std::vector<Row> all;
};

// Reads a text that is no table line by line, but for empty ones. What the reader complains of is told with file and
// line.
void readLines(std::string_view file, std::string_view text, const std::function<void(std::string_view line)>& read);

std::vector<std::string_view> split(std::string_view text, char at);
std::vector<std::string_view> wordsOf(std::string_view text);  // parted by one blank or more

// The number that a text is, if it is one from its first to its last character.
template <class Number>
std::optional<Number> numberIn(std::string_view text) {
  Number value = 0;
  const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
  return problem == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

// The same where it must be one.
template <class Number>
Number numberOf(std::string_view text) {
  const auto value = numberIn<Number>(text);
  if (!value) throw std::runtime_error('"' + std::string(text) + "\" is no number");
  return *value;
}
