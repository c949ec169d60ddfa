#include "Scripts/Map/Hud/MapHUD.h"

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

class MapHUDTest : public PlayerTest {
 protected:
  std::vector<std::string> KnownLessons() const override { return {"FTUE_Map_Intro"}; }

  static MapHUD& Display() { return *UIManager::Instance()->MapHUD(); }
  static Ref<SceneObject> Part(const std::string& path) { return Display().Object()->Find(path); }
  static void PutALifeIntoTheInbox() {
    auto item = std::make_shared<InboxItem>();
    item->Messages.push_back(std::make_shared<InGameMailInboxMessage>(InGameMessage{
        .Id = "1", .Type = InGameMessageType::SendLife, .Payload = ValueMap{{"Lives", 1}}}));
    MailManager::Instance().Mail = {item};
  }
  static bool IsShown(const std::string& name) {
    Ref<SceneObject> part = World::FindByName(name);
    return part && part->IsActive();
  }
  static bool HasNews(const std::string& button) {
    return World::FindByName(button)->Find("New")->Get<CanvasGroup>()->Alpha() > 0;
  }
  static std::string TopPopup() {
    const auto& popups = UIManager::Instance()->ActivePopups();
    return popups.empty() ? "" : std::string(popups.back().Controller->GetClass().Name());
  }
  void Close() {
    UIManager::Instance()->ActivePopups().back().Controller->OnCancel();
    game.StepSeconds(1.2);
  }
  void Own(const std::string& item, int count) {
    PlayerRecord().inventory[item] = count;
    Events::Raise(PlayerInventoryUpdatedEvent());
  }
};

TEST_F(MapHUDTest, EachButtonOpensItsPopupWhileThePlayerIsFree) {
  PlayerRecord().completedQuests = {WorldMapPopupController::MAP1_LAST_QUEST};
  Display().RefreshMapButton(false);
  game.Step();
  const std::pair<const char*, const char*> cases[] = {
      {"Tasks", "TaskManagerPopupController"},    {"Hearts/AddLives", "LifeRefillPopupController"},
      {"Coins/AddCoins", "StorePopupController"}, {"Stars", "CoreLoopPopupController"},
      {"Settings", "SettingsPopupController"},    {"WorldMap", "WorldMapPopupController"},
  };
  for (const auto& [button, popup] : cases) {
    finger.Tap(button);
    game.StepSeconds(0.6);
    EXPECT_EQ(TopPopup(), popup) << button;
    Display().OnQuestPanelButton();
    game.StepSeconds(0.2);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1) << button;
    Close();
  }
}

TEST_F(MapHUDTest, TheBarThatWasAboutToWakeSleepsAboveTheStore) {
  for (int i = 0; i < 2; ++i) Display().ScrimTopBar(false, true, true, true);
  Display().ScrimTopBar(true, true, false, false);
  game.StepSeconds(1);
  const auto coins = World::FindByName("AddCoins")->Get<Button>();
  EXPECT_FALSE(coins->IsInteractable());
  Events::Raise(PlayerDataLoadedEvent());
  EXPECT_FALSE(coins->IsInteractable()) << "a record that has come wakes it";
  Display().ScrimTopBar(false, true, false, true);
  Display().EnableInteractables(false);
  game.StepSeconds(1);
  EXPECT_FALSE(coins->IsInteractable()) << "a level is being entered";
  Display().EnableInteractables(true);
  EXPECT_TRUE(coins->IsInteractable());
}

TEST_F(MapHUDTest, BadgesTellOfWhatIsNew) {
  PlayerSessionData& session = ThePlayer().PlayerSessionData();
  session.JustCompletedQuestId = "1";
  Display().NotifyNewQuests({"2"});
  game.StepSeconds(2);
  EXPECT_FALSE(HasNews("Tasks")) << "the first quest leads on by itself";

  session.JustCompletedQuestId = "2";
  Display().NotifyNewQuests({"3"});
  game.StepSeconds(1);
  EXPECT_FALSE(HasNews("Tasks"));
  game.StepSeconds(1);
  EXPECT_TRUE(HasNews("Tasks"));

  for (bool isNew : {true, false}) {
    session.HasNewQuests = isNew;
    Display().ShowBottomUI(false);
    game.StepSeconds(2);
    EXPECT_FALSE(HasNews("Tasks"));
    Display().ShowBottomUI(true);
    game.StepSeconds(2);
    EXPECT_EQ(HasNews("Tasks"), isNew);
  }
  Events::Raise(NewMailHUDEvent{{}, true});
  game.StepSeconds(2);
  EXPECT_TRUE(HasNews("Tasks"));
}

TEST_F(MapHUDTest, AnArrowLeadsANewPlayerFromLevelToQuest) {
  using Shown = std::pair<bool, bool>;  // at the play button, at the tasks
  auto shown = [&] {
    game.Step(2);
    return Shown(IsShown("PlayArrow"), IsShown("TasksArrow"));
  };
  Display().UpdateHUD();
  EXPECT_EQ(shown(), Shown(true, false));
  Own(Constants::EnergyItemId, 1);
  Display().UpdateHUD();
  EXPECT_EQ(shown(), Shown(false, true));
  finger.Tap("Settings");
  EXPECT_EQ(shown(), Shown(false, false));
  Close();
  EXPECT_EQ(shown(), Shown(false, true));
  PlayerRecord().maxLevelId = 10;
  Display().UpdateHUD();
  EXPECT_EQ(shown(), Shown(false, false));
}

