#include "Scripts/LiveEvents/Framework/LastPrize.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

void CheckLastPrize(const BaseEventConfig& event, int levelOfPrize, int levels) {
  if (levelOfPrize <= levels) return;
  DebugLog::LogError(
      Format("{0} has a prize for level {1}, but only {2} levels", event.Id, levelOfPrize, levels));
}
