#include "Scripts/Quests/QuestGraph/QuestManager.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Content/ContentFiles.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/TaskManager/OpenQuestPanelCommand.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

using Ids = std::vector<std::string>;

class QuestManagerTest : public PlayerTest {
 protected:
  static QuestManager& Quests() { return QuestManager::Instance(); }
  static RegionDataManager& Regions() { return RegionDataManager::Instance(); }
  static QuestData& Quest(const std::string& id) { return Regions().CurrentRegion()->Quests[id]; }
  static PlayerSessionData& Session() { return ThePlayer().PlayerSessionData(); }

  /// Ends the quest as if its sequence had played.
  static void EndSequence(const std::string& prop = "", int look = 0) {
    Quests().CompleteOngoingQuest(prop, look);
  }
  static void Play(const std::string& id) {
    PlayerRecord().inventory["ENERGY"] = 5;
    ASSERT_TRUE(Quests().GetQuestTemplate(id)) << id;
    EndSequence();
  }
  void ReadCosts() {
    Events::Raise(RegionDataLoadedEvent());
    game.StepSeconds(0.5);
  }
};

TEST_F(QuestManagerTest, AQuestIsPaidForWhenItsSequenceEnds) {
  EXPECT_FALSE(Quests().GetQuestTemplate("1")) << "no star";
  EXPECT_FALSE(Quests().InQuestSequence());
  PlayerRecord().inventory["ENERGY"] = 3;
  Heard<QuestStartedEvent> started;
  EXPECT_EQ(Quests().GetQuestTemplate("1").Key(), "Quest_1");
  EXPECT_EQ(started.Count(), 1u);
  EXPECT_TRUE(Quests().InQuestSequence());
  EXPECT_EQ(ThePlayer().EnergyBalance(), 3);

  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete});
  EXPECT_EQ(Quests().OngoingQuestId(), "1") << "another scene has ended";
  EndSequence("R1_Entrance", 2);
  EXPECT_FALSE(Quests().InQuestSequence());
  EXPECT_EQ(ThePlayer().EnergyBalance(), 2);
  EXPECT_EQ(PlayerRecord().completedQuests, Ids{"1"});
  EXPECT_EQ(PlayerRecord().equippedItems["R1_Entrance"], 2);
  EXPECT_EQ(Session().JustCompletedQuestId, "1");
  EXPECT_EQ(Session().NewlyUnlockedQuests, (Ids{"2", "3"}));
  EndSequence();
  EXPECT_EQ(PlayerRecord().completedQuests, Ids{"1"});
  EXPECT_FALSE(Quests().GetQuestTemplate("1")) << "it is done";
}

TEST_F(QuestManagerTest, WhatIsNotPaidForStaysOpenAndIsNotNews) {
  PlayerRecord().inventory["ENERGY"] = 1;
  Quests().GetQuestTemplate("1");
  PlayerRecord().inventory["ENERGY"] = 0;
  EndSequence();
  EXPECT_FALSE(Quests().InQuestSequence());
  EXPECT_EQ(Session().JustCompletedQuestId, "");
  EXPECT_EQ(Session().NewlyUnlockedQuests, Ids());
  EXPECT_EQ(QuestManager::GetInProgressQuests(), Ids{"1"});
}

TEST_F(QuestManagerTest, ANewStartDropsTheQuest) {
  PlayerRecord().inventory["ENERGY"] = 1;
  Quests().GetQuestTemplate("1");
  Events::Raise(ApplicationRestartEvent());
  EXPECT_FALSE(Quests().InQuestSequence());
  EndSequence();
  EXPECT_EQ(PlayerRecord().completedQuests, Ids());
}

TEST_F(QuestManagerTest, TheLastQuestOfARegionLeadsToTheNext) {
  PlayerRecord().completedQuests = {"1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "11"};
  Play("12");
  EXPECT_EQ(Session().JustCompletedQuestId, "");
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 2);
  EXPECT_EQ(Session().NewlyUnlockedQuests, Ids{"13"});
  game.Step();
  EXPECT_EQ(PlayerSaveFile::Read(UserId()).value().maxRegionId, 1);
}

TEST_F(QuestManagerTest, OfATaskInPartsOnlyTheFirstIsNews) {
  Quest("1").NextQuests = {"2", "3", "4"};
  Quest("2").NextQuests = Quest("3").NextQuests = {};
  Quest("2").MultiParts = Quest("3").MultiParts = {"2", "3"};
  Play("1");
  EXPECT_EQ(Session().NewlyUnlockedQuests, (Ids{"2", "4"}));
}

