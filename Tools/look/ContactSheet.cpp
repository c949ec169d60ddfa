#include "Tools/look/ContactSheet.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int LargestWidth = 2200, Gap = 4;

/// The mean of a square of pixels.
void Shrink(const Bitmap& picture, int left, int top, int side, std::uint8_t* into) {
  for (int channel = 0; channel < 3; ++channel) {
    int sum = 0;
    for (int i = 0; i < side * side; ++i)
      sum += picture.At(left + i % side, top + i / side)[channel];
    into[channel] = static_cast<std::uint8_t>(sum / (side * side));
  }
  into[3] = 255;
}

int DivideUp(int number, int by) { return (number + by - 1) / by; }

}  // namespace

void ContactSheet::Add(const Bitmap& picture) {
  int side = std::min(picture.width, picture.height);
  int width = _square ? side : picture.width, height = _square ? side : picture.height;
  int left = (picture.width - width) / 2, top = (picture.height - height) / 2;
  int columns =
      std::min(_count, static_cast<int>(std::ceil(std::sqrt(1.0 * _count * height / width))));
  int factor = DivideUp(columns * width, LargestWidth);
  int cellWidth = width / factor + Gap, cellHeight = height / factor + Gap;
  if (_sheet.IsEmpty())
    _sheet = Bitmap(columns * cellWidth, DivideUp(_count, columns) * cellHeight);

  int atX = _added % columns * cellWidth, atY = _added / columns * cellHeight;
  for (int y = 0; y < height / factor; ++y) {
    for (int x = 0; x < width / factor; ++x)
      Shrink(picture, left + x * factor, top + y * factor, factor, _sheet.At(atX + x, atY + y));
  }
  ++_added;
}
