#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

class ToySettingsPopupController : public PopupController {
  FIELDS(PopupController)
};
REGISTER(ToySettingsPopupController)

class ToyHUD : public InteractableUIElement {
  FIELDS(InteractableUIElement)
};
REGISTER(ToyHUD)

class InteractableAnalyticsTest : public testing::Test {
 protected:
  InteractableAnalyticsTest() {
    ContentFiles::Add("toys", {{"Templates/ToySettingsPopupController.json", R"({
      "extends": "Popup", "ToySettingsPopupController": {}, "children": {
        "Btn_Later": { "extends": "PrimaryButton", "active": false, "rect": { "bottom": 0 } },
        "Tog_Music": { "extends": "Toggle", "Toggle": { "on": true } },
        "Tog_Sound": { "extends": "Toggle" },
        "More": { "children": { "Tog_Music": { "extends": "Toggle", "Toggle": { "on": true } } } } } })"},
                               {"Templates/ToyHUD.json", R"({ "rect": {}, "ToyHUD": {},
      "InteractableAnalytics": {} })"}});
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const ValueMap& record) {
      if (type == AnalyticsEventType::gui_interaction) records.push_back(WriteJson(record));
    });
  }
  ~InteractableAnalyticsTest() override { AnalyticsManager::SetRecorder({}); }

  TestInterfaceRoot game;
  Fingertip finger{game};
  std::vector<std::string> records;
};

TEST_F(InteractableAnalyticsTest,
       APopupTellsThatItComesWhatIsClickedAndHowItsSwitchesStandWhenItGoes) {
  auto popup = game.Show<ToySettingsPopupController>();
  popup->Object()->Find("Btn_Later")->SetActive(true);
  finger.Tap("Btn_Later");
  finger.Tap("Close");
  game.StepSeconds(1);
  EXPECT_THAT(
      records,
      testing::ElementsAre(
          R"({"interaction":"show","gui_class":"toysettings","gui_type":"popup"})",
          R"({"interaction":"gui_click","gui_class":"toysettings","gui_type":"popup","gui_clicks":"later"})",
          R"({"interaction":"gui_click","gui_class":"toysettings","gui_type":"popup","gui_clicks":"close"})",
          R"({"interaction":"hide","gui_class":"toysettings","gui_type":"popup","toggle_states":"{\"music_True\":2,\"sound_False\":1}"})"));
}

TEST_F(InteractableAnalyticsTest, WhatIsOpenWhenTheGameEndsHasNotBeenLeft) {
  Templates::Make("ToyHUD", game.canvas->Object())->Destroy();
  Ref<SceneObject> last = Templates::Make("ToyHUD", game.canvas->Object());
  game.Step();
  EXPECT_EQ(records.back(),
            R"({"interaction":"hide","gui_class":"toy","gui_type":"hud","toggle_states":"{}"})");
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Terminated});
  last->Destroy();
  game.Step();
  EXPECT_EQ(records.size(), 3u);
}

}  // namespace
