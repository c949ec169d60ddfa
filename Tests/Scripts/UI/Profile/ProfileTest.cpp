#include "Engine/Interface/Text.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/EditProfilePopupController.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"
#include "Scripts/UI/Profile/PlayerNameInputPopupController.h"
#include "Scripts/UI/Profile/PlayerUtils.h"
#include "Scripts/UI/Profile/ProfilePictureComponent.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using Editor = EditProfilePopupController;
using InputValidationUtils::ValidateInpupt;

class ProfileTest : public PlayerTest {
 protected:
  static auto Cells() {
    return World::FindAny<Editor>()->Object()->GetAllBelow<ProfilePictureComponent>();
  }
  void TypeName(std::string_view name) {
    finger.Tap(World::FindAny<TextField>());
    finger.Type(name);
  }
};

TEST_F(ProfileTest, WhatPlayersTypeIsChecked) {
  using enum InputValidationResult;
  const std::pair<const char*, InputValidationResult> cases[] = {
      {" 　\t", Empty},
      {"Émile Ж.-7", Pass},
      {"a_b", UnsupportedCharacters},
      {"\xFF", UnsupportedCharacters},
      {"BiTcH99", BadWord},
      {"bi t_ch", BadWord},
      {"ｂｉｔｃｈ", BadWord},
      {"a s s", BadWord},
      {"Big Ass", BadWord},
      {"Big a s.s 7", BadWord},
      {"Bas S", Pass},
      {"Cassandra", Pass},
      {"Miss Hit", Pass},
      {"Wichser", Pass},
  };
  for (const auto& [text, result] : cases) EXPECT_EQ(ValidateInpupt(text, true), result) << text;
  EXPECT_EQ(ValidateInpupt("bi tch", false), Pass);
  EXPECT_EQ(InputValidationUtils::ValidateInput("bitch", 5, "<"), "");

  for (int i = 1; i <= 34; ++i) {
    std::string suggested = Terms::Get(Format("FTUE_NAME_INPUT_{0}", i));
    EXPECT_EQ(ValidateInpupt(suggested, true), Pass) << suggested;
  }
  Terms::SetLanguage("de");
  EXPECT_EQ(ValidateInpupt("Wichser", true), BadWord);
}

TEST_F(ProfileTest, ANameFromElsewhereStandsOnOneLine) {
  EXPECT_EQ(PlayerUtils::NameInLists("<b>\r\nBo\u2028b", 0), "<lt>b<gt>  Bo b");
}

TEST_F(ProfileTest, AnotherPlayerAlwaysHasAPicture) {
  SocialManager::Instance()->FriendIcons["ada"] = MakeSprite(Bitmap(4, 4));
  ContentManager::Instance()->UnloadAssetBundleContent("profile_content");
  Files::Remove("Downloads/profile_content");
  const std::tuple<const char*, int, const char*, const char*> cases[] = {
      {"", 1, "PLAYER_ICON_3", "USER_PROFILE_KIT"},
      {"ada", 1, "USER_PROFILE_BEAN", "USER_PROFILE_BEAN"},
      {"ada", 1, "PLAYER_ICON_FB", "photograph"},
      {"bo", 1, "PLAYER_ICON_FB", "JOY_ICON"},
      {"ada", 1, "", "photograph"},
      {"bo", 1, "", "JOY_ICON"},
      {"", 7, "", "USER_PROFILE_DUNCAN"},
      {"", 8, "", "JOY_ICON"},
      {"", -1, "PLAYER_ICON_0", "JOY_ICON"},
      {"", 1, "USER_PROFILE_POPPY", "JOY_ICON"},  // hosted, and comes for the next look
      {"", 1, "USER_PROFILE_POPPY", "USER_PROFILE_POPPY"},
  };
  for (const auto& [facebookId, icon, iconId, expected] : cases) {
    std::string shown;
    PlayerUtils::GetPlayerProfileSprite(facebookId, icon, iconId, [&](Asset<Sprite> picture) {
      shown = !picture ? "none" : picture.Key().empty() ? "photograph" : picture.Key();
    });
    game.Step(20);
    EXPECT_EQ(shown, expected) << facebookId << " " << icon << " " << iconId;
  }
}

