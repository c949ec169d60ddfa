#include "Scripts/UI/Framework/GameCanvas.h"

#include <gmock/gmock.h>

#include "Engine/App/Device.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/UI/Framework/PanelFaders.h"
#include "Scripts/UI/Framework/ScreenFader.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIGroup.h"
#include "Tests/Scripts/UI/TestInterfaceRoot.h"

namespace {

std::vector<UIOrientationChangedEvent> changes;
void Note(const UIOrientationChangedEvent& event) { changes.push_back(event); }

TEST(GameCanvasTest, KnowsEveryKindOfScreen) {
  struct Case {
    int width, height;
    AspectRatio ratio, ratioForSetters;
    float match;
  };
  using enum AspectRatio;
  TestInterfaceRoot game;
  for (const Case& test : {
           Case{500, 1500, NineByTwentyOne, ThreeSeventyFiveAndEightTwelve, 0.1f},
           {1080, 2520, NineByTwentyOne, ThreeSeventyFiveAndEightTwelve, 0.1f},
           {1080, 2340, ThreeSeventyFiveAndEightTwelve, ThreeSeventyFiveAndEightTwelve, 0},
           {1080, 1920, NineBySixteen, NineBySixteen, 0.5f},
           {1500, 2000, ThreeByFour, ThreeByFour, 0.5f},
           {1000, 1000, ThreeByFour, ThreeByFour, 0.5f},
           {1001, 1000, FourByThree, FourByThree, 0.5f},
           {1500, 1000, SixteenByTen, SixteenByTen, 0.5f},
           {2400, 1080, EightTwelveAndThreeSeventyFive, EightTwelveAndThreeSeventyFive, 0.55f},
           {2520, 1080, TwentyOneByNine, EightTwelveAndThreeSeventyFive, 0.55f},
           {1500, 500, TwentyOneByNine, EightTwelveAndThreeSeventyFive, 0.55f},
       }) {
    game.GetWindow().Resize(test.width, test.height);
    game.Report({.kind = WindowEvent::Kind::Resized});
    game.Step();
    EXPECT_EQ(game.canvas->Ratio(), test.ratio) << test.width << " x " << test.height;
    EXPECT_EQ(GameCanvas::GetCurrentAspectRatio(), test.ratioForSetters);
    EXPECT_EQ(game.canvas->Canvas()->Match(), test.match);
    EXPECT_EQ(game.canvas->IsLandscape(), test.width > test.height);
  }
}

TEST(GameCanvasTest, AWindowBesideAllKindsGivesThemNoLessRoom) {
  TestInterfaceRoot game;
  auto sizeAt = [&](Vector2 window) {
    game.GetWindow().Resize(static_cast<int>(window.x), static_cast<int>(window.y));
    game.Report({.kind = WindowEvent::Kind::Resized});
    game.Step();
    return game.canvas->Canvas()->ScreenSize();
  };
  const struct {
    Vector2 window, nearest;
  } cases[] = {{{500, 1500}, {500, 1250}},
               {{900, 1000}, {820, 1000}},
               {{1000, 1000}, {820, 1000}},
               {{1100, 1000}, {1300, 1000}},
               {{3000, 1000}, {2399, 1000}}};
  for (const auto& [window, nearest] : cases) {
    Vector2 known = sizeAt(nearest), size = sizeAt(window);
    EXPECT_GE(size.x, known.x - 1) << window.x << " x " << window.y;
    EXPECT_GE(size.y, known.y - 1) << window.x << " x " << window.y;
  }
}

TEST(GameCanvasTest, KeepsItsLayersWithinTheSafeArea) {
  TestInterfaceRoot game;
  changes.clear();
  Events::AddListener(&Note);
  Device::SetSafeMargins({.top = 192});
  game.Step();
  EXPECT_EQ(changes.size(), 1u);
  EXPECT_TRUE(game.canvas->IsNotchedDevice());
  EXPECT_FLOAT_EQ(game.canvas->GetPopupTransform(false)->Get<Rectangle>()->Height(), 1728);
  EXPECT_FLOAT_EQ(game.canvas->GetPopupTransform(true)->Get<Rectangle>()->Height(), 1920);
}

TEST(GameCanvasTest, TakesOverASceneInterfaceForAsLongAsTheSceneIsThere) {
  TestInterfaceRoot game;
  ContentFiles::Add("test", {{"Scenes/Village.json", R"({ "children": { "Canvas": {
      "extends": "GameCanvas", "children": {
        "HUD": { "children": { "Sign": {} } }, "Popups": { "children": { "Leaflet": {} } } } } } })"}});
  for (int visit = 0; visit < 2; ++visit) {
    Scenes::Load("Village", Scenes::Mode::Beside);
    game.Step(2);
    ASSERT_EQ(game.canvas->GetAllHUDChildren().size(), 1u);
    EXPECT_EQ(World::FindAll<GameCanvas>().size(), 1u);
    EXPECT_FALSE(World::FindByName("Leaflet"));
    Scenes::Unload("Village");
    game.Step(2);
    EXPECT_TRUE(game.canvas->GetAllHUDChildren().empty());
  }
}

