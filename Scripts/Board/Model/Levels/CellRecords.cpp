#include "Scripts/Board/Model/Levels/CellRecords.h"

#include "Scripts/App/Core/DebugLog.h"

ColorProb SpawnerInfo::GetColorCumulativeProb() const {
  if (auto table = CumulativeColorProb(ColorWeights)) return *table;
  DebugLog::LogWarning("All color weights are set to 0 in customer spawner, will reset to 1");
  return FlatColorProb();
}

const BoardPieceInfo* SpawnerInfo::GetSpawnerBlockerPieceInfo() const {
  if (!IsPeriodic() || PresetPieceSpawnPercentage.empty()) return nullptr;
  return &std::ranges::min_element(PresetPieceSpawnPercentage, {}, &PresetSpawn::Value)->Key;
}
