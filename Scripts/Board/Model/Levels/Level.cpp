#include "Scripts/Board/Model/Levels/Level.h"

#include "Scripts/Board/Model/BoardConstants.h"

BoardProfile::BoardProfile()
    : RowCount(Constants::VisibleBoardRowCount),
      ColumnCount(Constants::VisibleBoardColCount),
      ColorWeights(Constants::TotalColor, 1) {}

BoardProfile::BoardProfile(int rows, int columns) : RowCount(rows), ColumnCount(columns) {
  FixDataAfterDeserialization();
}

BoardProfile BoardProfile::GenerateNewBoard(int rows, int columns) {
  BoardProfile board(rows, columns);
  board.ColorWeights.assign(Constants::TotalColor, 1);
  for (int column = 0; column < columns; ++column) {
    for (int row = 0; row < rows; ++row) {
      board.Slots.Set(row, column, {});
      board.BoardPieces.Set(row, column, {});
    }
    board.Spawners.Set(rows - 1, column, {});
  }
  return board;
}

BoardProfile BoardProfile::ClearBoard(const BoardProfile& board) {
  BoardProfile cleared = GenerateNewBoard(board.RowCount, board.ColumnCount);
  cleared.Slots = board.Slots;
  return cleared;
}

void BoardProfile::FixDataAfterDeserialization() {
  auto fit = [this](auto&... grids) { (grids.Resize(RowCount, ColumnCount), ...); };
  fit(Slots, BoardPieces, Spawners, BehindBoardPieces, AboveBoardPieces, Collectors);
  ColorWeights.resize(Constants::TotalColor);
}

SingleLevelProfile SingleLevelProfile::GenerateRandomLevel(int levelId) {
  return {.LevelID = levelId,
          .LevelBoards = {BoardProfile::GenerateNewBoard(Constants::VisibleBoardRowCount,
                                                         Constants::VisibleBoardColCount)}};
}

bool SingleLevelProfile::IsMixedGameMode() const {
  return GameType == GameMode::Collection && FirstBoard().BoardObjectives.Objectives.Size() > 1;
}

SingleLevelProfile SingleLevelProfile::CopyOfDesign() const {
  return {.LevelID = LevelID,
          .LevelBoards = LevelBoards,
          .Moves = Moves,
          .GameType = GameType,
          .LossPreventionColorWeights = LossPreventionColorWeights,
          .LossPreventionObjectives = LossPreventionObjectives.value_or(LevelObjective()),
          .PrelevelBoosterMovesDelay = PrelevelBoosterMovesDelay,
          .Variant = Variant};
}

LevelProfile LevelProfile::GenerateRandomLevel(int levelId) {
  return {.SingleLevelData = SingleLevelProfile::GenerateRandomLevel(levelId)};
}

const SingleLevelProfile& LevelProfile::operator[](LevelVariant variant) const {
  auto found = LevelVariants.find(variant);
  return found == LevelVariants.end() ? SingleLevelData : found->second;
}

SingleLevelProfile& LevelProfile::operator[](LevelVariant variant) {
  return const_cast<SingleLevelProfile&>(std::as_const(*this)[variant]);
}

void LevelProfile::SetVariant(LevelVariant variant, SingleLevelProfile record) {
  record.Variant = variant;
  if (variant == LevelVariant::BASE)
    SingleLevelData = std::move(record);
  else
    LevelVariants[variant] = std::move(record);
}

void LevelProfile::CreateLevelVariantData(LevelVariant variant) {
  if (variant == LevelVariant::BASE || LevelVariants.contains(variant)) return;
  SetVariant(variant, SingleLevelProfile::GenerateRandomLevel(SingleLevelData.LevelID));
}

std::vector<LevelVariant> LevelProfile::VariantTypes() const {
  std::vector types{LevelVariant::BASE};
  for (const auto& [type, variant] : LevelVariants) types.push_back(type);
  return types;
}

int LevelProfile::GetPrelevelBoosterMovesDelay(LevelVariant variant) const {
  return LevelVariants.contains(variant) ? (*this)[variant].PrelevelBoosterMovesDelay
                                         : PrelevelBoosterMovesDelay;
}

void LevelProfile::SetPrelevelBoosterMovesDelay(int movesDelay, LevelVariant variant) {
  if (variant == LevelVariant::BASE)
    PrelevelBoosterMovesDelay = SingleLevelData.PrelevelBoosterMovesDelay = movesDelay;
  else if (LevelVariants.contains(variant))
    (*this)[variant].PrelevelBoosterMovesDelay = movesDelay;
}

void LevelProfile::ApplyConfigAdjustment(const LevelAdjustmentDelta& delta) {
  for (LevelVariant type : VariantTypes()) {
    (*this)[type].RemoteConfigAdjustment = delta;
    delta.ApplyAdjustment((*this)[type]);
  }
}

void LevelProfile::ClearConfigAdjustment() {
  for (LevelVariant type : VariantTypes()) {
    LevelAdjustmentDelta::ResetAdjustment((*this)[type]);
    (*this)[type].RemoteConfigAdjustment.reset();
  }
}

void LevelProfile::ApplyLevelMoveAdjustment(int adjustment) {
  for (LevelVariant type : VariantTypes()) {
    SingleLevelProfile& variant = (*this)[type];
    // Leaves at least one move. A variant's limit also holds for the later ones.
    adjustment = std::max(adjustment, 1 - variant.Moves);
    variant.Moves += adjustment;
    variant.LevelMoveAdjustment = adjustment;
  }
}

void LevelProfile::ClearLevelMoveAdjustment() {
  for (LevelVariant type : VariantTypes()) {
    SingleLevelProfile& variant = (*this)[type];
    variant.Moves -= std::exchange(variant.LevelMoveAdjustment, 0);
  }
}
