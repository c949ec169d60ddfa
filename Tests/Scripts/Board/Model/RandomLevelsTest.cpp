// Random levels, played by taps that do not always wait for the pieces to land. To play more of
// them, or only some kinds: SEEDS="1 500" KINDS="donut fan" ./test RandomLevels

#include <algorithm>
#include <cstdlib>

#include <gmock/gmock.h>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/FallLook.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Tests/Scripts/Board/RandomLevel.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

const char* Setting(const char* name, const char* usual) {
  const char* given = std::getenv(name);
  return given ? given : usual;
}

/// All kinds except those that every random level has, and the berry, which is only found in frost.
std::string AllKinds() {
  std::string names = "fan";
  for (const PlacedKind& kind : PieceTokens::Kinds()) {
    if (kind.token.size() > 2 && kind.token != "berry") names += Format(" {0}", kind.token);
  }
  return names;
}

/// A few kinds for a level. Over the seeds, all come round, and meet those that hold others.
Rows KindsFor(int seed) {
  Rows all = LevelSketch::Words(Setting("KINDS", AllKinds().c_str()));
  BoardDice dice(seed);
  Rows kinds{all[seed * 3 % all.size()], all[(seed * 3 + 1) % all.size()],
             all[(seed * 3 + 2) % all.size()], dice.OneOf(all)};
  if (!std::getenv("KINDS"))
    kinds.push_back(dice.OneOf(Rows{"frost", "case", "gift", "fan", dice.OneOf(all)}));
  return kinds;
}

bool DecidesByChanceOfPictures(const std::string& kind) {
  return kind == "wheel" || kind == "bigwheel" || kind == "light";
}

void ExpectToComeToRest(TestBoard& board) {
  board.ComeToRest();
  board.Step(10);  // pictures follow the grid a little later
  SCOPED_TRACE(testing::PrintToString(board.Tokens()));
  for (const Ref<Slot>& slot : board.Grid().GetAllVisibleSlots()) {
    SCOPED_TRACE(Format("cell {0},{1}", slot->Info.Row, slot->Info.Column));
    Ref<BoardBaseObject> piece = board.Grid().GetPiece(*slot);
    bool letsPass = piece && piece->Info.Type == BoardPieceType::PassThroughBlocker;
    EXPECT_EQ(slot->PassThrough, letsPass);
    EXPECT_EQ(slot->IsBlocked, piece && !piece->Info.IsMovable && (!letsPass || piece->IsCaged));
    if (!piece || piece->Info.Row != slot->Info.Row || piece->Info.Column != slot->Info.Column)
      continue;
    Vector3 place = BoardManager::GetOffsetPiecePosition(piece->Info, slot->Object()->Position());
    EXPECT_LT(Distance(piece->Object()->Position(), place), 0.001f);
    EXPECT_FALSE(slot->GravityOrFill()) << "hangs over a free cell";
  }
}

/// What is out of the pools, except the pieces in the grid and all that belongs to them.
std::vector<Ref<PooledItem>> OutOfThePools(TestBoard& board) {
  std::vector<Ref<PooledItem>> items = board.Manager()->Object()->GetAllBelow<PooledItem>(true);
  std::ranges::copy(BoardPoolingManager::Instance()->Object()->GetAllBelow<PooledItem>(true),
                    std::back_inserter(items));
  std::erase_if(items, std::not_fn(&PooledItem::InUse));
  EXPECT_EQ(std::ssize(items), BoardPoolingManager::Instance()->InUseCount());
  for (const Ref<BoardBaseObject>& piece : board.Grid().GetAllPieces()) {
    EXPECT_FALSE(piece->IsDestroyed) << piece->Object()->Name();
    for (const auto& item : piece->Object()->GetAllBelow<PooledItem>(true)) std::erase(items, item);
  }
  return items;
}

/// Must be called before the level ends, because that takes everything back.
void ExpectAllBackInThePools(TestBoard& board, const std::vector<Ref<PooledItem>>& furniture) {
  constexpr int framesOfLongestEffect = 4 * 60, framesAtOnce = 20;
  auto isFurniture = [&](const auto& item) { return std::ranges::count(furniture, item) > 0; };
  board.ComeToRest();
  for (int frame = 0; frame < framesOfLongestEffect; frame += framesAtOnce) {
    if (std::ranges::all_of(OutOfThePools(board), isFurniture)) return;
    board.Step(framesAtOnce);
  }
  for (const Ref<PooledItem>& item : OutOfThePools(board))
    EXPECT_TRUE(isFurniture(item)) << item->Object()->Name() << " is still out";
}

void TapAnyMove(TestBoard& board, BoardDice& dice) {
  auto piece = dice.OneOf(MatchSolver::GetPossibleMoves(board.Grid())).MatchedPieces[0];
  Events::Raise(TouchEvent{.TouchPoint = piece->Get<FallLook>()->Position(),
                           .TouchState = TouchPhase::Ended});
  board.Step();
  board.Settle();
}

void UseAnyBreaker(TestBoard& board, BoardDice& dice) {
  using enum BoosterType;
  const SlotInfo cell = dice.OneOf(board.Grid().GetAllVisibleSlots())->Info;
  board.UseBreaker(dice.OneOf<BoosterType>(
                       {SINGLE_BREAKER, ROW_BREAKER, COLUMN_BREAKER, X_BREAKER, COLOR_BREAKER}),
                   {cell.Row, cell.Column});
}

/// Returns the board after each tap, with the frames and the random numbers that it took.
Rows Play(int seed, bool silent) {
  BoardDice dice(seed);
  TestBoard board(RandomLevel(dice, KindsFor(seed)), {.seed = seed, .silent = silent});
  std::int64_t start = Clock::Frame();
  std::vector<Ref<PooledItem>> furniture = OutOfThePools(board);
  Rows story;
  while (board.GetStatus() == TestBoard::Status::Playing && !testing::Test::HasFailure()) {
    if (dice.OneIn(2)) ExpectToComeToRest(board);
    if (dice.OneIn(4)) {
      board.Manager()->AddPieceToCreate(
          {.Info = LevelSketch::Piece(dice.OneOf(Rows{"R", "oo", "@", "k1"})),
           .Count = 2,
           .SkipAnimation = dice.OneIn(2)});
    }
    if (dice.OneIn(4))
      UseAnyBreaker(board, dice);
    else
      TapAnyMove(board, dice);
    story.push_back(Format("frame {0}, {1} draws: {2}", Clock::Frame() - start,
                           RandomNumberManager::Instance().Draws(true),
                           testing::PrintToString(board.Tokens())));
  }
  ExpectAllBackInThePools(board, furniture);
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
  return story;
}

TEST(RandomLevels, ComeToRestAndPlayAlikeWithAndWithoutEffects) {
  Rows seeds = LevelSketch::Words(Setting("SEEDS", "0 15"));
  for (int seed = std::stoi(seeds.at(0)); seed <= std::stoi(seeds.at(1)) && !HasFailure(); ++seed) {
    SCOPED_TRACE(Format("seed {0}", seed));
    Rows silent = Play(seed, true);
    Rows shown = Play(seed, false);
    if (std::ranges::none_of(KindsFor(seed), DecidesByChanceOfPictures))
      EXPECT_THAT(shown, testing::ElementsAreArray(silent));
  }
}

}  // namespace
