#include "Engine/Math/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>

Color Color::Parse(std::string_view text, bool* ok) {
  unsigned number = 0;
  const char* end = text.data() + text.size();
  bool good = (text.size() == 7 || text.size() == 9) && text[0] == '#';
  if (good) {
    auto [stop, problem] = std::from_chars(text.data() + 1, end, number, 16);
    good = stop == end && problem == std::errc();
  }
  if (ok) *ok = good;
  if (!good) return {};
  if (text.size() == 7) return Hex(number);
  return Hex(number >> 8, static_cast<float>(number & 255) / 255);
}

std::string Color::ToText() const {
  std::string text = "#";
  auto add = [&](float part) {
    int byte = static_cast<int>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
    text += "0123456789ABCDEF"[byte >> 4];
    text += "0123456789ABCDEF"[byte & 15];
  };
  add(r), add(g), add(b), add(a);
  if (text.ends_with("FF")) text.resize(7);
  return text;
}
