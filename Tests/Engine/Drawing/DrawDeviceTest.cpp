#include "Engine/Drawing/DrawDevice.h"

#include <cstdio>

#include <gtest/gtest.h>

#include "Engine/App/Window.h"

namespace {

/// Draws into a small picture through the real renderer; shared, for opening one takes long.
class DrawDeviceTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    _window = OpenWindow({.width = 64, .height = 64, .offscreen = true});
  }
  static void TearDownTestSuite() { _window.reset(); }

  static DrawDevice& Device() { return _window->Drawing(); }

  void Add(const DrawState& state, const Rect& place, std::uint32_t color = 0xffffffff,
           std::uint16_t edge = PlainEdge, std::uint16_t slope = PlainSlope) {
    Vertex* corner = _list.AddQuads(state, 1);
    corner[0] = {place.x, place.y, 0, 0xffff, color, edge, slope};
    corner[1] = {place.Right(), place.y, 0xffff, 0xffff, color, edge, slope};
    corner[2] = {place.Right(), place.Top(), 0xffff, 0, color, edge, slope};
    corner[3] = {place.x, place.Top(), 0, 0, color, edge, slope};
  }

  /// The drawn colour at a point counted from the lower left.
  std::string ColorAt(int x, int y) {
    if (_picture.IsEmpty()) {
      Device().Draw(_list, Color::Hex(0x204060));
      _picture = Device().Capture();
    }
    const std::uint8_t* pixel = _picture.At(x, _picture.height - 1 - y);
    char text[10];
    std::snprintf(text, sizeof text, "%02x%02x%02x", pixel[0], pixel[1], pixel[2]);
    return text;
  }

  DrawList _list;
  Bitmap _picture;

 private:
  static inline std::unique_ptr<Window> _window;
};

TEST_F(DrawDeviceTest, DrawsColoursInOrderOverTheBackground) {
  Add({}, {0, 0, 32, 32}, Premultiplied(Color::Hex(0xff0000)));
  Add({}, {16, 0, 32, 32}, Premultiplied({0, 1, 0, 0.5f}));
  Add({}, {0, 48, 16, 16}, Premultiplied(Color::Hex(0x404040), true));
  EXPECT_EQ(ColorAt(8, 8), "ff0000");
  EXPECT_EQ(ColorAt(24, 8), "7f8000");
  EXPECT_EQ(ColorAt(40, 8), "10a030");
  EXPECT_EQ(ColorAt(8, 56), "6080a0");
  EXPECT_EQ(ColorAt(60, 60), "204060");
}

}  // namespace
