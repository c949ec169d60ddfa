#include "Engine/Interface/Layout.h"

#include <gtest/gtest.h>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class LayoutTest : public testing::Test {
 protected:
  /// The element's rectangle in its parent, from the parent's lower left, as "x y width height".
  static std::string PlaceOf(const Ref<SceneObject>& object) {
    auto rectangle = object->Get<Rectangle>(), above = object->Parent()->Get<Rectangle>();
    Vector2 low = object->LocalPosition().Flat() + rectangle->Area().Low() - above->Area().Low();
    Vector2 size = rectangle->Size();
    return Format("{0:0.#} {1:0.#} {2:0.#} {3:0.#}", low.x, low.y, size.x, size.y);
  }

  TestEngine _engine;
  Ref<Canvas> _canvas = MakeCanvas();
};

TEST_F(LayoutTest, AnElementIsMovedRightAfterItGotOtherAnchors) {
  auto element = MakeElement("{ rect: { width: 100, height: 100 } }", _canvas->Object());
  _engine.Step();
  element->Get<Rectangle>()->SetAnchors({0, 0}, {0, 0});
  element->Get<Rectangle>()->SetAnchoredPosition({60, 70});
  EXPECT_EQ(PlaceOf(element), "10 20 100 100");
}

TEST_F(LayoutTest, PlacesElements) {
  struct Case {
    const char *what, *notation, *a, *b = nullptr, *c = nullptr;
  };
  // Three children in a box of 400 x 300.
#define BOX(group, a, b, c) \
  "{ rect: { width: 400, height: 300 }, " group ", children: { A: " a ", B: " b ", C: " c " } }"
#define WISH(w, h) "{ LayoutElement: { preferredWidth: " #w ", preferredHeight: " #h " } }"
  const Case cases[] = {
      {"anchors",
       BOX("tag: ''", "{ rect: { left: 10, right: 20, height: 50, top: 5 } }",
           "{ rect: { anchor: 'bottom-right', width: 30, height: 40, x: -10 }, "
           "position: [0, 5, -1], scale: [2, 2, 1] }",
           "{ rect: 'fill' }"),
       "10 245 370 50", "360 5 30 40", "0 0 400 300"},
      {"a row keeps wishes",
       BOX("LineLayout: { spacing: [10, 0], padding: [5, 6, 7, 8] }", WISH(50, 20), WISH(60, 30),
           WISH(70, 40)),
       "5 272 50 20", "65 262 60 30", "135 252 70 40"},
      {"a row in the middle",
       BOX("LineLayout: { align: 'Middle' }", WISH(50, 20), WISH(60, 30), WISH(70, 40)),
       "110 140 50 20", "160 135 60 30", "220 130 70 40"},
      {"shares of what is left",
       BOX("LineLayout: { expandsHeight: true }", "{ LayoutElement: { preferredWidth: 100 } }",
           "{ LayoutElement: { flexibleWidth: 1 } }", "{ LayoutElement: { flexibleWidth: 2 } }"),
       "0 0 100 300", "100 0 100 300", "200 0 200 300"},
      {"too little room",
       BOX("LineLayout: { vertical: true }",
           "{ LayoutElement: { minHeight: 100, preferredHeight: 200 } }",
           "{ LayoutElement: { minHeight: 0, preferredHeight: 200 } }",
           "{ LayoutElement: { minHeight: 50, preferredHeight: 50 } }"),
       "0 150 0 150", "0 50 0 100", "0 0 0 50"},
      {"smallest sizes go before wishes and room",
       BOX("LineLayout: {}",
           "{ LayoutElement: { minWidth: 80, preferredWidth: 50, minHeight: 320 } }",
           "{ LineLayout: { padding: 30 }, children: { In: { LayoutElement: { minWidth: 200 } } } "
           "}",
           "{ LayoutElement: { minWidth: 90, minHeight: 40, preferredHeight: 20 } }"),
       "0 -20 80 320", "80 240 260 60", "340 260 90 40"},
      {"only places",
       BOX("LineLayout: { controlsWidth: false, controlsHeight: false, "
           "vertical: true, reversed: true }",
           "{ rect: { width: 10, height: 20 } }", "{ rect: { width: 30, height: 40 } }",
           "{ active: false, rect: { width: 50, height: 60 } }"),
       "0 240 10 20", "0 260 30 40"},
      {"as large as they look",
       BOX("LineLayout: { controlsWidth: false, controlsHeight: false, "
           "usesScale: true }",
           "{ scale: [0.5, 0.5, 1], rect: { width: 100, height: 100 } }",
           "{ rect: { width: 60, height: 60 } }", "{ LayoutElement: { ignored: true } }"),
       // `PlaceOf` ignores the scale of the first one, whose pivot is its middle.
       "-25 225 100 100", "50 240 60 60", "0 0 400 300"},
      {"a grid",
       BOX("GridLayout: { cell: [150, 100], spacing: [20, 10], align: 'Upper' }", "{}", "{}", "{}"),
       "40 200 150 100", "210 200 150 100", "40 90 150 100"},
      {"a grid whose only row is not full",
       BOX("GridLayout: { cell: [80, 50], align: 'Upper' }", "{}", "{}", "{}"), "80 250 80 50",
       "160 250 80 50", "240 250 80 50"},
      {"a grid by columns",
       BOX("GridLayout: { cell: [50, 50], rows: 2, columnsFirst: true }", "{}", "{}", "{}"),
       "0 250 50 50", "0 200 50 50", "50 250 50 50"},
      {"wrapped lines",
       BOX("FlowLayout: { spacing: [10, 10], align: 'Upper' }", WISH(200, 50), WISH(150, 70),
           WISH(300, 60)),
       "20 250 200 50", "230 230 150 70", "50 160 300 60"},
      {"as wide as the longest line",
       BOX("FlowLayout: { perLine: 2, align: 'UpperRight' }, SizeFitter: { width: true }",
           WISH(100, 50), WISH(80, 50), WISH(60, 50)),
       "0 250 100 50", "100 250 80 50", "120 200 60 50"},
      {"columns from the right",
       BOX("FlowLayout: { vertical: true, spacing: [10, 10], align: 'UpperRight' }", WISH(50, 200),
           WISH(40, 150), WISH(70, 60)),
       "350 100 50 200", "300 150 40 150", "270 80 70 60"},
      {"kept aspect",
       BOX("tag: ''", "{ AspectFitter: { aspect: 2 } }",
           "{ AspectFitter: { aspect: 2, mode: 'Cover' } }",
           "{ rect: { left: 0, right: 0, height: 1, top: 0, pivot: 'top' }, "
           "AspectFitter: { aspect: 4, mode: 'FromWidth' } }"),
       "0 50 400 200", "-100 0 600 300", "0 200 400 100"},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.what);
    Ref<SceneObject> box = MakeElement(test.notation, _canvas->Object());
    EXPECT_EQ(PlaceOf(box->Child(0)), test.a);
    if (test.b) EXPECT_EQ(PlaceOf(box->Child(1)), test.b);
    if (test.c) EXPECT_EQ(PlaceOf(box->Child(2)), test.c);
  }
}

