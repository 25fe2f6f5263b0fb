// A passage that the code names is written "48 gone"_said, and one of the line at the top "tab"_hint, which stands in
// the text as [hint tab]. By that alone the start knows of it, and tells which one is missing in data/dialogue/.
#pragma once
#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

inline std::vector<std::string>& namedPassages() {
  static std::vector<std::string> all;
  return all;
}

template <std::size_t size>
struct Letters {
  char text[size];
  consteval Letters(const char (&written)[size]) { std::copy_n(written, size, text); }
};

// Each is added once, before the program begins.
template <Letters voice, Letters name>
inline const bool isNamed = (namedPassages().push_back(std::string(voice.text) + name.text), true);

template <Letters name>
constexpr std::string_view operator""_said() {
  static_cast<void>(&isNamed<"", name>);
  return name.text;
}
template <Letters name>
constexpr std::string_view operator""_hint() {
  static_cast<void>(&isNamed<"hint ", name>);
  return name.text;
}
