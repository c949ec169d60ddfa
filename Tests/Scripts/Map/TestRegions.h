#pragma once

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Tests/Scripts/App/TestGame.h"

inline RegionDataManager& Regions() { return RegionDataManager::Instance(); }

/// Replaces the game's packaged regions by these, with ids from 1 on.
inline void PackageRegions(std::vector<RegionData> regions) {
  std::map<std::string, std::string> files;
  ValueMap versions;
  for (RegionData& region : regions) {
    region.DataId = static_cast<int>(versions.Size()) + 1;
    std::string id = ToText(region.DataId);
    files["Regions/Region" + id + ".bytes"] = WriteJson(ToValue(region));
    versions[id] = "test";
  }
  files["Regions/RegionHashes.bytes"] = WriteJson(versions);
  ContentFiles::Add("regions of the test", std::move(files));
}

/// Loads these regions into the running game, with the player in region `current`.
inline void UseRegions(TestGame& game, std::vector<RegionData> regions, int current) {
  for (RegionData& region : regions) region.Enabled = true;
  PackageRegions(std::move(regions));
  ThePlayer().SetHighestCompletedRegionId(current - 1);
  Regions().LoadLatestData(true);
  ASSERT_TRUE(game.StepUntilHeard<RegionDataLoadedEvent>());
  ASSERT_EQ(Regions().CurrentRegion()->DataId, current);
}
