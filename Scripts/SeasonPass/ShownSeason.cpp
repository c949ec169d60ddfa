#include "Scripts/SeasonPass/ShownSeason.h"

#include "Scripts/SeasonPass/SeasonPassEventManager.h"

ShownSeason ShownSeason::Current() {
  auto manager = SeasonPass();
  if (!manager) return {};
  return {manager->CurrentOrPreviousEvent(), manager->HasPreviousEvent()};
}

const PlayerEventData* ShownSeason::JoinedData() const {
  auto manager = SeasonPass();
  return manager && _config ? manager->DataOf(_config->Id) : nullptr;
}

const PlayerEventData& ShownSeason::Data() const {
  static const PlayerEventData blank;
  const PlayerEventData* data = JoinedData();
  return data ? *data : blank;
}

bool ShownSeason::HasPass() const { return Data().hasQualified; }
bool ShownSeason::IsReached(int level) const {
  return IsJoined() && Data().currentLevelIndex >= level;
}

bool ShownSeason::IsPrizeClaimed(int level, bool paid) const {
  const PlayerEventData& data = Data();
  return SeasonPassEventManager::IsPrizeClaimed(
      paid ? data.claimedPaidPrizes : data.claimedFreePrizes, level);
}
