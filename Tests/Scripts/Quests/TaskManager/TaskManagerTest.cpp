#include <gmock/gmock.h>

#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using testing::ElementsAre;
using Ids = std::vector<std::string>;
using TaskType = TaskManagerPopupController::TaskType;

class TaskManagerTest : public PlayerTest {
 protected:
  void Open(TaskType tab = TaskType::Quest, double seconds = 1) {
    UIManager::Instance()->OpenPopup<TaskManagerPopupController>(
        [tab](const auto& popup) { popup->Init(tab); });
    game.StepSeconds(seconds);
  }
  void Close() {
    finger.Tap("Close");
    game.StepSeconds(1);
  }
  static Ref<SceneObject> Part(const std::string& path) {
    return UIManager::Instance()->GetActivePopup<TaskManagerPopupController>()->Object()->Find(
        path);
  }
  static bool IsShown(const std::string& path) { return Part(path)->IsActive(); }
  /// The visible quests, from the top downwards.
  static Ids Rows() {
    Ids names;
    for (const Ref<SceneObject>& row : Part("Well/QuestList/Window/Rows")->Children()) {
      if (row->Get<CanvasGroup>()->Alpha() > 0.5f) names.push_back(row->Name());
    }
    return names;
  }
  static std::string Stars() { return Fingertip::Read("Stars/Amount"); }
  static bool IsOpenNow() {
    return UIManager::Instance()->IsPopupActive<TaskManagerPopupController>();
  }
  static QuestManager& Quests() { return QuestManager::Instance(); }
  static bool CanPress(const std::string& quest) {
    Ref<SceneObject> button = World::FindByName(quest)->Find("Body/Buy");
    return button->IsActive() && button->Get<Button>()->IsInteractable();
  }
  void ReachLandBeyondTheSea() {
    std::vector<RegionData> regions(4);
    regions[3].RegionAssetBundles = {
        {.BundleName = "beyond", .BundledLanguages = {"Assets/Map/Region.asset"}}};
    regions[3].Quests = {{"sail", {.QuestContentId = "Quest_1", .EnergyCost = 1}}};
    UseRegions(game, regions, 4);
  }
  void ItArrives() {
    AssetBundleCache::CacheAssetBundle("beyond", Bundle::Pack({{"Texts/en/beyond.json", "{}"}}));
    Task<bool> arrival = GameSceneManager::Instance()->RefreshRegionAssetBundles();
    game.StepSeconds(1);
  }
  /// Ends the quest as if its sequence had played.
  void Complete(const std::string& id) {
    PlayerRecord().inventory["ENERGY"] = 5;
    Quests().GetQuestTemplate(id);
    Quests().CompleteOngoingQuest("", 0);
  }
};

TEST_F(TaskManagerTest, OnlyNeighboursWhomThePlayerHasMetLookOn) {
  for (bool hasMetQuill : {false, true}) {
    if (hasMetQuill) PlayerRecord().completedQuests = {"1", "2", "3", "4", "5", "6", "7"};
    Open();
    EXPECT_EQ(IsShown("Well/QuestList/Onlookers/Penguin"), hasMetQuill);
    EXPECT_EQ(IsShown("Well/QuestList/Onlookers/Diz"), hasMetQuill)
        << "during the first task he explains it, and is not there twice";
    Close();
  }
}

TEST_F(TaskManagerTest, StarsFlyToTheQuestThatPlaysWhenThePopupHasGone) {
  PlayerRecord().completedQuests = {"1", "2", "3", "4", "5", "6", "7", "8"};
  PlayerRecord().inventory["ENERGY"] = 3;
  Events::Raise(PlayerInventoryUpdatedEvent());
  Open();
  EXPECT_THAT(Rows(), ElementsAre("Quest_10", "Quest_9"));
  finger.Tap("Quest_10/Body/Buy");
  EXPECT_EQ(Quests().OngoingQuestId(), "10");
  EXPECT_FALSE(CanPress("Quest_9"));
  Ids counted{Stars()}, toPay{Fingertip::Read("Quest_10/Body/Buy")};
  while (IsOpenNow()) {
    game.Step();
    if (Stars() != counted.back()) counted.push_back(Stars());
    if (IsOpenNow() && Fingertip::Read("Quest_10/Body/Buy") != toPay.back())
      toPay.push_back(Fingertip::Read("Quest_10/Body/Buy"));
  }
  EXPECT_THAT(counted, ElementsAre("2", "1"));
  EXPECT_THAT(toPay, ElementsAre("2", "1", "0"));
  game.Step();
  EXPECT_EQ(ThePlayer().EnergyBalance(), 3) << "it is paid for when it is done";
  EXPECT_TRUE(World::FindAny<Graph>());
}

TEST_F(TaskManagerTest, AQuestWaitsForAPopupThatCameAfterItsPurchase) {
  PlayerRecord().inventory["ENERGY"] = 3;
  Open();
  finger.Tap("Quest_1/Body/Buy");
  UIManager::Instance()->OpenPopup<MessagePopupController>(
      [](const auto& popup) { popup->Init({.MsgKey = "UI_Purchase_Error", .TitleKey = "Error"}); });
  game.StepSeconds(6);
  ASSERT_TRUE(IsOpen<MessagePopupController>());
  EXPECT_FALSE(IsOpenNow() || World::FindByName("Quest_1"));
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(0.2);
  EXPECT_TRUE(Quests().InQuestSequence() && World::FindByName("Quest_1"));
}