TEST_F(ProfileTest, TheEditorTakesAPictureAndANameOfSupportedCharacters) {
  Show<Editor>([](Editor& popup) { popup.Init(); });
  TypeName(" Äl_ma<b>Ж ");
  finger.Tap(Cells().at(5));
  ASSERT_TRUE(IsOpen<Editor>()) << "a touch elsewhere is no Return key";
  finger.Tap(World::FindAny<TextField>());
  finger.Press("Return");
  EXPECT_FALSE(IsOpen<Editor>());
  EXPECT_EQ(PlayerRecord().playerName, "ÄlmabЖ");
  EXPECT_EQ(PlayerRecord().playerIconId, "PLAYER_ICON_5");
}

TEST_F(ProfileTest, TheNameAloneCanBeNeitherEmptyNorRude) {
  using Popup = PlayerNameInputPopupController;
  Show<Popup>([](Popup& popup) { popup.Init(); });
  for (const char* name : {"  ", "Wan ker"}) {
    TypeName(name);
    finger.Press("Return");
    ASSERT_TRUE(IsOpen<Popup>());
    finger.Tap("Save");
    ASSERT_TRUE(IsOpen<Popup>());
  }
  EXPECT_EQ(PlayerRecord().playerName, "");

  World::FindAny<TextField>()->SetText("Wanda");
  finger.Tap("Save");
  EXPECT_FALSE(IsOpen<Popup>());
  EXPECT_EQ(PlayerRecord().playerName, "Wanda");
}

TEST_F(ProfileTest, WhoTypesWritesTheNameWithoutTouchingTheField) {
  using Popup = PlayerNameInputPopupController;
  Show<Popup>([](Popup& popup) { popup.Init(); });
  finger.Press("Escape");
  EXPECT_FALSE(IsOpen<Popup>()) << "nobody types yet";
  Show<Popup>([](Popup& popup) { popup.Init(); });
  finger.Type("Wanda");
  finger.Tap(World::FindAny<TextField>());  // a tap clears only a suggested name
  finger.Tap("Save");
  EXPECT_FALSE(IsOpen<Popup>());
  EXPECT_EQ(PlayerRecord().playerName, "Wanda");
}

TEST_F(ProfileTest, TheSocialNetworkSuggestsItsNameAndOffersItsPictureIfItHasOne) {
  PlayerRecord().FacebookId = "ada";
  SocialManager::Instance()->FacebookData = FacebookData{.First_Name = "Ada"};
  for (std::size_t cells : {8, 9}) {
    Show<Editor>([](Editor& popup) { popup.Init(); });
    ASSERT_EQ(Cells().size(), cells);
    EXPECT_EQ(Cells().front()->Is("PLAYER_ICON_FB"), cells == 9);
    finger.Tap("Save");
    EXPECT_FALSE(IsOpen<Editor>());
    SocialManager::Instance()->FriendIcons["ada"] = MakeSprite(Bitmap(4, 4));
  }
  EXPECT_EQ(PlayerRecord().playerName, "Ada");
}

TEST_F(ProfileTest, ANewPictureLeavesNothingLiftedWheneverTheEditorIsClosed) {
  for (double seconds : {0.0, 1.2, 2.0}) {
    Show<Editor>([](Editor& popup) { popup.InitAndFocusOnPic("PLAYER_ICON_6"); });
    EXPECT_TRUE(
        ScrimController::Instance()->IsSceneObjectInActiveScrimLayer(Cells()[6]->GetImage()));
    game.StepSeconds(seconds);
    finger.Press("Escape");
    EXPECT_FALSE(IsOpen<Editor>());
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled()) << seconds;
  }
}

TEST(ProfileCentring, StaysWithinTheList) {
  EXPECT_EQ(Editor::ScrollTargetOf(2, 4, 4), 1);
  EXPECT_EQ(Editor::ScrollTargetOf(0, 4, 12), 1);
  EXPECT_EQ(Editor::ScrollTargetOf(7, 4, 12), 0.5f);
  EXPECT_EQ(Editor::ScrollTargetOf(11, 4, 12), 0);
}

}  // namespace
