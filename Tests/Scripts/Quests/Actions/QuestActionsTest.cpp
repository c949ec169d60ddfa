#include "Engine/Interface/Controls.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestLesson.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

/// Scenes of a free quest that has begun.
class QuestActionsTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    BeginTestQuest("small");
    ContentFiles::Add("small", {{"Graphs/Small.json", R"({ "states": {
        "Begin": {
          "actions": [{ "SetupQuestSequence": { "characterNames": ["Diz", "Penguin"] } },
                      { "Wait": { "seconds": 2 } }],
          "on": { "finished": "End" } },
        "End": { "actions": { "FinishQuestSequence": {
                   "questItem": "R1_Fountain", "selectedItemConfig": 2, "DestroySelf": true } } } } })"},
                                {"Templates/Small.json", R"({ "Graph": { "file": "Small" } })"}});
  }
  /// Plays a scene of two seconds.
  static void PlayScene() { QuestManager::PlaySequence(Asset<Template>("Small")); }
  static bool IsQuestOpen() { return QuestManager::Instance().InQuestSequence(); }
  static bool IsMapFree() {
    return !IsQuestOpen() && !UIManager::Instance()->MapInputBlocked() &&
           UIManager::Instance()->MapHUD()->TopUIVisible();
  }
  /// The state of a graph with one action, a little later: "Try" or "Done".
  std::string After(const std::string& action, const std::string& variables = "{}") {
    Ref<Graph> graph = RunActions(action, variables);
    game.StepSeconds(0.2);
    return std::string(graph->StateName());
  }
};

TEST_F(QuestActionsTest, ASequenceHoldsTheMapUntilItsQuestIsDone) {
  Heard<DialogSequenceEvent> told;
  PlayScene();
  game.StepSeconds(1);
  EXPECT_TRUE(UIManager::Instance()->MapInputBlocked());
  EXPECT_FALSE(UIManager::Instance()->MapHUD()->TopUIVisible());
  EXPECT_EQ(DialogPanelController::Instance()->TryGetCharacterPortraitIndex(Characters::Penguin),
            1);

  game.StepSeconds(2);
  EXPECT_TRUE(IsMapFree());
  EXPECT_FALSE(World::FindByName("Small"));
  EXPECT_EQ(PlayerRecord().equippedItems["R1_Fountain"], 2);
  EXPECT_EQ(told.Count(), 2u);
}

TEST_F(QuestActionsTest, AQuestHasItsSceneWhateverElsePlaysEndsOrHangs) {
  for (bool hangs : {false, true}) {
    SCOPED_TRACE(hangs);
    RunGraph(R"({ "states": {
      "Begin": { "actions": { "SetupQuestSequence": {} }, "on": { "End": "End" } },
      "End": { "actions": { "FinishQuestSequence": {} }, "on": { "End": "Again" } },
      "Again": { "actions": { "FinishQuestSequence": {} } } } })");
    const std::string quest = hangs ? "second" : "small";
    if (hangs) BeginTestQuest(quest);
    PlayScene();
    game.StepSeconds(4);
    EXPECT_FALSE(World::FindByName("Small")) << "it waits for the other one";
    if (!hangs) Graph::RaiseAll("End");
    game.StepSeconds(1.5);
    EXPECT_TRUE(World::FindByName("Small"));
    Graph::RaiseAll("End");
    game.Step(2);
    EXPECT_TRUE(IsQuestOpen()) << "the other one has ended once more";
    game.StepSeconds(2);
    EXPECT_TRUE(IsMapFree());
    EXPECT_EQ(PlayerRecord().completedQuests.back(), quest);
  }
}

TEST_F(QuestActionsTest, ASequenceThatCannotBeginGivesTheMapBack) {
  DialogPanelController::Instance()->Object()->Destroy();
  game.Step();
  PlayScene();
  game.StepSeconds(1);
  EXPECT_FALSE(World::FindByName("Small"));
  EXPECT_TRUE(IsMapFree());
  EXPECT_EQ(PlayerRecord().completedQuests, std::vector<std::string>());
}

TEST_F(QuestActionsTest, TriedOutASequenceOnlyShowsTheMapAnew) {
  Heard<ForceRefreshMapEvent> refreshed;
  Ref<Graph> scene = RunActions(R"({ "FinishQuestSequence": { "DestroySelf": true } })",
                                R"({ "QUEST_DEBUG": true })");
  game.StepSeconds(2.4);
  EXPECT_EQ(refreshed.Count(), 0u);
  game.StepSeconds(0.2);
  EXPECT_EQ(refreshed.Count(), 1u);
  EXPECT_TRUE(scene && IsQuestOpen());
}

