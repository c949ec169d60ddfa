#include "Scripts/Board/Pieces/Booster.h"

#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

BoosterType Booster::UnlimitedAlias(BoosterType type) {
  auto alias = static_cast<BoosterType>(static_cast<int>(type) + 10);
  return IsUnlimited(alias) ? alias : type;
}

bool Booster::IsUnlimited(BoosterType type) {
  return type >= BoosterType::UNLIMITED_MATCH5_RANDOM_REPLACEMENT &&
         type <= BoosterType::UNLIMITED_MATCH4_RANDOM_REPLACEMENT;
}

bool Booster::IsActive(BoosterType type) {
  const auto& ends = PlayerPersistenceManager::Instance()->PlayerData().unlimitedBoostersMs;
  auto end = ends.find(ToText(type));
  return end != ends.end() && PlayerClockManager::CurrentEpoch() < end->second;
}
