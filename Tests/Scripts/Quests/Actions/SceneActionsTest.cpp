#include "Engine/Content/ContentFiles.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ScreenFader.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Engine/Graphs/RunGraph.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

/// A scene whose first state has one action. It is at "Ended" after the action, or at "Yes" or "No"
/// after these events.
class SceneActionsTest : public PlayerTest {
 protected:
  Ref<Graph> Begin(const std::string& action) {
    return RunGraph(R"({ "variables": { "Value": null }, "states": { "At": { "actions": )" +
                    action +
                    R"(, "on": { "finished": "Ended", "Yes": "Yes", "No": "No" } },
                        "Ended": {}, "Yes": {}, "No": {} } })");
  }
  std::string After(const std::string& action, double seconds = 0.1) {
    Ref<Graph> graph = Begin(action);
    game.StepSeconds(seconds);
    return std::string(graph->StateName());
  }
};

TEST_F(SceneActionsTest, ChecksLeaveTheirStateByAnEventOrEnd) {
  UIManager::Instance()->CloseAllPopups();  // a character greets the player
  game.StepSeconds(1);
  for (
      auto [action, state] : std::initializer_list<std::pair<const char*, const char*>>{
          {R"({ "CheckHighestAvailableRegion": { "regionId": 1, "regionLockedEvent": "Yes" } })",
           "Ended"},
          {R"({ "CheckHighestAvailableRegion": { "regionId": 9, "regionLockedEvent": "Yes" } })",
           "Yes"},
          {R"({ "CheckHighestAvailableRegion": { "regionId": 9 } })", "At"},
          {R"({ "CheckSectorIsLoaded": { "SectorName": "Nowhere", "SectorLoadedEvent": "Yes" } })",
           "Ended"},
          {R"({ "CheckForPopups": { "onPopupEvent": "Yes", "controllerType": "TaskPanel" } })",
           "Ended"},
          {R"({ "CheckForActiveEvent": { "liveopsEvent": "SeasonPassEvent", "liveopsEventEnded": "Yes" } })",
           "Yes"},
          {R"({ "MetaGameModeEnumHasFlag": { "Enum": 24, "Flag": "LADDER", "Send": "Yes" } })",
           "Yes"},
          {R"({ "MetaGameModeEnumHasFlag": { "Enum": 24, "Flag": 12, "Send": "Yes" } })", "Ended"},
          {R"({ "HasEnoughCurrencyToCompleteNextLayer": { "EnoughCurrency": "Yes", "NotEnoughCurrency": "No" } })",
           "No"},
          {R"({ "WaitForRegionBundlesAreLoaded": { "RegionIdToCheck": 5, "RegionBundleFailToLoadEvent": "No" } })",
           "No"},
          {R"({ "WaitForRegionBundlesAreLoaded": { "RegionIdToCheck": 1, "RegionBundleFailToLoadEvent": "No" } })",
           "Ended"}})
    EXPECT_EQ(After(action), state) << action;
}

TEST_F(SceneActionsTest, ValuesOfTheGameGoIntoVariables) {
  PlayerRecord().inventory = {{"HARD_CURRENCY", 70}};
  for (
      auto [action, value] : std::initializer_list<std::pair<const char*, Value>>{
          {R"({ "GetInventoryItemAmount": { "ItemName": "HARD_CURRENCY", "ItemAmount": "$Value" } })",
           70},
          {R"({ "GetCurrentMapId": { "mapId": "$Value" } })", 1},
          {R"({ "GetMetaGameMode": { "MetaGameMode": "$Value" } })", "DEFAULT"},
          {R"({ "GetEventVariant": { "eventType": "Ladder", "variantId": "$Value" } })", Value()},
          {R"({ "GetFingerAge": { "fingerAge": "$Value" } })", 0}})
    EXPECT_EQ(Begin(action)->Get("Value"), value) << action;
}

TEST_F(SceneActionsTest, WaitsEndWithWhatTheyWaitFor) {
  EXPECT_EQ(After(R"({ "WaitForMapIsReady": { "onReadyEvent": "Yes" } })"), "Ended");
  MapController::Instance()->SetMapIsReady(false);
  Ref<Graph> map = Begin(R"({ "WaitForMapIsReady": { "onReadyEvent": "Yes" } })");
  Ref<Graph> frame = Begin(R"("WaitForEndOfFrame")");
  Ref<Graph> animation =
      Begin(R"({ "WaitForCharacterAnimationEvent": { "animationName": "Bite" } })");
  EXPECT_EQ(frame->StateName(), "At");
  Events::Raise(CharacterAnimationEvent{.animationName = "Chew"});
  game.Step(2);
  EXPECT_EQ(map->StateName(), "At");
  EXPECT_EQ(frame->StateName(), "Ended");
  EXPECT_EQ(animation->StateName(), "At");
  Events::Raise(CharacterAnimationEvent{.animationName = "Bite"});
  MapController::Instance()->SetMapIsReady(true);
  game.Step(2);
  EXPECT_EQ(map->StateName(), "Yes");
  EXPECT_EQ(animation->StateName(), "Ended");
}

