#include <gmock/gmock.h>

#include "Engine/Content/Template.h"
#include "Engine/Sound/Mixer.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"
#include "Scripts/Content/ContentSprite.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;

std::vector<CollectEvent> EventsFor(const Heard<CollectEvent>& heard, std::string_view name) {
  std::vector<CollectEvent> events = heard.events;
  std::erase_if(events, [&](const CollectEvent& event) { return event.Name != name; });
  return events;
}

TEST(LayeredBlockers, LoseOneLayerAMoveAndCountEachWhereTheyStand) {
  struct Case {
    const char *token, *id;
    std::vector<std::string> tokensAfter, pictures;
  };
  const Case cases[] = {
      {"k3",
       "IMMOVABLE_BLOCKER",
       {"k2", "k1", "."},
       {"IMMOVABLE_BLOCKER_OBJ_3", "IMMOVABLE_BLOCKER_OBJ_2", "IMMOVABLE_BLOCKER_OBJ_1"}},
      {"m2",
       "2LAYERED_MOVABLE_BLOCKER",
       {"m1", "."},
       {"2LAYERED_MOVABLE_BLOCKER_OBJ_2", "2LAYERED_MOVABLE_BLOCKER_OBJ_1"}},
      {"m1", "1LAYERED_MOVABLE_BLOCKER", {"."}, {""}},
  };
  for (const auto& [token, id, tokensAfter, pictures] : cases) {
    SCOPED_TRACE(token);
    TestBoard board(LevelSketch({std::string(token) + " # G G"}));
    Heard<CollectEvent> heard;
    for (const std::string& after : tokensAfter) {
      Ref<BoardBaseObject> blocker = board.Piece(0, 0);
      blocker->Matched(0, 0, 0, false, true);
      blocker->Matched(0, 0, 0, false, false);
      EXPECT_EQ(board.Token(0, 0), after);
      board.Step();
    }
    ASSERT_EQ(heard.Count(), pictures.size());
    for (std::size_t i = 0; i < pictures.size(); ++i) {
      const CollectEvent& event = heard.events[i];
      EXPECT_EQ(event.Name, id);
      EXPECT_EQ(event.SpecialId, pictures[i]);
      EXPECT_LT(Distance(event.Position, board.Manager()->GetBoardPosition(0, 0)), 0.001f);
      EXPECT_TRUE(ContentSprite(event.SpecialId.empty() ? event.Name : event.SpecialId));
    }
    EXPECT_FALSE(board.Grid().GetSlot(0, 0)->IsBlocked);
  }
}

TEST(LayeredBlockers, ShowTheirNextLayerOnlyWhenTheHitIsSeen) {
  TestBoard board(LevelSketch({"k3 G G"}), {.silent = false});
  auto picture = board.Piece(0, 0)->Object()->GetBelow<SpriteRenderer>();
  board.Piece(0, 0)->Matched(false, 0.3f, false);
  board.StepSeconds(0.2);
  EXPECT_EQ(picture->GetSprite().Key(), "biscuit_3");
  board.StepSeconds(0.2);
  EXPECT_EQ(picture->GetSprite().Key(), "biscuit_2");
}

TEST(LayeredBlockers, AreHeardWhenTheHitIsSeenHoweverFastTheBoardRuns) {
  TestBoard board(LevelSketch({"choc # G G"}), {.silent = false});
  auto clip = std::make_shared<SoundClip>();
  clip->length = 0.3f;
  Assets::Put(typeid(SoundClip), "chocolate_snap1", clip);
  auto audio = AudioManager::Exists() ? AudioManager::Instance()
                                      : Templates::Make<AudioManager>("AudioManager");
  board.Step(2);
  audio->DisableSound(false);
  Clock::SetScale(2);
  board.Piece(0, 0)->Matched(false, 2, false);
  for (auto [realSeconds, isHeard] : {std::pair{0.9f, false}, {0.2f, true}, {0.5f, false}}) {
    board.StepSeconds(realSeconds);
    EXPECT_EQ(audio->IsClipPlaying(AudioIdentifier::CHOCOLATE_PIECE_MATCH), isHeard);
  }
}

TEST(LayeredBlockers, OneWithoutLayersCountsWithEachMoveAndNeverBreaks) {
  TestBoard board(LevelSketch({"k0 # G G"}).Objective("IMMOVABLE_BLOCKER", 5));
  for (int move = 0; move < 3; ++move) {
    board.Piece(0, 0)->Matched(false, 0, false);
    board.Step();
    ASSERT_TRUE(board.Piece(0, 0));
  }
  EXPECT_EQ(board.Left("IMMOVABLE_BLOCKER"), 2);
}

TEST(LayeredBlockers, TheThickestLookTheirThickest) {
  TestBoard board(LevelSketch({"k6 [G]3 [G]9 R/9 R"}), {.silent = false});
  auto picture = [](Ref<BoardObject> object) {
    return object->Object()->GetBelow<SpriteRenderer>()->GetSprite().Key();
  };
  EXPECT_EQ(picture(board.Piece(0, 0)), "biscuit_6");
  EXPECT_EQ(picture(board.Grid().GetAboveBoardPiece(0, 1)), "cage_3");
  EXPECT_EQ(picture(board.Grid().GetAboveBoardPiece(0, 2)), "cage_3");
  EXPECT_EQ(picture(board.Grid().GetBehindBoardPiece(0, 3)), "wrapper_3");
}

