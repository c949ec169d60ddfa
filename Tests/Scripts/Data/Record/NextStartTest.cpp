#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

namespace fs = std::filesystem;

constexpr int Minute = 60;

/// Whole runs of the program on one device, with the back end in its file.
class NextStartTest : public testing::Test {
 protected:
  void Run(int minutesAfterInstall, bool isOffline, const std::function<void()>& session) {
    TestGame game;
    constexpr auto Whole = fs::copy_options::recursive | fs::copy_options::overwrite_existing;
    fs::copy(_device, Files::Folder(), Whole);
    Clock::Pass(minutesAfterInstall * Minute);
    LocalBackend::OpenInPlayerFolder().SetOffline(isOffline);
    ASSERT_TRUE(game.StartToMap());
    session();
    game.Hide();
    Files::Flush();
    fs::copy(Files::Folder(), _device, Whole);
  }

 private:
  TemporaryFolder _folder;
  fs::path _device = Files::Folder();
};

TEST_F(NextStartTest, GoesOnOfflineWithTheLivesEarnedMeanwhileAndSyncsLater) {
  Run(0, false, [] {
    for (int i = 0; i < 4; ++i) ThePlayer().ConsumeLife();
  });
  Run(70, true, [] {
    EXPECT_TRUE(GameManager::Instance()->IsOffline());
    EXPECT_EQ(ThePlayer().CurrentLives(), 3);
    // The two start-ups take some seconds.
    EXPECT_NEAR(PlayerClockManager::TimeLeftUntil(PlayerRecord().nextLifeMs).milliseconds,
                20 * 60'000, 10'000);
    ThePlayer().LastPlayedLevel().LevelId = 1;
    ThePlayer().HandleLevelSuccess(1, "", 0, 0, {});
  });
  Run(75, false, [] {
    Value synced = LocalBackend::Instance().Tables().First("SELECT json FROM records");
    EXPECT_THAT(synced.ToText(), testing::HasSubstr(R"("maxLevelId":1,)"));
    EXPECT_EQ(ThePlayer().CurrentLives(), 4);
    EXPECT_EQ(ThePlayer().EnergyBalance(), 1);
  });
}

}  // namespace
