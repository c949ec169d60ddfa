#include "Engine/Interface/Canvas.h"

#include <cstdio>

#include "Engine/App/Engine.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TemporaryFolder.h"

namespace {

/// A canvas of 64 x 64 units and pixels, with the real renderer. It is opened once, because that
/// takes long.
class CanvasTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    _folder.emplace();
    _engine.emplace(Engine::Devices{OpenWindow({.width = 64, .height = 64, .offscreen = true})});
    Clock::UseTurnedTime(1'700'000'000'000);
    Assets::Put(typeid(Sprite), "test_frame", Frame());
  }
  static void TearDownTestSuite() {
    _engine.reset();
    _folder.reset();
  }

  void SetUp() override {
    _canvas = MakeCanvas();
    _canvas->SetReference({64, 64}, 0);
  }
  void TearDown() override { World::Clear(); }

  /// Red corners of 2 x 2 around a green middle, 6 x 6 in all.
  static std::shared_ptr<const Sprite> Frame() {
    Bitmap bitmap(6, 6);
    for (int i = 0; i < 36; ++i) {
      bool isMiddle = i % 6 / 2 == 1 || i / 12 == 1;
      std::uint8_t* pixel = bitmap.At(i % 6, i / 6);
      pixel[0] = isMiddle ? 0 : 255, pixel[1] = isMiddle ? 255 : 0, pixel[2] = 0, pixel[3] = 255;
    }
    auto sprite = std::make_shared<Sprite>(*MakeSprite(bitmap));
    sprite->slice = {2, 2, 2, 2};
    return sprite;
  }

  Ref<SceneObject> Add(const std::string& notation) {
    return MakeElement(notation, _canvas->Object());
  }

  /// The colours at points of the canvas, one letter each: red, green, blue, white or black.
  std::string Draw(std::initializer_list<Vector2> points) {
    _engine->RunFrame(1.0 / 60);
    Bitmap picture = DrawDevice::Current()->Capture();
    std::string colors;
    for (Vector2 point : points) {
      const std::uint8_t* pixel =
          picture.At(static_cast<int>(point.x), static_cast<int>(64 - point.y));
      int bits = (pixel[0] > 200) | (pixel[1] > 200) << 1 | (pixel[2] > 200) << 2;
      colors += "krgybmcw"[bits];
    }
    return colors;
  }

  Ref<Canvas> _canvas;
  static inline std::optional<TemporaryFolder> _folder;
  static inline std::optional<Engine> _engine;
};

TEST_F(CanvasTest, DrawsPicturesInEveryFill) {
  struct Case {
    const char *image, *colors;  // at the middles of left, right, bottom and top
  };
  for (const Case& test : {
           Case{"", "bbbb"},
           {"fill: 'Left', fillAmount: 0.4", "bkkk"},
           {"fill: 'Right', fillAmount: 0.4", "kbkk"},
           {"fill: 'Bottom', fillAmount: 0.4", "kkbk"},
           {"fill: 'Top', fillAmount: 0.4", "kkkb"},
           {"fill: 'Radial', fillAmount: 0.6", "kbbk"},
           {"fill: 'Radial', fillAmount: 0.6, clockwise: false", "bkbb"},
           {"fill: 'Radial', fillAmount: 0", "kkkk"},
       }) {
    auto element =
        Add(std::string("{ rect: 'fill', color: '#0000FF', Image: { ") + test.image + " } }");
    EXPECT_EQ(Draw({{4, 33}, {60, 33}, {31, 4}, {31, 60}}), test.colors) << test.image;
    element->Destroy();
  }
}

TEST_F(CanvasTest, StretchesPicturesBetweenTheirCorners) {
  Add("{ rect: { width: 40, height: 20 }, sprite: 'test_frame' }");
  // Just inside the left corners, just beyond them, outside.
  EXPECT_EQ(Draw({{13, 23.5f}, {13, 41.5f}, {30, 23.5f}, {32, 32}, {11, 32}}), "rrggk");
}

TEST_F(CanvasTest, DrawsInTreeOrderWithGroupsMasksAndWorldPictures) {
  Ref<SceneObject> panel = Add(R"({ rect: 'fill', CanvasGroup: {}, children: {
      Back: { rect: 'fill', color: '#FF0000', Image: {} },
      Window: { rect: { left: 0, width: 32 }, Mask: {}, children: {
        Wide: { rect: { left: 16, width: 48 }, color: '#0000FF', Image: {} } } },
      Front: { rect: { bottom: 0, height: 16 }, children: {
        Badge: { rect: 'fill', color: '#00FF00', Image: {} } } } } })");
  auto colors = [&] { return Draw({{8, 40}, {24, 40}, {40, 40}, {24, 8}}); };
  EXPECT_EQ(colors(), "rbrg");

  auto renderer = SceneObject::Make("Spark", panel->Find("Window"))->Add<SpriteRenderer>();
  renderer->SetSprite(Asset<Sprite>("test_frame"));
  renderer->SetSize({200, 200});  // its middle is green
  EXPECT_EQ(colors(), "ggrg") << "a renderer of the world has its turn in the tree, and is masked";
  renderer->Object()->Destroy();

  auto badge = panel->Find("Front/Badge")->Add<Canvas>();
  badge->SetOwnSorting(true);
  panel->Get<CanvasGroup>()->SetAlpha(0);
  EXPECT_EQ(colors(), "kkkg") << "a canvas with its own sorting leaves the group";
  badge->SetOrder(-1);
  panel->Get<CanvasGroup>()->SetAlpha(1);
  EXPECT_EQ(colors(), "rbrb") << "and is drawn by its own order";
}

