#include "Scripts/Effects/Manager/VFXManager.h"

#include <gtest/gtest.h>

#include "Engine/Animation/Figure.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Flights/BezierTrails.h"
#include "Scripts/Effects/Flights/BonusPieceTrail.h"
#include "Scripts/Effects/Flights/CollectSwoosh.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Pieces/SpriteMaskUpdate.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoardPieceColor;

class VFXManagerTest : public testing::Test {
 protected:
  static std::vector<Ref<SceneObject>> Shown(std::string_view name) {
    std::vector<Ref<SceneObject>> shown;
    for (const Ref<PooledItem>& item : World::FindAll<PooledItem>()) {
      if (item->InUse() && item->Object()->Name() == name) shown.push_back(item->Object());
    }
    return shown;
  }
  static float AlphaOf(const Ref<BoardBaseObject>& piece) {
    return piece->Get<RendererGroup>()->Alpha();
  }
  double SecondsUntil(const std::function<bool()>& condition) {
    double start = Clock::Now();
    EXPECT_TRUE(_board.StepUntil(condition));
    return Clock::Now() - start;
  }

  static constexpr double Frames = 0.04;
  TestBoard _board{LevelSketch({"B G G", "R R Y"}), {.silent = false}};
  VFXManager& _effects = *VFXManager::Instance();
  Ref<BoardPoolingManager> _pools = BoardPoolingManager::Instance();
};

TEST_F(VFXManagerTest, EveryRowHasALookAndThoseWithALifetimeOutliveTheirParticles) {
  for (const AddressableObject& row : EffectTable::PoolSettings()) {
    Ref<PooledItem> effect = VFXManager::Spawn(row.Key, {}, {.color = Red});
    ASSERT_TRUE(effect) << row.Key;
    for (const auto& kind : effect->Object()->GetAllBelow<Particles>()) {
      const ParticleData& data = kind->OwnData();
      for (const auto& sprite : data.sprites) EXPECT_TRUE(Assets::Has<Sprite>(sprite.Key()));
      if (!row.AutoCleanup || data.loop) continue;
      float lastBirth = data.rate > 0 ? data.length : 0;
      for (const auto& burst : data.bursts) lastBirth = std::max(lastBirth, burst.time);
      EXPECT_LE(lastBirth + data.life.to, row.LifeTime + 0.06f)
          << row.Key << " cuts off " << kind->Object()->Name();
    }
  }
  EXPECT_EQ(_board.Errors(), std::vector<std::string>());
}

TEST_F(VFXManagerTest, ABreakComesAfterItsDelayInItsColourAndGoesBackByItself) {
  auto picture = [] {
    auto swell = Shown(Constants::PieceBreakingEffectName).at(0)->Find("Swell");
    return swell->Get<Particles>()->OwnData().sprites.at(0).Key();
  };
  auto isShown = [] { return !Shown(Constants::PieceBreakingEffectName).empty(); };
  _effects.StartPieceBreakingEffect({}, Green, 0.5f, false);
  EXPECT_NEAR(SecondsUntil(isShown), 0.5, Frames);
  EXPECT_EQ(picture(), "piece_green");
  SecondsUntil([&] { return !isShown(); });

  _effects.StartPieceBreakingEffect({}, Red, 0, false);
  EXPECT_EQ(picture(), "piece_red") << "at once, and the same object in another colour";
}

TEST_F(VFXManagerTest, TheEleventhOfACrowdIsReducedAndLeavesThePoolWhole) {
  auto reducedAmong = [&](int count) {
    for (int i = 0; i < count; ++i) _effects.StartPieceBreakingEffect({}, Red, 0, false);
    auto reduced = std::ranges::count_if(Shown(Constants::PieceBreakingEffectName), [](auto burst) {
      return !burst->Find("Droplets")->IsOn();
    });
    _board.StepSeconds(1);
    return reduced;
  };
  EXPECT_EQ(reducedAmong(13), 3);
  EXPECT_EQ(reducedAmong(11), 1);
}

