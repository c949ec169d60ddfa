#include "Engine/Drawing/DrawDevice.h"

#include <cstdio>

#include <gtest/gtest.h>

#include "Engine/App/Window.h"

namespace {

/// Draws into a small picture with the real renderer, opened once because that takes long.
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

  /// The drawn colour at a point, counted from the lower left.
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

TEST_F(DrawDeviceTest, ShowsPicturesUprightAndWithoutFringes) {
  constexpr std::uint8_t pixels[] = {255, 0, 0,   255, 0,   255, 0,   255,  //
                                     0,   0, 255, 255, 255, 255, 255, 0};
  auto picture = Device().MakeTexture(2, 2, Texture::Format::Color, pixels, false);
  constexpr std::uint8_t yellow[] = {255, 255, 0, 255};
  picture->Update(1, 0, 1, 1, yellow);
  Add({.texture = picture}, {0, 0, 32, 32});
  EXPECT_EQ(ColorAt(8, 24), "ff0000");
  EXPECT_EQ(ColorAt(24, 24), "ffff00");
  EXPECT_EQ(ColorAt(8, 8), "0000ff");
  EXPECT_EQ(ColorAt(24, 8), "204060");

  // Between black and a clear white pixel, nothing is lighter than the background.
  constexpr std::uint8_t edge[] = {0, 0, 0, 255, 255, 255, 255, 0};
  Add({.texture = Device().MakeTexture(2, 1, Texture::Format::Color, edge)}, {32, 32, 32, 32});
  _picture = {};
  EXPECT_EQ(ColorAt(33, 40), "000000");
  for (int x = 33; x < 64; ++x) EXPECT_LE(ColorAt(x, 40), "204060") << x;
}

TEST_F(DrawDeviceTest, ShowsAPictureThatComesInStripsOnceItIsComplete) {
  constexpr int Width = 2, Height = 20;
  const std::vector<std::uint8_t> white(Width * Height * 4, 255);
  auto picture = Device().MakeTexture(Width, Height, Texture::Format::Color, nullptr);
  Add({.texture = picture}, {0, 0, 64, 64});
  picture->Update(0, 0, Width, 16, white.data(), true);
  EXPECT_EQ(ColorAt(32, 60), "204060");
  picture->Update(0, 16, Width, 4, white.data(), true);
  _picture = {};
  EXPECT_EQ(ColorAt(32, 60), "ffffff");
  EXPECT_EQ(ColorAt(32, 4), "ffffff");
}

TEST_F(DrawDeviceTest, DrawsNothingOutsideTheClip) {
  Rect left{0, 0, 20, 64}, right{40, 0, 20, 64};
  Rect whole{0, 0, 64, 64};
  Add({.clip = left}, whole, 0xff0000ff);
  Add({.clip = left.Common(right)}, whole, 0xff00ff00);
  Add({.clip = NoClip.Common(right)}, whole, 0xffff0000);
  Add({}, {62, 0, 2, 64});
  EXPECT_EQ(ColorAt(19, 5), "ff0000");
  EXPECT_EQ(ColorAt(20, 5), "204060");
  EXPECT_EQ(ColorAt(40, 5), "0000ff");
  EXPECT_EQ(ColorAt(60, 5), "204060");
  EXPECT_EQ(ColorAt(63, 5), "ffffff");
}

TEST_F(DrawDeviceTest, CutsDistanceFields) {
  constexpr std::uint8_t distances[] = {0, 64, 128, 192};
  auto field = Device().MakeTexture(4, 1, Texture::Format::DistanceField, distances, false);
  auto row = [&](float y, float edge, float slope) {
    Add({.texture = field}, {0, y, 64, 16}, 0xffffffff, static_cast<std::uint16_t>(edge * 0x10000),
        static_cast<std::uint16_t>(slope * 256));
  };
  row(0, 0.5f, 100);   // sharp
  row(16, 0.2f, 100);  // sharp, with an outline
  row(32, 0.5f, 1);    // as blurred as can be
  EXPECT_EQ(ColorAt(24, 8), "204060");
  EXPECT_EQ(ColorAt(56, 8), "ffffff");
  EXPECT_EQ(ColorAt(8, 24), "204060");
  EXPECT_EQ(ColorAt(24, 24), "ffffff");
  EXPECT_EQ(ColorAt(56, 40), "c8d0d8");
}

TEST_F(DrawDeviceTest, AppliesEffects) {
  struct {
    DrawEffect effect;
    float amount;
    Color tint;
    const char *low, *middle;
  } cases[] = {
      {DrawEffect::Grey, 0, {}, "ff0000", "ff0000"},
      {DrawEffect::Grey, 1, {}, "434a5b", "434a5b"},
      {DrawEffect::Flash, 0.5f, {0, 0, 1}, "800080", "800080"},
      {DrawEffect::Sheen, 0, {0, 1, 0}, "ff0000", "ff0000"},
      {DrawEffect::Sheen, 0.5f, {0, 1, 0}, "ff0000", "fff200"},
      {DrawEffect::Sheen, 1, {0, 1, 0}, "ff0000", "ff0000"},
  };
  Rect whole{0, 0, 64, 64};
  for (auto& [effect, amount, tint, low, middle] : cases) {
    SCOPED_TRACE(testing::Message() << "effect " << int(effect) << " by " << amount);
    _list.Clear();
    _picture = {};
    Add({.effect = effect, .amount = amount, .tint = tint, .area = whole}, whole, 0xff0000ff);
    EXPECT_EQ(ColorAt(1, 1), low);
    EXPECT_EQ(ColorAt(32, 32), middle);
  }
}

TEST(TextureLifeTest, TexturesMayOutliveTheirDevice) {
  constexpr std::uint8_t white[] = {255, 255, 255, 255};
  std::shared_ptr<Texture> texture;
  for (int round = 0; round < 2; ++round) {
    auto window = OpenWindow({.width = 8, .height = 8, .offscreen = true});
    texture = window->Drawing().MakeTexture(1, 1, Texture::Format::Color, white);
    DrawList list;
    list.AddQuads({.texture = texture}, 1);
    window->Drawing().Draw(list, {});
    window.reset();
    texture->Update(0, 0, 1, 1, white);
  }
}

}  // namespace
