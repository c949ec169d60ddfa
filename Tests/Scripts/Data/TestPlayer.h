#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/ThePlayer.h"

/// Gives a game whose root stands (`TestGame::StartRoot`) a player and the packaged catalogue,
/// without start-up. The members are those in which the record differs from a fresh one.
inline void LoadTestPlayer(ValueMap members = {{"maxLevelId", 0}}) {
  TurboStartData().Take(Assets::Get<Value>("TurboStart")->Entries());
  GameManager::Instance()->LevelDataManager().UsePackagedVersions();
  ThePlayer().ParsePlayerDataReturn(members);
}
