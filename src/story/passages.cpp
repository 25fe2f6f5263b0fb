#include "story/passages.h"

#include <cassert>
#include <charconv>
#include <ranges>

#include "core/dialogue.h"
#include "core/state.h"
#include "story/story.h"
#include "tables/data.h"
#include "tables/table.h"

namespace {

using Passages = std::map<std::string, std::vector<SpokenLine>, std::less<>>;

art::Gesture gestureCalled(std::string_view name) {
  constexpr std::string_view names[art::gestures] = {"wave", "explain", "think", "cheer", "point"};
  const auto found = std::ranges::find(names, name);
  assert(found != std::end(names));
  return art::Gesture(found - std::begin(names));
}

void read(Passages& all, const std::string& file, std::string_view text) {
  SpokenLine voice;
  std::vector<SpokenLine>* passage = nullptr;
  for (std::string_view row : split(text, '\n')) {
    if (row.empty() || row[0] == '#') continue;
    if (row[0] == '@') {
      const std::size_t name = row.find(' ', 2);
      std::from_chars(row.data() + 2, row.data() + name, voice.portrait);
      voice.speaker = row.substr(name + 1);
    } else if (row[0] == '[') {
      passage = &all[file + '/' + std::string(row.substr(1, row.size() - 2))];
      voice.gesture = art::Gesture::explain;
    } else {
      if (row[0] == '~') {
        const std::size_t end = row.find(' ');
        voice.gesture = gestureCalled(row.substr(1, end - 1));
        row.remove_prefix(end + 1);
      }
      SpokenLine line = voice;
      if (row[0] == '?') {
        const std::size_t middle = row.find(" | ");
        line.answers = {std::string(row.substr(2, middle - 2)), std::string(row.substr(middle + 3))};
      } else {
        line.text = row;
      }
      assert(passage);
      passage->push_back(std::move(line));
    }
  }
}

}  // namespace

const Passages& passages() {
  static const Passages all = [] {
    constexpr std::string_view folder = "dialogue/", ending = ".txt";
    Passages read_;
    for (const auto& [name, text] : dataFiles())
      if (name.starts_with(folder))
        read(read_, std::string(name.substr(folder.size(), name.size() - folder.size() - ending.size())), text);
    return read_;
  }();
  return all;
}

std::string spoken(std::string_view text) {
  const bool touch = device().touch;
  const std::pair<std::string_view, std::string_view> words[] = {{"{name}", global.KelvarName},
                                                                 {"{partner}", active().OGName},
                                                                 {"{tap}", touch ? "tap" : "click"},
                                                                 {"{Tap}", touch ? "Tap" : "Click"}};
  std::string said;
  while (!text.empty()) {
    std::string_view next = text.substr(0, 1);
    std::size_t read = 1;
    for (const auto& [word, meaning] : words)
      if (text.starts_with(word)) next = meaning, read = word.size();
    said += next;
    text.remove_prefix(read);
  }
  return said;
}

namespace {
std::vector<std::pair<Ref<TalkBox>, art::Gesture>> gestures;  // of the boxes that are still there
}

art::Gesture gestureFor(const TalkBox& box) {
  const auto found = std::ranges::find(gestures, &box, [](const auto& one) { return one.first.get(); });
  return found == gestures.end() ? art::Gesture::explain : found->second;
}

void say(Instance& speaker, std::string_view passage, int from, int lines) {
  const auto found = passages().find(passage);
  assert(found != passages().end());
  std::erase_if(gestures, [](const auto& one) { return !one.first; });
  for (const SpokenLine& line : found->second | std::views::drop(from) | std::views::take(lines)) {
    if (line.answers[0].empty())
      NewTextBox(&speaker, line.portrait, line.speaker, spoken(line.text));
    else
      NewTextBox(&speaker, line.portrait, line.speaker, "", line.answers[0], line.answers[1]);
    TalkBox* newest = nullptr;
    for (TalkBox& box : all<TalkBox>()) newest = &box;
    gestures.emplace_back(*newest, line.gesture);
  }
}