TEST_F(VFXManagerTest, ACleanUpDropsWhatWasStillToCome) {
  bool called = false;
  _effects.DelayCall([&] { called = true; }, 0.2f);
  _effects.InitCageBlockerBurst({}, 0.2f);
  _effects.CleanUp();
  _board.StepSeconds(0.4);
  EXPECT_FALSE(called);
  EXPECT_TRUE(Shown(Constants::CageBurstName).empty());
}

TEST_F(VFXManagerTest, ABeamStrikesOnlyThePieceThatItWasAimedAt) {
  Ref<BoardBaseObject> staying = _board.Piece(0, 0), leaving = _board.Piece(1, 0);
  Ref<Slot> slot = leaving->ShownIn();
  BoardPieceInfo info = leaving->Info;
  _effects.ActivatePieceWithBeamBurst(staying, 0.2f, false);
  _effects.ActivatePieceWithBeamBurst(staying, 0.25f, false);
  _effects.ActivatePieceWithBeamBurst(leaving, 0.2f, false);
  _board.Grid().DestroyPiece(leaving);
  Ref<BoardBaseObject> successor = _board.Manager()->CreatePiece(info);
  BoardManager::LayoutPiece(successor, slot);
  ASSERT_EQ(successor, leaving) << "the pool hands the same object out again";

  _board.StepSeconds(0.3);
  EXPECT_TRUE(staying->IsActivated);
  EXPECT_FALSE(successor->IsActivated);
  ASSERT_EQ(Shown(Constants::M5PieceActivationEffect).size(), 1u);
  _board.Grid().DestroyPiece(staying);
  EXPECT_TRUE(Shown(Constants::M5PieceActivationEffect).empty());
}

TEST_F(VFXManagerTest, APieceMovesOverBetweenThePortalsTwoClips) {
  Ref<BoardBaseObject> piece = _board.Piece(0, 0);
  Ref<Slot> exit = _board.Grid().GetSlot(1, 2);
  const float in = piece->GetClipLength("Portal_In_Bottom");
  const float out = piece->GetClipLength("Portal_Out_Top");
  ASSERT_GT(std::min(in, out), Frames);
  bool done = false;
  _effects.Teleport(piece, nullptr, nullptr, exit, Side::Bottom, Side::Top, [&] { done = true; });
  EXPECT_NEAR(SecondsUntil([&] { return piece->ShownIn() == exit; }), in, Frames);
  EXPECT_EQ(piece->Object()->Position(), exit->Object()->Position());
  EXPECT_NEAR(SecondsUntil([&] { return done; }), out, Frames);
}

TEST_F(VFXManagerTest, ACreatorsBonusComesWhenTheOldPieceHasLeftAndBeforeTheBoardGoesOn) {
  Ref<BoardBaseObject> old = _board.Piece(0, 0);
  _effects.BonusCreatorEffect(old, LevelSketch::Piece("oo"), old->ShownIn());
  EXPECT_TRUE(old->AnimationIsPlaying());
  double waited = SecondsUntil([&] { return _board.Token(0, 0) == "oo"; });
  EXPECT_GT(waited, Frames);
  EXPECT_LT(waited, Constants::PostActionWaitDuration);
  EXPECT_FALSE(old->Object()->IsActive());
  EXPECT_TRUE(_board.Piece(0, 0)->AnimationIsPlaying());
}

TEST_F(VFXManagerTest, ALostColourIsWipedAfterItsDelayAndGoneHalfASecondLater) {
  Ref<SpriteRenderer> half = _board.Piece(0, 0)->Object()->GetAllBelow<SpriteRenderer>().at(0);
  EXPECT_EQ(_effects.TurnColorOff(half, nullptr, "Left", 0.3f), 0.5f);
  EXPECT_NEAR(SecondsUntil([] { return !Shown(Constants::DualColorMatchingEffect).empty(); }), 0.3,
              Frames);
  EXPECT_NEAR(SecondsUntil([&] { return !half->GetSprite(); }), 0.5, Frames);
}

