#include "Scripts/Board/Model/Levels/LevelAdjustmentDelta.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/Levels/Level.h"

void LevelAdjustmentDelta::ApplyAdjustment(SingleLevelProfile& variant) const {
  BoardProfile& board = variant.FirstBoard();
  variant.Unadjusted = {variant.Moves, board.BoardObjectives, board.ColorWeights};

  variant.AppliedMoveDelta = std::max(Moves, 1 - variant.Moves);
  variant.Moves += variant.AppliedMoveDelta;

  ObjectiveCounts& objectives = board.BoardObjectives.Objectives;
  for (const auto& [id, amount] : Goals) {
    int* count = objectives.Find(id);
    if (!count) continue;
    *count += amount;
    // Keeps the last goal: a level without goals is won before its first move.
    if (objectives.Size() == 1) *count = std::max(*count, 1);
    if (*count < 1) objectives.Remove(id);
  }

  for (std::size_t i = 0; i < std::min(ColorWeights.size(), board.ColorWeights.size()); ++i)
    board.ColorWeights[i] = std::max(board.ColorWeights[i] + ColorWeights[i], 0.f);
}

void LevelAdjustmentDelta::ResetAdjustment(SingleLevelProfile& variant) {
  if (!variant.Unadjusted) return;
  variant.Moves = variant.Unadjusted->moves;
  variant.FirstBoard().BoardObjectives = variant.Unadjusted->objectives;
  variant.FirstBoard().ColorWeights = variant.Unadjusted->colorWeights;
  variant.AppliedMoveDelta = 0;
  variant.LevelMoveAdjustment = 0;  // the restored moves do not include it either
  variant.Unadjusted.reset();
}

std::string LevelAdjustmentDelta::ToString() const {
  std::string text = Format("[LevelAdjustments] \nMoves delta: {0}", Moves);
  if (!Goals.empty()) text += "\nGoals delta:";
  for (const auto& [id, amount] : Goals) text += Format("{0}: {1}\n", id, amount);
  if (!ColorWeights.empty()) text += "\nColor weights delta:";
  for (float weight : ColorWeights) text += Format("{0},", weight);
  return text;
}
