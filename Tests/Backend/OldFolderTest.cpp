#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Storage/ScratchFolder.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tools/look/Visit.h"

namespace {

// "OldFolder" was written by the game before its tables had versions. Never write it again.

void CopyOldFolder(const std::string& to) {
  std::filesystem::copy(Files::Packaged("Tests/Backend/OldFolder"), to,
                        std::filesystem::copy_options::recursive);
}

TEST(OldFolderTest, OpensWithEverythingInIt) {
  for (const char* lost : {"nothing", "Player"}) {
    SCOPED_TRACE(lost);
    TestGame game;
    CopyOldFolder(Files::Folder());
    Files::Remove(lost);  // without the save, the record comes from the tables
    ASSERT_TRUE(StartAs(game, ""));

    EXPECT_EQ(AuthManager::Instance().UserId(), "EWMANY964XH5KT9L");
    EXPECT_EQ(PlayerRecord().playerName, "Ada");
    EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 3);
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 1575);
    EXPECT_TRUE(ThePlayer().MusicDisabled());
    EXPECT_TRUE(AuthManager::IsLoggedInToFacebook());

    LocalBackend& backend = LocalBackend::Instance();
    EXPECT_EQ(backend.Users().OwnerOf(FACEBOOK_PROVIDER_ID, "100000000000001"), "EWMANY964XH5KT9L");
    EXPECT_EQ(backend.RemoteConfig().AllValues()["teamInviteMinLevel"], "33");
    EXPECT_EQ(backend.Tables().First("SELECT product FROM purchases"), "COIN_PACK_199");

    // Migrated tables are the same as a new player's.
    const char* columns =
        "SELECT t.name, c.name FROM sqlite_schema t, pragma_table_info(t.name) c ORDER BY 1, 2";
    EXPECT_EQ(backend.Tables().Run(columns), LocalBackend("").Tables().Run(columns));
  }
}

TEST(OldFolderTest, PlaysOn) {
  ScratchFolder folder;
  CopyOldFolder(folder.Path());
  Script script = Script::OfText(R"(
      --at 2027-03-01 --calm --blind
      enter  says Stars 3  read "Level 4"  tap NextLevel  ready  win  tap TapToContinue  see NextLevel
      restart  enter  says Stars 4  read "Level 5")",
                                 "the next level");
  script.setting.launch.playerFolder = folder.Path();
  EXPECT_THAT(Visit::Play(script), testing::IsEmpty());
  Database tables(folder.Path() + "/Backend.sqlite");
  EXPECT_THAT(tables.First("SELECT json FROM records").ToText(),
              testing::HasSubstr(R"("maxLevelId":4)"));
}

}  // namespace
