#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

/// A popup on a screen that is turned on its side and back.
class WideLayoutTest : public testing::Test {
 protected:
  void Make(const char* json) {
    ContentFiles::Add("test", {{"Templates/TestPopup.json", json}});
    _popup = Templates::Make("TestPopup", _game.canvas->GetPopupTransform(false));
    _game.StepSeconds(0.5);
  }
  void Turn(int width, int height) {
    _game.GetWindow().Resize(width, height);
    _game.Report({.kind = WindowEvent::Kind::Resized});
    _game.StepSeconds(0.1);
  }
  Rect AreaOf(const char* name) const {
    Ref<SceneObject> object = _popup->Find(name);
    Rect own = object->Get<Rectangle>()->Area();
    return Rect::Between(Elements::ToScreen(*object, own.Low()),
                         Elements::ToScreen(*object, own.High()));
  }

  TestInterfaceRoot _game;
  Ref<SceneObject> _popup;
};

constexpr const char* HighPopup = R"({ "extends": "Popup", "rect": { "height": 1100 }, "children": {
  "Message": { "rect": { "top": 0, "height": 160 } },
  "Picture": { "rect": { "top": 180, "height": 700 } },
  "Buttons": { "children": { "Okay": { "rect": { "bottom": 0, "width": 440, "height": 150 } } } } } })";

TEST_F(WideLayoutTest, AHighPopupFoldsBesideItsPictureAndBack) {
  Make(HighPopup);
  std::vector<Rect> upright;
  const std::vector<const char*> parts{"Message", "Picture", "Buttons/Okay", "Panel"};
  for (const char* part : parts) upright.push_back(AreaOf(part));

  Turn(1920, 1080);
  Rect message = AreaOf("Message"), picture = AreaOf("Picture"), okay = AreaOf("Buttons/Okay"),
       panel = AreaOf("Panel");
  EXPECT_LT(picture.Right(), message.x);
  EXPECT_GT(message.y, okay.Top());
  EXPECT_LT(picture.Right(), okay.x);
  for (const Rect& part : {message, picture, okay})
    EXPECT_TRUE(panel.Contains(part.Low()) && panel.Contains(part.High()));
  EXPECT_GT(picture.height, 500) << "all of it has become larger than it was";

  Turn(1080, 1920);
  for (std::size_t i = 0; i < parts.size(); ++i) {
    Rect now = AreaOf(parts[i]);
    EXPECT_NEAR(now.x, upright[i].x, 1) << parts[i];
    EXPECT_NEAR(now.y, upright[i].y, 1) << parts[i];
    EXPECT_NEAR(now.width, upright[i].width, 1) << parts[i];
    EXPECT_NEAR(now.height, upright[i].height, 1) << parts[i];
  }
}

TEST_F(WideLayoutTest, AQuestionThatComesOnItsSideHoldsItsButtons) {
  Turn(1920, 1080);
  AskBeforeHarm("Okay", "Okay", {});
  _game.StepSeconds(1);
  _popup = UIManager::Instance()->GetActivePopup<MessagePopupController>()->Object();
  const Rect panel = AreaOf("Panel");
  for (const char* button : {"Buttons/Confirm", "Buttons/Dismiss"}) {
    const Rect area = AreaOf(button);
    EXPECT_TRUE(panel.Contains(area.Low()) && panel.Contains(area.High())) << button;
  }
}

TEST_F(WideLayoutTest, APopupLiesInTheMiddleWithItsFrame) {
  Make(R"({ "extends": "Popup", "rect": { "height": 300, "y": -260 } })");
  float upright = AreaOf("Panel").y;
  Turn(1920, 1080);
  Rect ribbon = AreaOf("Ribbon"), panel = AreaOf("Panel");
  EXPECT_NEAR(1080 - ribbon.Top(), panel.y, 2);
  Turn(1080, 1920);
  EXPECT_NEAR(AreaOf("Panel").y, upright, 1);
}

TEST_F(WideLayoutTest, AnElementHasOtherValuesOnItsSide) {
  Make(R"({ "rect": {}, "children": { "Neighbours": {
    "active": false, "rect": { "top": 10, "width": 500, "height": 100 }, "LineLayout": { "vertical": true },
    "OnItsSide": { "rect": { "left": 20, "width": 300, "height": 200 },
                   "fields": { "active": true, "LineLayout.vertical": false, "scale": [0.5, 0.5] } } } } })");
  Ref<SceneObject> neighbours = _popup->Find("Neighbours");
  for (int turn = 0; turn < 2; ++turn) {
    Turn(1920, 1080);
    EXPECT_TRUE(neighbours->IsActive());
    EXPECT_EQ(neighbours->Get<Rectangle>()->Size(), (Vector2{300, 200}));
    EXPECT_EQ(neighbours->LocalScale().x, 0.5f);
    Turn(1080, 1920);
    EXPECT_FALSE(neighbours->IsActive());
    EXPECT_EQ(neighbours->Get<Rectangle>()->Size(), (Vector2{500, 100}));
    EXPECT_EQ(neighbours->LocalScale().x, 1);
  }
}

TEST_F(WideLayoutTest, ASingleRowHasTheRoomOfAListOnItsSide) {
  Make(
      R"({ "rect": {}, "children": { "Window": { "rect": { "width": 800, "height": 500 }, "children": { "Rows": {
    "rect": { "width": 400 }, "LineLayout": { "vertical": true }, "SizeFitter": { "height": true },
    "ScaleFitter": { "smallest": 1 },
    "WithSingleRow": { "rows": ".", "rect": { "width": 400 },
                       "fields": { "ScaleFitter.smallest": 0, "ScaleFitter.largest": 1.5 } },
    "children": { "Low": { "LayoutElement": { "preferredHeight": 300 } },
                  "High": { "active": false, "LayoutElement": { "preferredHeight": 1000 } } } } } } } })");
  Ref<SceneObject> rows = _popup->Find("Window/Rows");
  auto show = [&](bool low, bool high) {
    rows->Find("Low")->SetActive(low);
    rows->Find("High")->SetActive(high);
    _game.StepSeconds(0.1);
    return rows->LocalScale().x;
  };
  EXPECT_EQ(show(true, false), 1) << "upright";
  Turn(1920, 1080);
  EXPECT_NEAR(show(true, false), 1.5f, 0.01f);
  EXPECT_NEAR(show(false, true), 0.5f, 0.01f) << "nothing of it is cut";
  EXPECT_EQ(show(true, true), 1) << "two scroll";
}

}  // namespace
