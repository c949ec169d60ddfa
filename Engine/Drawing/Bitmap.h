#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// Pixels in memory, rows from the top, four bytes each (red, green, blue, straight alpha).
struct Bitmap {
  int width = 0, height = 0;
  std::vector<std::uint8_t> pixels;

  Bitmap() = default;
  Bitmap(int width, int height)
      : width(width), height(height), pixels(static_cast<std::size_t>(width) * height * 4) {}

  bool IsEmpty() const { return pixels.empty(); }
  const std::uint8_t* At(int x, int y) const {
    return &pixels[(static_cast<std::size_t>(y) * width + x) * 4];
  }
  std::uint8_t* At(int x, int y) { return &pixels[(static_cast<std::size_t>(y) * width + x) * 4]; }
};

/// Reads a PNG, JPEG or WebP picture. None for any other bytes.
std::optional<Bitmap> DecodePicture(std::string_view bytes);
/// Multiplies the colours with their alpha, as the drawing device keeps them.
void Premultiply(std::span<std::uint8_t> pixels);
std::string EncodePng(const Bitmap& bitmap);
