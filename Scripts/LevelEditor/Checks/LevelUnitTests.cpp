#include "Scripts/LevelEditor/Checks/LevelUnitTests.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

const BoardProfile& BoardOf(const LevelProfile& level) {
  return level.SingleLevelData.FirstBoard();
}

bool ErrorUnless(bool passes, std::string message) {
  if (!passes) LevelUnitTests::Errors.push_back(std::move(message));
  return passes;
}

bool WarnUnless(bool passes, const char* message) {
  if (!passes) LevelUnitTests::Warnings.emplace_back(message);
  return passes;
}

/// Without pieces that have no slot.
std::vector<BoardPieceInfo> PiecesOfType(const LevelProfile& level, BoardPieceType type) {
  std::vector<BoardPieceInfo> pieces = BoardOf(level).BoardPieces.All();
  std::erase_if(pieces, [&](const BoardPieceInfo& piece) {
    return piece.Type != type || !BoardOf(level).Slots.At(piece.Row, piece.Column);
  });
  return pieces;
}

bool VerifyOnVisibleSlot(const LevelProfile& level, const char* what, int row, int column) {
  const SlotInfo* slot = BoardOf(level).Slots.At(row, column);
  return ErrorUnless(
      slot && !slot->Invisible,
      Format("{0} found in null or invisible slot at row {1}, column {2}", what, row, column));
}

}  // namespace

bool LevelUnitTests::RunTests(const LevelProfile& level) {
  using enum BoardPieceType;
  Errors.clear();
  Warnings.clear();
  bool passes = VerfiyBoosters(level);
  passes &= VerfiyPrelevelBoosters(level);
  passes &= VerifyOverallDifficultyAssigned(level);
  passes &= VerifyLossPreventionColors(level);
  passes &= VerifyLossPreventionObjectives(level);
  if (!ErrorUnless(!level.SingleLevelData.LevelBoards.empty(), "The level has no board"))
    return false;
  passes &= VerifyMaltShakeConditions(level);
  passes &= VerifyClimbingCollectibleConditions(level);
  passes &= VerifyGemCollectorConditions(level);
  passes &= VerifyCompatiblePieceTypeConditions(level, {ColorImprintMovable, ColorChangingBlocker});
  passes &= VerifyBehindBoardPieces(level);
  passes &= VerifyPortals(level);
  passes &= VerifyGameModeAndObjectives(level);
  return passes;
}

bool LevelUnitTests::VerfiyBoosters(const LevelProfile& level) {
  return WarnUnless(level.AllowedBoosters.size() >= 5, "Boosters are not fully set in the level");
}

bool LevelUnitTests::VerfiyPrelevelBoosters(const LevelProfile& level) {
  return WarnUnless(level.PrelevelBoosters.size() >= 3,
                    "Prelevel boosters are not fully set in the level");
}

bool LevelUnitTests::VerifyOverallDifficultyAssigned(const LevelProfile& level) {
  return WarnUnless(level.OverallDifficulty != 0, "Overall level difficulty not assigned");
}

bool LevelUnitTests::VerifyLossPreventionColors(const LevelProfile& level) {
  const std::vector<float>& weights = level.SingleLevelData.LossPreventionColorWeights;
  return WarnUnless(!weights.empty(), "Loss prevention color weights not set") &&
         WarnUnless(std::ranges::count_if(weights, [](float weight) { return weight > 0; }) >= 4,
                    "Loss prevention colors has less than 4 color spawning");
}

bool LevelUnitTests::VerifyLossPreventionObjectives(const LevelProfile& level) {
  const std::optional<LevelObjective>& goals = level.SingleLevelData.LossPreventionObjectives;
  GameMode mode = level.SingleLevelData.GameType;
  if (mode == GameMode::Collection) {
    return WarnUnless(goals.has_value(), "Loss prevention objectives is null") &&
           WarnUnless(goals->CollectibleInitalCount >= 1,
                      "Loss prevention collectible initial count not set") &&
           WarnUnless(goals->CollectibleMaxAllowedOnBoard >= 1,
                      "Loss prevention collectible max allowed not set");
  }
  if (mode == GameMode::ClearBehindBoard &&
      WarnUnless(!goals, "Clear behind shouldn't have loss prevention objectives"))
    return true;
  return WarnUnless(goals && !goals->Objectives.IsEmpty(), "Loss prevention objectives not set");
}

