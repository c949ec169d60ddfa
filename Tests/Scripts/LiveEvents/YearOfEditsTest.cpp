// A player's year, in which the makers edit all events while they are on.

#include <fstream>

#include <gmock/gmock.h>

#include "Backend/RemoteValues/LocalRemoteConfig.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

/// Every eight weeks, one event of each family is on for a week, from Monday on.
constexpr const char* Monday = "2027-01-04T08:00";
constexpr int DaysBetween = 56;
constexpr const char* Turns = R"({
  "HotStreaks": "PancakeStreak", "ProgressEvents": "SundaeDream", "Treasures": "FirstTryTreasures",
  "EndlessLives": "EndlessLives", "CupcakeRuns": "CupcakeRun", "StreakLeagues": "InfiniteStreak",
  "CakeParties": { "extends": "CakeParty", "config": { "LevelIds": [21, 30, 27, 32, 39] } },
  "SweetMines": { "extends": "SweetMine",
                  "config": { "LevelIds": [21, 33, 45, 38, 30, 27, 32, 39, 47, 48] } },
  "BakeOffs": { "extends": "CollectionLeague",
                "config": { "CollectionPoints": { "BLUE_PIECE": 1 },
                            "QualificationRequirements": { "BLUE_PIECE": 100 } } },
  "Seasons": "StorybookSeason", "TeamEvents": "TeamEvent", "Championships": "TeamChampionship" })";
constexpr const char* Switches[] = {"PROGRESS_EVENT",
                                    "HOT_STREAK_EVENT",
                                    "UNLIMITED_EVENT",
                                    "LADDER_EVENT",
                                    "TEN_LAYER_LADDER_EVENT",
                                    "LEAGUE_EVENT",
                                    "TEAM_EVENT",
                                    "SINGLE_PLAYER_LEAGUE_EVENT",
                                    "BAKING_PASS_EVENT",
                                    "GLOBAL_LEADERBOARD_EVENT",
                                    "FIRST_TRY_TREASURES_EVENT",
                                    "INFINITE_STREAK_LEAGUE_EVENT"};

class YearOfEditsTest : public testing::Test {
 protected:
  /// The events that are on for the player, by their families' keys.
  using Running = std::map<std::string, std::string>;

  /// Starts the game `day` days after the first Monday. The members of `edit` replace those of each
  /// row. If it is none, there are no rows.
  Running Start(double day, const Value& edit, const std::function<void()>& play = {},
                bool isOn = true) {
    TestGame game;
    std::string own = Files::Folder();
    ContentFiles::Add("edited", {{"Data/Calendar.json", WriteJson(Calendar(edit))}});
    Launch launch;
    launch.player = "EndOfContent";
    launch.playerFolder = _device.Path();
    launch.at = *Dates::Parse(Monday) + static_cast<std::int64_t>(day * Day);
    launch.Begin();
    LocalAdvertisements::Instance().SetEmpty(true);
    for (const char* feature : Switches)
      LocalBackend::Instance().RemoteConfig().Set(Format("feature_enabled_{0}", feature),
                                                  isOn ? "true" : "false");
    EXPECT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
    EXPECT_TRUE(game.PressPlay());
    game.StepSeconds(5);
    Running running;
    for (const Ref<EventFamily>& family : PlayerEventManager::All()) {
      if (family->IsEventActive()) running[family->ConfigKey()] = family->BaseCurrentEvent()->Id;
    }
    if (play) play();
    ThePlayer().DataSync();
    game.StepSeconds(2);
    Files::UseFolder(own);  // `game` removes it at its end
    return running;
  }

