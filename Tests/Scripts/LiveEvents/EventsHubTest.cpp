#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventManagerCard.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManagerPopupController.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using Type = GlobalEventManager::Type;
using enum EventManagerEvent;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

class EventsHubTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Hub().SetOverrides({.RequiredLevel = 0});
    UIManager::Instance()->MapHUD()->Object()->SetActive(false);
    UIManager::Instance()->OpenMapHUD();
    game.StepSeconds(1);
  }

  std::vector<std::string> KnownLessons() const override { return {"FTUE_Map_Intro"}; }

  static GlobalEventManager& Hub() { return GlobalEventManager::Instance(); }
  static GlobalEventManager::CardFactory Card(EventManagerEvent type, std::int64_t timeLeft) {
    return [type, timeLeft] {
      auto card = std::make_shared<BaseEventCardData>();
      card->EventType = type;
      card->Title = card->Description = "Okay";
      card->EndTimeUtc = Now() + timeLeft;
      return card;
    };
  }
  void Open(Type type) {
    Show<GlobalEventManagerPopupController>([type](auto& popup) { popup.Init(type); });
  }
  static std::size_t CountCards() { return World::FindAll<EventManagerCard>().size(); }
  static bool SaysEmpty() { return static_cast<bool>(World::FindByName("Empty")); }
  static std::string Message() {
    return World::FindByName("Empty")->Find("Message")->Get<Text>()->GetText();
  }
  static bool HasNews() {
    return World::FindByName("Events")->Find("New")->Get<CanvasGroup>()->Alpha() > 0;
  }
};

TEST_F(EventsHubTest, AnEventIsNewUntilItsTabIsOpenedAndAgainWhenTheNextOneComes) {
  Hub().UpdateEvent(Bonus, true, Card(Bonus, Hour));
  UIManager::Instance()->MapHUD()->RefreshBadges();
  game.StepSeconds(2);
  EXPECT_TRUE(HasNews());

  finger.Tap("Events");
  game.StepSeconds(1);
  EXPECT_TRUE(World::FindAny<EventManagerCard>()->Object()->Find("About/New")->IsActive());
  finger.Tap("GlobalEventManagerPopupController/Close");
  game.StepSeconds(3);
  EXPECT_FALSE(HasNews());

  Hub().UpdateEvent(Bonus, true, Card(Bonus, Hour));
  EXPECT_THAT(Hub().GetSeenStates(Type::EventManager), ElementsAre(Pair(Bonus, true)));
  Owner<GlobalEventManager> nextRun = Make<GlobalEventManager>();
  nextRun->UpdateEvent(Bonus, true, Card(Bonus, Hour));
  EXPECT_THAT(nextRun->GetSeenStates(Type::EventManager), ElementsAre(Pair(Bonus, true)));

  Hub().UpdateEvent(Bonus, false, {});
  Hub().UpdateEvent(Bonus, true, Card(Bonus, Hour));
  EXPECT_THAT(Hub().GetSeenStates(Type::EventManager), ElementsAre(Pair(Bonus, false)));
}

TEST_F(EventsHubTest, ABadgeComesWithAnEventThatBeginsWhileThePlayerIsOnTheMap) {
  Hub().SetOverrides({0, {{"progressEventConfig", NoticePlacement::EventManager}}});
  PlayerRecord().completedFtues.push_back("ProgressEventConfig_0_Intro");
  PlayerRecord().activeEvents["A"].eventFtues = {"Intro"};
  const Value event = ValueMap{{"Id", "A"},
                               {"StartTimeUtc", Now() + 2000},
                               {"EndTimeUtc", Now() + Hour},
                               {"TotalLevelCount", 12}};
  PlayerEventManager::Get<ProgressEventManager>()->SetEventConfigs(
      {{"progressEventConfig", Value::List{event}}}, {});
  game.StepSeconds(1.9);
  EXPECT_FALSE(HasNews());
  game.StepSeconds(3);
  EXPECT_TRUE(HasNews());
}

TEST_F(EventsHubTest, SeenFlagsThatCannotBeReadCostOnlyThemselves) {
  PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::EventManagerEventSeenStates, "{\"Ladder");
  Owner<GlobalEventManager> hub = Make<GlobalEventManager>();
  EXPECT_EQ(Logged("Unable to deserialize evt mgr seen states"), 1);
  hub->UpdateEvent(Ladder, true, Card(Ladder, Hour));
  EXPECT_THAT(hub->GetSeenStates(Type::EventManager), ElementsAre(Pair(Ladder, false)));
}

