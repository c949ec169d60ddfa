#include <set>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::HasSubstr;

constexpr const char* Rows = R"({
  "Leagues": { "first": "2024-01-04T08:00", "every": "1w", "length": "4d",
               "turns": ["Collection", { "name": "Streak", "family": "streak" }] },
  "Seasons": { "first": "2024-01-01", "every": "4w", "length": "4w", "turns": [
    { "extends": "Season", "remote": { "themes": { "Storybook": "$start" } } },
    { "extends": "Season", "remote": { "themes": { "Beach": "$start" } } }] },
  "Winter": { "first": "2023-12-28", "every": "year", "length": "9d",
              "turns": [{ "extends": "Sale", "name": "Winter" }] },
  "Leap": { "first": "2024-02-29", "every": "year", "length": "1d12h",
            "turns": [{ "extends": "Sale", "name": "Leap" }] },
  "Login": { "first": "2024-01-01", "every": "16w", "length": "8w", "turns": [
    { "name": "Login", "family": "login", "into": "backend", "remote": { "login": "THIRTYDAY" } }] }
})";

class CalendarTest : public ServerTest {
 protected:
  static void Use(const std::string& rows) {
    ContentFiles::Add(
        "test", {{"Data/Calendar.json", rows},
                 {"Data/Collection.json",
                  R"({"family": "collection", "config": {"EventDataLifetime": 1209600000}})"},
                 {"Data/Season.json", R"({"family": "season", "config": {"Windows": [
             {"Id": "$id_1", "From": "$start+5d", "To": "$end-3w"}]}})"},
                 {"Data/Sale.json", R"({"family": "sales", "into": "remote", "listedAfterEnd": "4w",
                                "config": {"Id": "$id", "EndTime": "$end"}})"},
                 {"Data/Circle.json", R"({"extends": "Circle"})"}});
  }
  static std::int64_t At(const char* date) { return Dates::Parse(date).value(); }
  std::string Listed(const std::string& family, const char* date) {
    std::string ids;
    for (const CalendarRun& run : Schedule().Listed(At(date))) {
      if (run.Family() == family) ids += (ids.empty() ? "" : " ") + run.Id();
    }
    return ids;
  }
  static std::string Describe(const std::vector<CalendarRun>& runs) {
    std::string text;
    for (const CalendarRun& run : runs)
      text +=
          Format("{0}{1} {2}d", text.empty() ? "" : ", ", run.Id(), (run.end - run.start) / DayMs);
    return text;
  }
  Calendar& Schedule() { return backend->Cloud().Schedule(); }
  RemoteConfigService::Values Fetch(const char* date) {
    Clock::SetUtc(At(date));
    backend->RemoteConfig().Fetch(0, {});
    backend->RemoteConfig().Activate({});
    return backend->RemoteConfig().AllValues();
  }
};

TEST_F(CalendarTest, ListsOfEachFamilyWhatStillMattersWhatIsOnAndTheNext) {
  Use(Rows);
  struct Case {
    const char *family, *date, *ids;
  };
  for (Case listing : {
           Case{"collection", "2020-01-01", "Collection_2024-01-04"},
           {"collection", "2024-01-04T07:59", "Collection_2024-01-04"},
           {"collection", "2024-01-04T08:00", "Collection_2024-01-04 Collection_2024-01-18"},
           {"collection", "2024-01-22T07:59",
            "Collection_2024-01-04 Collection_2024-01-18 Collection_2024-02-01"},
           {"collection", "2024-01-22T08:00", "Collection_2024-01-18 Collection_2024-02-01"},
           {"streak", "2024-01-15T07:59", "Streak_2024-01-11 Streak_2024-01-25"},
           {"streak", "2024-01-15T08:00", "Streak_2024-01-25"},
           {"season", "2024-01-29", "Season_2024-01-29 Season_2024-02-26"},
           {"sales", "2035-01-02", "Winter_2034-12-28 Leap_2035-03-01"},
           {"sales", "2036-02-02", "Winter_2035-12-28 Leap_2036-02-29"},
           {"sales", "2036-02-03", "Leap_2036-02-29"},
       }) {
    EXPECT_EQ(Listed(listing.family, listing.date), listing.ids) << listing.date;
  }
}

