#include <cmath>

#include <gtest/gtest.h>

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using Names = std::vector<std::string>;
using EventType = LevelEvent::EventType;

/// A board that notes what is cleared on it, and with which delay.
class BonusBoard : public TestBoard {
 public:
  using TestBoard::TestBoard;

  /// Taps, and stops in the frame in which the hits are resolved.
  void Fire(int row, int column) {
    Touch(row, column);
    RunUntil([this] { return collected.Count() > 0; });
  }

  /// For each cell, the milliseconds until its piece is seen to break; "." if it stays.
  Rows BreakTimes() const {
    return Draw([this](const Slot& slot) -> std::string {
      for (const CollectEvent& event : collected.events) {
        if (Distance(event.Position, slot.Object()->Position()) < 0.1f) return Millis(event.Delay);
      }
      return ".";
    });
  }
  Rows LockTimes() const {
    return Draw(
        [](const Slot& slot) { return slot.IsLocked() ? Millis(slot.LockDuration()) : "."; });
  }
  /// "name:picture" of the bonuses that were counted.
  Names CountedBonuses() const {
    Names names;
    for (const CollectEvent& event : collected.events) {
      if (event.Name.starts_with("MATCH_")) names.push_back(event.Name + ":" + event.SpecialId);
    }
    return names;
  }
  long Counted(const std::string& name) const {
    return std::ranges::count(collected.events, name, &CollectEvent::Name);
  }
  std::vector<LevelEvent> Told(EventType type) const {
    std::vector<LevelEvent> events = told.events;
    std::erase_if(events, [type](const LevelEvent& event) { return event.Type != type; });
    return events;
  }

  Heard<CollectEvent> collected;
  Heard<LevelEvent> told;

 private:
  static std::string Millis(float seconds) { return std::to_string(std::lround(seconds * 1000)); }
  Rows Draw(const std::function<std::string(const Slot&)>& textOf) const {
    Rows rows;
    for (int row = Grid().RowCount - 1; row >= 0; --row) {
      std::string line;
      for (int column = 0; column < Grid().ColCount; ++column) {
        Ref<Slot> slot = Grid().GetSlot(row, column);
        line += (column ? " " : "") + (slot ? textOf(*slot) : "#");
      }
      rows.push_back(line);
    }
    return rows;
  }
};

struct Firing {
  const char* what;
  Rows board;
  BoardCoordinates tap;
  Rows breaks;
  Rows locks;  // not checked if empty
};

void Check(const std::vector<Firing>& firings) {
  for (const Firing& firing : firings) {
    SCOPED_TRACE(firing.what);
    BonusBoard board{LevelSketch(firing.board)};
    board.Fire(firing.tap.row, firing.tap.column);
    EXPECT_EQ(board.BreakTimes(), firing.breaks);
    if (!firing.locks.empty()) EXPECT_EQ(board.LockTimes(), firing.locks);
    EXPECT_EQ(board.Errors(), Names());
  }
}

}  // namespace

TEST(Bonus, ClearsItsReachAsItsEffectArrives) {
  Check({
      {"a rocket flies over a hole",
       {"R G B Y R", "-- B Y # G"},
       {0, 0},
       {". . . . .", "0 0 40 # 120"},
       {". . . . .", "760 760 760 # 760"}},
      {"an upright rocket", {"|| G", "R B", "G Y", "B R"}, {3, 0}, {"0 .", "0 .", "40 .", "80 ."}},
      {"a bomb in a corner; its ripple locks what it shakes",
       {"R G B Y", "G B Y R", "B Y R G", "oo R G B"},
       {0, 0},
       {". . . .", "250 . . .", "125 125 . .", "0 125 250 ."},
       {"740 820 900 .", "660 740 820 900", "580 660 740 820", "500 580 660 740"}},
      {"a colour bonus takes its colour only, all at its burst",
       {"*R G R Y R"},
       {0, 0},
       {"0 . 1900 . 1900"},
       {"2400 . 2400 . 2400"}},
      {"a colour bonus without a target", {"*R G G"}, {0, 0}, {"0 . ."}, {". . ."}},
      {"a six-bonus reaches nothing", {"*6 G G"}, {0, 0}, {"0 . ."}, {". . ."}},
  });
}

TEST(Bonus, SetsOffWhatItReachesDepthFirst) {
  Check({
      {"a rocket along the line turns and starts later; one across it does not",
       {"R G B Y R", "G B Y R G", "-- R -- G ||"},
       {0, 0},
       {". . 247 . 160", ". . 207 . 120", "0 0 40 80 120"}},
      {"a bomb takes the cells behind it before the rocket does",
       {"-- R G B Y oo R G B"},
       {0, 0},
       {"0 0 40 80 120 160 285 410 280"}},
      {"a colour bonus that fires late keeps its targets' cells until they break",
       {"G B Y R", "-- G B *R"},
       {0, 0},
       {". . . 1380", "0 0 40 80"},
       {". . . 1880", "760 760 760 1880"}},
  });
}