TEST_F(SceneActionsTest, AWaitIsLostWhenTheDarkLeavesNothingToTapButNotUnderTheCover) {
  Ref<SceneObject> button = SceneObject::Make("Button");
  ScrimController::Instance()->PushScrimLayer({button});
  Ref<Graph> lesson = RunGraph(R"({ "states": {
      "Wait": { "actions": "WaitForCakeDecoratorLoad", "on": { "LOST": "Lost" } }, "Lost": {} } })");
  game.StepSeconds(2);
  const Ref<TransitionScreen>& cover = GameCanvas::Instance()->TransitionScreen();
  cover->ShowTransitionScreen({});
  button->SetActive(false);
  game.StepSeconds(3);
  EXPECT_EQ(lesson->StateName(), "Wait");
  cover->CloseTransitionScreen();
  game.StepSeconds(5);
  EXPECT_EQ(lesson->StateName(), "Lost");
}

TEST_F(SceneActionsTest, AnAnimatorsStateIsOverWhenItHasPlayedOrWasLeft) {
  ContentFiles::Add("acts", {{"Animators/Act.json", R"({ "states": {
      "Bow": { "length": 0.3, "next": "Stand" }, "Stand": { "loop": true, "length": 0.2, "on": { "Go": "Bow" } } } })"}});
  Ref<SceneObject> actor = Templates::Make(
      Templates::Read(ParseJson(R"({ "name": "Actor", "animator": "Act" })"), "test"));
  std::string wait =
      R"({ "WaitForAnimatorStateComplete": { "Animator": "/Actor", "StateToWaitFor": ")";
  EXPECT_EQ(After(wait + R"(Bow" } })", 0.1), "At");
  EXPECT_EQ(After(wait + R"(Stand" } })", 0.6), "Ended");
  EXPECT_EQ(After(R"({ "WaitForAnimatorStateComplete": { "Animator": "/Nobody" } })"), "Ended");
}

TEST_F(SceneActionsTest, AQuestWhoseSceneCannotGoOnStaysOpen) {
  DialogPanelController::Instance()->Object()->Destroy();
  game.Step();
  const std::pair<std::string, std::string> scenes[] = {
      {"Speechless", R"({ "SetupQuestSequence": { "characterNames": ["Diz"] } })"},
      {"Placeless", R"({ "SelectQuestItem": { "questItem": "Nowhere" } })"}};
  for (const auto& [name, action] : scenes) {
    SCOPED_TRACE(name);
    ContentFiles::Add(
        name,
        {{"Graphs/" + name + ".json", R"({ "states": { "At": { "actions": )" + action + " } } }"},
         {"Templates/" + name + ".json", R"({ "Graph": { "file": ")" + name + R"(" } })"}});
    BeginTestQuest("small");
    UIManager::Instance()->BlockMapControlInput();
    QuestManager::PlaySequence(Asset<Template>(name));
    game.StepSeconds(1);
    EXPECT_FALSE(World::FindByName(name));
    EXPECT_FALSE(QuestManager::Instance().InQuestSequence());
    EXPECT_FALSE(UIManager::Instance()->MapInputBlocked());
    EXPECT_TRUE(PlayerRecord().completedQuests.empty());
  }
}

TEST_F(SceneActionsTest, ASceneEndsWithTheCommandThatPlaysIt) {
  ContentFiles::Add("talk", {{"Graphs/Talk.json", R"({ "states": { "At": { "actions": [
      { "SetupQuestSequence": { "characterNames": ["Diz"] } }, { "Wait": { "seconds": 9 } }] } } })"},
                             {"Templates/Talk.json", R"({ "Graph": { "file": "Talk" } })"}});
  int completed = 0;
  CommonSequenceCommand command(
      Asset<Template>("Talk"), [&] { ++completed; }, CommandQueue::CommandType::FTUE);
  command.Execute();
  game.Step(2);
  ASSERT_TRUE(UIManager::Instance()->MapInputBlocked());
  command.Terminate();
  game.Step(2);
  EXPECT_FALSE(UIManager::Instance()->MapInputBlocked());
  EXPECT_FALSE(World::FindByName("Talk"));
  EXPECT_EQ(completed, 1);
}

