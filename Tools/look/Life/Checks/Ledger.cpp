#include "Tools/look/Life/Checks/Ledger.h"

#include <utility>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace {

bool IsWatched(const std::string& item) {
  return item == Constants::HardCurrencyId || item == Constants::EnergyItemId ||
         ParseEnum<BoosterType>(item);
}

}  // namespace

void Ledger::Hear(const GameRecords::Record& record) {
  for (const GameRecords::ItemChange& change : record.Items()) {
    _recorded[change.item] += change.amount;
    _causes[change.item] += Format(" {0} by {1}", change.amount, change.cause);
  }
}

std::vector<std::string> Ledger::Settle() {
  const Items& owned = PlayerPersistenceManager::Instance()->PlayerData().inventory;
  Items before = std::exchange(_owned, owned), recorded = std::exchange(_recorded, {});
  std::map<std::string, std::string> causes = std::exchange(_causes, {});
  bool isSilent = std::exchange(_isSilent, false);
  if (!std::exchange(_isBegun, true) || isSilent) return {};
  Items all = before;
  all.insert(owned.begin(), owned.end());
  std::vector<std::string> problems;
  for (const auto& [item, unused] : all) {
    if (!IsWatched(item)) continue;
    int now = owned.contains(item) ? owned.at(item) : 0;
    int change = now - before[item];
    if (change != recorded[item])
      problems.push_back(Format("{0} went from {1} to {2}, but the records say{3}", item,
                                before[item], now,
                                causes[item].empty() ? " nothing" : causes[item]));
  }
  return problems;
}