bool LevelUnitTests::VerifyMaltShakeConditions(const LevelProfile& level) {
  const BoardProfile& board = BoardOf(level);
  bool isPlain =
      board.Portals.empty() && std::ranges::none_of(board.Slots.All(), &SlotInfo::Invisible);
  return ErrorUnless(
      isPlain || PiecesOfType(level, BoardPieceType::TwoSlotColorImprintMovable).empty(),
      "Cannot use malt shake and portals or invisible slots at the same time");
}

bool LevelUnitTests::VerifyClimbingCollectibleConditions(const LevelProfile& level) {
  constexpr int Regular = 1, Climbing = 2;
  auto holds = [&](int layer) {
    return std::ranges::count(PiecesOfType(level, BoardPieceType::Collectible), layer,
                              &BoardPieceInfo::Layer) > 0;
  };
  bool hasCreator = !PiecesOfType(level, BoardPieceType::TwoByTwoCollectibleCreator).empty();
  return ErrorUnless(
      !holds(Climbing) || !(holds(Regular) || hasCreator),
      "Cannot use ClimbingCollectible with regular Collectible or CollectibleCreator");
}

bool LevelUnitTests::VerifyGemCollectorConditions(const LevelProfile& level) {
  const ObjectiveCounts goals = level.SingleLevelData.GetTotalTargets();
  auto takesGoal = [&](const BoardPieceInfo& collector) {
    return goals.Contains(BoardPieceUtilities::GetRegularPieceID(collector.Color));
  };
  return ErrorUnless(
      std::ranges::none_of(PiecesOfType(level, BoardPieceType::GemCollector), takesGoal),
      "Cannot use Gem Collector with gem objective of the same color");
}

bool LevelUnitTests::VerifyCompatiblePieceTypeConditions(
    const LevelProfile& level, const std::vector<BoardPieceType>& incompatibleTypes) {
  std::vector<BoardPieceType> present = GetPieceTypesInLevel(level, incompatibleTypes);
  std::string message = "Incompatible pieces:";
  for (BoardPieceType type : present) message += Format(" {0}", type);
  return ErrorUnless(present.size() < 2, message);
}

bool LevelUnitTests::VerifyBehindBoardPieces(const LevelProfile& level) {
  bool passes = true;
  for (const BehindBoardPieceInfo& piece : BoardOf(level).BehindBoardPieces.All())
    passes &= VerifyOnVisibleSlot(level, "Jelly", piece.Row, piece.Column);
  return passes;
}

bool LevelUnitTests::VerifyPortals(const LevelProfile& level) {
  bool passes = true;
  for (const PortalInfo& portal : BoardOf(level).Portals) {
    passes &= VerifyOnVisibleSlot(level, "Portal", portal.InletRow, portal.InletColumn);
    passes &= VerifyOnVisibleSlot(level, "Portal", portal.OutletRow, portal.OutletColumn);
  }
  return passes;
}

bool LevelUnitTests::VerifyGameModeAndObjectives(const LevelProfile& level) {
  const SingleLevelProfile& data = level.SingleLevelData;
  return ErrorUnless(data.GameType == GameMode::None || !data.GetTotalTargets().IsEmpty(),
                     Format("Current level is {0} but objectives are not set", data.GameType));
}

std::vector<BoardPieceType> LevelUnitTests::GetPieceTypesInLevel(
    const LevelProfile& level, std::vector<BoardPieceType> pieceTypes) {
  const std::vector<BoardPieceInfo> pieces = BoardOf(level).BoardPieces.All();
  std::erase_if(pieceTypes, [&](BoardPieceType type) {
    return std::ranges::count(pieces, type, &BoardPieceInfo::Type) == 0;
  });
  return pieceTypes;
}
