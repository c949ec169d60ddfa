#include "Scripts/Board/Model/Levels/SpawnTables.h"

#include <algorithm>
#include <numeric>

#include "Scripts/Board/Model/BoardConstants.h"

static_assert(std::tuple_size_v<ColorProb> == Constants::TotalColor);

std::optional<ColorProb> CumulativeColorProb(std::span<const float> weights) {
  ColorProb table{};
  std::copy_n(weights.begin(), std::min(weights.size(), table.size()), table.begin());
  float sum = std::accumulate(table.begin(), table.end(), 0.f);
  if (sum == 0) return std::nullopt;
  float total = 0;
  for (float& entry : table) entry = total += entry / sum;
  return table;
}

ColorProb FlatColorProb() {
  ColorProb weights;
  weights.fill(1);
  return *CumulativeColorProb(weights);
}

SpawnTable CumulativeSpawnProb(SpawnTable percentages) {
  std::ranges::stable_sort(percentages, {}, &PresetSpawn::Value);
  float total = 0;
  for (PresetSpawn& preset : percentages) preset.Value = total += preset.Value / 100;
  return percentages;
}
