#pragma once

#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Tests/Scripts/Teams/TeamTest.h"

inline ValueMap Order(const std::string& name, const std::string& holder = "",
                      const ValueMap& objectives = {}) {
  return {{"name", name}, {"claimedByUserId", holder}, {"objectives", objectives}};
}

/// The player's team, in an event whose only order the player holds.
class TeamOrdersTest : public TeamTest {
 protected:
  void SetUp() override {
    TeamTest::SetUp();
    Backend().Functions().Replace("teamEventGetData", [this](const ValueMap&) {
      return FunctionReply{StatusCode::Ok, Record()};
    });
    ASSERT_TRUE(Found());
  }
  static TeamEventManager& Orders() { return *PlayerEventManager::Get<TeamEventManager>(); }

  ValueMap Record() const {
    std::int64_t now = Now();
    ValueMap record{{"id", "Week 7"},
                    {"startTimeUtc", now - Hour},
                    {"endTimeUtc", now + 5 * 24 * Hour},
                    {"eventDataLifetime", 24 * Hour},
                    {"theme", "Pie"},
                    {"maxTasksPerUser", 6},
                    {"visibleTasks", 8},
                    {"enrolledUsers", Value::List{UserId()}},
                    {"objectives", ValueMap{{"LEVEL_WIN", ValueMap{{"points", 10}}}}},
                    {"tasks", Value::List{held}}};
    for (const auto& [key, value] : more) record[key] = value;
    return record;
  }
  void Tell() const { Teams().ParseTeamEventData(Record()); }
  void Hold(const ValueMap& objectives, std::int64_t expiration = 0) {
    held = Order("Order_Toast", UserId(), objectives);
    held["expirationTimeMillis"] = expiration;
    Tell();
  }
  static void Play(LevelEvent::EventType type) { Events::Raise(LevelEvent{.Type = type}); }
  static void Win(const std::function<void()>& moves = {}) {
    Play(LevelEvent::EventType::Start);
    if (moves) moves();
    Play(LevelEvent::EventType::Success);
  }
  static const std::map<std::string, int>& Progress() {
    return PlayerEventData::GetEventData("Week 7").progress;
  }

  ValueMap held, more;  ///< `more` adds or replaces members of the event
};
