// The text files of data/, carried inside the program.
#pragma once
#include <map>
#include <string_view>

const std::map<std::string_view, std::string_view>& dataFiles();  // by name, such as "species.tsv"
std::string_view dataFile(std::string_view name);
