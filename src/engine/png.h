// Writes pictures to files, for looking at them.
#pragma once
#include <string>

#include "engine/picture.h"

bool savePng(const Picture& picture, const std::string& file, int scale = 1);
