#include "Scripts/Launch.h"

#include <gmock/gmock.h>

#include "Backend/Server/Database.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Popups/TOSPopupController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

// Nothing else would show that the back end is only in memory.
TEST(LaunchTest, KeepsTheBackEndInThePlayersFolderAndAsksForTheTerms) {
  TestGame game;
  Launch().Begin();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());

  Database onDisk(Files::Folder() + "/Backend.sqlite");
  EXPECT_EQ(onDisk.First("SELECT id FROM users"), Value(AuthManager::Instance().UserId()));
  EXPECT_THAT(Files::Read("Analytics.log").value_or(""), testing::HasSubstr("auth_event"));
  EXPECT_TRUE(
      game.StepUntil([] { return UIManager::Instance()->IsPopupActive<TOSPopupController>(); }));
}

TEST(LaunchTest, StartsEachMadeUpPlayerWhereTheyStand) {
  struct Case {
    const char* name;
    bool hasProgress, isAtTheEnd;
    int days;
  };
  for (Case player : {Case{"New", false, false, 0},
                      {"AfterTutorial", true, false, 1},
                      {"EverythingOpen", true, false, 30},
                      {"EndOfContent", true, true, 90}}) {
    SCOPED_TRACE(player.name);
    TestGame game;
    ASSERT_TRUE(StartAs(game, player.name, {{"--at", "2036-02-29T18:30"}}));
    game.StepSeconds(4);
    EXPECT_EQ(Dates::DayOf(Clock::Utc()), "2036-02-29");
    EXPECT_EQ(ThePlayer().HasCurrentPlayerMadeAnyProgress(), player.hasProgress);
    EXPECT_EQ(ThePlayer().AllLevelsCompleted(), player.isAtTheEnd);
    EXPECT_EQ(PlayerRecord().DaysSinceInstall(), player.days);
    EXPECT_EQ(PlayerRecord().playerName, player.hasProgress ? "Robin" : "");
    EXPECT_EQ(UIManager::Instance()->IsPopupActive<TOSPopupController>(), !player.hasProgress);
  }
}

TEST(LaunchTest, PlaysWhatIsMadeUpInAFolderThatGoesAfterwards) {
  for (auto [option, value] : {std::pair{"--player", "EndOfContent"}, {"--at", "2030-01-01"}}) {
    TemporaryFolder folder;
    std::string own = Files::Folder(), scratch;
    {
      Launch launch;
      launch.TakeOption(option, value);
      launch.EnterFolder();
      scratch = Files::Folder();
      EXPECT_TRUE(Files::Write("save", "won"));
    }
    Files::UseFolder(own);
    EXPECT_THAT(Files::List(own), testing::IsEmpty());
    EXPECT_FALSE(Files::Exists(scratch));
  }
}

TEST(LaunchTest, ANamedFolderKeepsThePlayerThatItHas) {
  ScratchFolder device;
  for (const char* player : {"AfterTutorial", "EndOfContent"}) {
    TestGame game;
    std::string own = Files::Folder();
    EXPECT_TRUE(StartAs(game, player, {{"--player-folder", device.Path()}}));
    EXPECT_EQ(PlayerRecord().DaysSinceInstall(), 1);
    EXPECT_FALSE(ThePlayer().AllLevelsCompleted());
    Files::UseFolder(own);  // `game` removes it at its end
  }
}

TEST(LaunchTest, RefusesWhatDoesNotExist) {
  TestGame game;
  for (const char* date : {"2027-02-29", "2027-03-01T24:00", "2027-3-1", "tomorrow"})
    EXPECT_THROW(Launch().TakeOption("--at", date), std::runtime_error) << date;
  for (const char* seed : {"abc", "7up", "99999999999"})
    EXPECT_THROW(Launch().TakeOption("--seed", seed), std::runtime_error) << seed;
  for (const char* level : {"0", "99999", "99999999999", "abc"}) {
    LevelShortcut shortcut;
    shortcut.level = level;
    EXPECT_THROW(shortcut.Take(), std::runtime_error) << level;
  }
  EXPECT_THROW(StartAs(game, "Nobody"), std::runtime_error);
}

}  // namespace