TEST_F(EventsHubTest, TabsListTheirCardsAndTheOpenOneCloses) {
  Hub().UpdateEvent(Ladder, true, Card(Ladder, Hour));
  Hub().UpdateEvent(Progress, true, Card(Progress, 2500));
  Hub().UpdateEvent(Hotstreak, true, [] { return nullptr; });
  Open(Type::PowerUps);
  EXPECT_EQ(Message(), Localize("Msg_Power_Ups_None"));
  EXPECT_FALSE(UIManager::Instance()->MapHUD()->TopUIVisible());

  finger.Tap("EventTab");
  finger.Tap("PowerUpTab");
  finger.Tap("EventTab");
  game.Step(5);
  EXPECT_EQ(CountCards(), 2u);
  EXPECT_FALSE(SaysEmpty());
  game.StepSeconds(3);
  EXPECT_EQ(CountCards(), 1u);
  Pass(Hour);
  game.StepSeconds(3);
  EXPECT_EQ(CountCards(), 0u);
  EXPECT_EQ(Message(), Localize("Msg_Event_Mgr_No_Events"));

  finger.Tap("EventTab");
  game.StepSeconds(2);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
  EXPECT_TRUE(UIManager::Instance()->MapHUD()->TopUIVisible());
}

TEST_F(EventsHubTest, TheDailyCalendarIsListedAndComesBackWhenItIsRemoved) {
  const std::int64_t today = Now() / (24 * Hour) * (24 * Hour);
  PlayerKeyValue::SetLongValue(PlayerKeyValue::Key::LastReceivedCalendarRewardTime, Now());
  Hub().UpdatePowerUp(Calendar, false, {});
  auto cards = Hub().GenerateCardData(Type::PowerUps);
  ASSERT_EQ(cards.size(), 1u);
  EXPECT_EQ(cards[0]->EventType, Calendar);
  EXPECT_EQ(cards[0]->EndTimeUtc, today + 24 * Hour);
}

TEST_F(EventsHubTest, ATallyCountsOneKindAfterAnotherWhileItsNoticeIsShown) {
  ContentFiles::Add("tally", {{"Templates/TallyingNotice.json", R"({ "extends": "MapNotice",
      "children": { "Body": { "children": { "Tally": { "extends": "NoticeTally" } } } } })"}});
  Ref<SceneObject> notice = Templates::Make("TallyingNotice", GameCanvas::Instance()->Object());
  Ref<TallyingEventCollection> tally = notice->GetAllBelow<TallyingEventCollection>(true).at(0);
  auto shown = [&] { return tally->Object()->Find("Count")->IsActive(); };
  auto count = [&] { return tally->Object()->Find("Count")->Get<Text>()->GetText(); };
  game.Step();
  tally->TallyCollection("HARD_CURRENCY", 0);
  EXPECT_FALSE(shown());
  tally->TallyCollection("HARD_CURRENCY", 3);
  tally->TallyCollection("ENERGY", 2);
  game.StepSeconds(1);
  EXPECT_EQ(count(), "+3");
  game.StepSeconds(1);
  EXPECT_FALSE(shown());
  game.StepSeconds(1);
  EXPECT_EQ(count(), "+2");

  tally->TallyCollection("ENERGY", 5);
  tally->Object()->SetActive(false);
  tally->Object()->SetActive(true);
  game.StepSeconds(3);
  EXPECT_FALSE(shown());
}

TEST(BaseEventCardData, AnEventComesFirstThenWhatIsNewThenWhatEndsFirst) {
  struct Config : BaseEventConfig {};
  auto card = [](const char* eventId, std::int64_t end, bool isNew = false) {
    BaseEventCardData data{.ShowNewCardAlert = isNew, .EndTimeUtc = end};
    if (!eventId) return data;
    auto config = std::make_shared<Config>();
    config->Id = eventId;
    data.EventConfig = config;
    return data;
  };
  const BaseEventCardData inOrder[] = {card("B", 9, true),     card("C", 1),
                                       card("A", 5),           card("B", 5),
                                       card(nullptr, 7, true), card(nullptr, 1)};
  for (int i = 0; i < std::ssize(inOrder); ++i) {
    for (int j = 0; j < std::ssize(inOrder); ++j)
      EXPECT_EQ(inOrder[i].CompareTo(inOrder[j]), (i > j) - (i < j)) << i << " " << j;
  }
}

}  // namespace
