// The kitchen in the whole game, with its display.

#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Engine/Graphs/RunGraph.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

namespace {

class KitchenTest : public testing::Test {
 protected:
  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  }

  static bool IsCovered() { return GameCanvas::Instance()->TransitionScreen()->IsOn(); }
  void Enter(int episode, int cake, int layer, int sugar) {
    Cakes().Data().EpisodeIndex = episode;
    Cakes().Data().DessertIndex = cake;
    Cakes().Data().LayerIndex = layer;
    Cakes().Data().Currency = sugar;
    Cakes().VisitCurrentCake({});
    ASSERT_TRUE(game.StepUntil([] { return Cakes().SceneIsLoaded() && !IsCovered(); }));
    game.StepSeconds(1);
  }
  static CakeDecoratorEventHud& Display() {
    return *UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>();
  }
  static bool IsShown(const char* part) {
    Ref<SceneObject> found = World::FindByName(part);
    return found && found->IsActive();
  }
  static void TapLayer(int layer) {
    CakeDecoratorLayerClick click;
    click.LayerIndex = layer;
    click.PropObject = SceneObject::Make("Layer");
    Events::Raise(click);
  }
  std::string PlayAction(const std::string& action) {
    Ref<Graph> graph = RunGraph(R"({ "states": { "At": { "actions": ")" + action +
                                R"(", "on": { "finished": "Ended" } }, "Ended": {} } })");
    game.StepSeconds(4);
    return std::string(graph->StateName());
  }

  TestGame game;
  Fingertip finger{game};
};

TEST_F(KitchenTest, SugarIsSpentWhenAPatternIsAccepted) {
  Enter(1, 0, 1, 500);
  finger.Tap("Decorate");
  TapLayer(0);
  EXPECT_FALSE(IsShown("Choices")) << "cubes fly";
  game.StepSeconds(2);
  EXPECT_TRUE(IsShown("Choices"));
  EXPECT_EQ(Cakes().AltCurrencyCount(), 500);
  EXPECT_EQ(finger.Read("Sugar/Amount"), "150");
  finger.Tap("Patterns/Second");
  finger.Tap("Accept");
  EXPECT_EQ(Cakes().AltCurrencyCount(), 150);
  EXPECT_EQ(Cakes().LayerIndex(), 2);
  game.StepSeconds(0.2);
  EXPECT_TRUE(IsShown("Decorate"));
}

TEST_F(KitchenTest, OnlyLayersThatAreDoneCanBeChanged) {
  Enter(1, 0, 2, 0);
  TapLayer(2);
  game.Step();
  EXPECT_FALSE(IsShown("Choices"));
  TapLayer(1);
  game.StepSeconds(0.2);
  EXPECT_TRUE(IsShown("Choices"));
  finger.Tap("Patterns/Third");
  finger.Tap("Accept");
  EXPECT_EQ(Cakes().Data().GetCakeDecoratorChoice(1, 0, 1), 2);
  EXPECT_EQ(Cakes().LayerIndex(), 2);
}

TEST_F(KitchenTest, ALayerThatCostsNothingIsPaidAtOnce) {
  auto free = std::make_shared<CakeDecoratorEpisodeConfig>();
  free->DataId = 1, free->Enabled = true;
  free->Desserts.push_back({.Cost = {0, 0}});
  Cakes().InsertEpisodeConfig(free);
  Enter(1, 0, 0, 0);
  finger.Tap("Decorate");
  game.StepSeconds(0.2);
  EXPECT_TRUE(IsShown("Choices"));
}

TEST_F(KitchenTest, AnExitWithAContinuationWaitsForTheSceneThatIsLoading) {
  Enter(1, 0, 0, 0);
  GameSceneManager::Instance()->LoadScene(SceneType::BoardScene);  // no level: returns at once
  ASSERT_TRUE(GameSceneManager::Instance()->IsLoadingScene());
  bool hasLeft = false;
  Display().ExitScene([&] { hasLeft = true; }, TransitionScreen::TransitionType::Casual);
  EXPECT_FALSE(hasLeft);
  EXPECT_TRUE(game.StepUntil([&] { return hasLeft; }));
  EXPECT_FALSE(Cakes().SceneIsLoaded());
}

TEST_F(KitchenTest, NobodyWaitsForAFirstCakeThatCannotBeHad) {
  Assets::Forget(typeid(Template), "MapScene_Sector_VoruDeredur");
  ContentFiles::Add("no kitchen", {{"Templates/MapScene_Sector_VoruDeredur.json", "{"}});
  EXPECT_EQ(PlayAction("StartCakeDecoratorFTUECake"), "Ended");
  Cakes().InsertEpisodeConfig(std::make_shared<CakeDecoratorEpisodeConfig>());  // without a cake
  EXPECT_EQ(PlayAction("StartCakeDecoratorFTUECake"), "Ended");
}

}  // namespace
