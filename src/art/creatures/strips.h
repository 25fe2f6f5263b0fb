// A look in motion: its poses cut into frames, and its face in a window.
#pragma once
#include <memory>
#include <string_view>

#include "art/creatures/look.h"
#include "art/creatures/pose.h"
#include "engine/picture.h"

namespace art::creatures {

Box extent(const Look& look, const Pose& pose);   // the room a pose takes, in pixels from the feet
int framesAsked(int key, std::string_view pose);  // by its moves; 0 when they do not care
std::unique_ptr<Sprite> poseStrip(const Look& look, int key, std::string_view pose);

// Twice as large, even a giant fits on the screen between the line at the top and the buttons.
constexpr int tallestAtHome = 110;
Look atHome(Look look);

std::unique_ptr<Sprite> portrait(const Look& look, int width, int height, float face);
std::unique_ptr<Sprite> figure(const Look& look, int width, int height);  // the whole of it, drawn small enough

// As large as the photograph in the book has room for the whole of it. The young are enlarged by whole steps, which
// keeps their faces as drawn; the grown are painted anew. Nobody stands there smaller than their young, so whoever
// grows up to wear a tall hat leaves it room from the beginning.
std::unique_ptr<Sprite> photograph(const Look& look, int key);
float photographedHeight(const Look& look);

}  // namespace art::creatures