TEST_F(QuestActionsTest, TheLookThatIsConfirmedIsTheOneThatIsGiven) {
  PlayerRecord().inventory["R1_FOUNTAIN_3"] = 1;
  PlayerRecord().equippedItems["R1_Fountain"] = 3;  // so this one is chosen already
  Ref<Graph> scene = RunActions(
      R"({ "SelectQuestItem": { "questItem": "R1_Fountain", "selectedItemConfig": "$Look" } })",
      R"({ "Look": 0 })");
  game.StepSeconds(1.5);
  finger.Tap("Confirm");
  game.StepSeconds(1);
  EXPECT_EQ(scene->Get("Look"), 3);
  EXPECT_EQ(scene->StateName(), "Done");
}

TEST_F(QuestActionsTest, WithoutAnythingToChooseTheQuestStaysOpen) {
  ContentFiles::Add("choice", {{"Graphs/Choice.json", R"({ "states": { "Begin": {
                                 "actions": { "SelectQuestItem": { "questItem": "R9_Nothing" } } } } })"},
                               {"Templates/Choice.json", R"({ "Graph": { "file": "Choice" } })"}});
  QuestManager::PlaySequence(Asset<Template>("Choice"));
  EXPECT_TRUE(World::FindByName("Choice"));
  game.StepSeconds(1);
  EXPECT_FALSE(World::FindByName("Choice"));
  EXPECT_TRUE(IsMapFree());
}

TEST_F(QuestActionsTest, ChecksEndOrWaitForTheirEvent) {
  PlayerRecord().completedQuests = {"1", "2"};
  for (
      auto [action, state] : std::initializer_list<std::pair<const char*, const char*>>{
          {R"({ "CheckQuestCompletion": { "QuestIds": [] } })", "Done"},
          {R"({ "CheckQuestCompletion": { "QuestIds": ["1", "2"] } })", "Done"},
          {R"({ "CheckQuestCompletion": { "QuestIds": ["1", "3", "2"] } })", "Try"},
          {R"({ "CheckForActiveQuestSequence": {} })", "Try"},
          {R"({ "CheckForRewardInBundle": { "bundleId": "CHAPTER_CHEST_1", "rewardId": "FREE_REFILL", "rewardFoundEvent": "Found" } })",
           "Done"},
          {R"({ "GetNextVanityRewardQuest": {} })", "Try"},
          {R"("GetChasePrizeReward")", "Done"},
          {R"({ "ReportQuestComplete": { "questId": "7" } })", "Done"}})
    EXPECT_EQ(After(action), state) << action;
  EXPECT_EQ(PlayerRecord().completedQuests.back(), "7");

  Ref<Graph> chest =
      RunActions(R"({ "CheckChapterBundleIsValid": { "ChapterBundleId": "$Chest" } })",
                 R"({ "Chest": null })");
  EXPECT_EQ(chest->Get("Chest"), "CHAPTER_CHEST_1");
}

TEST_F(QuestActionsTest, AChestIsShownAndPaidWithItsQuest) {
  Ref<Graph> chest = RunActions(R"({ "ChapterBundleRewardFlow": { "ChapterEndNumber": 1 } })");
  game.StepSeconds(6);
  EXPECT_EQ(chest->StateName(), "Try");
  finger.Tap(Vector2(540, 960));
  game.StepSeconds(4);
  EXPECT_EQ(chest->StateName(), "Done");
  EXPECT_EQ(PlayerRecord().inventory["HARD_CURRENCY"], 0);

  RegionDataManager::Instance().CurrentRegion()->Quests["6"].QuestRewards = "NO_CHEST";
  EXPECT_EQ(After(R"("ChapterBundleRewardFlow")"), "Done") << "there is nothing to show";
  EXPECT_EQ(After(R"({ "ClaimRewardBundle": { "bundleName": "NO_CHEST" } })"), "Done");
}

TEST_F(QuestActionsTest, ASequenceCanQueueAnother) {
  Ref<Graph> scene = RunActions(
      R"({ "AddSequenceCommand": { "asset": "$Next", "contentId": "Quest_2", "commandType": "FTUE" } })",
      R"({ "Next": null })");
  EXPECT_EQ(scene->Get("Next"), "Quest_2");
  EXPECT_EQ(CommandQueue::Instance().Commands().size(), 1u);
}

}  // namespace