TEST_F(CalendarTest, FindsARunByItsIdAndFillsItsDatesIn) {
  Use(Rows);
  ValueMap window{
      {"Id", "Season_2024-01-29_1"}, {"From", At("2024-02-03")}, {"To", At("2024-02-05")}};
  EXPECT_EQ(WriteJson(Schedule().Find("Season_2024-01-29").value().Config()),
            WriteJson(ValueMap{{"Id", "Season_2024-01-29"},
                               {"StartTimeUtc", At("2024-01-29")},
                               {"EndTimeUtc", At("2024-02-26")},
                               {"Windows", Value::MakeList({window})}}));
  for (const char* id : {"Season_2024-01-30", "Streak_2024-01-04", "Season", "2024-01-29", ""})
    EXPECT_FALSE(Schedule().Find(id)) << id;
}

TEST_F(CalendarTest, TheEventsHashChangesWithTheListAndSparesAGameThatHasIt) {
  Use(Rows);
  std::string user = backend->Users().Create();
  auto start = [&](const char* date, const Value& hash) -> const Value {
    Clock::SetUtc(At(date));
    return CallAs(user, "turboStart", {{"eventHash", hash}}).Data;
  };
  const Value first = start("2024-01-12", {});
  EXPECT_EQ(first["events"].Entries().Size(), 3u);
  EXPECT_EQ(first["events"]["streak"][0]["Id"], "Streak_2024-01-11");

  const Value same = start("2024-01-15T07:59", first["eventHash"]);
  EXPECT_EQ(same["eventHash"], first["eventHash"]);
  EXPECT_FALSE(same.Entries().Find("events"));

  const Value later = start("2024-01-15T08:00", first["eventHash"]);
  EXPECT_NE(later["eventHash"], first["eventHash"]);
  EXPECT_EQ(later["events"]["streak"][0]["Id"], "Streak_2024-01-25");
}

TEST_F(CalendarTest, GivesRemoteValuesWhichTheMakersOwnOverride) {
  Use(Rows);
  backend->RemoteConfig().SetDefaults({{"login", "SEVENDAY"}}, {});
  RemoteConfigService::Values values = Fetch("2024-02-05");
  EXPECT_EQ(values["themes"],
            WriteJson(ValueMap{{"Beach", At("2024-01-29")}, {"Storybook", At("2024-02-26")}}));
  EXPECT_EQ(values["sales"], R"([{"Id":"Leap_2024-02-29","EndTime":1709294400000}])");
  EXPECT_EQ(values["login"], "THIRTYDAY");
  EXPECT_EQ(Fetch("2024-02-26")["login"], "SEVENDAY");
  backend->RemoteConfig().Set("sales", "[]");
  EXPECT_EQ(Fetch("2024-02-27")["sales"], "[]");
}

TEST_F(CalendarTest, ABrokenRowIsLoggedAndSpoilsOnlyItself) {
  for (auto [change, complaint] : {
           std::pair{R"({"first": "2024-13-01"})", "no date"},
           {R"({"every": "0d"})", "the same id"},
           {R"({"every": null})", "needs \"every\", or \"once\""},
           {R"({"once": "2024-01-04"})", "one turn"},
           {R"({"length": "4"})", "no length"},
           {R"({"length": "0d"})", "without length"},
           {R"({"turns": []})", "no turns"},
           {R"({"turns": ["Nothing"]})", "no readable Nothing"},
           {R"({"turns": ["Circle"]})", "extends itself"},
           {R"({"turns": [{"name": "Lonely"}]})", "a name and a family"},
           {R"({"turns": ["Sale", {"extends": "Sale", "config": {"X": "$end+x"}}]})",
            "\"x\" is no"},
       }) {
    Value rows = ParseJson(Rows);
    for (const auto& [key, value] : ParseJson(change).Entries()) rows["Leagues"][key] = value;
    Use(WriteJson(rows));
    EXPECT_EQ(Listed("collection", "2024-01-05"), "");
    EXPECT_NE(Listed("season", "2024-01-05"), "");
    engine.Step();
    EXPECT_THAT(log, HasSubstr(complaint));
  }
}

