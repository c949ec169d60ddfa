#include <set>

#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"

namespace {

class NeighboursTest : public ServerTest {
 protected:
  Neighbours& Village() { return backend->Cloud().Village(); }
  /// Neighbours of all ages.
  std::vector<Neighbour> Some(std::size_t count) {
    std::vector<Neighbour> all = Village().All(Clock::Utc()), some;
    for (std::size_t i = 0; i < count; ++i) some.push_back(all.at(i * all.size() / count));
    return some;
  }

  /// Adds a domain in which these neighbours say something at each sitting.
  void AddChat(const std::vector<Neighbour>& members) {
    auto say = [](const Request& request) {
      request.tables.Run("INSERT INTO chat VALUES (?, ?)", {request.userId, request.now});
      return Value();
    };
    auto catchUp = [members](const Request& request) {
      for (const Sitting& sitting : request.cloud.Village().CatchUp("chat", members, request.now))
        request.cloud.AnswerAs(sitting.userId, sitting.time, {"say"});
    };
    backend->Cloud().Add({.name = "chat",
                          .tables = {"CREATE TABLE chat (user TEXT, time INTEGER)"},
                          .functions = {{"say", say}},
                          .catchUp = catchUp});
  }
  /// The chat after a player has called at these hours from now.
  std::vector<Database::Row> ChatAfterVisits(const std::vector<int>& hours) {
    std::int64_t start = Clock::Utc();
    backend.emplace("");
    Village().MoveIn();
    AddChat(Some(10));
    for (int hour : hours) {
      Clock::SetUtc(start + hour * HourMs);
      CallAs("player", "GET_PLAYER_DATA");
    }
    Clock::SetUtc(start);
    return backend->Tables().Run("SELECT time, user FROM chat");
  }
};

TEST_F(NeighboursTest, AreThereOnlyWhenAskedForAndAreFoundLikePlayers) {
  EXPECT_TRUE(Village().All(Clock::Utc()).empty());
  auto find = [&](const std::string& id) {
    return CallAs("player", "findPlayerData", {{"filterBy", "id"}, {"value", id}});
  };
  EXPECT_EQ(find("neighbour-78000").Status, StatusCode::NotFound);
  Village().MoveIn();
  // Players have this neighbour as a friend, who must stay the same in every version.
  const Value found = find("neighbour-78000").Data;
  EXPECT_EQ(found["playerName"], "Cherry Ivan");
  EXPECT_EQ(found["playerIconId"], "PLAYER_ICON_0");
  EXPECT_EQ(found["maxLevelId"], 11);
  EXPECT_EQ(found["lastSeen"], 1'699'936'356'855);
  for (const char* id : {"neighbour-078000", "neighbour--1", "neighbour-99999999", "neighbour-"})
    EXPECT_EQ(find(id).Status, StatusCode::NotFound) << id;
}

TEST_F(NeighboursTest, AreAMixedCrowdOnAnyDate) {
  Village().MoveIn();
  for (const char* date : {"2027-01-01", "2047-06-01"}) {
    std::int64_t now = Dates::Parse(date).value();
    std::set<std::string> names;
    std::array<int, 5> byLevel{};
    for (const Neighbour& neighbour : Village().All(now)) {
      names.insert(neighbour.Name());
      ++byLevel.at(neighbour.Level(now) / 50);
      ASSERT_LE(neighbour.Name().size(), 15u) << neighbour.Name();
    }
    EXPECT_GT(names.size(), 2400u);
    EXPECT_THAT(byLevel, testing::Each(testing::Gt(200))) << date;
  }
}

TEST_F(NeighboursTest, KeepPlayingAndRiseOnlyWhenTheyPlay) {
  Village().MoveIn();
  std::int64_t from = Clock::Utc();
  for (const Neighbour& neighbour : Some(20)) {
    std::int64_t last = neighbour.LastSeen(from);
    int level = neighbour.Level(from);
    for (const Sitting& sitting : neighbour.Sittings(from, from + 12 * WeekMs)) {
      ASSERT_EQ(neighbour.LastSeen(sitting.time - 1), last);
      ASSERT_EQ(neighbour.Level(sitting.time - 1), level);
      ASSERT_LT(sitting.time - last, WeekMs + 24 * HourMs);
      ASSERT_GE(neighbour.Level(sitting.time), level);
      last = sitting.time;
      level = neighbour.Level(last);
    }
    EXPECT_GT(last, from + 10 * WeekMs);
  }
}

TEST_F(NeighboursTest, DoTheSameHoweverOftenSomebodyAsks) {
  std::vector<Database::Row> once = ChatAfterVisits({0, 72});
  EXPECT_GT(once.size(), 20u);
  EXPECT_TRUE(std::ranges::is_sorted(once, {}, [](const auto& row) { return row[0].ToLong(); }));
  EXPECT_EQ(ChatAfterVisits({0, 1, 30, 30, 5, 31, 72, 72}), once);
}

TEST_F(NeighboursTest, MakeUpOnlyForTheLastWeekOfALongAbsence) {
  constexpr int Year = 365 * 24, Week = 7 * 24;
  std::vector<Database::Row> chat = ChatAfterVisits({0, Year});
  ASSERT_GT(chat.size(), 50u);
  EXPECT_GT(chat[0][0].ToLong(), Clock::Utc() + (Year - Week) * HourMs);
}

}  // namespace
