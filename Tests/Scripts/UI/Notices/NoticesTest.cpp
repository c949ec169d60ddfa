#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Register.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Hub/AnnouncementRules.h"
#include "Scripts/LiveEvents/Hub/HudEventPlacementManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/Offers/LapsedPayerNotice.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/UI/Notices/TimerNotice.h"
#include "Tests/Scripts/Data/PlayerTest.h"

class TestNotice : public TimerNotice {
  FIELDS(TimerNotice)
  METHODS(OnTap)

 public:
  void Stand(SidePreference side, int priority) { _side = side, _priority = priority; }
  void OnTap() { ++taps; }

  int taps = 0;
  std::string timerText;

 protected:
  void SetTimerText(const std::string& text) override { timerText = text; }
  TimeSpan GetTimeRemaining() const override {
    return PlayerClockManager::TimeLeftUntil(EndTime().value_or(0));
  }
  bool IsNoticeValid() const override { return GetTimeRemaining().milliseconds > 0; }
};
REGISTER(TestNotice)

namespace {

using Kind = NoticesController::EventType;
using enum Notice::SidePreference;
using testing::ElementsAre;

struct TestFamily : BaseEventManager<BaseEventConfig> {
  TestFamily()
      : BaseEventManager(EventTraitsOf<BaseEventConfig>(
            {.configKey = "test",
             .feature = FeatureGates::FeatureType::EVENTS,
             .hubKind = EventManagerEvent::Ladder,
             .notices = {{"TestNotice", Kind::LadderEventNotice}}})) {}
};

class NoticesTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    ContentFiles::Add("notices", {{"Templates/TestNotice.json", R"({ "extends": "MapTimerNotice",
      "TestNotice": {}, "on": { "click": "TestNotice.OnTap" } })"}});
    Switch(FeatureGates::FeatureType::EVENT_MANAGER, true);
    Display().ShowNoticesUI(true);
    Notices().ClearAllNotices();
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const Value& record) {
      if (type == AnalyticsEventType::notice_event)
        recorded.push_back(record["notice_key"].ToText() + " " + record["notice_enabled"].ToText());
    });
  }
  void TearDown() override { AnalyticsManager::SetRecorder({}); }

  static NoticesController& Notices() {
    return *Display().Object()->GetAllBelow<NoticesController>(true).at(0);
  }
  static MapHUD& Display() { return *UIManager::Instance()->MapHUD(); }
  static auto All() { return Notices().Object()->GetAllBelow<Notice>(true); }
  static int CountOut() {
    return static_cast<int>(std::ranges::count_if(All(), [](const Ref<Notice>& notice) {
      return notice->NoticeState() == Notice::NoticeComponentState::Expanded;
    }));
  }
  static void Ask(const std::string& key, bool enable, Notice::SidePreference side = Left,
                  int priority = 0) {
    auto init = [=](Notice& notice) {
      notice.Object()->SetName(key);
      notice.SetEndTime(Now() + Hour + 3000);
      static_cast<TestNotice&>(notice).Stand(side, priority);
    };
    Notices().TryInitAndTransitionNotice("TestNotice", Kind::IAPSaleNotice,
                                         {.enable = enable, .customInit = init, .customKey = key});
  }
  static void Switch(FeatureGates::FeatureType feature, bool isOn) {
    FeatureGates::Instance().SetFeatureEnabled(feature, isOn);
  }
  void Settle() { game.StepSeconds(1.2); }

  std::vector<std::string> recorded;
};

TEST_F(NoticesTest, ANoticeComesOutCountsDownTakesTapsAndGoes) {
  Ask("Sale", true);
  Settle();
  Ref<TestNotice> notice = Display().GetNotice<TestNotice>();
  finger.Tap("Sale/Body");
  EXPECT_EQ(notice->taps, 1);
  std::string atFirst = notice->timerText;

  Display().Object()->SetActive(false);
  Pass(Hour);
  UIManager::Instance()->OpenMapHUD();
  game.StepSeconds(0.3);
  EXPECT_THAT(notice->timerText, testing::Not(testing::AnyOf(atFirst, "Ended")));
  game.StepSeconds(3);
  EXPECT_EQ(notice->timerText, "Ended");

  Ask("Sale", false);
  EXPECT_FALSE(notice->Get<Button>()->IsInteractable());
  EXPECT_FALSE(Notices().NoticeInstanceExists(Kind::IAPSaleNotice, "Sale"));
  Settle();
  EXPECT_FALSE(notice);
  EXPECT_EQ(recorded.front(), "IAPSaleNoticeSale True");
  EXPECT_EQ(recorded.back(), "IAPSaleNoticeSale False");
}