  static Value Calendar(const Value& edit) {
    Value calendar = ValueMap();
    const Value turns = ParseJson(Turns);
    for (const auto& [name, turn] : turns.Entries()) {
      if (edit.IsNone()) break;
      Value& row = calendar[edit["rows"].ToText() + name];
      row = ValueMap{{"first", Monday}, {"every", "8w"}, {"length", "1w"}};
      row["turns"] = Value::MakeList({turn});
      for (const auto& [member, value] : edit.Entries()) row[member] = value;
      // Adds another event of the same family.
      if (edit["turns"].IsNone()) continue;
      Value other = turn.IsText() ? Value(ValueMap{{"extends", turn}}) : turn;
      other["name"] = "Other";
      row["turns"] = Value::MakeList({other, other, turn});
    }
    return calendar;
  }

  /// Makes progress in each event, fills a chest, and buys the season's pass.
  static void Reach(int cycle) {
    for (auto& [event, data] : PlayerRecord().activeEvents) data.progress["reached"] = cycle;
    SeasonPass()->OnPurchaseSuccess(false);
    Treasures()->CurrentEventData()->badges = Treasures()->CurrentTierConfig().MedalsCount;
  }
  static void ExpectAllReached(const Running& events, int cycle) {
    for (const auto& [family, id] : events) {
      const PlayerEventData* data = DataOfJoined(id);
      EXPECT_TRUE(data && data->progress.contains("reached") &&
                  data->progress.at("reached") == cycle)
          << id;
    }
  }
  static Ref<FirstTryTreasuresEventManager> Treasures() {
    return PlayerEventManager::Get<FirstTryTreasuresEventManager>();
  }
  int OpenedChests() const {
    int count = 0;
    std::ifstream log(_device.Path() + "/Analytics.log");
    for (std::string line; std::getline(log, line);)
      count +=
          line.find("first_time_win_streak") != line.npos && line.find("prize_win") != line.npos;
    return count;
  }

  static constexpr std::int64_t Day = TimeSpan::Days(1).milliseconds;
  ScratchFolder _device;
};

TEST_F(YearOfEditsTest, LosesNothingPaysNothingTwiceAndShowsNothingAfterItsEnd) {
  struct Edit {
    const char* members;  // of each row, from Tuesday on
    double back;          // the day on which the player comes back
    bool isOver = false, isSwitchedOff = false;
  };
  int cycle = 0;
  for (Edit edit : {Edit{R"({"turns": [], "first": "2027-01-05T08:00"})", 3},
                    {R"({"rows": "New ", "length": "2d"})", 3, true},
                    {R"({"every": "1w", "length": "9d"})", 8},
                    {"null", 3},
                    {"{}", 3, false, true},
                    {R"({"once": "2027-11-10T08:00"})", 3}}) {
    SCOPED_TRACE(edit.members);
    const double monday = DaysBetween * cycle++;
    const Value change = ParseJson(edit.members);
    Running begun = Start(monday + 1, ValueMap(), [&] { Reach(cycle); });
    // After the first eight weeks, the team has dropped the player.
    EXPECT_EQ(begun.size(), std::size(Switches) - (cycle > 1)) << testing::PrintToString(begun);
    EXPECT_EQ(OpenedChests(), cycle - 1);

    if (edit.isSwitchedOff) {
      EXPECT_EQ(Start(monday + 2, change, {}, false), Running());
      EXPECT_EQ(OpenedChests(), cycle - 1);
    }
    Running left = Start(monday + edit.back, change, [&] {
      if (edit.isOver) return;
      ExpectAllReached(begun, cycle);
      EXPECT_TRUE(SeasonPass()->HasPremiumPass());
    });
    EXPECT_EQ(left, edit.isOver ? Running() : begun);
    // The old rows are back.
    bool isOver = edit.isOver || edit.back > 7;
    EXPECT_EQ(Start(monday + edit.back + 1, ValueMap()), isOver ? Running() : begun);
    EXPECT_EQ(OpenedChests(), cycle - !isOver);
  }
  EXPECT_EQ(Start(DaysBetween * cycle - 1, ValueMap()), Running());
  EXPECT_EQ(OpenedChests(), cycle);
}

}  // namespace
