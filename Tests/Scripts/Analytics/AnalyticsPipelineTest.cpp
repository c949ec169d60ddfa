#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Interface/InterfaceAnalytics.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using AnalyticsTest = BackendTest;

void RecordBare(ValueMap params) {
  AnalyticsManager::RecordEvent(AnalyticsEventType::trackerAttribution, params, false, false);
}

TEST_F(AnalyticsTest, SendsWhatTheServiceTakesOfAnEvent) {
  StartServices();
  RecordBare({{"flag", true},
              {"price", 1.5},
              {std::string(41, 'k'), 1},
              {"none", nullptr},
              {"list", Value::List()},
              {"long", std::string(101, 'x')}});
  EXPECT_EQ(WriteJson(EventsOf("trackerattribution").at(0).Parameters),
            R"({"flag":1,"price":1.5,"long":")" + std::string(100, 'x') + R"("})");
  for (const char* fault : {"param name limit: trackerAttribution:kk",
                            "null param: ", "invalid param type: ", "string param limit: "}) {
    EXPECT_THAT(log, HasSubstr(fault));
  }
}

TEST_F(AnalyticsTest, DropsEventsThatTheServiceWouldRefuse) {
  StartServices();
  ValueMap params;
  for (int i = 0; i < 25; ++i) params[ToText(i)] = i;
  RecordBare(params);
  params["one more"] = 1;
  RecordBare(params);
  RecordBare({{"Message_Type", 1}});
  EXPECT_EQ(EventsOf("trackerattribution").size(), 1u);
  EXPECT_THAT(log, HasSubstr("param count limit: trackerAttribution:26"));
  EXPECT_THAT(log, HasSubstr("reserved keyword: Message_Type"));
}

TEST_F(AnalyticsTest, TheCommonParametersWinOverAnEventsOwn) {
  ASSERT_TRUE(game.StartToTitle());
  PlayerRecord().maxLevelId = 12;
  AnalyticsManager::RecordEvent(AnalyticsEventType::heat_map, {{"level_id", 3}}, true, true);
  const Value sent = EventsOf("heat_map").at(0).Parameters;
  EXPECT_EQ(sent["level_id"], 12);
  EXPECT_EQ(sent["gs_user_id"], AuthManager::Instance().UserId());

  AnalyticsManager::RecordCommandTimeout("Slow", 5);
  EXPECT_EQ(EventsOf("command_timeout").at(0).Parameters.Size(), 2u) << "it goes without them";
}

TEST_F(AnalyticsTest, EventsFromBeforeTheServiceFollowTheSignIn) {
  RecordBare({{"n", 1}});
  AnalyticsManager::RecordEvent(AnalyticsEventType::heat_map, {}, true, true);
  StartServices();
  std::vector<std::string> names;
  for (const auto& event : backend.Analytics().Events()) names.push_back(event.Name);
  names.erase(names.begin(), std::ranges::find(names, "auth_event"));
  names.resize(3);
  EXPECT_THAT(names, ElementsAre("auth_event", "trackerattribution", "heat_map"));
}

TEST_F(AnalyticsTest, NamesTheModesThatAreReported) {
  using enum MetaGameMode;
  EXPECT_EQ(AnalyticsManager::GetReportableMetaGameModes(), "");
  game.StartRoot();
  GameManager::Instance()->SetCurrentMetaGameMode(LEAGUE | HOT_STREAK | DEFAULT);
  EXPECT_EQ(AnalyticsManager::GetReportableMetaGameModes(), "DEFAULT,LEAGUE");
}

}  // namespace