TEST_F(VFXManagerTest, AStreakRunsItsCellsAtFiveASecond) {
  auto streak = VFXManager::Spawn<BonusPieceTrail>("BonusStreak", {4, 1});
  streak->Init(Side::Left, Green);
  EXPECT_NEAR(SecondsUntil([] { return Shown("BonusStreak").empty(); }), 1.8, Frames);
  EXPECT_LT(Distance(streak->Object()->Position(), Vector3(-5, 1)), 0.01f);
}

TEST_F(VFXManagerTest, AShuffleEndsInTimeWhenAHintIsStoppedOnTheWay) {
  Ref<BoardBaseObject> first = _board.Piece(0, 0), second = _board.Piece(1, 2);
  Ref<Slot> firstSlot = first->ShownIn(), secondSlot = second->ShownIn();
  _effects.HintPiece(first);
  Task<> shuffle = _effects.ShufflePieces({{first, secondSlot}, {second, firstSlot}});
  _board.StepSeconds(0.75);
  EXPECT_LT(AlphaOf(first), 0.6f);

  _effects.StopHintPieces();
  EXPECT_EQ(AlphaOf(first), 1);
  _board.StepSeconds(0.65);
  EXPECT_LT(Distance(first->Object()->Position(), secondSlot->Object()->Position()), 0.05f);
  EXPECT_NEAR(SecondsUntil([&] { return !shuffle.IsRunning(); }), 0.11, Frames);
  EXPECT_EQ(first->ShownIn(), secondSlot);
  EXPECT_EQ(second->ShownIn(), firstSlot);
}

TEST_F(VFXManagerTest, APieceThatLeavesWhileItFadesIsSolidInItsNextLife) {
  Ref<BoardBaseObject> piece = _board.Piece(1, 0);
  _effects.FadeOutPiece(piece);
  _board.StepSeconds(0.3);
  EXPECT_NEAR(AlphaOf(piece), 0.5f, 0.1f);
  _board.Grid().DestroyPiece(piece);
  EXPECT_EQ(AlphaOf(piece), 1);
}

TEST_F(VFXManagerTest, FlightsTakeTheSameTimeSeenOrSilent) {
  Ref<BoardBaseObject> piece = _board.Piece(0, 0);
  const Vector3 cell = piece->Object()->Position();
  const int layer = piece->Object()->Layer();
  for (bool silent : {false, true}) {
    VFXManager::SetSilent(silent);
    int inUse = _pools->InUseCount();
    Task<> flight = _effects.CreatedPieceMoveTo(piece, {5, 5}, cell);
    EXPECT_EQ(_pools->InUseCount(), inUse + !silent) << "its shadow";
    EXPECT_EQ(piece->Object()->Layer() == layer, silent);
    EXPECT_NEAR(SecondsUntil([&] { return !flight.IsRunning(); }), 1, Frames);
    EXPECT_EQ(piece->Object()->Position(), cell);
    EXPECT_EQ(piece->Object()->Layer(), layer);
    EXPECT_EQ(_pools->InUseCount(), inUse);

    piece->Object()->SetActive(false);
    _effects.BonusIntro(piece, {}, 1);
    EXPECT_NEAR(SecondsUntil([&] { return piece->Object()->IsActive(); }), 0.25, Frames);
    _board.StepSeconds(1);
  }
}

TEST_F(VFXManagerTest, SeekersDrawFromTheLevelsStreamAlikeSeenOrSilent) {
  RandomNumberManager& random = RandomNumberManager::Instance();
  std::vector<float> nextDraws;
  for (bool silent : {false, true}) {
    VFXManager::SetSilent(silent);
    random.RegenerateBoardSessionSeed(true, 7);
    EXPECT_EQ(_effects.LaunchObjectSeekerTrails({}, {{3.5f, 0}, {7, 0}}, 0, 0.5f, 0),
              (VFXManager::Durations{1.2f, 2, 2}));
    _board.StepSeconds(0.6);
    EXPECT_EQ(Shown(Constants::ObjectiveSeekerTurtleEffectName).size(), silent ? 0u : 2u);
    _board.StepSeconds(2);
    nextDraws.push_back(random.GenerateFloat(true));
  }
  EXPECT_EQ(nextDraws[0], nextDraws[1]);
}