TEST_F(NoticesTest, AColumnIsOrderedByPriorityAndShowsEightAtMost) {
  for (int priority : {5, 1, 3}) Ask(ToText(priority), true, Left, priority);
  for (int i = 9; i > 0; --i) Ask(Format("Right{0}", i), true, Right);
  Settle();
  std::vector<std::string> left;
  for (const auto& notice : All()) {
    if (notice->Side() == Left) left.push_back(notice->Object()->Name());
  }
  EXPECT_THAT(left, ElementsAre("1", "3", "5"));
  EXPECT_EQ(Notices().GetNoticeCountRight(), 9);
  EXPECT_EQ(CountOut(), 3 + 8);
  EXPECT_EQ(Logged("Too many notices 9"), 1);

  Switch(FeatureGates::FeatureType::INCENTIVIZED_FB_CONNECT, false);
  Display().Object()->SetActive(false);
  UIManager::Instance()->OpenMapHUD();
  Settle();
  EXPECT_EQ(CountOut(), 3 + 8);
}

TEST_F(NoticesTest, TheLatestRequestHoldsAndNoNoticeIsLeftBehind) {
  // + shows, - removes, . waits a moment, ~ waits until all is still, h hides the display, c
  // clears.
  const std::pair<std::string, int> cases[] = {
      {"++", 1}, {"+-", 0},   {"+-+", 1},  {"+.-", 0},  {"+~-+", 1},
      {"+c", 0}, {"+~c+", 1}, {"+~-h", 0}, {"+~h-", 0},
  };
  for (const auto& [steps, remaining] : cases) {
    for (char step : steps) {
      if (step == '+' || step == '-') Ask("Sale", step == '+');
      if (step == '.') game.StepSeconds(0.2);
      if (step == '~') Settle();
      if (step == 'h') Notices().Object()->SetActive(false);
      if (step == 'c') Display().ClearAllNotices();
    }
    Settle();
    EXPECT_EQ(std::ssize(All()), remaining) << steps;
    EXPECT_EQ(CountOut(), remaining) << steps;
    Notices().Object()->SetActive(true);
    Display().ClearAllNotices();
  }
}

TEST_F(NoticesTest, AFailedLoadLeavesItsKeyFree) {
  Notices().TryInitAndTransitionNotice("IAPSaleNotice", Kind::IAPSaleNotice, {.customKey = "Sale"});
  Settle();
  ASSERT_THAT(All(), testing::IsEmpty());
  Ask("Sale", true);
  Settle();
  EXPECT_EQ(CountOut(), 1);
}

TEST_F(NoticesTest, ASaleKeepsItsNoticeWhileThePlayerCanHaveIt) {
  struct Case {
    const char *more, *name;  // of the configuration
    bool isCompleted, stays;
  };
  for (const Case& each : {Case{"", "Sale", true, true},
                           {R"(, "RemoveNoticeOnComplete": true)", "Sale", true, false},
                           {R"(, "EndTime": 2)", "Sale", false, false},
                           {R"(, "AvailableBundles": ["UNSOLD"])", "Sale", false, false},
                           {R"(, "MinimumSurfacingLevel": 1)", "Sale", false, false},
                           {"", "Another", false, false}}) {
    SCOPED_TRACE(each.more);
    Economy().SetEconomyOverride(R"([{ "id": "UNSOLD", "tags": ["IAPBUNDLE"] }])");
    SetRemote("holiday_sales", Format(R"([{{ "Id": "{0}", "StartTime": 1, "EndTime": {1},
        "TimeForLastChance": {1}, "AvailableBundles": ["LEVEL_REWARD_BUNDLE"]{2} }}])",
                                      each.name, Now() + 100 * Hour, each.more));
    Economy().SalesManager().Init();
    if (each.isCompleted)
      PlayerRecord().ActiveSales[each.name].PurchasedBundles = {"LEVEL_REWARD_BUNDLE"};
    Ask("Sale", true);
    game.Step(5);
    Events::Raise(NoticesController::IAPSaleNoticeEvent{.Enable = true, .SalesId = "Sale"});
    EXPECT_EQ(Notices().NoticeInstanceExists(Kind::IAPSaleNotice, "Sale"), each.stays);
    PlayerRecord().ActiveSales.clear();
  }
}

