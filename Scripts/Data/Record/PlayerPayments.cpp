// Rewards that are paid once, however often their cause is reported.

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace {

/// Another device may report the same mail only when it is next used. Purchases with real money are
/// remembered for good, or the back end would owe them again.
constexpr std::int64_t KnownForMs = TimeSpan::Days(28).milliseconds;

}  // namespace

bool PlayerPersistenceManager::WasPaid(const std::string& kind, const std::string& id) const {
  auto paid = _playerData.Ledger.Paid.find(kind);
  return paid != _playerData.Ledger.Paid.end() && paid->second.contains(id);
}

bool PlayerPersistenceManager::PayOnce(const std::string& kind, const std::vector<std::string>& ids,
                                       const Action& pay) {
  if (!_hasPlayerData) return false;
  if (!std::ranges::all_of(ids, [&](const std::string& id) { return WasPaid(kind, id); })) {
    PayUnsaved(kind, pay);
    NotePaid(kind, ids);
  }
  bool isSaved = SavePlayerData();
  if (!_isPaying && std::exchange(_isSyncToFollowPayment, false)) DataSync();
  return isSaved;
}

void PlayerPersistenceManager::NotePaid(const std::string& kind,
                                        const std::vector<std::string>& ids) {
  auto& paid = _playerData.Ledger.Paid[kind];
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  if (kind != PlayerLedger::Purchases)
    std::erase_if(paid, [now](const auto& entry) { return entry.second + KnownForMs < now; });
  for (const std::string& id : ids) paid[id] = now;
}

/// A payment that throws counts as paid, or it would be tried forever.
void PlayerPersistenceManager::PayUnsaved(const std::string& kind, const Action& pay) {
  bool isWithinAnother = std::exchange(_isPaying, true);
  try {
    if (pay) pay();
  } catch (const std::exception& error) {
    Log::Exception("Paying for " + kind, error);
  }
  _isPaying = isWithinAnother;
}