TEST_F(MapHUDTest, TheBarsShareTheScreen) {
  auto width = [&](const char* part) { return World::FindByName(part)->Get<Rectangle>()->Width(); };
  float left = width("TopLeft"), right = width("TopRight");
  Ref<SceneObject> coins = Part("Top/Bar/TopLeft/Coins");
  float coinWidth = coins->Get<Rectangle>()->Width();
  coins->SetActive(false);
  EXPECT_LT(width("TopLeft"), left - coinWidth + 1);
  EXPECT_NEAR(width("TopLeft") + width("TopRight"), left + right, 0.1f);

  Display().ShowMapHUDUI(false);
  game.StepSeconds(0.5);
  EXPECT_FALSE(Display().TopUIVisible());
  EXPECT_ANY_THROW(finger.Tap("Settings"));
  Display().ShowMapHUDUI(true);
  game.StepSeconds(0.5);
  EXPECT_NO_THROW(finger.Tap("Settings"));
}

TEST_F(MapHUDTest, LivesTellWhenTheNextOneComes) {
  struct {
    int lives;
    std::int64_t next, unlimited;
    int mail;
    const char *number, *timer;
    bool hasSign;
  } cases[] = {
      {5, 0, 0, 0, "5", "Full", false},
      {2, 30 * Minute - 1000, 0, 0, "2", "29:59", false},
      {2, 75 * Minute, 0, 0, "2", "01:15:00", false},
      {0, 20 * Minute, 0, 1, "0", "20:00", true},
      {0, 20 * Minute, 26 * Hour, 1, "", "26:00:00", false},
  };
  for (const auto& [lives, next, unlimited, mail, number, timer, hasSign] : cases) {
    PlayerRecord().currentLives = lives;
    PlayerRecord().boosterLives = 1;
    PlayerRecord().nextLifeMs = Now() + next + 500;
    PlayerRecord().unlimitedLivesMs = unlimited ? Now() + unlimited + 500 : 0;
    if (mail) PutALifeIntoTheInbox();
    Events::Raise(PlayerLivesUpdatedEvent());
    game.Step(1);
    EXPECT_EQ(Part("Top/Bar/TopLeft/Hearts/Amount")->Get<Text>()->GetText(), number);
    EXPECT_EQ(IsShown("Mail"), hasSign) << timer;
    EXPECT_EQ(IsShown("Unlimited"), unlimited > 0);
    EXPECT_EQ(IsShown("Lifter"), unlimited == 0);
    game.StepSeconds(0.1);
    EXPECT_EQ(Part("Top/Bar/TopLeft/Hearts/Timer")->Get<Text>()->GetText(), timer);
  }
}

TEST_F(MapHUDTest, WithoutALifeTheWayLeadsToTheRefill) {
  PlayerRecord().currentLives = 0;
  finger.Tap("NextLevel");
  game.StepSeconds(1);
  EXPECT_EQ(TopPopup(), "LifeRefillPopupController");
  Close();
  EXPECT_TRUE(Display().PlayButton()->IsInteractable());
}

TEST_F(MapHUDTest, AFirstLevelThatArrivesForAnotherAccountDoesNotBegin) {
  LocalSite::Instance().Put("Levels/Level1.bytes", ContentFiles::Read("Levels", "Level1")->bytes);
  LocalSite::Instance().SetDelay(3);
  LevelDataManager::Instance().UpdateStatus(R"({"1": {"variantHash": {"": "new"}}})");
  finger.Tap("NextLevel");
  game.StepSeconds(1);
  ASSERT_EQ(TopPopup(), "PendingActionController");
  Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
  game.StepSeconds(6);
  EXPECT_EQ(GameSceneManager::Instance()->CurrentSceneType(), SceneType::MapScene);
  finger.Tap("NextLevel");
  game.StepSeconds(3);
  EXPECT_EQ(GameSceneManager::Instance()->CurrentSceneType(), SceneType::BoardScene);
}

TEST_F(MapHUDTest, TheChartRevealsTheSecondMapDuringItsQuest) {
  using Pin = std::pair<bool, bool>;  // can be pressed, has a name
  auto open = [&] {
    UIManager::Instance()->OpenPopup<WorldMapPopupController>([](auto popup) { popup->Init(); });
    game.StepSeconds(0.6);
    Ref<SceneObject> pin = World::FindByName("Pin2");
    return Pin(pin->Get<Button>()->IsInteractable(), pin->Find("Name")->IsActive());
  };
  EXPECT_EQ(open(), Pin(false, false));
  EXPECT_FALSE(World::FindByName("Pin1")->Get<Button>()->IsInteractable()) << "the player is there";
  Close();

  BeginTestQuest(WorldMapPopupController::MAP1_LAST_QUEST_SET_SAIL);
  Heard<AnimationTriggerEvent> revealed;
  EXPECT_EQ(open(), Pin(false, true)) << "its way has not come to light yet";
  finger.Press("Escape");
  game.StepSeconds(5);
  EXPECT_EQ(revealed.Count(), 1u);
  EXPECT_TRUE(World::FindByName("Pin2")->Get<Button>()->IsInteractable());
  EXPECT_EQ(TopPopup(), "WorldMapPopupController") << "the quest takes it away";
}

TEST_F(MapHUDTest, APhotoTellsWhenItHasGone) {
  int gone = 0;
  UIManager::Instance()->OpenPopup<PhotoPopupController>(
      [&](auto popup) { popup->Init("Village_Before", [&] { ++gone; }); });
  game.StepSeconds(0.6);
  finger.Tap("PhotoPopupController/Close");
  EXPECT_EQ(gone, 0);
  game.StepSeconds(0.6);
  EXPECT_EQ(gone, 1);
}

}  // namespace