TEST_F(CanvasTest, AGreyGroupHidesWhatIsBehindIt) {
  Add("{ rect: 'fill', color: '#00FF00', Image: {} }");
  Add("{ rect: 'fill', CanvasGroup: { grey: 1 }, children: {"
      "  Face: { rect: { left: 0, width: 32 }, color: '#FF0000', Image: {} } } }");
  EXPECT_EQ(Draw({{8, 32}, {48, 32}}), "kg");
}

TEST_F(CanvasTest, ARowThatIsFarFromTheViewIsNotDrawn) {
  Ref<SceneObject> row =
      Add(R"({ rect: { width: 64, height: 64 }, CanvasGroup: { onlyNearView: true },
      children: { Tail: { rect: { width: 64, height: 64 }, color: '#FF0000', Image: {} } } })");
  auto colorWithRowAt = [&](float y) {
    row->Get<Rectangle>()->SetAnchoredPosition({0, y});
    row->Find("Tail")->Get<Rectangle>()->SetAnchoredPosition({0, -y});  // hangs into view
    return Draw({{32, 32}});
  };
  EXPECT_EQ(colorWithRowAt(500), "r");
  EXPECT_TRUE(Elements::At({32, 32}));
  EXPECT_EQ(colorWithRowAt(900), "k");
  EXPECT_EQ(colorWithRowAt(-900), "k");
  EXPECT_FALSE(Elements::At({32, 32}));
}

TEST_F(CanvasTest, DrawsTextsOnTheInterfaceAndInTheWorld) {
  // A bar fills the middle of its box.
  auto text =
      Add("{ rect: 'fill', literal: '|', color: '#0000FF', Text: { size: 60 } }")->Get<Text>();
  EXPECT_EQ(Draw({{32, 32}, {8, 32}}), "bk");
  text->SetVisibleCharacters(0);
  EXPECT_EQ(Draw({{32, 32}}), "k");

  // The camera sees 10 units. This text is 9 high, and 2.5 left of the middle.
  Ref<SceneObject> sign = MakeElement(
      "{ position: [-2.5, 0, 0], scale: [0.1, 0.1, 1], rect: { width: 40, height: 90 }, Canvas: "
      "{}, "
      "literal: '|', color: '#FF0000', Text: { size: 90 } }",
      nullptr);
  EXPECT_EQ(Draw({{16, 32}, {32, 32}}), "rk");
}

TEST_F(CanvasTest, TouchesReachTheTopmostElementThatTakesThem) {
  Ref<SceneObject> panel = Add(R"({ rect: 'fill', CanvasGroup: {}, children: {
      Back: { rect: 'fill', Image: {} },
      Window: { rect: { left: 0, width: 32 }, Mask: {}, children: {
        Wide: { rect: { left: 16, width: 48 }, TouchArea: {} } } },
      Pattern: { rect: 'fill', Image: { takesTouches: false } },
      Front: { rect: { bottom: 0, height: 16 }, CanvasGroup: { ignoresParents: true }, children: {
        Badge: { rect: 'fill', Image: {} } } } } })");
  auto names = [&] {
    std::string names;
    for (Vector2 point : {Vector2{8, 40}, {24, 40}, {40, 40}, {24, 8}}) {
      Ref<Graphic> found = Elements::At(point);
      names += (found ? found->Object()->Name() : "-") + " ";
    }
    return names;
  };
  Ref<SceneObject> badge = panel->Find("Front/Badge");
  EXPECT_EQ(names(), "Back Wide Back Badge ");
  panel->Get<CanvasGroup>()->SetTakesTouches(false);
  EXPECT_EQ(names(), "- - - Badge ") << "its group ignores those above";
  badge->Parent()->Get<CanvasGroup>()->SetIgnoresParents(false);
  EXPECT_EQ(names(), "- - - - ");
  badge->Add<Canvas>()->SetOwnSorting(true);
  EXPECT_EQ(names(), "- - - Badge ") << "a canvas with its own sorting leaves the groups above";

  panel->Get<CanvasGroup>()->SetTakesTouches(true);
  panel->Get<CanvasGroup>()->SetInteractable(false);
  EXPECT_TRUE(Elements::IsInteractable(*badge));
  EXPECT_FALSE(Elements::IsInteractable(*panel->Find("Window/Wide")));
  badge->Get<Canvas>()->SetOrder(-1);
  EXPECT_EQ(names(), "Back Wide Back Wide ");
  badge->Get<Canvas>()->SetOrder(1);
  badge->SetLocalScale({});
  EXPECT_EQ(names(), "Back Wide Back Wide ") << "what has shrunk to nothing takes no touch";
}

}  // namespace