TEST(UIGroupTest, FadesAndClearsAsAWhole) {
  TestInterfaceRoot game;
  Ref<UIGroup> layer = game.canvas->GetHUDTransform()->Get<UIGroup>();
  std::string ends;
  layer->FadeGroupOut(1, [&] { ends += "out "; });
  game.StepSeconds(0.5);
  layer->FadeGroupIn(1, [&] { ends += "in "; });
  EXPECT_TRUE(layer->IsFaded());
  game.StepSeconds(0.55);
  EXPECT_EQ(ends, "in ") << "from where it was, in as much of the time";
  EXPECT_FALSE(layer->IsFaded());

  SceneObject::Make("Bar", layer->Object())->SetTag("Persistent");
  SceneObject::Make("Note", layer->Object());
  layer->ClearAll();
  ASSERT_EQ(layer->GetAllChildren().size(), 1u);
}

class CoverTest : public testing::Test {
 protected:
  TestInterfaceRoot game;
  Ref<TransitionScreen> cover = game.canvas->TransitionScreen();
  std::string told;
};

TEST_F(CoverTest, CoversWhileTheSceneChangesAndTheWindowTurns) {
  for (auto type :
       {TransitionScreen::TransitionType::Casual, TransitionScreen::TransitionType::Flashback}) {
    told.clear();
    cover->ShowTransitionScreen([&] { told += "in "; }, type);
    EXPECT_TRUE(cover->IsOn());
    game.StepSeconds(0.1);
    EXPECT_EQ(told, "");
    Device::TurnScreen();
    game.StepSeconds(1.2);
    EXPECT_EQ(told, "in ");
    cover->CloseTransitionScreen([&] { told += "out "; });
    game.StepSeconds(0.1);
    EXPECT_TRUE(cover->IsOn()) << "it stays a while, or it would flicker";
    game.StepSeconds(2.2);
    EXPECT_EQ(told, "in out ");
    EXPECT_FALSE(cover->IsOn());
  }
}

TEST_F(CoverTest, StaysAWhileEvenIfClosedTheMomentItCovers) {
  game.StepSeconds(2);
  cover->ShowTransitionScreen([&] { cover->CloseTransitionScreen(); });
  game.StepSeconds(1.8);
  EXPECT_TRUE(cover->IsOn());
  game.StepSeconds(1.2);
  EXPECT_FALSE(cover->IsOn());
}

TEST_F(CoverTest, OpensEvenIfAskedBeforeItHasClosed) {
  cover->ShowTransitionScreen([&] { told += "in "; }, TransitionScreen::TransitionType::Casual,
                              true);
  cover->CloseTransitionScreen([&] { told += "out "; });
  game.StepSeconds(2);
  EXPECT_EQ(told, "in out ") << "an advertisement that is not there keeps nobody waiting";

  cover->ShowTransitionScreen([&] { told += "never "; });
  Events::Raise(ApplicationRestartEvent());
  game.StepSeconds(2);
  EXPECT_EQ(told, "in out ");
  EXPECT_FALSE(cover->IsOn());
}

