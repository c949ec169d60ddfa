#pragma once

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

/// Starts this level in place of one of the game's.
inline void LoadLevel(const LevelProfile& profile, int id = 1) {
  LevelManager::Instance().GetLevelProfile(
      id, [=](std::shared_ptr<LevelProfile> level) { *level = profile; });
  MetaGameModeUtils::LoadBoardScene(id);
}
