#pragma once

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

  bool HasCharacters() const { return BundleName.find("characters") != BundleName.npos; }
};
