#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// What one bundle of a region holds, by the assets' paths.
struct RegionAssetBundleData {
  std::string BundleName;
  std::vector<std::string> BundledAssets;  ///< atlases of pictures
  std::vector<std::string> BundledCharacters, BundledLanguages, BundledContentAssets, SectorAssets;
  RECORD(BundleName, BundledAssets, BundledCharacters, BundledLanguages,
         Named(BundledContentAssets, "BundledPrefabs"), Named(SectorAssets, "SectorPrefabs"))
};

/// What a quest costs and gives.
struct QuestData {
  int EnergyCost = 0;
  std::string QuestRewards;  ///< a bundle's id
  RECORD(EnergyCost, QuestRewards)
};

/// One region of the world map.
struct RegionData {
  int DataId = 0;
  std::vector<RegionAssetBundleData> RegionAssetBundles;
  std::vector<int> DependencyIds;  ///< regions that must be there too
  std::string UIContent;
  std::map<std::string, QuestData> Quests;
  RECORD(DataId, RegionAssetBundles, DependencyIds, UIContent, Quests)

  const std::string& GetUIContentName() const { return UIContent; }
};
