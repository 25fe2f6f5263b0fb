#include "engine/files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>
#include <iostream>

namespace fs = std::filesystem;

namespace {

std::string& lastLine() {
  static std::string line;
  return line;
}

bool writeThrough(const fs::path& path, std::string_view content) {
  const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0644);
  if (file < 0) return false;
  bool good = true;
  while (good && !content.empty()) {
    const auto written = ::write(file, content.data(), content.size());
    good = written > 0;
    if (good) content.remove_prefix(std::size_t(written));
  }
  good = good && ::fsync(file) == 0;
  return ::close(file) == 0 && good;
}

}  // namespace

fs::path& savesFolder() {
  static fs::path folder = ".";
  return folder;
}

bool claimSavesFolder() {
  std::error_code problem;
  fs::create_directories(savesFolder(), problem);
  const int lock = ::open((savesFolder() / "running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  // It stays open. Where nothing can be locked, as in a folder that is only for reading, the game starts all the same.
  return lock < 0 || ::flock(lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool writeFile(const std::string& name, std::string_view content) {
  std::error_code problem;
  fs::create_directories(savesFolder(), problem);
  const fs::path path = savesFolder() / name;
  fs::path fresh = path;
  fresh += ".new";
  if (writeThrough(fresh, content)) {
    fs::rename(fresh, path, problem);
    if (!problem) return true;
  }
  fs::remove(fresh, problem);
  return false;
}

std::optional<std::string> readFile(const std::string& name) {
  constexpr std::uintmax_t largest = 100'000'000;  // thirty times a whole save: whatever is larger is none of ours
  std::error_code problem;
  if (const auto size = fs::file_size(savesFolder() / name, problem); !problem && size > largest) return std::nullopt;
  std::ifstream file(savesFolder() / name, std::ios::binary);
  if (!file) return std::nullopt;
  std::string content;
  constexpr std::size_t part = 1 << 22;  // a whole save
  while (file) {
    const std::size_t size = content.size();
    content.resize(size + part);
    file.read(content.data() + size, part);
    content.resize(size + std::size_t(file.gcount()));
  }
  if (file.bad()) return std::nullopt;
  return content;
}

bool fileExists(const std::string& name) {
  std::error_code problem;
  return fs::is_regular_file(savesFolder() / name, problem);
}

bool deleteFile(const std::string& name) {
  std::error_code problem;
  fs::remove(savesFolder() / name, problem);
  return !fileExists(name);
}

void log(std::string_view line) {
  lastLine() = line;
  std::clog << line << '\n';
}

const std::string& lastLogged() { return lastLine(); }
