#include "Scripts/LiveEvents/Progress/ProgressEventInfo.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelFlow/PreLevel/InfoEventHandler.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"

REGISTER(ProgressEventInfo)
REGISTER(ProgressRepeatableEventInfo)

void ProgressEventInfo::Init(InfoEventHandler* handler) {
  constexpr float Steps = 12;  // of the track
  Ref<ProgressEventManager> progress = PlayerEventManager::Get<ProgressEventManager>();
  float share = static_cast<float>(progress->GetCurrentEventLevel()) / Steps;
  _progressFill->SetFillAmount(_progressRange.x + share * (_progressRange.y - _progressRange.x));
  Show(progress, [handler] { handler->OnProgressEventInfoPressed(); });
}