TEST_F(LayoutTest, FitsContentsAndFollowsTheirChanges) {
  Ref<SceneObject> list = MakeElement(R"({
      rect: { width: 200, top: 0, height: 0, pivot: 'top' },
      LineLayout: { vertical: true, spacing: [0, 10], expandsWidth: true },
      SizeFitter: { height: true },
      children: {
        Row: { LineLayout: {}, children: { Cell: { LayoutElement: { preferredHeight: 50 } } } },
        Other: { LayoutElement: { preferredHeight: 30 } } } })",
                                      _canvas->Object());
  auto rectangle = list->Get<Rectangle>();
  EXPECT_EQ(rectangle->Height(), 90);
  list->Find("Row/Cell")->Get<LayoutElement>()->SetPreferred({0, 70});
  EXPECT_EQ(rectangle->Height(), 110) << "a change far below reaches the list";
  list->Find("Other")->SetActive(false);
  EXPECT_EQ(rectangle->Height(), 70);
  list->Find("Row")->Destroy();
  EXPECT_EQ(rectangle->Height(), 0);
  MakeElement("{ LayoutElement: { preferredHeight: 25 } }", list);
  EXPECT_EQ(rectangle->Height(), 25);
  list->Find("Other")->SetActive(true);
  EXPECT_EQ(PlaceOf(list), "440 1855 200 65");
}