TEST_F(QuestManagerTest, TheWayToTheNextChestIsCounted) {
  struct Case {
    Ids completed;
    std::string chest;
    int total, done;
  };
  for (const Case& each :
       {Case{{}, "CHAPTER_CHEST_1", 6, 0}, Case{{"1", "2", "3"}, "CHAPTER_CHEST_1", 6, 3},
        Case{{"1", "2", "3", "4", "5", "6", "8"}, "CHAPTER_CHEST_2", 6, 1}}) {
    PlayerRecord().completedQuests = each.completed;
    QuestRewardProgressionData way;
    QuestManager::GetInProgressQuests(&way);
    EXPECT_EQ(way.nextQuestRewardBundleId, each.chest);
    EXPECT_EQ(way.totalQuestsBetweenRewards, each.total);
    EXPECT_EQ(way.completedQuestsBetweenRewards, each.done);
  }
  Quest("12").QuestRewards = "";
  QuestRewardProgressionData none{"old", 3, 1};
  QuestManager::GetInProgressQuests(&none);
  EXPECT_EQ(none.nextQuestRewardBundleId, "");
  EXPECT_EQ(none.totalQuestsBetweenRewards, 0);
}

TEST_F(QuestManagerTest, NothingBeyondTheLastReleasedQuestIsOpen) {
  SetRemote("maxAvailableQuest", "3");
  PlayerRecord().completedQuests = {"1", "2", "3"};
  EXPECT_EQ(QuestManager::GetInProgressQuests(), Ids{"5"});
  Quest("2").NextQuests = {"5", "nowhere"};
  EXPECT_EQ(QuestManager::GetInProgressQuests(), Ids());
  EXPECT_EQ(Logged("Invalid quest line: nowhere"), 1);
}

TEST_F(QuestManagerTest, OnlyNewPlayersAreGivenOtherCosts) {
  Quests().EnergyEconomyVariant = "Light";
  ContentFiles::Add("costs", {{"EnergyEconomy/energyEconomy_Half-price.json", R"({ "9": 5 })"}});
  struct Case {
    std::optional<std::string> own;
    Ids completed;
    std::optional<std::string> after;
    int cost;  // of a quest that costs two stars without a variant
  };
  for (const Case& each :
       {Case{std::nullopt, {"1"}, std::nullopt, 2}, Case{"Nonsense", {}, "Nonsense", 2},
        Case{"../../Levels/Level1", {}, "../../Levels/Level1", 2},
        Case{std::nullopt, {}, "Light", 1}, Case{"Half-price", {}, "Half-price", 5},
        Case{"Default", {}, "Default", 2}}) {
    PlayerRecord().EnergyEconomyVariant = each.own;
    PlayerRecord().completedQuests = each.completed;
    Events::Raise(PlayerDataLoadedEvent());
    EXPECT_EQ(PlayerRecord().EnergyEconomyVariant, each.after);
    ReadCosts();
    EXPECT_EQ(Quest("9").EnergyCost, each.cost) << each.own.value_or("none");
  }
  EXPECT_GT(Logged("No energy economy can be named"), 0);
}

TEST_F(QuestManagerTest, NothingQueuedRunsWhileAQuestPlays) {
  CommandQueue& commands = CommandQueue::Instance();
  PlayerRecord().inventory["ENERGY"] = 1;
  BeginTestQuest("small");
  commands.AddCommand(Make<OpenQuestPanelCommand>());
  game.StepSeconds(3);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
  EndSequence();
  game.StepSeconds(3);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
}

TEST_F(QuestManagerTest, ThingsOfTheMapShowWhatIsDone) {
  ContentFiles::Add("gate", {{"Animators/TestGate.json", R"({ "parameters": { "Open": false },
      "states": { "Shut": { "behaviours": { "QuestProgressAnimationBehavior": {
          "questID": "1", "boolParameter": "Open", "setFalseOnComplete": true, "completeState": "Done" } } },
        "Done": { "clip": "TestGateOpen" } } })"},
                             {"Clips/TestGateOpen.json",
                              R"({ "length": 1, "tracks": { "position.x": [[0, 7], [1, 7]] } })"}});
  for (bool isDone : {false, true}) {
    if (isDone) PlayerRecord().completedQuests = {"1"};
    auto gate = SceneObject::Make("Gate")->Add<Animator>();
    gate->SetFile(Asset<AnimatorData>("TestGate"));
    game.Step();
    EXPECT_EQ(gate->GetBool("Open"), !isDone);
    EXPECT_EQ(gate->Object()->Position().x, isDone ? 7 : 0) << "in the same frame";
  }
}

}  // namespace
