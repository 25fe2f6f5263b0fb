#include "art/sheets.h"

#include "art/art.h"
#include "art/font.h"
#include "art/interface/pictures.h"
#include "art/places/scenery.h"

namespace art {

Picture backdropSheet() {
  std::vector<const places::Place*> all;
  for (const auto* group : {&places::mainRooms(), &places::battlePlaces(), &places::otherPlaces()})
    for (const places::Place& place : *group) all.push_back(&place);
  constexpr int columns = 4, gap = 4;
  const int rows = (int(all.size()) + columns - 1) / columns;
  Picture sheet(columns * (places::width + gap), rows * (places::height + gap), shade(INK));
  for (int i = 0; i < int(all.size()); i++) {
    const int x = i % columns * (places::width + gap), y = i / columns * (places::height + gap);
    copy(sheet, background(all[i]->number).frame(0), x, y);
    display().draw(sheet, x + 8, y + 6, std::to_string(all[i]->number) + " " + std::string(all[i]->name), white);
  }
  return sheet;
}

Picture interfaceSheet() {
  constexpr int wide = 1100, gap = 6, mostFrames = 20;
  Picture sheet(wide, 0);
  int x = gap, y = gap, tall = 0;
  const auto newRow = [&] { x = gap, y += tall + gap, tall = 0; };
  for (const auto group : allInterfacePictures())
    for (const InterfacePicture& row : group) {
      if (x + row.width + gap > wide) newRow();
      tall = std::max(tall, row.height + text().height + 1);
      sheet.height = std::max(sheet.height, y + tall + gap);
      sheet.pixels.resize(std::size_t(wide) * sheet.height, shade(TEAL + 2));
      text().draw(sheet, x, y, row.name, shade(SAND + 6));
      const int top = y + text().height + 1;
      for (int frame = 0; frame < std::min(row.frames, mostFrames) && x + row.width + gap <= wide; frame++) {
        copy(sheet, sprite(row.name).frame(frame), x, top);
        x += row.width + 2;
      }
      x = std::max(x + gap, x - row.width + text().width(row.name));
    }
  return sheet;
}

}  // namespace art
