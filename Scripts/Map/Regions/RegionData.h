#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Quests/QuestGraph/QuestData.h"

/// What one bundle of a region holds, by the assets' paths.
struct RegionAssetBundleData {
  std::string BundleName;
  std::vector<std::string> BundledAssets;  ///< atlases of pictures
  std::vector<std::string> BundledCharacters, BundledLanguages, BundledContentAssets, SectorAssets;
  RECORD(BundleName, BundledAssets, BundledCharacters, BundledLanguages,
         Named(BundledContentAssets, "BundledPrefabs"), Named(SectorAssets, "SectorPrefabs"))

  bool HasCharacters() const { return BundleName.find("characters") != BundleName.npos; }
};

/// One region of the world map. All who ask for it share the record, and quest costs are written
/// into it.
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
  /// Of the variant that the player has been given for this region, if there is one.
  std::string GetUIContentName() const;
};