TEST_F(CoverTest, ShownAgainWhileItIsOnItAnswersAndOpensForGood) {
  struct Case {
    const char* moment;
    bool isClosed;
    double seconds;
  };
  for (const Case& test : {Case{"covering", false, 0.1},
                           {"covered", false, 2},
                           {"about to open", true, 0},
                           {"opening", true, 0.1}}) {
    SCOPED_TRACE(test.moment);
    told.clear();
    cover->ShowTransitionScreen({});
    if (test.isClosed) {
      game.StepSeconds(3);
      cover->CloseTransitionScreen();
    }
    game.StepSeconds(test.seconds);
    cover->ShowTransitionScreen([&] { told += "in "; });
    game.StepSeconds(3);
    EXPECT_EQ(told, "in ");
    EXPECT_TRUE(cover->IsOn());
    cover->CloseTransitionScreen();
    game.StepSeconds(4);
    ASSERT_FALSE(cover->IsOn() || World::FindByName("Sky"));
  }
}

TEST_F(CoverTest, SaysOneThingAtATimeWhichCanBeReadMeanwhile) {
  for (int i = 0; i < 8; i++) {
    cover->ShowTransitionScreen([&] { cover->CloseTransitionScreen(); });
    game.StepSeconds(0.1);
    int said = 0;
    for (SceneObject* hint : World::FindByName("Hints")->AllChildren())
      said += hint->IsActive() && hint->GetBelow<Text>();
    EXPECT_EQ(said, 1);
    game.StepSeconds(3);
  }
  constexpr auto WordsReadInTime = 5;  // at 200 a minute
  const Value tips = ContentFiles::Read("Texts/en", "Tips")->ParseJson();
  for (const auto& [key, tip] : tips.Entries())
    EXPECT_LT(std::ranges::count(tip.ToText(), ' '), WordsReadInTime) << key;
}

TEST(ScreenFaderTest, AwaitedFadesEndWhateverBecomesOfThem) {
  TestInterfaceRoot game;
  Ref<ScreenFader> fader = ScreenFader::Instance();
  Ref<Image> black = fader->Object()->GetBelow<Image>(true);
  std::string ends;
  Task<> first = fader->FadeOutToOpaqueTask(1);
  game.StepSeconds(0.5);
  Task<> joined = fader->FadeOutToOpaqueTask(1);
  EXPECT_NEAR(black->GetColor().a, 0.5f, 0.04f);
  game.StepSeconds(0.6);
  EXPECT_TRUE(first.IsDone() && joined.IsDone());
  EXPECT_EQ(black->GetColor().a, 1);

  Task<> in = fader->FadeInToTransparentTask(1);
  game.StepSeconds(0.5);
  fader->FadeOutToOpaque([&] { ends += "dark "; }, 1);
  game.StepSeconds(0.6);
  EXPECT_TRUE(in.IsDone());
  EXPECT_EQ(ends, "dark ") << "from where the screen was";
  fader->FadeInToTransparent({}, 0.2f);
  game.StepSeconds(0.3);
  EXPECT_FALSE(black->Object()->IsActive());
}

TEST(ScreenFaderTest, PanelsFadeSideBySideAndOneThatGoesStillCallsBack) {
  TestInterfaceRoot game;
  ContentFiles::Add("test", {{"Templates/FadingPanel.json", R"({ "rect": {},
    "SubScreenFader": { "container": "Cover", "fadeImage": "Cover" },
    "children": { "Cover": { "sprite": "white" } } })"}});
  auto first = Templates::Make<SubScreenFader>("FadingPanel", game.canvas->Object());
  auto second = Templates::Make<SubScreenFader>("FadingPanel", game.canvas->Object());
  std::string ends;
  first->FadeOutToOpaque([&] { ends += "first "; }, 0.5f);
  first->FadeInToTransparent([&] { ends += "ignored "; }, 0.1f);
  second->FadeOutToOpaque([&] { ends += "second "; }, 5);
  game.StepSeconds(0.6);
  EXPECT_EQ(first->Object()->GetBelow<Image>()->GetColor().a, 1);
  EXPECT_FALSE(first->IsFading());
  second->Object()->Destroy();
  game.Step(2);
  EXPECT_EQ(ends, "first second ");
}

}  // namespace
