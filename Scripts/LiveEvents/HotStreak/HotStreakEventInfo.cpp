#include "Scripts/LiveEvents/HotStreak/HotStreakEventInfo.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelFlow/PreLevel/InfoEventHandler.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"

REGISTER(HotStreakEventInfo)
REGISTER(HotStreak5LevelsEventInfo)

void HotStreakEventInfo::Init(InfoEventHandler* handler) {
  _sign->Show();
  Show(PlayerEventManager::Get<HotStreakEventManager>(),
       [handler] { handler->OnHotStreakEventInfoPressed(); });
}