TEST_F(LayoutTest, RectanglesFollowWhoeverMovesTheObject) {
  Ref<SceneObject> box = MakeElement(
      "{ rect: { width: 400, height: 300 }, children: { "
      "A: { rect: { right: 10, top: 10, width: 100, height: 100 } } } }",
      _canvas->Object());
  Ref<SceneObject> a = box->Child(0);
  auto rectangle = a->Get<Rectangle>();
  EXPECT_EQ(PlaceOf(a), "290 190 100 100");

  a->SetLocalPosition(a->LocalPosition() + Vector3(-50, 0));
  EXPECT_EQ(rectangle->AnchoredPosition(), Vector2(-110, -60));
  box->Get<Rectangle>()->SetWidth(500);
  EXPECT_EQ(PlaceOf(a), "340 190 100 100") << "still held to the right";
  rectangle->SetAnchoredPosition({-60, -60});
  EXPECT_EQ(PlaceOf(a), "390 190 100 100");

  Vector3 place = a->Position();
  a->SetParent(_canvas->Object());
  _engine.Step();
  EXPECT_NEAR(a->Position().x, place.x, 1e-4) << "keeps its place in the world";
  EXPECT_NEAR(a->Position().y, place.y, 1e-4);
}

TEST_F(LayoutTest, TheCanvasFillsItsCamerasView) {
  struct Case {
    int width, height;
    float match;
    Vector2 size;
  };
  for (const Case& test : {Case{1080, 1920, 0, {1080, 1920}}, Case{540, 1200, 0, {1080, 2400}},
                           Case{540, 1200, 1, {864, 1920}}, Case{1920, 1080, 0.5f, {1920, 1080}}}) {
    _engine.GetWindow().Resize(test.width, test.height);
    _canvas->SetReference({1080, 1920}, test.match);
    _canvas->GetCamera()->Object()->SetPosition({3, 4, -10});
    _engine.Step();
    auto rectangle = _canvas->Get<Rectangle>();
    EXPECT_NEAR(rectangle->Width(), test.size.x, 0.01);
    EXPECT_NEAR(rectangle->Height(), test.size.y, 0.01);
    Vector2 corner = _canvas->GetCamera()->WorldToScreen(rectangle->WorldCorners()[2]);
    EXPECT_NEAR(corner.x, test.width, 0.01);
    EXPECT_NEAR(corner.y, test.height, 0.01);
  }
}

class SizeListener : public Component {
  FIELDS(Component)

 public:
  int heard = 0;

 protected:
  void OnRectChanged() override { ++heard; }
};
REGISTER(SizeListener)

TEST_F(LayoutTest, TellsComponentsOfNewSizesOnly) {
  Ref<SceneObject> box = MakeElement(
      "{ rect: { width: 400, height: 300 }, children: { Filling: { SizeListener: {} }, "
      "Other: { rect: { width: 50, height: 50 }, SizeListener: {} } } }",
      _canvas->Object());
  _engine.Step();
  auto filling = box->Child(0)->Get<SizeListener>(), other = box->Child(1)->Get<SizeListener>();
  int before = other->heard;
  filling->heard = 0;
  box->Get<Rectangle>()->SetWidth(500);
  _engine.Step(2);
  EXPECT_EQ(filling->heard, 1);
  EXPECT_EQ(other->heard, before);
}

}  // namespace
