#include <gtest/gtest.h>

#include "Engine/Animation/Figure.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/ParticleHelpers.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Flights/BoardPieceSwoosh.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/BoardIdlers.h"
#include "Scripts/Effects/Pieces/BoardPieceSheenTimer.h"
#include "Scripts/Effects/Pieces/PieceParticles.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

class AmbienceTest : public testing::Test {
 protected:
  template <class T>
  Ref<T> Make(const char* look) {
    ContentFiles::Add("test", {{"Templates/Tested.json", look}});
    return _pools->GetObjectFromPool<T>("Tested");
  }

  TestBoard _board{LevelSketch({"B G G", "R R Y"}), {.silent = false}};
  Ref<BoardPoolingManager> _pools = BoardPoolingManager::Instance();
};

TEST_F(AmbienceTest, ASheenComesOnceByItselfAndThenInTheCommonBeat) {
  auto timer = Make<BoardPieceSheenTimer>(
      R"({"sprite": "piece_red", "material": "Sheen", "BoardPieceSheenTimer": {"sheen": "."}})");
  auto light = [&] { return timer->Get<SpriteRenderer>()->GetMaterial()->amount; };
  auto nextSweep = [&] {
    EXPECT_TRUE(_board.StepUntil([&] { return light() > 0 && light() < 0.1f; }, 900));
    return Clock::Now();
  };
  double shown = Clock::Now();
  EXPECT_NEAR(nextSweep() - shown, 2, 0.1);
  _board.StepSeconds(1);
  timer->HideSheen(true);
  _board.Step();
  EXPECT_EQ(light(), 0);

  timer->HideSheen(false);
  double second = nextSweep();
  EXPECT_GE(second - shown, 7.9);
  EXPECT_LT(std::fmod(second, 6), 1.1);
}

TEST_F(AmbienceTest, AnIdleTriggerRunsOneChainUntilItIsDisabled) {
  auto idler = Make<RandomBoardObjectIdleTrigger>(
      R"({"RandomBoardObjectIdleTrigger": {"minWaitTime": 1, "maxWaitTime": 1.01}})");
  RandomNumberManager& random = RandomNumberManager::Instance();
  random.RegenerateBoardSessionSeed(true, 3);
  for (int draws = 0; draws < 3; ++draws) random.GenerateFloat(true);
  float fourth = random.GenerateFloat(true);

  random.RegenerateBoardSessionSeed(true, 3);
  idler->EnableRandomTrigger(true);
  idler->EnableRandomTrigger(true);
  _board.StepSeconds(2.5);
  idler->EnableRandomTrigger(false);
  _board.StepSeconds(3);
  EXPECT_EQ(random.GenerateFloat(true), fourth);
}

TEST_F(AmbienceTest, ASwooshCarriesAPieceAndReturnsBoth) {
  const int inUse = _pools->InUseCount();
  const Rows before = _board.Tokens();
  auto swoosh = VFXManager::Spawn<BoardPieceSwoosh>("Pfx_GB_Piece_Swoosh", {});
  Vector3 landed;
  swoosh->Init(
      LevelSketch::Piece("P"),
      {.path = BezierPaths::ObjectCreatorPath({}, {4, 1}),
       .delay = 0.2f,
       .travelTime = 5,
       .onSwooshStart = [](BoardPieceSwoosh& self) { self.TravelTime = 0.5f; },
       .onSwooshEnd =
           [&](BoardPieceSwoosh& self) { landed = self.Placeholder->Object()->Position(); }});
  EXPECT_EQ(_board.Tokens(), before);
  _board.StepSeconds(0.8);
  EXPECT_LT(Distance(landed, Vector3(4, 1)), 0.01f);
  EXPECT_EQ(_pools->InUseCount(), inUse);
}

TEST_F(AmbienceTest, ASpawnerIgnoresWhatItDoesNotHave) {
  auto spawner = Make<BoardParticleSpawner>(
      R"({"BoardParticleSpawner": {"particles": [{}, {"EffectName": "Pfx_GB_Gem_Break"}]}})");
  const int inUse = _pools->InUseCount();
  for (int index : {-1, 0, 1, 2}) spawner->SpawnParticle(index);
  EXPECT_EQ(_pools->InUseCount(), inUse + 1);
}

