#include "Engine/Drawing/SceneDrawing.h"

#include <cstdio>

#include <gtest/gtest.h>

#include "Engine/App/Engine.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Drawing/StretchedSprite.h"
#include "Engine/Drawing/TrailRenderer.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

/// A screen of 64 x 64 pixels, 8 for each unit, with the real renderer. It is opened once, because
/// that takes long.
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

constexpr Color Red = Color::Hex(0xff0000), Green = Color::Hex(0x00ff00),
                Blue = Color::Hex(0x0000ff);

TEST_F(SceneDrawingTest, OrdersByLayerOrderDistanceAndTree) {
  auto red = Add(Red, {0, 0}), green = Add(Green, {0, 0});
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

  red->Object()->SetActive(false);
  Draw();
  red->SetSortingLayer(Layers::Sorting("Effects"));
  red->Object()->SetActive(true);
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000") << "what was hidden comes back in its new place";

  green->Object()->Destroy();
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000") << "what is destroyed is not drawn any more";
}

TEST_F(SceneDrawingTest, CamerasSeeTheirLayersInOrderOfDepth) {
  Add(Red, {0, 0});
  auto green = Add(Green, {0, 0});
  green->Object()->SetLayer(Layers::Render("Effects"));
  Add(Blue, {0, 0})->SetSortingLayer(Layers::Sorting("UI"));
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
  inner->Add<RendererGroup>()->SetTint(Red);
  parent->Add<SpriteMask>()->SetSize({2, 2});
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "800000");
  EXPECT_EQ(ColorAt(1.5f, 0), "000000");
  parent->Get<SpriteMask>()->SetEnabled(false);
  parent->Get<RendererGroup>()->SetAlpha(1);
  Draw();
  EXPECT_EQ(ColorAt(1.5f, 0), "ff0000");
}

TEST_F(SceneDrawingTest, AGroupCanBeSortedAsOne) {
  auto group = SceneObject::Make("Group");
  Add(Red, {0, 0}, 2, group)->SetOrder(5);
  Add(Green, {0, 0}, 2, group)->SetOrder(4);
  Add(Blue, {0, 0})->SetOrder(1);
  group->Add<RendererGroup>()->SortAsOne(0, 0);
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "0000ff");
  group->Get<RendererGroup>()->SortAsOne(0, 2);
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");
}

TEST_F(SceneDrawingTest, ThingsOnTheGroundCoverEachOtherByTheirFeetOnEveryRenderLayer) {
  auto front = SceneObject::Make("Front"), back = SceneObject::Make("Back");
  front->SetPosition({0, -0.5f});
  back->SetPosition({0, 0.5f});
  Add(Red, {0, 0}, 2, front);
  Add(Green, {0, 0}, 2, back)->SetOrder(5);
  for (const auto& thing : {front, back}) thing->Add<IsoObject>();
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");
  EXPECT_EQ(ColorAt(0, 1), "00ff00");
  for (const auto& thing : {front, back}) thing->SetLayer(Layers::Render("Scrim"), true);
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000") << "lifted above the darkness";
}

TEST_F(SceneDrawingTest, CamerasConvertThereAndBack) {
  _camera->Object()->SetPosition({2, 1, -10});
  _camera->Object()->SetRotation(Quaternion::Euler(0, 0, 90));
  EXPECT_NEAR(Distance(_camera->WorldToScreen({2, 1, 3}), {32, 32}), 0, 1e-4);
  Vector2 right = _camera->WorldToViewport({2, 5});
  EXPECT_NEAR(right.x, 1, 1e-5);
  EXPECT_NEAR(right.y, 0.5f, 1e-5);
  Vector3 back = _camera->ScreenToWorld(_camera->WorldToScreen({-1, 2.5f}));
  EXPECT_NEAR(back.x, -1, 1e-5);
  EXPECT_NEAR(back.y, 2.5f, 1e-5);
  EXPECT_NEAR(back.z, -10, 1e-5) << "at the camera's own distance";
}

/// A picture of 3 x 3 pixels whose corners are red, its edges green and its middle blue.
Sprite FrameSprite() {
  Bitmap bitmap(3, 3);
  for (int y = 0; y < 3; ++y) {
    for (int x = 0; x < 3; ++x) {
      int middles = (x == 1) + (y == 1);
      std::uint8_t* pixel = bitmap.At(x, y);
      pixel[middles] = pixel[3] = 255;
    }
  }
  Sprite sprite = *MakeSprite(bitmap);
  sprite.texture = MakeTexture(*DrawDevice::Current(), bitmap, false);
  sprite.slice = {1, 1, 1, 1};
  return sprite;
}