TEST(Bonus, ColorBonusHitsTheBlockersBesideItsTargetsOnce) {
  BonusBoard board(LevelSketch({"*R G k2 G R k2 R"}));
  board.Tap(0, 0);
  EXPECT_EQ(board.Token(0, 2), "k2");
  EXPECT_EQ(board.Token(0, 5), "k1");
}

TEST(Bonus, HitsEachWrapperOfItsLineOnce) {
  BonusBoard board(LevelSketch({"--/2 R/2 ./2"}));
  board.Fire(0, 0);
  for (int column = 0; column < 3; ++column)
    EXPECT_EQ(board.Grid().GetBehindBoardPiece(0, column)->CurrentLayer(), 1) << column;
}

TEST(Bonus, GlowsWhileItTouchesAnother) {
  BonusBoard board(LevelSketch({"oo # #", "R # #", "R # #", "-- G G"}), {.silent = false});
  auto glows = [&](int row) {
    return board.Piece(row, 0)->Object()->Find("Pfx_GB_Bonus_Piece_Glow");
  };
  EXPECT_FALSE(glows(0));
  board.Tap(1, 0);
  EXPECT_TRUE(glows(0));
  EXPECT_TRUE(glows(1));
}

TEST(BonusCreation, GathersTheGroupInTheTappedCell) {
  BonusBoard board(LevelSketch({"R R R R R", "R R R R [R]1"}));
  board.Fire(0, 1);

  EXPECT_EQ(board.Tokens(), (Rows{". . . . .", ". *R . . [.]1"}));
  EXPECT_EQ(board.LockTimes(), Rows(2, "583 583 583 583 583"));
  EXPECT_EQ(board.Counted("RED_PIECE"), 10);
  for (EventType type : {EventType::BonusCreatedByMatching, EventType::BonusPlaced}) {
    ASSERT_EQ(board.Told(type).size(), 1u);
    EXPECT_EQ(board.Told(type)[0].BonusTypes, std::vector{BoardPieceType::MatchFive});
  }

  Ref<BoardBaseObject> bonus = board.Piece(0, 1);
  EXPECT_FALSE(bonus->Object()->IsActive());
  board.ComeToRest();
  EXPECT_TRUE(bonus->Object()->IsActive());
  EXPECT_TRUE(board.Tap(0, 1));
}

TEST(Combo, ClearsItsReachAfterItsShow) {
  Check({
      {"two rockets make a cross on the tapped one",
       {"R G B Y", "G B Y R", "B Y R G", "-- || G B"},
       {0, 1},
       {". 1230 . .", ". 1190 . .", ". 1150 . .", ". 1910 1150 1190"},
       {". 1910 . .", ". 1910 . .", ". 1910 . .", "1910 1910 1910 1910"}},
      {"two rockets turn a third one",
       {"R G B Y", "-- -- G --"},
       {0, 0},
       {"1150 . . 1397", "1910 . 1190 1230"}},
      {"two bombs reach four steps",
       {"R G B Y R G", "oo oo Y R G B"},
       {0, 0},
       {"2850 2850 2900 2950 . .", "2800 . 2900 2950 3000 ."},
       {"3500 3500 3500 3500 . .", "3500 3500 3500 3500 3500 ."}},
      {"a rocket beside a bomb sweeps the rows first",
       {"R G B Y", "G B Y R", "B Y R G", "oo -- G B"},
       {0, 0},
       {"1730 1736 . .", "1690 1699 . .", "1250 1267 1299 1336", "1250 . 1290 1330"}},
      {"a rocket above a bomb sweeps the columns first",
       {"G B Y", "|| Y R", "oo R G"},
       {0, 0},
       {"1290 1299 .", ". 1267 1699", "1250 1250 1690"}},
      {"two colour bonuses take everything",
       {"R G B", "*R *G Y"},
       {0, 0},
       {"5200 5200 5200", "6500 . 5200"},
       {"6500 6500 6500", "6500 6500 6500"}},
  });
}

TEST(Combo, CountsBothOfItsBonuses) {
  const std::string rocket = "MATCH_FOUR_PIECE:V_MATCH_FOUR_PIECE";
  const std::string bomb = "MATCH_L_PIECE:MATCH_L_PIECE";
  const std::string red = "MATCH_FIVE_PIECE:RED_MATCH_FIVE_PIECE";
  const std::string blue = "MATCH_FIVE_PIECE:BLUE_MATCH_FIVE_PIECE";
  struct Case {
    const char* line;
    ComboPiece combo;
    Names counted;
  };
  for (const auto& [line, combo, counted] : std::vector<Case>{
           {"-- || G", ComboPiece::TWO_ROCKET, {rocket, rocket}},
           {"oo oo G", ComboPiece::TWO_LAVA, {bomb, bomb}},
           {"oo -- G", ComboPiece::ROCKET_LAVA, {rocket, bomb}},
           {"oo oo --", ComboPiece::ROCKET_LAVA, {bomb, rocket, bomb}},  // the odd one fires first
           {"*R *B G", ComboPiece::TWO_SPRINKLES, {red, blue}},
           {"-- *R G", ComboPiece::SPRINKLES_ROCKET, {rocket, red}},
           {"oo *B G", ComboPiece::SPRINKLES_LAVA, {blue, bomb}},
           {"*R R G", ComboPiece::NONE, {red}},
           {"*6 R G", ComboPiece::NONE, {"MATCH_SIX_PIECE:MATCH_SIX_PIECE"}},
           {"*6 oo G", ComboPiece::TWO_LAVA, {bomb, bomb}},
       }) {
    SCOPED_TRACE(line);
    BonusBoard board(LevelSketch({line}));
    board.Tap(0, 0);
    EXPECT_EQ(board.CountedBonuses(), counted);
    EXPECT_EQ(board.Told(EventType::BonusPlayed).size(), 1u);
    std::vector<LevelEvent> played = board.Told(EventType::ComboPlayed);
    ASSERT_EQ(played.size(), combo == ComboPiece::NONE ? 0u : 1u);
    if (!played.empty())
      EXPECT_EQ(ComboMatchTypeUtilities::GetComboPiece(played[0].ComboType), combo);
  }
}