TEST_F(SceneActionsTest, ALookIsShownForAsLongAsItsStateLasts) {
  Heard<CustomPropSetupEvent> shown;
  Heard<CustomPropRefreshEvent> refreshed;
  Ref<Graph> scene = Begin(
      R"([{ "PreviewPropConfiguration": { "propName": "R1_Well", "configIdx": 2 } }, { "Wait": { "seconds": 1 } }])");
  ASSERT_EQ(shown.Count(), 1u);
  EXPECT_EQ(shown.events[0].configIdx, 2);
  EXPECT_EQ(refreshed.Count(), 0u);
  scene->Raise("Yes");
  game.Step();
  EXPECT_EQ(refreshed.Count(), 1u);

  std::string equip =
      R"({ "EquipCustomProp": { "itemName": "R1_Well", "selectedItemConfig": 2 } })";
  EXPECT_EQ(After(equip), "Ended");
  EXPECT_EQ(refreshed.Count(), 1u) << "it is not his";
  PlayerRecord().inventory["R1_WELL_2"] = 1;
  EXPECT_EQ(After(equip), "Ended");
  EXPECT_EQ(refreshed.Count(), 2u);
}

TEST_F(SceneActionsTest, FadesEndWhenTheyAreOverAlsoWhenTheyJoinAnother) {
  Ref<SceneObject> sign = SceneObject::Make("Sign");
  auto sprite = SceneObject::Make("Board", sign)->Add<SpriteRenderer>();
  Ref<Graph> hiding =
      Begin(R"({ "FadeSprite": { "spriteToFade": "/Sign", "duration": 0.4, "show": false } })");
  game.StepSeconds(0.2);
  EXPECT_NEAR(sprite->GetColor().a, 0.5f, 0.1f);
  EXPECT_EQ(hiding->StateName(), "At");
  game.StepSeconds(0.3);
  EXPECT_EQ(sprite->GetColor().a, 0);
  EXPECT_EQ(hiding->StateName(), "Ended");
  EXPECT_EQ(
      After(R"({ "FadeObject": { "objectToFade": "/Sign", "duration": 0.1, "show": false } })",
            0.2),
      "Ended");
  EXPECT_EQ(sign->Get<RendererGroup>()->Alpha(), 0);
  EXPECT_EQ(After(R"({ "FadeObject": { "duration": 5 } })"), "Ended");

  Ref<Graph> first = Begin(R"({ "FadeScreen": { "fadeToBlack": true, "duration": 0.3 } })");
  Ref<Graph> second = Begin(R"({ "FadeScreen": { "fadeToBlack": true, "duration": 9 } })");
  game.StepSeconds(0.5);
  EXPECT_EQ(first->StateName(), "Ended");
  EXPECT_EQ(second->StateName(), "Ended");
}

TEST_F(SceneActionsTest, AHoldLastsUntilTheRingIsFullUnlessTheFingerLeavesOrStrays) {
  std::string hold =
      R"({ "AddItemSelectTimer": { "cancelEvent": "No", "holdMovementThreshold": 30 } })";
  for (auto [strays, leaves, state] :
       {std::tuple{false, false, "Ended"}, {true, false, "No"}, {false, true, "No"}}) {
    finger.Land(Vector2(540, 900));
    Ref<Graph> scene = Begin(hold);
    game.StepSeconds(0.2);
    EXPECT_EQ(scene->StateName(), "At");
    if (strays) finger.MoveBy({200, 0});
    if (leaves) finger.Leave();
    game.StepSeconds(1);
    EXPECT_EQ(scene->StateName(), state);
    if (!leaves) finger.Leave();
  }
  EXPECT_EQ(After(hold), "No") << "no finger is down";
}

TEST_F(SceneActionsTest, WhatCannotBeHadHoldsNoSceneAndDarkensNothing) {
  for (const char* action :
       {R"({ "OpenCharacterSelectionPopup": { "WaitForPopupClose": true } })",
        R"({ "OpenUIPopup": { "controllerType": 10 } })",
        R"({ "OpenChapterRewardPopup": { "ChapterBundleId": "none" } })",
        R"({ "AddFTUEArrow": { "useScrim": true, "nonCanvasRootObject": true } })",
        R"({ "AddFTUEHand": { "useScrim": true, "nonCanvasRootObject": true } })",
        R"({ "AddSceneObjectToScrim": { "createNewScrim": true } })"}) {
    EXPECT_EQ(After(action, 1), "Ended") << action;
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled()) << action;
  }
  EXPECT_EQ(
      After(R"({ "TaskFTUEFindObject": { "taskFTUESceneObject": "PrelevelBoosterButton" } })"),
      "At")
      << "a lesson halts before it points at nothing";
}

TEST_F(SceneActionsTest, AHandOfTheWorldStandsAtItsTarget) {
  SceneObject::Make("Gate")->SetPosition({5, 3, 0});
  Begin(R"([{ "AddFTUEHand": { "rootObject": "/Gate", "localOffset": [0, 1], "useWorldCanvas": true,
                               "nonCanvasRootObject": true } }, { "Wait": { "seconds": 9 } }])");
  game.StepSeconds(0.5);
  EXPECT_EQ(World::FindByName("FTUEHand_Sprite")->Position().Flat(), Vector2(5, 4));
}

}  // namespace
