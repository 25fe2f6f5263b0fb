// Files of the player. Writing is safe: a file is either the old one or the new one, never half of it.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// The folder where saved files live. It is set once, before the game starts.
std::filesystem::path& savesFolder();
// Two games in one folder would overwrite each other. The first one has it until its process ends, however it ends;
// false for the next.
bool claimSavesFolder();

// Replaces the whole file. False when the disk refused; the old file is then untouched.
bool writeFile(const std::string& name, std::string_view content);
// Nothing when there is none, when it is too large to be ours, or when the disk fails.
std::optional<std::string> readFile(const std::string& name);
bool fileExists(const std::string& name);
bool deleteFile(const std::string& name);  // false when it is still there afterwards

// A line for those who look for the cause of something; players never see it.
void log(std::string_view line);
// The last line logged, for tests.
const std::string& lastLogged();
