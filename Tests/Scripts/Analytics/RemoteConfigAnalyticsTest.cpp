#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Tests/Backend/TestBackend.h"

namespace {

using testing::ElementsAre;

class RemoteConfigAnalyticsTest : public BackendTest {
 protected:
  /// What was sent of a key: the source, then each event's number and the lengths of its pieces.
  std::string SentOf(const std::string& key) {
    std::string sent;
    for (const auto& event : EventsOf("remote_config_value")) {
      const Value& record = event.Parameters;
      if (record["key"] != key) continue;
      if (sent.empty()) sent = record["source"].ToText();
      sent += Format(" {0}:", record["index"].ToInt());
      for (int i = 0; record.Entries().Find(Format("value_{0}", i)); ++i)
        sent += Format("{0},", record[Format("value_{0}", i)].ToText().size());
    }
    return sent;
  }
};

TEST_F(RemoteConfigAnalyticsTest, LongValuesAreSpreadOverPiecesAndEvents) {
  for (const auto& [key, length] :
       {std::pair{"none", 0}, {"one", 100}, {"two", 101}, {"many", 2201}})
    backend.RemoteConfig().Set(key, std::string(static_cast<std::size_t>(length), 'x'));
  StartServices();
  EXPECT_EQ(SentOf("none"), "");
  EXPECT_EQ(SentOf("one"), "RemoteValue 0:100,");
  EXPECT_EQ(SentOf("two"), "RemoteValue 0:100,1,");
  std::string full;
  for (int i = 0; i < 22; ++i) full += "100,";
  EXPECT_EQ(SentOf("many"), "RemoteValue 0:" + full + " 1:1,");
  EXPECT_THAT(SentOf("maxAvailableLevel"), testing::StartsWith("DefaultValue 0:"));
}

TEST_F(RemoteConfigAnalyticsTest, EachStepTellsHowTheLastFetchHasGone) {
  game.StartRoot();
  ExperimentManager::Instance().Init();
  backend.SetOffline(true);
  ExperimentManager::Instance().RefreshRemoteConfig();
  game.Step();
  backend.SetOffline(false);
  ExperimentManager::Instance().RefreshRemoteConfig();
  AuthManager::Instance().Init();
  game.Step(2);
  std::vector<std::string> told;
  for (const auto& event : EventsOf("remote_config_info")) {
    const Value& record = event.Parameters;
    told.push_back(Format("{0} {1} {2}", record["event_type"].ToText(),
                          record["last_fetch_status"].ToText(),
                          record["last_fail_reason"].ToText()));
  }
  EXPECT_THAT(told, ElementsAre("InitComplete Pending Invalid", "DataFetchFail Failure Error",
                                "DataFetchSuccess Success Error"));
}

}  // namespace
