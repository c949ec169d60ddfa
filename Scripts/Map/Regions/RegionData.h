#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Root/RegionAssetBundleData.h"
#include "Scripts/Map/Regions/QuestData.h"

/// One region of the world map. All callers share the record, and quest costs are written into it.
struct RegionData {
  bool Enabled = false;
  int DataId = 0;
  int MinClientVersion = 0;
  std::vector<std::string> SceneName;  ///< the sectors of which its land is made
  std::string UIContent;
  std::vector<int> DependencyIds;                         ///< regions whose bundles it needs too
  std::vector<int> CharacterDependencyIds;                ///< regions whose characters it needs too
  std::vector<RegionAssetBundleData> RegionAssetBundles;  ///< none for one that comes with the game
  ItemMap<QuestData> Quests;                              ///< in the file's order
  RECORD(Enabled, DataId, MinClientVersion, SceneName, UIContent, DependencyIds,
         CharacterDependencyIds, RegionAssetBundles, Quests)

  bool IsComplete() const;
  /// The content of the player's variant of this region, if there is one.
  std::string GetUIContentName() const;
};
