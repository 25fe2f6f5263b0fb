// Contact sheets: everything there is at a glance, for whoever paints next.
#pragma once
#include "engine/picture.h"

namespace art {

Picture backdropSheet();   // every place with its number
Picture interfaceSheet();  // every named picture of the interface, frame by frame

}  // namespace art
