#include <gtest/gtest.h>

#include "Engine/Input/Fingertip.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Tooltips/IStubbedTooltip.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

using Side = TooltipController::TooltipLocation;

class TooltipTest : public testing::Test {
 protected:
  TooltipTest() {
    Scenes::Load("Stage");
    _engine.Step();
    _canvas = World::FindByName("Canvas");
    _tooltips = Templates::Make<TooltipController>("Tooltips", _canvas);
    _anchor = Templates::Make<Rectangle>("IconButton", _canvas);
    _engine.Step();
  }

  Ref<SceneObject> Show(Side side, const char* tooltip, float closesAfter = 0,
                        const TooltipController::Init& init = {}) {
    Ref<SceneObject> shown;
    _tooltips->ShowTooltipAtPlaceholderPosition(
        side, Asset<Template>(tooltip), _anchor,
        [&](const Ref<SceneObject>& made) {
          shown = made;
          made->GetBelow<Text>()->SetText("A sentence that needs some room");
          if (init) init(made);
        },
        36, true, closesAfter);
    _engine.Step();
    return shown;
  }
  /// The element's rectangle in the canvas's own units.
  Rect Box(const Ref<SceneObject>& element) const {
    auto corners = element->Get<Rectangle>()->WorldCorners();
    Vector2 a = _canvas->ToLocal(corners[0]).Flat(), b = _canvas->ToLocal(corners[2]).Flat();
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)};
  }

  TestEngine _engine;
  Fingertip _finger{_engine};
  Ref<SceneObject> _canvas;
  Ref<TooltipController> _tooltips;
  Ref<Rectangle> _anchor;
};

TEST_F(TooltipTest, StaysOnTheScreenAndPointsAtWhatItExplains) {
  struct Case {
    Side side;
    const char* tooltip;
    Vector2 anchor;
  };
  const Case cases[] = {
      {Side::Top, "Tooltip", {0, 0}},          {Side::Top, "Tooltip", {-470, 0}},
      {Side::Top, "Tooltip", {470, 0}},        {Side::Bottom, "TooltipBelow", {-470, 300}},
      {Side::Left, "TooltipLeft", {300, 880}}, {Side::Right, "TooltipRight", {-300, -880}},
  };
  for (const Case& at : cases) {
    _anchor->SetAnchoredPosition(at.anchor);
    Ref<SceneObject> tooltip = Show(at.side, at.tooltip);
    _engine.StepSeconds(0.5);  // its entrance is over
    Rect box = Box(tooltip), anchor = Box(_anchor->Object());
    Rect tip = Box(tooltip->As<IStubbedTooltip>()->Stub()->Object());
    EXPECT_TRUE(box.x >= -540.5f && box.Right() <= 540.5f) << at.tooltip << at.anchor.x;
    EXPECT_TRUE(box.y >= -960.5f && box.Top() <= 960.5f) << at.tooltip << at.anchor.y;
    EXPECT_FALSE(box.Overlaps(anchor)) << at.tooltip;
    bool isBeside = at.side == Side::Left || at.side == Side::Right;
    Vector2 off = tip.Center() - anchor.Center();
    EXPECT_LT(std::abs(isBeside ? off.y : off.x), 12) << at.tooltip << at.anchor.x;
  }
}

TEST_F(TooltipTest, GoesWithTheNextTouchTheNextTooltipOrItsTime) {
  Ref<SceneObject> touched = Show(Side::Top, "Tooltip");
  _finger.Tap(Vector2{20, 20});
  EXPECT_FALSE(touched);

  Ref<SceneObject> replaced = Show(Side::Top, "Tooltip", 0.5f);
  Ref<SceneObject> timed = Show(Side::Top, "Tooltip", 1);
  EXPECT_FALSE(replaced);
  _engine.StepSeconds(0.7);
  EXPECT_TRUE(timed) << "the first one's time is not its own";
  _engine.StepSeconds(0.5);
  EXPECT_FALSE(timed);

  Ref<SceneObject> lasting = Show(Side::Top, "Tooltip", 0, [this](const Ref<SceneObject>&) {
    _tooltips->SetDestroyOnTap(false);
  });
  _finger.Tap(Vector2{20, 20});
  EXPECT_TRUE(lasting);
}

TEST_F(TooltipTest, OneThatStaysFollowsItsElementWhenTheScreenTurns) {
  Ref<SceneObject> shown;
  auto stays = [&](bool isLasting) {
    return [&, isLasting](const Ref<SceneObject>& made) {
      shown = made;
      _tooltips->SetDestroyOnTap(!isLasting);
    };
  };
  for (bool isLasting : {true, false}) {
    _anchor->SetAnchoredPosition({0, 300});
    _tooltips->ShowTooltipAtPlaceholderPosition(Side::Top, Asset<Template>("Tooltip"), _anchor,
                                                stays(isLasting));
    _engine.StepSeconds(0.5);
    Ref<SceneObject> before = shown;
    _anchor->SetAnchoredPosition({0, -300});
    Events::Raise(UIOrientationChangedEvent());
    _engine.StepSeconds(0.5);
    EXPECT_EQ(static_cast<bool>(shown), isLasting) << "another touch ends it anyway";
    if (!isLasting) continue;
    EXPECT_NE(shown, before);
    EXPECT_LT(Box(shown).y, 0);
  }
  _tooltips->DestroyExistingTooltips();
  Events::Raise(UIOrientationChangedEvent());
  EXPECT_FALSE(shown);
}

TEST(TooltipOverPopupTest, GoesWhenThePopupHasClosed) {
  TestInterfaceRoot game;
  game.Show<RateOurGamePopupController>();
  Ref<SceneObject> tooltip;
  TooltipController::Instance()->ShowTooltipAtTapPosition(
      Asset<Template>("Tooltip"), 0, [&](const Ref<SceneObject>& made) { tooltip = made; });
  game.Step();
  ASSERT_TRUE(tooltip);
  game.PressBack();
  EXPECT_FALSE(tooltip);
}

TEST_F(TooltipTest, ABubbleIsSharedByItsButtons) {
  auto bubble = Templates::Make<ToolTipAddon>("Bubble", _canvas);
  _engine.Step(2);
  auto isShown = [&](const char* activator) {
    bubble->OnSharedToolTip(activator);
    _engine.StepSeconds(0.5);
    return bubble->Get<CanvasGroup>()->Alpha() > 0.5f;
  };
  EXPECT_TRUE(isShown("one"));
  EXPECT_TRUE(isShown("other"));
  EXPECT_FALSE(isShown("other"));
  EXPECT_TRUE(isShown("other"));
  Events::Raise(ToolTipPressedEvent());
  _engine.Step(2);
  EXPECT_EQ(bubble->Get<CanvasGroup>()->Alpha(), 0);
  bubble->ToggleToolTip(false);
  EXPECT_FALSE(isShown("one"));
}

}  // namespace