TEST_F(AmbienceTest, ParticlesTakeTheColourOfEachLifeOfTheirPiece) {
  auto piece = Make<BoardBaseObject>(R"({"extends": "RandomColorGem", "children": {"Sparks": {
      "Particles": {"effect": "Glitter"},
      "BoardEffectColorVariants": {"owner": "..", "particles": ["."], "colorEntries": [
        {"Color": "Red", "MinColor": "#FF0000"}, {"Color": "Blue", "MinColor": "#0000FF"}]}}}})");
  auto tintInALifeAs = [&](const char* token) {
    piece->Object()->SetActive(false);
    piece->Object()->SetActive(true);
    piece->Init(_board.Manager()->CurrentBoard(), LevelSketch::Piece(token), true);
    _board.Step();
    return piece->Object()->Find("Sparks")->Get<Particles>()->OwnData().startColors.At(0);
  };
  EXPECT_EQ(tintInALifeAs("R"), Color(1, 0, 0, 1));
  EXPECT_EQ(tintInALifeAs("B"), Color(0, 0, 1, 1));
}

TEST_F(AmbienceTest, AFrogSitsDownAgainAfterAJumpAndAfterFidgeting) {
  auto frog = _pools->GetObjectFromPool<Frog>("Frog");
  auto comesTo = [&](std::string_view animation) {
    return frog->Get<Figure>()->LengthOf(animation) > 0 &&
           _board.StepUntil([&] { return frog->Get<Figure>()->Playing() == animation; }, 300);
  };
  frog->JumpUp();
  for (const char* step : {"Jump_Up", "Idle_01", "Idle_02", "Idle_01"})
    EXPECT_TRUE(comesTo(std::string("Frog_Blocker_") + step)) << step;
}

TEST_F(AmbienceTest, SmokeStopsAndComesBackAtItsOwnRate) {
  auto enabler = Make<ParticlesEmissionEnabler>(
      R"({"Particles": {"effect": "Smoke"}, "ParticlesEmissionEnabler": {"smokeEmitters": ["."]}})");
  for (bool enable : {false, false, true}) {
    enabler->EnableEmissions(enable);
    _board.StepSeconds(1);
    EXPECT_EQ(enabler->Get<Particles>()->Count() > 10, enable);
  }
}

TEST_F(AmbienceTest, ParticlesWithOneSeedLiveAndDieAlike) {
  auto seeds = Make<MatchParticleRandomSeeds>(R"({
      "MatchParticleRandomSeeds": {"particles": ["A", "B"]},
      "children": {"A": {"Particles": {"effect": "Smoke"}}, "B": {"Particles": {"effect": "Smoke"}}}})");
  auto pair = seeds->Object()->GetAllBelow<Particles>();
  for (int frame = 0; frame < 60; ++frame) {
    _board.Step();
    ASSERT_EQ(pair[0]->Count(), pair[1]->Count()) << frame;
  }
  EXPECT_GT(pair[0]->Count(), 0);
}

TEST_F(AmbienceTest, VariantsCountFromOneAndWrapAround) {
  auto swapper = Make<TextureSheetVariantSwapper>(R"({"Particles": {"effect": "Blink"},
      "TextureSheetVariantSwapper": {"particle": ".", "variants": ["crumb", "drop"]}})");
  for (auto [variant, picture] : {std::pair{0, "crumb"}, {2, "drop"}, {1, "crumb"}, {4, "drop"}}) {
    swapper->Init(variant);
    EXPECT_EQ(swapper->Get<Particles>()->OwnData().sprites.at(0).Key(), picture) << variant;
  }
}

TEST_F(AmbienceTest, GravityFollowsTheTimeScaleWithoutDrifting) {
  auto scaler = Make<PfxTimeScale>(
      R"({"Particles": {"effect": "Chunks"}, "PfxTimeScale": {"gravitySystems": ["."]}})");
  const float& gravity = scaler->Get<Particles>()->OwnData().gravity;
  const float authored = gravity;
  for (float scale : {2.f, 2.f, 0.5f, 1.f}) {
    scaler->CalculateGravity(scale);
    EXPECT_FLOAT_EQ(gravity, authored / scale);
  }
}

}  // namespace
