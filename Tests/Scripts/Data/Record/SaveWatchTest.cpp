#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using SaveWatchTest = PlayerTest;

TEST_F(SaveWatchTest, TellsOnceAndSavesWhenTheFolderAllowsItAgain) {
  const std::string save = Constants::PlayerDataPath + UserId();
  Files::Remove(save);
  Files::Write(save + "/in the way", "");
  PlayerRecord().maxLevelId = 7;
  ThePlayer().SavePlayerData();
  ThePlayer().SavePlayerData();
  game.StepSeconds(1);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
  EXPECT_THAT(Fingertip::Read("MessagePopupController/Message"),
              testing::HasSubstr("can't be saved"));
  Fingertip(game).Tap("Confirm");

  game.StepSeconds(31);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
  Files::Remove(save);
  game.StepSeconds(31);
  EXPECT_EQ(PlayerSaveFile::Read(UserId()).value_or(PlayerData()).maxLevelId, 7);
}

}  // namespace