TEST_F(CalendarTest, ARunThatHasBegunStaysWhateverBecomesOfItsRow) {
  constexpr const char* Row = R"({ "first": "2024-01-01", "every": "4w", "length": "4w", "turns": [
      { "extends": "Season", "name": "Beach" }, { "extends": "Season", "name": "Camping" }] })";
  struct Case {
    const char *edit, *met, *listed;  // on the 15th and on the 30th of January
  };
  for (Case edited : {
           Case{"{}", "Beach_2024-01-01 28d, Camping_2024-01-29 28d",
                "Camping_2024-01-29 28d, Beach_2024-02-26 28d"},
           {R"({"row": "Passes", "length": "1w"})", "Camping_2024-01-29 7d",
            "Camping_2024-01-29 7d, Beach_2024-02-26 7d"},
           {"null", "Beach_2024-01-01 28d", ""},
           // The next turn is the one behind the turn that is on.
           {R"({"turns": ["Season", { "extends": "Season", "name": "Beach" },
                          { "extends": "Season", "name": "Camping" }]})",
            "Beach_2024-01-01 28d, Camping_2024-01-29 28d",
            "Camping_2024-01-29 28d, Season_2024-02-26 28d"},
           {R"({"turns": ["Season", { "extends": "Season", "name": "Winter" }]})",
            "Beach_2024-01-01 28d, Season_2024-01-29 28d",
            "Season_2024-01-29 28d, Winter_2024-02-26 28d"},
           {R"({"every": "5w"})", "Beach_2024-01-01 28d, Camping_2024-02-05 28d",
            "Camping_2024-02-05 28d"},
           {R"({"first": "2024-01-02"})", "Beach_2024-01-01 28d, Camping_2024-01-30 28d",
            "Camping_2024-01-30 28d, Beach_2024-02-27 28d"},
           // The next run waits for the end of the one that is on.
           {R"({"first": "2023-12-31"})", "Beach_2024-01-01 28d, Camping_2024-01-29 27d",
            "Camping_2024-01-29 27d, Beach_2024-02-25 28d"},
           {R"({"length": "5w"})", "Beach_2024-01-01 35d, Camping_2024-02-05 21d",
            "Beach_2024-01-01 35d, Camping_2024-02-05 21d"},
       }) {
    SCOPED_TRACE(edited.edit);
    Value row = ParseJson(Row);
    auto listed = [&](const char* date) {
      Clock::SetUtc(At(date));
      Schedule().KeepUp(Clock::Utc());
      return Describe(Schedule().Listed(Clock::Utc()));
    };
    backend->Tables().Run("DELETE FROM begun_runs");
    Use(WriteJson(ValueMap{{"Seasons", row}}));
    listed("2024-01-10");

    Reopen();
    const Value edit = ParseJson(edited.edit);
    for (const auto& [key, value] : edit.Entries()) row[key] = value;
    Use(edit.IsNone() ? "{}" : WriteJson(ValueMap{{edit["row"].ToText("Seasons"), row}}));
    EXPECT_EQ(listed("2024-01-15"), edited.met);
    EXPECT_EQ(listed("2024-01-30"), edited.listed);
  }
}

