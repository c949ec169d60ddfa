#include "Scripts/Quests/Tutorials/CanvasPlace.h"
#include "Scripts/Quests/Tutorials/ClearPlace.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Quests/TestLesson.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

TEST(MessagePlaceTest, ABoxStandsBesideWhatItExplains) {
  const Rect screen{-540, -960, 1080, 1920};
  const struct {
    Rect other;
    bool moves;
  } cases[] = {
      {{-100, -100, 200, 200}, true}, {{-540, -960, 1080, 900}, true}, {{0, 500, 9, 9}, false}};
  for (const auto& [other, moves] : cases) {
    Vector2 place = BoxToPlace({{800, 400}, {}, screen, {other}}).FindClearPlace();
    EXPECT_EQ(place != Vector2(), moves);
    EXPECT_FALSE(
        Rect::Between(place - Vector2{400, 200}, place + Vector2{400, 200}).Overlaps(other));
    EXPECT_LE(std::abs(place.y) + 200, 960);
  }
}

TEST(MessagePlaceTest, HandAndMessageStayWhenTheScreenIsTurned) {
  TestInterfaceRoot interface;
  Ref<SceneObject> button = Templates::Make("PrimaryButton", interface.canvas->GetHUDTransform());
  button->Get<Rectangle>()->SetAnchors({1, 0}, {1, 0});
  button->Get<Rectangle>()->SetAnchoredPosition({-300, 200});
  Ref<Graph> graph = RunActions(
      R"([{"AddSceneObjectToScrim": {"scrimObject": "/GameCanvas/HUD/PrimaryButton"}},
          {"AddFTUEHand": {"rootObject": "/GameCanvas/HUD/PrimaryButton", "nonCanvasRootObject": true, "useScrim": true,
                           "handInstance": "$Hand"}},
          {"OpenFTUEMessagePopup": {"clickToClose": false, "createNewScrimLayer": false,
                                    "PortraitPosition": [0, -700], "LandscapePosition": [400, -300]}},
          {"WaitForPopupEvent": {"eventType": "ClosePopup"}}])",
      R"({"Hand": null})");
  interface.StepSeconds(1);
  for (auto [width, height] : {std::pair(1080, 1920), {1920, 1080}}) {
    interface.GetWindow().Resize(width, height);
    interface.StepSeconds(1);
    Rect target = CanvasPlace::AreaOf(*button);
    EXPECT_TRUE(target.Contains(CanvasPlace::PointOf(*graph->GetObject("Hand")))) << width;
    auto message = interface.manager->GetActivePopup<FTUEDialoguePopup>();
    ASSERT_TRUE(message);
    EXPECT_FALSE(CanvasPlace::AreaOf(*message->Object()->Find("Box")).Overlaps(target)) << width;
  }
}

}  // namespace
