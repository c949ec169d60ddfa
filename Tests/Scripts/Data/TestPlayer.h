#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/ThePlayer.h"

/// Gives a game after `TestGame::StartRoot` a player and the packaged catalogue, without start-up.
/// `members` are those that differ from a new record.
inline void LoadTestPlayer(ValueMap members = {{"maxLevelId", 0}}) {
  TurboStartData().Take(Assets::Get<Value>("TurboStart")->Entries());
  LevelDataManager::Instance().UsePackagedVersions();
  ThePlayer().ParsePlayerDataReturn(members);
}
