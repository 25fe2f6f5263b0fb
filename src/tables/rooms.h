// Rooms are known by number everywhere, and some numbers are saved.
#pragma once
#include <string_view>

std::string_view roomName(int number);  // empty when there is none
