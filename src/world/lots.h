// Lists to draw from, each entry as often as it is likely: "229x3 247".
#pragma once
#include <string_view>
#include <vector>

std::vector<int> readLots(std::string_view text);
int drawOf(const std::vector<int>& lots);