TEST(LayeredBlockers, AMovableOneHoldsItsCellUntilItIsSeenToBreak) {
  TestBoard board(LevelSketch({"m1 G G"}));
  board.Piece(0, 0)->Matched(false, 0.5f, false);
  EXPECT_NEAR(board.Grid().GetSlot(0, 0)->LockDuration(), 0.5, 0.001);
}

TEST(LayeredBlockers, TheTemplateDecidesWhetherACellIsBlocked) {
  TestBoard board(LevelSketch({"m1 G G"}));
  Ref<BoardBaseObject> bonbon = board.Piece(0, 0);
  bonbon->RemoveFromBoard();
  bonbon->Init(&board.Grid(), LevelSketch::Piece("k1"), false);
  EXPECT_TRUE(bonbon->Info.IsMovable);
  EXPECT_FALSE(board.Grid().GetSlot(0, 0)->IsBlocked);
}

TEST(Cage, LosesALayerToEachBonusAndCountsOnce) {
  TestBoard board(
      LevelSketch({"# [@]2 # --", "# . # #", "G # # #", "G # # #"}).Objective("CAGE_BLOCKER", 5));
  Heard<CollectEvent> heard;
  board.Piece(3, 1)->Matched(false, 0, false);
  board.Piece(3, 1)->Matched(false, 0, false);
  EXPECT_EQ(board.Token(3, 1), "[@]1");
  EXPECT_TRUE(board.Grid().GetSlot(3, 1)->IsBlocked);

  board.Tap(3, 3);
  EXPECT_EQ(board.Token(3, 1), ".");
  EXPECT_FALSE(board.Grid().GetSlot(3, 1)->IsBlocked);
  EXPECT_EQ(board.Token(2, 1), "@");
  EXPECT_EQ(EventsFor(heard, "CAGE_BLOCKER").size(), 1u);
}

TEST(Cage, AFreedBlockerThatNeverMovedKeepsItsCellBlocked) {
  TestBoard board(LevelSketch({"[k2]1 G G"}));
  board.Piece(0, 0)->MatchAbovePiece(0);
  EXPECT_EQ(board.Token(0, 0), "k2");
  EXPECT_TRUE(board.Grid().GetSlot(0, 0)->IsBlocked);
}

TEST(Wrapper, LosesALayerWithEachMoveThatClearsItsPiece) {
  TestBoard board(LevelSketch({"Y Y # #", "G G # #", "B B # #", "R/3 R P P"}));
  Heard<CollectEvent> heard;
  std::vector<std::string> seen, pictures;
  for (int move = 0; move < 3; ++move) {
    board.Tap(0, 0);
    seen.push_back(board.Token(0, 0));
  }
  for (const CollectEvent& event : EventsFor(heard, "JELLY_BLOCKER"))
    pictures.push_back(event.SpecialId);
  EXPECT_THAT(seen, ElementsAre("B/2", "G/1", "Y"));
  EXPECT_THAT(pictures, ElementsAre("JELLY_BLOCKER_2", "JELLY_BLOCKER_1", "JELLY_BLOCKER_1"));
}

TEST(Collector, TakesTheStackThatStandsOnItFromTheBottom) {
  TestBoard board(LevelSketch({"@ # #", "B # #", "@ # #", "@ # #", "R # G", "R # G"})
                      .Collectibles(3, 3)
                      .Collector(0, 0));
  Heard<CollectEvent> heard;
  board.Tap(0, 0);
  std::vector<std::pair<int, int>> order;
  for (const CollectEvent& event : EventsFor(heard, "COLLECTIBLE_PIECE"))
    order.emplace_back(event.IndexOfMultipleEvents, event.TotalEvents);
  EXPECT_THAT(order, ElementsAre(std::pair(1, 2), std::pair(2, 2)));
  EXPECT_EQ(board.Token(0, 0), "B");
  EXPECT_EQ(board.Token(1, 0), "@");
}

TEST(Collector, WithoutAKindItLeavesPlainPiecesAlone) {
  LevelSketch sketch({"B R R"});
  sketch.FirstBoard().Collectors.Set(0, 0, {});
  TestBoard board(sketch);
  EXPECT_THAT(board.Grid().GetCollector(0, 0)->Collect(), testing::IsEmpty());
}

TEST(BoardSpriteCachers, WhatATableLacksKeepsItsPicture) {
  TestBoard board(LevelSketch({"R R"}));
  auto first = SceneObject::Make("First")->Add<SpriteRenderer>();
  auto second = SceneObject::Make("Second")->Add<SpriteRenderer>();
  Asset<Sprite> a("a"), b("b"), c("c");
  BoardColorSpriteCacher colors{{first, second},
                                {{BoardPieceColor::Red, {a, b}}, {BoardPieceColor::Blue, {c}}}};
  colors.UpdateSpriteRenderers(BoardPieceColor::Red);
  colors.UpdateSpriteRenderers(BoardPieceColor::Blue);
  colors.UpdateSpriteRenderers(BoardPieceColor::Green);
  BoardLayerSpriteCacher layers{{first}, {{{a}}}};
  layers.UpdateLayerSprite(0);
  layers.UpdateLayerSprite(2);

  EXPECT_EQ(first->GetSprite(), c);
  EXPECT_EQ(second->GetSprite(), b);
  EXPECT_EQ(board.Errors().size(), 2u);
  EXPECT_FALSE(colors.GetSprite(BoardPieceColor::Blue, 1));
  EXPECT_EQ((BoardSpriteMap{{{"X", a}, {"X", b}}}.GetSprite("X")), b);
}

}  // namespace