TEST_F(NoticesTest, ALockedOfferHasItsOwnNoticeAndABundleThatIsNotSoldNone) {
  const char* id = "LEVEL_REWARD_BUNDLE";
  Events::Raise(NoticesController::StarterBundleV2HUDEvent{{}, true, id, {.PriceBundleId = id}});
  PlayerRecord().timeOfLastLapsedPayerSale = Now();
  Events::Raise(NoticesController::LapsedPayerHUDEvent{
      {}, true, {.PriceBundleIds = {id}, .SaleDurationMs = Hour, .IsLockedOffer = true}});
  Settle();
  EXPECT_EQ(CountOut(), 1);
  EXPECT_TRUE(Display().GetNotice<LockedOfferNotice>());
}

TEST_F(NoticesTest, AFamilyIsShownWhereItsPlacementSays) {
  using enum NoticePlacement;
  const struct {
    NoticePlacement overriding;
    bool hasHub;
    AnnouncementRules::Places places;
  } cases[] = {
      {Undefined, true, {.eventCard = true}},
      {Undefined, false, {.notice = true}},
      {HUD, true, {.notice = true}},
      {PowerUps, true, {.powerUpCard = true}},
      {HudEvtMgr, true, {.notice = true, .eventCard = true}},
      {HudPowerUps, true, {.notice = true, .powerUpCard = true}},
  };
  Owner<TestFamily> family = Make<TestFamily>();
  GlobalEventManager& hub = GlobalEventManager::Instance();
  auto update = [&](bool isEnabled) {
    World::FindAny<HudEventPlacementManager>()->UpdateEvt(*family,
                                                          {family->Traits().notices, isEnabled});
    game.Step(5);
    return AnnouncementRules::Places{Notices().NoticeInstanceExists(Kind::LadderEventNotice),
                                     hub.ActiveEvents().contains(EventManagerEvent::Ladder),
                                     hub.ActivePowerUps().contains(EventManagerEvent::Ladder)};
  };
  for (const auto& [overriding, hasHub, places] : cases) {
    hub.SetOverrides({hasHub ? 0 : 1, {{"test", overriding}}});
    EXPECT_EQ(update(true), places) << ToText(overriding);
    EXPECT_EQ(update(false), AnnouncementRules::Places()) << ToText(overriding);
  }
}

TEST_F(NoticesTest, LivesForAnAdvertisementAreAnnouncedOnlyWithOneToWatch) {
  GlobalEventManager& hub = GlobalEventManager::Instance();
  Ref<UnlimitedEventManager> manager = PlayerEventManager::Get<UnlimitedEventManager>();
  hub.SetOverrides(
      {.OverridingNoticePlacements = {{manager->ConfigKey(), NoticePlacement::PowerUps}}});
  auto event = std::make_shared<UnlimitedEventConfig>();
  event->EndTimeUtc = Now() + Hour;
  event->IsAdReward = true;
  manager->SetCurrentEvent(event);
  for (bool isAdReady : {false, true, false}) {
    manager->IsAdReady = isAdReady;
    Events::Raise(EventFamilyUpdate{.Family = manager.OrNull()});
    EXPECT_EQ(hub.ActivePowerUps().contains(EventManagerEvent::Unlimited), isAdReady);
  }
}

TEST_F(NoticesTest, TheVariantChoosesTheNotice) {
  const BaseEventConfig second{.EventVariant = 1}, unknown{.EventVariant = 2};
  auto announced = [](const Ref<EventFamily>& family, const BaseEventConfig* event) {
    auto [notices, isEnabled] = AnnouncementRules::AnnouncementOf(family->Traits(), event, true);
    std::string text = ToText(isEnabled);
    for (const EventNotice& notice : notices) text += " " + notice.noticeClass;
    return text;
  };
  auto streak = PlayerEventManager::Get<HotStreakEventManager>();
  EXPECT_EQ(announced(streak, &second), "true HotStreak5LevelsEventNotice");
  EXPECT_EQ(announced(streak, nullptr), "false HotStreakEventNotice HotStreak5LevelsEventNotice");
  EXPECT_EQ(announced(PlayerEventManager::Get<ProgressEventManager>(), &unknown),
            "true ProgressEventNotice ProgressRepeatableEventNotice");
  EXPECT_EQ(announced(PlayerEventManager::Get<LadderEventManager>(), &second),
            "true LadderEventNotice");
}

}  // namespace
