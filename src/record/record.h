// Records whose fields know themselves: every field is written once, with its name, its value at game start and,
// where it differs, the key under which it is saved. Game start, saving, loading and our tools all walk that list.
//
//   struct GlobalFields : Record<GlobalFields> {
//     double Money = saved("Money", 3000);
//     double YesNo = passing("YesNo", 0);  // forgotten when the program ends
#pragma once
#include <array>
#include <cassert>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// A row of cells with a fixed range of indices. An index outside it is a fault of ours, for which no player pays: it
// finds a cell that forgets what is written to it.
template <int First, int Last, class T = double>
class Cells {
 public:
  static constexpr int first = First, last = Last;
  using value_type = T;
  Cells() = default;
  explicit Cells(const T& value) { cells.fill(value); }
  T& operator[](double index) {
    if (index >= First && index < Last + 1.) return cells[int(index) - First];
    assert(!"a cell of this row");
    static T nowhere;
    return nowhere = T();
  }
  const T& operator[](double index) const { return const_cast<Cells&>(*this)[index]; }
  auto begin() { return cells.begin(); }
  auto end() { return cells.end(); }
  auto begin() const { return cells.begin(); }
  auto end() const { return cells.end(); }

 private:
  std::array<T, Last - First + 1> cells{};
};

// What a field may hold when it comes from a file.
struct Terms {
  const char* key = nullptr;      // in the save file, where it is not the field's name
  double low = -1e9, high = 1e9;  // more than the game ever counts, and still a whole number to the machine
  int (*last)() = nullptr;        // or the highest value as a table knows it
  bool whole = false;             // it is the number of something: there is none between two
};

struct Field {
  std::string name, key;  // the key is empty when the field is not saved
  bool text;
  std::size_t offset;        // from the start of the record
  int first = 0, count = 1;  // its cells
  bool single = true;        // one value without an index
  double low, high;
  bool whole = false;
};

template <class R>
class Record {
 public:
  // The fields of this kind of record, in their order.
  static const std::vector<Field>& fields() {
    static const std::vector<Field> all = [] {
      std::vector<Field> found;
      listing = &found;
      std::make_unique<R>();
      listing = nullptr;
      // A field that was not declared by saved() or passing() would shift all that follow it.
      const Field& last = found.back();
      if (last.offset + last.count * (last.text ? sizeof(std::string) : sizeof(double)) != sizeof(R))
        throw std::logic_error("a record holds a field that it does not list");
      return found;
    }();
    return all;
  }

 protected:
  template <class Value>
  struct Declared {
    const char* name;
    Value value;
    Terms terms;
    bool kept;

    operator double() const { return enter<double>(), value; }
    operator std::string() const { return enter<std::string>(), value; }
    template <int First, int Last, class T>
    operator Cells<First, Last, T>() const {
      enter<T>(First, Last - First + 1, false);
      return Cells<First, Last, T>(T(value));
    }

    template <class T>
    void enter(int first = 0, int count = 1, bool single = true) const {
      if (!listing) return;
      // Numbers, texts and rows of them lie one behind the other without gaps.
      static_assert(alignof(double) == alignof(std::string));
      std::size_t offset = 0;
      if (!listing->empty()) {
        const Field& last = listing->back();
        offset = last.offset + last.count * (last.text ? sizeof(std::string) : sizeof(double));
      }
      listing->push_back({name, kept ? (terms.key ? terms.key : name) : "", std::is_same_v<T, std::string>, offset,
                          first, count, single, terms.low, terms.last ? terms.last() : terms.high, terms.whole});
    }
  };
  static Declared<double> saved(const char* name, double value, Terms terms = {}) { return {name, value, terms, true}; }
  template <int Length>
  static Declared<const char*> saved(const char* name, const char (&value)[Length], Terms terms = {}) {
    return {name, value, terms, true};
  }
  // Not in the save file: it starts from its first value in every run.
  static Declared<double> passing(const char* name, double value) { return {name, value, {}, false}; }
  template <int Length>
  static Declared<const char*> passing(const char* name, const char (&value)[Length]) {
    return {name, value, {}, false};
  }

 private:
  static inline std::vector<Field>* listing = nullptr;
};
