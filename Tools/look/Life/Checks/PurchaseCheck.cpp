#include "Tools/look/Life/Checks/PurchaseCheck.h"

#include <utility>

#include "Backend/LocalBackend.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

/// The record forgets after four weeks.
constexpr std::int64_t KnownForMs = TimeSpan::Days(27).milliseconds;

}  // namespace

/// Of those that were finished before the first call nobody knows when that was.
std::vector<std::string> PurchaseCheck::FindMissing() {
  std::vector<std::string> problems;
  const auto& ledger = PlayerPersistenceManager::Instance()->PlayerData().Ledger.Paid;
  if (auto paid = ledger.find("Purchases"); paid != ledger.end())
    _granted.insert(paid->second.begin(), paid->second.end());
  bool isFirst = std::exchange(_isFirst, false);
  for (const Database::Row& row : LocalBackend::Instance().Tables().Run(
           "SELECT id FROM purchases WHERE user = ? AND is_finished",
           {AuthManager::Instance().UserId()})) {
    const std::string id = row[0].ToText();
    bool isInRecord = PlayerPersistenceManager::Instance()->WasPaid("Purchases", id);
    auto [when, isNew] = _granted.try_emplace(id, isFirst ? 0 : Clock::Utc());
    if (!isInRecord && when->second + KnownForMs > Clock::Utc())
      problems.push_back("He has paid for a purchase that he does not have");
  }
  return problems;
}