TEST_F(TaskManagerTest, AQuestWhoseSequenceCannotBeReadStaysOpen) {
  ContentFiles::Add("broken", {{"Templates/Quest_1.json", "{}"}});
  PlayerRecord().inventory["ENERGY"] = 3;
  Open();
  finger.Tap("Quest_1/Body/Buy");
  game.StepSeconds(6);
  EXPECT_FALSE(IsOpenNow() || Quests().InQuestSequence());
  EXPECT_EQ(ThePlayer().EnergyBalance(), 3);
}

TEST_F(TaskManagerTest, WithoutEnoughStarsTheWayLeadsToTheNextLevel) {
  Open();
  finger.Tap("Quest_1/Body/Buy");
  EXPECT_FALSE(Quests().InQuestSequence());
  EXPECT_TRUE(IsOpen<NotEnoughStarsPopupController>());
}

TEST_F(TaskManagerTest, WhatIsDoneIsTickedOffAndWhatItOpensUnfolds) {
  PlayerRecord().completedQuests = {"1"};
  Open();
  EXPECT_THAT(Rows(), ElementsAre("Quest_3", "Quest_2"));
  Events::Raise(QuestListItemPressedEvent{.QuestId = "2"});
  game.StepSeconds(1);
  Complete("2");
  Open(TaskType::Quest, 0.2);
  EXPECT_THAT(Rows(), ElementsAre("Quest_3", "Quest_2"));
  EXPECT_FALSE(CanPress("Quest_2"));
  game.StepSeconds(0.5);
  EXPECT_FALSE(CanPress("Quest_3")) << "rows move";
  game.StepSeconds(3);
  EXPECT_THAT(Rows(), ElementsAre("Quest_3", "Quest_5"));
  EXPECT_TRUE(CanPress("Quest_3") && CanPress("Quest_5"));
  Close();
  Open();
  EXPECT_THAT(Rows(), ElementsAre("Quest_3", "Quest_5"));
}

TEST_F(TaskManagerTest, TheQuestOfAChestIsNotShownAgain) {
  PlayerRecord().completedQuests = {"1", "2", "3", "4", "5"};
  Open();
  EXPECT_EQ(Fingertip::Read("QuestHeader/Bar"), "5/6");
  Events::Raise(QuestListItemPressedEvent{.QuestId = "6"});
  game.StepSeconds(1);
  Complete("6");
  Open(TaskType::Quest, 3);
  EXPECT_THAT(Rows(), ElementsAre("Quest_8", "Quest_7"));
  EXPECT_EQ(Fingertip::Read("QuestHeader/Bar"), "0/6");
}

TEST_F(TaskManagerTest, ARegionThatIsReachedJustNowHasItsPictures) {
  for (int quest = 1; quest < 12; ++quest) PlayerRecord().completedQuests.push_back(ToText(quest));
  Complete("12");
  Open();
  EXPECT_TRUE(ContentManager::Instance()->FindSprite("Quest_13"));
}

/// The new land's quests are offered before the voyage, while the old map is shown.
TEST_F(TaskManagerTest, TheQuestsOfALandBeyondTheSeaWaitForItsWords) {
  ReachLandBeyondTheSea();
  Open();
  EXPECT_THAT(Rows(), ElementsAre());
  EXPECT_TRUE(IsShown("Well/QuestList/Loading"));
  ItArrives();
  EXPECT_THAT(Rows(), ElementsAre("Quest_1"));
  EXPECT_FALSE(IsShown("Well/QuestList/Loading"));
}

TEST_F(TaskManagerTest, QuestsThatArriveUnderAnotherTabUnfoldUnderTheirs) {
  ReachLandBeyondTheSea();
  ThePlayer().PlayerSessionData().NewlyUnlockedQuests = {"sail"};
  Open();
  finger.Tap("MailTab");
  ItArrives();
  EXPECT_TRUE(Part("Close")->Get<Button>()->IsInteractable());
  finger.Tap("QuestTab");
  game.StepSeconds(2);
  EXPECT_THAT(Rows(), ElementsAre("Quest_1"));
  EXPECT_TRUE(CanPress("Quest_1"));
}

TEST_F(TaskManagerTest, EachTabHasItsListAndHeader) {
  Open(TaskType::Mail);
  EXPECT_TRUE(IsShown("Well/MailList") && IsShown("Well/Headers/MailHeader"));
  EXPECT_FALSE(IsShown("Well/QuestList") || IsShown("Well/Headers/QuestHeader"));
  finger.Tap("FriendsTab");
  EXPECT_TRUE(IsShown("Well/FriendList") && IsShown("Well/Headers/FriendsHeader"));
  finger.Tap("QuestTab");
  EXPECT_TRUE(IsShown("Well/QuestList") && IsShown("Well/Headers/QuestHeader"));
}

TEST_F(TaskManagerTest, HoweverItClosesTheDisplayIsThePlayersAgain) {
  Ref<Button> coins = World::FindByName("Coins")->Find("AddCoins")->Get<Button>();
  Open();
  EXPECT_FALSE(coins->IsInteractable());
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);
  EXPECT_TRUE(coins->IsInteractable());

  PlayerRecord().inventory["ENERGY"] = 1;
  Open();
  finger.Tap("Quest_1/Body/Buy");
  EXPECT_TRUE(Quests().InQuestSequence());
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);
  EXPECT_FALSE(Quests().InQuestSequence()) << "it will not play";

  bool hasClosed = false;
  Open();
  Events::Raise(CloseTaskManagerPopupEvent{.delay = 0.5, .callback = [&] { hasClosed = true; }});
  game.StepSeconds(0.4);
  EXPECT_FALSE(hasClosed);
  game.StepSeconds(0.6);
  EXPECT_TRUE(hasClosed);
}

}  // namespace