TEST(Combo, TurnsAColorIntoBonusesAsTheTrailsArriveAndThenFiresThem) {
  BonusBoard board(LevelSketch({"oo *R G B Y R # # # # R"}));
  board.Touch(0, 0);
  board.RunUntil([&] { return board.Token(0, 5) == "oo"; });
  EXPECT_NE(board.Token(0, 10), "oo");
  EXPECT_EQ(board.collected.Count(), 0u);

  board.RunUntil([&] { return board.collected.Count() > 0; });
  EXPECT_EQ(board.BreakTimes(), Rows{". 500 . 250 125 0 # # # # 50"});
  EXPECT_EQ(board.Counted("RED_PIECE"), 2);
  EXPECT_EQ(board.Counted("MATCH_L_PIECE"), 3);
  EXPECT_EQ(board.Told(EventType::BonusPlaced).size(), 2u);
}

TEST(Combo, DrawsEachNewRocketsDirectionFromTheLevelsStream) {
  // Seed 1 begins with 0.417, 0.997 and 0.720.
  BonusBoard board(LevelSketch({"-- *R R G R B R"}));
  RandomNumberManager::Instance().RegenerateBoardSessionSeed(true, 1);
  board.Tap(0, 0);
  std::vector<BoardPieceType> placed;
  for (const LevelEvent& event : board.Told(EventType::BonusPlaced))
    placed.push_back(event.BonusTypes[0]);
  using enum BoardPieceType;
  EXPECT_EQ(placed, (std::vector{HMatchFour, VMatchFour, VMatchFour}));
}

TEST(Combo, WithoutItsPieceTheTurnStillEnds) {
  // The pool supplies something that is not a combo piece.
  Assets::Put(typeid(Template), "BonusComboPiece", Assets::Get<Template>("BoardPiece"));
  BonusBoard board(LevelSketch({"R G B B", "-- || G R", "G Y *R Y"}));
  board.Fire(1, 0);
  EXPECT_TRUE(board.Told(EventType::ComboPlayed).empty());
  EXPECT_EQ(board.Tokens(), (Rows{"R . B B", ". . . .", "G . *R Y"}));

  board.ComeToRest();
  EXPECT_TRUE(board.Tap(0, 2));
  EXPECT_EQ(board.Counted("RED_PIECE"), 1);  // by the rocket
  EXPECT_NE(board.GetStatus(), TestBoard::Status::Failed);
}

TEST(BonusMatchUtils, ABlastAroundSeveralCellsHitsEachCellOnce) {
  BonusBoard board(LevelSketch({"R G k3 Y R G B B"}));
  BonusMatchUtils::MultiSlotBombMatch(
      &board.Grid(), {board.Grid().GetSlot(0, 3), board.Grid().GetSlot(0, 4)}, 3, 0.5f, 1);
  EXPECT_EQ(board.Tokens(), Rows{"R . k2 . . . . B"});
  EXPECT_EQ(board.BreakTimes(), Rows{". 500 500 500 500 500 500 ."});
  EXPECT_EQ(board.LockTimes(), Rows{". 1000 1000 1000 1000 1000 1000 ."});
}

TEST(BonusCreator, TurnsItsPieceIntoItsBonusAfterATurnAndHoldsIt) {
  LevelSketch level({"Y B B", "R G G", "R Y Y"});
  level.FirstBoard().AboveBoardPieces.Set(
      2, 0,
      {.Type = BoardPieceType::BonusCreator,
       .BonusToCreate = std::make_shared<BoardPieceInfo>(LevelSketch::Piece("oo"))});
  BonusBoard board(level);
  board.Tap(0, 0);
  Ref<BoardBaseObject> made = board.Piece(2, 0);
  ASSERT_TRUE(made);
  EXPECT_EQ(made->Info.Type, BoardPieceType::MatchL);
  int number = made->Number();

  board.Tap(0, 1);
  EXPECT_EQ(board.Piece(2, 0), made);
  EXPECT_EQ(made->Number(), number);
}
