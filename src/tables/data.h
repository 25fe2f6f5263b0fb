// The text files of data/, carried inside the program.
#pragma once
#include <map>
#include <string>
#include <string_view>

// By name, such as "species.tsv". Only tests put others in their place.
std::map<std::string_view, std::string_view>& dataFiles();
std::string_view dataFile(std::string_view name);
// Where a text stands, if it is a piece of one of them: "maps.txt:44: ".
std::string placeOf(std::string_view text);