TEST_F(SceneDrawingTest, NinePartsKeepTheirCornersAndFillInPart) {
  auto draw = [&](auto call) {
    DrawList list;
    Painter painter(list, _camera->ToPixels());
    call(painter, FrameSprite());
    DrawDevice::Current()->Draw(list, {0, 0, 0, 1});
    _picture = DrawDevice::Current()->Capture();
  };
  Rect area{-4, -4, 8, 8};
  draw([&](Painter& painter, const Sprite& sprite) { painter.Draw(sprite, {}, area, {}); });
  EXPECT_EQ(ColorAt(-3.2f, 3.2f), "ff0000");
  EXPECT_EQ(ColorAt(-2.8f, 3.2f), "00ff00");
  EXPECT_EQ(ColorAt(2.8f, -2.8f), "0000ff");
  EXPECT_EQ(ColorAt(3.2f, -2.8f), "00ff00");

  draw([&](Painter& painter, const Sprite& sprite) {
    painter.DrawPart(sprite, {}, area, {0, 0, 0.75f, 1}, {});
  });
  EXPECT_EQ(ColorAt(-3.2f, 3.2f), "ff0000");
  EXPECT_EQ(ColorAt(1.8f, 0), "0000ff");
  EXPECT_EQ(ColorAt(2.2f, 0), "000000");

  draw([&](Painter& painter, const Sprite& sprite) {
    painter.DrawSector(sprite, {}, area, -180, 90, {});
  });
  EXPECT_EQ(ColorAt(2, 2), "0000ff");
  EXPECT_EQ(ColorAt(-2, -2), "0000ff");
  EXPECT_EQ(ColorAt(-2, 2), "000000");
}

TEST_F(SceneDrawingTest, AMovedPictureComesInOnTheOtherSide) {
  Sprite stripes = FrameSprite();  // red, green, red at its upper edge
  stripes.slice = {};
  Material material;
  material.offset = {-0.75f, 0};
  DrawList list;
  Painter painter(list, _camera->ToPixels());
  painter.Draw(stripes, {}, {-4, -4, 8, 8}, {}, &material);
  DrawDevice::Current()->Draw(list, {0, 0, 0, 1});
  _picture = DrawDevice::Current()->Capture();
  EXPECT_EQ(ColorAt(-3.2f, 3.2f), "00ff00");
  EXPECT_EQ(ColorAt(0, 3.2f), "ff0000");
  EXPECT_EQ(ColorAt(3.2f, 3.2f), "ff0000") << "what left on the other side";
}

TEST_F(SceneDrawingTest, MaterialsColourOneOrAllThatShareThem) {
  auto left = Add(Color::Hex(0x800000), {-2, 0}), right = Add(Color::Hex(0x800000), {2, 0});
  auto sheen = Assets::Get<Material>("Sheen");
  left->SetMaterial(sheen);
  right->SetMaterial(sheen);
  left->OwnMaterial().SetNumber("amount", 0.5f);
  left->OwnMaterial().SetColor("tint", Green);
  Draw();
  EXPECT_EQ(ColorAt(-2, 0).substr(0, 2), "80");
  EXPECT_GT(ColorAt(-2, 0).substr(2, 2), "d0") << "the light stands in the middle";
  EXPECT_EQ(ColorAt(-2.9f, -0.9f), "800000");
  EXPECT_EQ(ColorAt(2, 0), "800000") << "the shared material has not changed";
}

TEST_F(SceneDrawingTest, BeamsReachFromPointToPointAsFarAsTheyHaveCome) {
  auto beam = SceneObject::Make("Beam")->Add<StretchedSprite>();
  beam->SetSprite(White());
  beam->SetWidth(1);
  beam->SetEnds(Vector3(-3, -3), Vector3(3, 3));
  beam->SetShare(0.75f);
  Draw();
  EXPECT_EQ(ColorAt(-2.5f, -2.5f), "ffffff");
  EXPECT_EQ(ColorAt(1, 1), "ffffff");
  EXPECT_EQ(ColorAt(2.2f, 2.2f), "000000");
  EXPECT_EQ(ColorAt(1, -1), "000000");
}

TEST_F(SceneDrawingTest, TrailsFollowTheirObjectAndFade) {
  auto trail = SceneObject::Make("Comet")->Add<TrailRenderer>();
  trail->SetWidth(1);
  trail->SetTime(0.2f);
  for (int i = 0; i <= 24; ++i) {
    trail->Object()->SetPosition({-3 + i * 0.25f, 0});
    Draw();
  }
  EXPECT_EQ(ColorAt(2.5f, 0), "ffffff");
  EXPECT_EQ(ColorAt(1, 0), "ffffff");
  EXPECT_EQ(ColorAt(-0.5f, 0), "000000") << "passed more than 0.2 s ago";
  trail->Clear();
  trail->Object()->SetPosition({-3, -3});
  Draw();
  EXPECT_EQ(ColorAt(1, 0), "000000");
}

TEST_F(SceneDrawingTest, FramesAndPicturesBecomeOneAnother) {
  Add(Red, {0, 0}, 8);
  Task<Bitmap> capture = SceneDrawing::Capture();
  _engine->RunFrame(1.0 / 60);
  _engine->RunFrame(1.0 / 60);
  ASSERT_FALSE(capture.IsRunning());
  auto picture = Add(Color(), {0, 0}, 4);
  picture->SetSprite(MakeSprite(capture.Result()));
  picture->SetSortingLayer(Layers::Sorting("UI"));
  Draw();
  EXPECT_EQ(ColorAt(0, 0), "ff0000");
}

}  // namespace
