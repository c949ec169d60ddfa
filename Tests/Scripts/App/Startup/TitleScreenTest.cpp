#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Startup/TitleBackground.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

bool IsSeen(const char* name) { return static_cast<bool>(World::FindByName(name)); }

TEST(StartupProgressBarTest, FillsOncePerMessageAndShowsDownloadsInstead) {
  TestEngine engine;
  Ref<SceneObject> bar = Templates::Make("TitleLoading");
  Ref<Slider> fill = bar->GetBelow<Slider>();
  Ref<Text> message = bar->GetBelow<Text>();
  engine.StepSeconds(1);
  EXPECT_EQ(fill->Value(), 0) << "the game's language is not known yet";
  SceneObject::Make("Language")->Add<LanguageManager>();
  engine.Step();
  for (int i : {0, 1, 2, 3, 4, 5, 6, 0}) {
    EXPECT_EQ(message->GetText(), Terms::Get("Loading_Msg_" + ToText(i)));
    engine.StepSeconds(1);
    EXPECT_NEAR(fill->Value(), 0.5, 0.1);
    engine.StepSeconds(1.02);
  }

  using Type = DownloadEvent::DownloadEventType;
  auto download = [](Type type, DownloadType file) {
    Events::Raise(DownloadEvent{.EventType = type, .DownloadFileType = file, .Progress = 0.8f});
  };
  download(Type::InProgress, DownloadType::Data);
  EXPECT_NE(message->GetText(), Terms::Get("Downloading"));
  download(Type::InProgress, DownloadType::AssetBundle);
  engine.StepSeconds(3);
  EXPECT_EQ(message->GetText(), Terms::Get("Downloading"));
  EXPECT_FLOAT_EQ(fill->Value(), 0.8f);
  download(Type::Failed, DownloadType::AssetBundle);
  engine.StepSeconds(1);
  EXPECT_NEAR(fill->Value(), 0.5, 0.02);
  Events::Raise(StartupAbortedEvent());
  engine.StepSeconds(3);
  EXPECT_NEAR(fill->Value(), 0.5, 0.02) << "it freezes behind the error";
}

TEST(TitleBackgroundTest, ShowsTheLogoOfTheLanguageOrTheUsualOne) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Templates/Sign.json", R"({
    "rect": {}, "sprite": "white",
    "TitleBackground": {
      "_logosByLanguage": ["TitleScreen_Logo_DE", "TitleScreen_Logo_PT"],
      "_defaultLogo": "logo", "_logoRenderer": "." }})"}});
  Ref<TitleBackground> title = Templates::Make<TitleBackground>("Sign");
  for (auto [language, logo] : {std::pair{"pt-BR", "TitleScreen_Logo_PT"},
                                {"de", "TitleScreen_Logo_DE"},
                                {"fr", "logo"},
                                {"", "logo"}}) {
    title->RefreshLogo(language);
    EXPECT_EQ(title->Get<Image>()->GetSprite().Key(), logo) << language;
  }
}

class TitleScreenTest : public testing::Test {
 protected:
  void PressBack() {
    Events::Raise(AndroidBackButtonEvent());
    game.StepSeconds(0.5);
  }
  static bool AsksToQuit() {
    return UIManager::Instance()->IsPopupActive<MessagePopupController>();
  }

  TestGame game;
};

TEST_F(TitleScreenTest, OffersItsButtonsAfterTheAnimationAndGoesWithTheStart) {
  ASSERT_TRUE(game.StartToTitle());
  EXPECT_FALSE(IsSeen("PlayButton"));
  EXPECT_FALSE(IsSeen("LoadingBar"));
  PressBack();
  EXPECT_FALSE(AsksToQuit());
  ASSERT_TRUE(game.StepUntil([] { return IsSeen("PlayButton"); }));
  EXPECT_TRUE(IsSeen("FacebookButton"));
  EXPECT_FALSE(IsSeen("SocialHubButton"));

  PressBack();
  EXPECT_TRUE(AsksToQuit());
  PressBack();
  EXPECT_FALSE(AsksToQuit()) << "it means no";

  Fingertip(game).Tap("PlayButton");
  ASSERT_TRUE(game.StepUntil([] { return GameManager::Instance()->IsStartUpCompleted(); }));
  game.Step(3);
  EXPECT_FALSE(Scenes::IsLoaded("Startup"));
  EXPECT_FALSE(IsSeen("Village"));

  PressBack();
  EXPECT_TRUE(AsksToQuit()) << "the map asks in its place";
  PressBack();
  EXPECT_FALSE(AsksToQuit());
}

TEST_F(TitleScreenTest, TurningTheScreenLosesNoAnimation) {
  ASSERT_TRUE(game.StartToTitle());
  game.StepSeconds(0.5);
  Device::TurnScreen();
  EXPECT_TRUE(game.StepUntil([] { return IsSeen("PlayButton"); }));
}

TEST_F(TitleScreenTest, ALaterStartGoesOnToTheMapByItself) {
  ASSERT_TRUE(game.StartToTitle());
  ASSERT_TRUE(game.StepUntil([] { return IsSeen("PlayButton"); }));
  Fingertip(game).Tap("PlayButton");
  ASSERT_TRUE(game.StepUntil([] { return GameManager::Instance()->IsStartUpCompleted(); }));
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntil([] { return Scenes::IsLoaded("Startup"); }));
  EXPECT_TRUE(game.StepUntil([] { return !Scenes::IsLoaded("Startup"); }));
  EXPECT_FALSE(IsSeen("PlayButton"));
}

}  // namespace
