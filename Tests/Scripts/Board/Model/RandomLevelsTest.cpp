// Levels that nobody would draw, played by taps that do not always wait for the pieces to land.

#include <random>

#include <gmock/gmock.h>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

/// Leaves the game's own sources of chance alone.
class Dice {
 public:
  explicit Dice(int seed) : _numbers(seed) {}
  int Below(std::size_t limit) { return static_cast<int>(_numbers() % limit); }
  bool OneIn(int cases) { return Below(cases) == 0; }
  template <class T>
  T OneOf(const std::vector<T>& choices) {
    return choices[Below(choices.size())];
  }

 private:
  std::mt19937 _numbers;
};

Rows RandomRows(Dice& dice) {
  const Rows oddities{"#",  "#",  "#",  "~",  ".",   "k1",   "k2",   "m1",   "m2",    "@",
                      "--", "||", "oo", "*R", "?/2", "[?]2", "[.]1", "[@]1", "[oo]1", "[m2]1"};
  Rows lines(4 + dice.Below(6));
  for (int columns = 4 + dice.Below(6); columns > 0; --columns) {
    for (std::string& line : lines) line += (dice.OneIn(3) ? dice.OneOf(oddities) : "?") + " ";
  }
  return lines;
}

LevelSketch RandomLevel(Dice& dice) {
  LevelSketch level(RandomRows(dice));
  level.Moves(12).Colors("R B G").Preset("oo", 4).Spawners().Collectors().Collectibles(3, 3);

  std::vector<SlotInfo> cells = level.FirstBoard().Slots.All();
  std::erase_if(cells, [](const SlotInfo& cell) { return cell.Invisible; });
  // Portals lead downwards, or they could form a ring.
  for (int pairs = dice.Below(4); pairs > 0; --pairs) {
    SlotInfo inlet = dice.OneOf(cells), outlet = dice.OneOf(cells);
    if (inlet.Row > outlet.Row) level.Portal(inlet.Row, inlet.Column, outlet.Row, outlet.Column);
  }
  return level;
}

void ExpectToComeToRest(TestBoard& board) {
  board.ComeToRest();
  board.Step(10);  // what is seen glides a little behind
  SCOPED_TRACE(testing::PrintToString(board.Tokens()));
  for (const Ref<Slot>& slot : board.Grid().GetAllVisibleSlots()) {
    SCOPED_TRACE(Format("cell {0},{1}", slot->Info.Row, slot->Info.Column));
    Ref<BoardBaseObject> piece = board.Grid().GetPiece(*slot);
    EXPECT_EQ(slot->IsBlocked, piece && !piece->Info.IsMovable);
    if (!piece) continue;
    EXPECT_LT(Distance(piece->Object()->Position(), slot->Object()->Position()), 0.001f);
    EXPECT_FALSE(slot->GravityOrFill()) << "hangs over a free cell";
  }
}

void TapAnyMove(TestBoard& board, Dice& dice) {
  auto piece = dice.OneOf(MatchSolver::GetPossibleMoves(board.Grid())).MatchedPieces[0];
  Events::Raise(
      TouchEvent{.TouchPoint = piece->Object()->Position(), .TouchState = TouchPhase::Ended});
  board.Step();
  board.Settle();
}

/// Answers the board after each tap, with the frames and the random numbers that it took.
Rows Play(int seed, bool silent) {
  Dice dice(seed);
  TestBoard board(RandomLevel(dice), {.seed = seed, .silent = silent});
  std::int64_t start = Clock::Frame();
  Rows story;
  while (board.GetStatus() == TestBoard::Status::Playing && !testing::Test::HasFailure()) {
    if (dice.OneIn(2)) ExpectToComeToRest(board);
    if (dice.OneIn(4)) {
      board.Manager()->AddPieceToCreate(
          {.Info = LevelSketch::Piece(dice.OneOf(Rows{"R", "oo", "@", "k1"})),
           .Count = 2,
           .SkipAnimation = dice.OneIn(2)});
    }
    TapAnyMove(board, dice);
    story.push_back(Format("frame {0}, {1} draws: {2}", Clock::Frame() - start,
                           RandomNumberManager::Instance().Draws(true),
                           testing::PrintToString(board.Tokens())));
  }
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
  return story;
}

TEST(RandomLevels, ComeToRestAndPlayAlikeWithAndWithoutEffects) {
  for (int seed = 1; seed <= 4 && !HasFailure(); ++seed) {
    SCOPED_TRACE(Format("seed {0}", seed));
    Rows silent = Play(seed, true);
    EXPECT_THAT(Play(seed, false), testing::ElementsAreArray(silent));
  }
}

}  // namespace
