// What the clock brings in a season.

#include "Engine/Data/Json.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Tests/Scripts/SeasonPass/SeasonPassTest.h"

namespace {

using DoubleBadgeEvent = SeasonPassEventConfig::DoubleBadgeEvent;
using testing::ElementsAre;

class SeasonTimesTest : public SeasonPassTest {
 protected:
  /// `start` and `end` are hours from now.
  static DoubleBadgeEvent Window(const std::string& id, int start, int end) {
    return {id, Now() + start * Hour, Now() + end * Hour, 2};
  }
};

TEST_F(SeasonTimesTest, AnnouncesEachTimeOfMoreBadgesAndItsEndOnce) {
  auto season = Season("A");
  season.DoubleBadgeEvents = {Window("first", 1, 2), Window("second", 4, 6)};
  Take({season});
  Take({season});  // the start-up record comes again from the back end
  Heard<SeasonPassDoubleBadgeEventStart> starts;
  Heard<SeasonPassDoubleBadgeEventEnd> ends;
  auto pass = [&](std::int64_t time) { Pass(time), game.StepSeconds(1); };

  pass(Hour);
  EXPECT_EQ(starts.Count(), 1u);
  Win();
  EXPECT_EQ(Reached().badges, 6);
  pass(Hour);
  EXPECT_EQ(ends.Count(), 1u);
  EXPECT_FALSE(Manager().CurrentDoubleBadgeEvent());
  pass(3 * Hour);
  EXPECT_EQ(starts.Count(), 2u);
  EXPECT_EQ(Manager().CurrentDoubleBadgeEvent()->Id, "second");
  pass(2 * Hour);
  EXPECT_EQ(ends.Count(), 2u);
}

TEST_F(SeasonTimesTest, RemoteTimesOfMoreBadgesTakeThePlaceOfTheSeasons) {
  auto season = Season("A");
  season.EndTimeUtc += 3 * Day;
  season.DoubleBadgeEvents = {Window("own", 0, 90)};
  Take({season});
  EXPECT_EQ(Manager().CurrentDoubleBadgeEvent()->Id, "own");
  SetRemote("doubleBadgeEventOverride",
            WriteJson(Value(Value::List{ToValue(Window("remote", 0, 50))})));
  ASSERT_TRUE(Manager().CurrentDoubleBadgeEvent());
  EXPECT_EQ(Manager().CurrentDoubleBadgeEvent()->Id, "remote");
  SetRemote("doubleBadgeEventOverride", "[]");
  EXPECT_FALSE(Manager().CurrentDoubleBadgeEvent());
  SetRemote("doubleBadgeEventOverride", "{");
  EXPECT_FALSE(Manager().CurrentDoubleBadgeEvent()) << "a bad value changes nothing";
  SetRemote("doubleBadgeEventOverride", "");
  ASSERT_TRUE(Manager().CurrentDoubleBadgeEvent());
  EXPECT_EQ(Manager().CurrentDoubleBadgeEvent()->Id, "own");
}

/// The makers may leave the number out.
TEST_F(SeasonTimesTest, ATimeWithoutAMultiplierTakesNoBadges) {
  auto season = Season("A");
  season.DoubleBadgeEvents = {Window("unfinished", 0, 5)};
  season.DoubleBadgeEvents[0].BadgeMultiplier = 0;
  Take({season});
  Win();
  EXPECT_EQ(Reached().badges, 3);
}

TEST_F(SeasonTimesTest, RemindsOfThePassOnceForEachLevelAndOnceBeforeTheEnd) {
  auto season = Season("A");
  season.FomoTriggers = {.Levels = {1, 3}, .TimeUntilEndMs = 2 * Hour};
  Take({season});
  auto press = [] {  // and see the reminder, if one is due
    Events::Raise(PressPlayEvent());
    if (int reminder = Manager().DueReminder()) Manager().CountReminder(reminder);
  };
  press();
  EXPECT_FALSE(Reached().triggeredIndexes);
  PlayerEventData::GetEventData("A").currentLevelIndex = 3;
  press();
  EXPECT_THAT(*Reached().triggeredIndexes, ElementsAre(1));
  Pass(Day - Hour);
  press();
  EXPECT_TRUE(Reached().endOfSeasonFOMO);
  EXPECT_THAT(*Reached().triggeredIndexes, ElementsAre(1));
  PlayerEventData::GetEventData("A").hasQualified = true;
  press();
  EXPECT_THAT(*Reached().triggeredIndexes, ElementsAre(1));
  PlayerEventData::GetEventData("A").hasQualified = false;
  press();
  EXPECT_THAT(*Reached().triggeredIndexes, ElementsAre(1, 3));
}

/// A game that comes back after a night starts over, and forgets what it had queued.
TEST_F(SeasonTimesTest, IntroducesASeasonUntilThatHasBeenSeen) {
  CommandQueue& queue = CommandQueue::Instance();
  auto introductions = [&] {
    constexpr auto Start = CommandQueue::CommandType::LIVE_OPS_EVENT_START;
    auto current = queue.CurrentCommand();
    return std::ranges::count(queue.Commands(), Start,
                              [](const auto& command) { return command->Type(); }) +
           (current && current->Type() == Start);
  };
  Take({Season("A")});
  Take({Season("A")});
  EXPECT_EQ(introductions(), 1);
  queue.FlushCommandQueue();
  Take({Season("A")});
  ASSERT_EQ(introductions(), 1);
  Manager().SetFtueComplete("Intro");  // as its popup does
  queue.FlushCommandQueue();
  Take({Season("A")});
  EXPECT_EQ(introductions(), 0);
}

TEST_F(SeasonTimesTest, TheDatesNameTheThemeInTheirOrder) {
  auto dates = [](std::vector<std::pair<const char*, int>> days) {
    ValueMap value;
    for (const auto& [theme, day] : days) value[theme] = Now() + 100 * Day + day * Day;
    return WriteJson(Value(value));
  };
  struct Case {
    std::vector<std::pair<const char*, int>> days;
    const char* theme;
  } cases[] = {{{}, "default"},
               {{{"Spring", 5}, {"Beach", 9}}, "default"},
               {{{"Spring", -105}, {"Beach", -102}, {"Retro", 9}}, "Beach"},
               {{{"Spring", -109}, {"Retro", 109}, {"Beach", -102}}, "Spring"}};
  for (const Case& each : cases) {
    SetRemote("seasonPassStartDates", dates(each.days));
    EXPECT_EQ(SeasonPassEventManager::GetThemeByCurrentDate(), each.theme);
  }
}

TEST(SeasonPassEventConfigTest, KnowsTiersAndThemes) {
  SeasonPassEventConfig season;
  EXPECT_EQ(season.GetTierIndex(3), -1);
  season.MaxLevelNumbersPerTiers = {10, 20, 30};
  for (auto [level, tier] : {std::pair(9, 0), {10, 1}, {29, 2}, {35, 2}})
    EXPECT_EQ(season.GetTierIndex(level), tier) << level;
  for (auto [theme, name] : {std::pair("0", "Default"),
                             {"19", "Baking2022"},
                             {"99", "99"},
                             {"Retro2023", "Retro2023"}}) {
    season.Theme = theme;
    EXPECT_EQ(season.ThemeName(), name);
  }
}

}  // namespace
