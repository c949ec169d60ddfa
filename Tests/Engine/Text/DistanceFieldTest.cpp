#include "Engine/Text/DistanceField.h"

#include <gtest/gtest.h>

namespace {

Contour Square(float low, float high) {
  return {{low, low}, {high, low}, {high, high}, {low, high}};
}

Contour Reversed(Contour contour) { return {contour.rbegin(), contour.rend()}; }

/// Pixels to the nearest edge along the middle row, negative outside the ink.
float DistanceAt(const DistanceField& field, int spread, int x) {
  int row = field.height / 2;
  float value = field.pixels[static_cast<std::size_t>(row * field.width + x - field.left)];
  return (value / 127.5f - 1) * static_cast<float>(spread);
}

TEST(DistanceField, MeasuresFromTheOutlineWhateverItsParts) {
  Contour left = Square(0, 20);
  Contour right = {{10, 0}, {40, 0}, {40, 20}, {10, 20}};
  const struct {
    const char* name;
    std::vector<Contour> contours;
    std::vector<std::pair<int, float>> distances;  ///< at pixels; centres lie half further
  } cases[] = {
      {"one part", {Square(0, 20)}, {{-3, -2.5f}, {0, 0.5f}, {4, 4.5f}, {21, -1.5f}}},
      {"a hole", {Square(0, 40), Reversed(Square(10, 30))}, {{8, 1.5f}, {11, -1.5f}, {19, -8}}},
      {"overlapping parts", {left, right}, {{2, 2.5f}, {10, 8}, {19, 8}, {38, 1.5f}}},
      {"a hole that an outline of 4 nearly fills",
       {Square(0, 30), Reversed(Square(10, 19))},
       {{10, -0.5f}, {14, -2.9f}}},
  };
  for (const auto& [name, contours, distances] : cases) {
    DistanceField field = MakeDistanceField(contours, 8);
    for (auto [x, distance] : distances) {
      EXPECT_NEAR(DistanceAt(field, 8, x), distance, 0.07f) << name << " at " << x;
    }
  }
  EXPECT_TRUE(MakeDistanceField({}, 8).pixels.empty());
}

}  // namespace
