#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// The contents of one bundle of a region, as paths of assets.
struct RegionAssetBundleData {
  std::string BundleName;
  std::vector<std::string> BundledAssets;  ///< atlases of pictures
  std::vector<std::string> BundledCharacters, BundledLanguages, BundledContentAssets, SectorAssets;
  RECORD(BundleName, BundledAssets, BundledCharacters, BundledLanguages,
         Named(BundledContentAssets, "BundledPrefabs"), Named(SectorAssets, "SectorPrefabs"))

  bool HasCharacters() const { return BundleName.find("characters") != BundleName.npos; }
};