TEST_F(CalendarTest, ARunPaysWhatItHasShownWhateverBecomesOfItsTemplate) {
  auto use = [](const std::string& contest) {
    ContentFiles::Add("test", {{"Data/Contest.json", contest}, {"Data/Calendar.json", R"({
      "Contests": { "first": "2024-01-04", "every": "1w", "length": "4d",
                    "turns": [{ "extends": "Contest", "prizes": { "Ranks": ["Third"] } }] } })"}});
  };
  auto describe = [&](const char* id) {
    const Value config = Schedule().Find(id).value().Config();
    return Format("{0} {1}", config["Wins"].ToInt(), WriteJson(config["Ranks"]));
  };
  // Old templates had their prizes in `config`.
  for (const char* old :
       {R"({"family": "contest", "config": {"Wins": 3}, "prizes": {"Ranks": ["Old"]}})",
        R"({"family": "contest", "config": {"Wins": 3, "Ranks": ["Old"]}})"}) {
    backend->Tables().Run("DELETE FROM begun_runs");
    use(old);
    Schedule().KeepUp(At("2024-01-05"));
    use(R"({"family": "contest", "config": {"Wins": 5}, "prizes": {"Ranks": ["New"]}})");
    Reopen();
    EXPECT_EQ(describe("Contest_2024-01-04"), R"(5 ["Old","Third"])") << old;
    EXPECT_EQ(describe("Contest_2024-01-11"), R"(5 ["New","Third"])") << old;
    Schedule().KeepUp(At("2024-01-10"));  // stores the run again, now that it is over
    EXPECT_EQ(describe("Contest_2024-01-04"), R"(5 ["Old","Third"])") << old;
  }
}

TEST_F(CalendarTest, ARunKeepsAPrizeThatItsTemplateNoLongerHasAndGetsNoNewOne) {
  auto use = [](const char* prizes) {
    ContentFiles::Add("test", {{"Data/Contest.json",
                                std::string(R"({"family": "contest", "prizes": )") + prizes + "}"},
                               {"Data/Calendar.json", R"({
      "Contests": { "first": "2024-01-04", "every": "1w", "length": "4d", "turns": ["Contest"] } })"}});
  };
  auto prizesOf = [&](const char* id) {
    ValueMap config = Schedule().Find(id).value().Config().Entries();
    for (const char* member : {"Id", "StartTimeUtc", "EndTimeUtc"}) config.Remove(member);
    return WriteJson(config);
  };
  use(R"({"Cup": "OLD"})");
  Schedule().KeepUp(At("2024-01-05"));
  use(R"({"Medal": "NEW"})");
  Reopen();
  EXPECT_EQ(prizesOf("Contest_2024-01-04"), R"({"Cup":"OLD"})");
  EXPECT_EQ(prizesOf("Contest_2024-01-11"), R"({"Medal":"NEW"})");
}

/// The last prize is at the last step. Old templates had the number of steps in `config`.
TEST_F(CalendarTest, WhoIsOnATrackComesToTheEndThatTheyHaveBeenShown) {
  const std::string written =
      Files::Read(Files::Packaged("Content/Data/LiveEvents/SundaeDream.json")).value();
  Value old = ParseJson(written);
  const int steps = old["prizes"]["TotalLevelCount"].ToInt();
  old["config"]["TotalLevelCount"] = steps;
  old["prizes"].Entries().Remove("TotalLevelCount");
  auto use = [this](const std::string& track) {
    ContentFiles::Add("test", {{"Data/SundaeDream.json", track}, {"Data/Calendar.json", R"({
      "Tracks": { "first": "2024-01-04", "every": "1w", "length": "4d", "turns": ["SundaeDream"] } })"}});
    Reopen();
  };
  auto stepsOf = [&](const char* id) {
    return Schedule().Find(id).value().Config()["TotalLevelCount"].ToInt();
  };
  for (const std::string& begun : {WriteJson(old), written}) {
    backend->Tables().Run("DELETE FROM begun_runs");
    use(begun);
    Schedule().KeepUp(At("2024-01-05"));
    for (int length : {steps - 3, steps + 3}) {
      Value edited = ParseJson(written);
      edited["prizes"]["TotalLevelCount"] = length;
      use(WriteJson(edited));
      EXPECT_EQ(stepsOf("SundaeDream_2024-01-04"), steps) << begun;
      EXPECT_EQ(stepsOf("SundaeDream_2024-01-11"), length);
    }
  }
}

/// A weekly league, whose length is edited.
TEST_F(CalendarTest, NoTwoRunsOfARowAreOnAtOnceWhateverItsLengthIsMeanwhile) {
  struct Edit {
    const char *date, *length;
  };
  struct Case {
    std::vector<Edit> edits;
    const char* runs;  // until the 26th of January
  };
  constexpr const char* Later = ", Contest_2024-01-18 4d, Contest_2024-01-25 4d";
  for (const Case& edited : {
           // The next run begins when the longer one ends, or is left out if that is late.
           Case{{{"2024-01-05", "8d"}, {"2024-01-13", "4d"}},
                "Contest_2024-01-04 8d, Contest_2024-01-12 4d"},
           {{{"2024-01-05", "10d"}, {"2024-01-11T12:00", "4d"}},
            "Contest_2024-01-04 7d, Contest_2024-01-11 4d"},
           {{{"2024-01-05", "12d"}, {"2024-01-17", "4d"}}, "Contest_2024-01-04 12d"},
           {{{"2024-01-05", "2w"}, {"2024-01-19", "4d"}}, "Contest_2024-01-04 14d"},
           // A new length ends no run before a player's last visit.
           {{{"2024-01-07", "1d"}, {"2024-01-07T12:00", "4d"}},
            "Contest_2024-01-04 2d, Contest_2024-01-11 4d"},
       }) {
    SCOPED_TRACE(edited.runs);
    for (const char* table : {"begun_runs", "users"})
      backend->Tables().Run(Format("DELETE FROM {0}", table).c_str());
    backend->Users().LogIn("Anna");
    std::size_t done = 0;
    auto use = [&](const char* length) {
      Use(WriteJson(ValueMap{{"Contests", ValueMap{{"first", "2024-01-04"},
                                                   {"every", "1w"},
                                                   {"length", length},
                                                   {"turns", ParseJson(R"([{ "name": "Contest",
                                                             "family": "contest" }])")}}}}));
    };
    use("4d");
    for (Clock::SetUtc(At("2024-01-04")); Clock::Utc() <= At("2024-01-26");
         Clock::SetUtc(Clock::Utc() + DayMs / 2)) {
      if (done < edited.edits.size() && Clock::Utc() >= At(edited.edits[done].date))
        use(edited.edits[done++].length);
      CallAs("Anna", "turboStart");
      EXPECT_LE(Schedule().Between(Clock::Utc(), Clock::Utc()).size(), 1u) << Clock::Utc();
    }
    EXPECT_EQ(Describe(Schedule().Between(At("2024-01-04"), At("2024-01-26"))),
              edited.runs + std::string(Later));
  }
}

TEST_F(CalendarTest, WhatComesOnceComesAgainOnANewDateAfterItsEnd) {
  struct Case {
    const char *edited, *once, *length, *runs;
  };
  for (Case edit : {
           Case{"2024-01-20", "2024-01-10", "3d", "Fair_2024-01-10 3d"},
           {"2024-01-20", "2024-02-07", "3d", "Fair_2024-01-10 3d, Fair_2024-02-07 3d"},
           {"2024-01-20", "2024-01-12", "3d", "Fair_2024-01-10 3d"},
           {"2024-01-20", "2024-01-05", "3d", "Fair_2024-01-10 3d"},
           // Of a run that is on, only the length can change.
           {"2024-01-11", "2024-01-12", "3d", "Fair_2024-01-10 3d"},
           {"2024-01-11", "2024-01-14", "3d", "Fair_2024-01-10 3d, Fair_2024-01-14 3d"},
           {"2024-01-11", "2024-01-14", "5d", "Fair_2024-01-10 5d"},
           // Two runs of one day would have the same id.
           {"2024-01-10T06:00", "2024-01-10T12:00", "1h", "Fair_2024-01-10 0d"},
       }) {
    SCOPED_TRACE(edit.once);
    backend->Tables().Run("DELETE FROM begun_runs");
    auto keepUp = [&](const char* date, const char* once, const char* length) {
      Value row = ParseJson(R"({ "turns": [{ "name": "Fair", "family": "fair" }] })");
      row["once"] = once;
      row["length"] = length;
      Use(WriteJson(ValueMap{{"Fair", row}}));
      Schedule().KeepUp(At(date));
    };
    keepUp("2024-01-10T01:00", "2024-01-10", edit.length[1] == 'h' ? "1h" : "3d");
    keepUp(edit.edited, edit.once, edit.length);
    keepUp("2024-03-01", edit.once, edit.length);
    EXPECT_EQ(Describe(Schedule().Between(At("2024-01-01"), At("2030-01-01"))), edit.runs);
    EXPECT_EQ(Listed("fair", "2024-03-01"), "");
  }
}

TEST_F(CalendarTest, ARunThatIsOverChangesNoMore) {
  Value calendar = ParseJson(Rows);
  Use(Rows);
  Schedule().KeepUp(At("2024-01-07"));
  Schedule().KeepUp(At("2024-01-09"));
  calendar["Contests"] = calendar["Leagues"];
  calendar["Contests"]["length"] = "6d";
  calendar.Entries().Remove("Leagues");
  Use(WriteJson(calendar));
  EXPECT_EQ(Listed("collection", "2024-01-09"), "Collection_2024-01-04 Collection_2024-01-18");
  ContentFiles::Remove("test");
  ContentFiles::Add("test", {{"Data/Calendar.json", WriteJson(calendar)}});
  auto over = Schedule().Find("Collection_2024-01-04");
  ASSERT_TRUE(over) << "its template's file has gone";
  EXPECT_EQ(over->end, At("2024-01-08T08:00"));
  EXPECT_EQ(over->Family(), "collection");
}

/// Of some events, each player gets one of several versions.
bool IsForNewcomers(const CalendarRun& run) {
  constexpr int LevelOfVeterans = 60;
  return run.Config()["UnlockLevelId"].ToInt(0) < LevelOfVeterans;
}

TEST_F(CalendarTest, TheGamesOwnKeepsItsPromisesForTenYears) {
  constexpr int MostNotices = 8;
  std::set<std::string> ids;
  for (const CalendarRun& run : Schedule().Between(Clock::Utc(), Clock::Utc() + 3653 * DayMs)) {
    ASSERT_TRUE(ids.insert(run.Id()).second) << run.Id() << " comes twice";
    if (run.source->outlet != RunTemplate::Outlet::Events) continue;
    int running = 0;
    for (const CalendarRun& other : Schedule().Listed(run.start)) {
      if (other.source->outlet != RunTemplate::Outlet::Events) continue;
      running += other.IsRunning(run.start) && IsForNewcomers(other);
      ASSERT_LE(other.start, run.start + 28 * DayMs) << other.Family() << " stays away too long";
    }
    ASSERT_LE(running, MostNotices) << "at the start of " << run.Id();
  }
  engine.Step();
  EXPECT_EQ(log, "");
}

TEST_F(CalendarTest, OneOrTwoOfTheEventsThatCountWonLevelsAreAlwaysOn) {
  const std::set<std::string> families{"hotStreakEventConfig", "progressEventConfig",
                                       "firstTryTreasuresEventConfig", "ladderEventConfig",
                                       "tenLayerLadderEventConfig"};
  std::vector<CalendarRun> runs = Schedule().Between(Clock::Utc(), Clock::Utc() + 366 * DayMs);
  std::erase_if(runs, [&](const CalendarRun& run) {
    return !families.contains(run.Family()) || !IsForNewcomers(run);
  });
  std::map<std::string, std::set<int>> looks;
  for (const CalendarRun& run : runs) {
    std::int64_t days = (run.end - run.start) / DayMs;
    EXPECT_TRUE(days == 3 || days == 4) << run.Id();
    EXPECT_EQ(run.Config()["EventDataLifetime"].ToInt(0), 0) << run.Id();
    looks[run.Family()].insert(run.Config()["EventVariant"].ToInt(0));
    auto running = std::ranges::count_if(
        runs, [&](const CalendarRun& other) { return other.IsRunning(run.start); });
    EXPECT_TRUE(running == 1 || running == 2) << running << " at the start of " << run.Id();
    bool isFollowed = std::ranges::any_of(
        runs, [&](const CalendarRun& other) { return other.IsRunning(run.end); });
    EXPECT_TRUE(isFollowed || run.end > runs.back().start) << "nothing is on after " << run.Id();
  }
  EXPECT_EQ(looks["hotStreakEventConfig"].size(), 2u);
  EXPECT_EQ(looks["progressEventConfig"].size(), 2u);
}

}  // namespace
