#include "engine/png.h"

#include <zlib.h>

#include <fstream>

namespace {

std::string number(std::uint32_t v) { return {char(v >> 24), char(v >> 16), char(v >> 8), char(v)}; }

std::string chunk(const std::string& content) {
  const auto sum = crc32(0, reinterpret_cast<const Bytef*>(content.data()), uInt(content.size()));
  return number(std::uint32_t(content.size() - 4)) + content + number(std::uint32_t(sum));
}

}  // namespace

bool savePng(const Picture& picture, const std::string& file, int scale) {
  std::string rows;
  rows.reserve((std::size_t(picture.width) * 4 * scale + 1) * picture.height * scale);
  for (int y = 0; y < picture.height * scale; y++) {
    rows += '\0';
    for (int x = 0; x < picture.width * scale; x++) {
      const Colour c = picture.at(x / scale, y / scale);
      rows += {char(c >> 16), char(c >> 8), char(c), char(c >> 24)};
    }
  }
  uLongf size = compressBound(uLong(rows.size()));
  std::string packed(size, '\0');
  compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(rows.data()),
           uLong(rows.size()));
  packed.resize(size);

  const std::string kind("\x08\x06\0\0\0", 5);  // eight bits a channel, with alpha
  std::ofstream out(file, std::ios::binary);
  out << "\x89PNG\r\n\x1a\n"
      << chunk("IHDR" + number(picture.width * scale) + number(picture.height * scale) + kind) << chunk("IDAT" + packed)
      << chunk("IEND");
  return bool(out.flush());
}
