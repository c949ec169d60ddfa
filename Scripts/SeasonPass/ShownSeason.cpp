#include "Scripts/SeasonPass/ShownSeason.h"

#include "Scripts/SeasonPass/SeasonPassEventManager.h"

ShownSeason ShownSeason::Current() {
  auto manager = SeasonPass();
  if (!manager) return {};
  return {manager->CurrentOrPreviousEvent(), manager->HasPreviousEvent()};
}

const PlayerEventData& ShownSeason::Data() const {
  auto manager = SeasonPass();
  const PlayerEventData* data = manager && _config ? manager->DataOf(_config->Id) : nullptr;
  static const PlayerEventData blank;
  return data ? *data : blank;
}

bool ShownSeason::HasPass() const { return Data().hasQualified; }
bool ShownSeason::IsReached(int level) const { return Data().currentLevelIndex >= level; }

bool ShownSeason::IsPrizeClaimed(int level, bool paid) const {
  const PlayerEventData& data = Data();
  return SeasonPassEventManager::IsPrizeClaimed(
      paid ? data.claimedPaidPrizes : data.claimedFreePrizes, level);
}
