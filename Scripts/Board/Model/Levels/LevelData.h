#pragma once

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Content/Versions/AsyncDataVersionManager.h"

/// A level that was read. All callers share it, adjustments included.
struct LevelData : AsyncData {
  LevelData(int id, ::LevelProfile profile) : AsyncData(id), LevelProfile(std::move(profile)) {}

  ::LevelProfile LevelProfile;
};