TEST_F(VFXManagerTest, WhatFliesToACounterLandsThereOnceAndGoesBackToItsPool) {
  using Land = std::function<void()>;
  const Vector3 start{1, -3}, counter{2, 8};
  const BoardHUDUpdateEvent cleared{
      .Name = "RED_PIECE", .OriginatedPosition = start, .Delay = 0.3f};
  const std::pair<const char*, std::function<void(Land)>> flights[] = {
      {Constants::CollectSwoosh,
       [&](Land land) {
         VFXManager::Spawn<CollectSwoosh>(Constants::CollectSwoosh, {})
             ->Init(cleared, Red, counter, land);
       }},
      {Constants::CollectEssenceTrail,
       [&](Land land) {
         VFXManager::Spawn<ObjectiveEssenceTrail>(Constants::CollectEssenceTrail, {})
             ->Init(start, counter, 0.3f, land);
       }},
      {Constants::GingerbreadCollectEffectName,
       [&](Land land) { _effects.InitGingerbreadManEffect(start, counter, 4, 4, land); }},
      {Constants::ColossalEffectName,
       [&](Land land) { _effects.InitColossalEffect(start, counter, 3, 4, land); }},
      {Constants::PostLevelWinCountdownTrailName,
       [&](Land land) { _effects.InitPostLevelWinTrail(start, counter, land); }}};
  const int inUse = _pools->InUseCount();
  for (const auto& [name, begin] : flights) {
    int landings = 0;
    begin([&] {
      ++landings;
      EXPECT_LT(Distance(Shown(name).at(0)->Position(), counter), 0.51f) << name;
    });
    _board.StepSeconds(0.6);
    EXPECT_EQ(landings, 0) << name;
    _board.StepSeconds(3);
    EXPECT_EQ(landings, 1) << name;
    EXPECT_EQ(_pools->InUseCount(), inUse) << name;
  }
}

TEST_F(VFXManagerTest, EveryDancerOfEveryGroupKnowsItsSteps) {
  for (int second = 0; second < 3; ++second) {
    for (int total = 1; total <= 5; ++total) {
      for (int index = 1; index <= total; ++index)
        _effects.InitGingerbreadManEffect({}, {}, index, total, {});
    }
    _board.StepSeconds(0.6);
    ASSERT_EQ(Shown(Constants::GingerbreadCollectEffectName).size(), 15u);
    for (const Ref<SceneObject>& dancer : Shown(Constants::GingerbreadCollectEffectName)) {
      Ref<Figure> figure = dancer->Find("Dancer")->Get<Figure>();
      EXPECT_GT(figure->LengthOf(figure->Playing()), 0.5f) << figure->Playing();
    }
    _board.StepSeconds(6.4);  // until other dances are due
  }
}

TEST_F(VFXManagerTest, ACelebrationThatCannotBeShownCompletesAtOnce) {
  int completed = 0;
  _effects.InitGingerbreadManEffect({}, {}, 6, 6, [&] { ++completed; });
  EXPECT_EQ(completed, 1) << "the dance has five places";
  EXPECT_TRUE(Shown(Constants::GingerbreadCollectEffectName).empty());
  VFXManager::SetSilent(true);
  _effects.InitGingerbreadManEffect({}, {}, 1, 1, [&] { ++completed; });
  EXPECT_EQ(completed, 2) << "no object";
}

TEST_F(VFXManagerTest, AMaskComesBackAfterItWasLiftedTwice) {
  using enum SpriteMaskUpdateEvent::Type;
  Ref<SceneObject> object = SceneObject::Make("Flyer");
  object->Add<SpriteMaskUpdate>();
  Ref<SpriteMask> mask = object->Add<SpriteMask>(), unused = object->Add<SpriteMask>();
  unused->SetEnabled(false);
  for (auto type : {Unmask, Unmask, Mask}) {
    Events::Raise(SpriteMaskUpdateEvent{.EventType = type, .SpriteTransform = object});
    EXPECT_EQ(mask->IsEnabled(), type == Mask);
  }
  EXPECT_FALSE(unused->IsEnabled());
}

}  // namespace
