// Reads the text tables of data/: one row a thing, fields parted by tabs, the first line names the columns. Lines that
// begin with # are remarks.
#pragma once
#include <charconv>
#include <functional>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// What is wrong, in words, texts and numbers: whoever starts the game reads it.
template <class... Words>
[[noreturn]] void complain(const Words&... words) {
  std::ostringstream sentence;
  (sentence << ... << words);
  throw std::runtime_error(sentence.str());
}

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
    // Complains of the file, the line and the column.
    template <class... Words>
    [[noreturn]] void wrong(std::string_view column, const Words&... what) const {
      complain(table->name, ':', line, ": ", column, ' ', what...);
    }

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
  if (!value) complain('"', text, "\" is no number");
  return *value;
}

template <class Number>
std::vector<Number> numbersOf(std::string_view text) {
  std::vector<Number> all;
  for (const std::string_view word : wordsOf(text)) all.push_back(numberOf<Number>(word));
  return all;
}

std::string written(double id);  // as texts and tables name somebody: "41" or "34.1"

// "229x3" is 229 and 3; where no sign joins anything to a number, the second is the given value.
std::pair<int, double> pairOf(std::string_view text, char sign, double otherwise);

struct Range {
  int least = 0, most = 0;
};
Range rangeOf(std::string_view text);  // "3-5"; "5" is from 5 to 5
