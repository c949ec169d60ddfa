#include "Engine/Drawing/SceneDrawing.h"

#include <cstdio>

#include <gtest/gtest.h>

#include "Engine/App/Engine.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

/// A small screen of 64 x 64 pixels, 8 for each unit, drawn by the real renderer; shared, for
/// opening one takes long.
class SceneDrawingTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    _folder.emplace();
    _engine.emplace(Engine::Devices{OpenWindow({.width = 64, .height = 64, .offscreen = true})});
    Clock::UseTurnedTime(1'700'000'000'000);
  }
  static void TearDownTestSuite() {
    _engine.reset();
    _folder.reset();
  }

  void SetUp() override {
    _camera = SceneObject::Make("Camera")->Add<Camera>();
    _camera->SetSize(4);
  }
  void TearDown() override { World::Clear(); }

  /// A square of one colour.
  static Ref<SpriteRenderer> Add(const Color& color, Vector3 place, float size = 2,
                                 const Ref<SceneObject>& parent = nullptr) {
    Ref<SceneObject> object = SceneObject::Make("Square", parent);
    object->SetLocalPosition(place);
    auto renderer = object->Add<SpriteRenderer>();
    renderer->SetSprite(White());
    renderer->SetColor(color);
    renderer->SetSize({size, size});
    return renderer;
  }

  static std::shared_ptr<const Sprite> White() {
    Bitmap bitmap(2, 2);
    bitmap.pixels.assign(16, 255);
    return MakeSprite(bitmap, 0.5f);
  }

  void Draw() {
    _engine->RunFrame(1.0 / 60);
    _picture = DrawDevice::Current()->Capture();
  }

  /// The drawn colour at a point of the world.
  std::string ColorAt(float x, float y) const {
    const std::uint8_t* pixel =
        _picture.At(static_cast<int>(32 + x * 8), static_cast<int>(32 - y * 8));
    char text[10];
    std::snprintf(text, sizeof text, "%02x%02x%02x", pixel[0], pixel[1], pixel[2]);
    return text;
  }

  Ref<Camera> _camera;
  Bitmap _picture;

  static inline std::optional<TemporaryFolder> _folder;
  static inline std::optional<Engine> _engine;
};

constexpr Color kRed = Color::Hex(0xff0000), kGreen = Color::Hex(0x00ff00),
                kBlue = Color::Hex(0x0000ff);

TEST_F(SceneDrawingTest, OrdersByLayerOrderDistanceAndTree) {
  auto red = Add(kRed, {0, 0}), green = Add(kGreen, {0, 0});
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "00ff00") << "the later one in the tree covers the earlier";

  red->Object()->MoveToFront();
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");

  green->Object()->SetPosition({0, 0, -1});
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "00ff00") << "the nearer one covers the farther";

  red->SetOrder(1);
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");

  green->SetSortingLayer(Layers::Sorting("Effects"));
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "00ff00");

  green->Object()->Destroy();
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000") << "what is destroyed is not drawn any more";
}

TEST_F(SceneDrawingTest, CamerasSeeTheirLayersInOrderOfDepth) {
  Add(kRed, {0, 0});
  auto green = Add(kGreen, {0, 0});
  green->Object()->SetLayer(Layers::Render("Effects"));
  Add(kBlue, {0, 0})->SetSortingLayer(Layers::Sorting("UI"));
  auto second = SceneObject::Make("Second")->Add<Camera>();
  auto look = [](Camera& camera, float depth, const char* render, const char* sorting) {
    const FieldTable& fields = camera.GetClass().Fields();
    Reading reading;
    fields.Read(ValueMap{{"_depth", depth},
                         {"_size", 4},
                         {"_renderLayers", Value::MakeList({render})},
                         {"_sortingLayers", Value::MakeList({sorting})}},
                &camera, reading);
    camera.FieldsChanged();
  };
  look(*_camera, 1, "Effects", "Default");
  look(*second, 2, "Default", "Default");
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");
  look(*second, 0, "Default", "Default");
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "00ff00");
}

TEST_F(SceneDrawingTest, GroupsAndMasksHoldForAllBelowThem) {
  auto parent = SceneObject::Make("Group"), inner = SceneObject::Make("Inner", parent);
  Add(Color(), {0, 0}, 4, inner);
  parent->Add<RendererGroup>()->SetAlpha(0.5f);
  inner->Add<RendererGroup>()->SetTint(kRed);
  parent->Add<SpriteMask>()->SetSize({2, 2});
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "800000");
  EXPECT_EQ(ColorAt(1.5f, 0), "000000");
  parent->Get<SpriteMask>()->SetEnabled(false);
  parent->Get<RendererGroup>()->SetAlpha(1);
  Draw();
  EXPECT_EQ(ColorAt(1.5f, 0), "ff0000");
}

}  // namespace
