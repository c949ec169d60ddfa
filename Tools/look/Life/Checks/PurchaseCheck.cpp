#include "Tools/look/Life/Checks/PurchaseCheck.h"

#include <utility>

#include "Backend/LocalBackend.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"

std::vector<std::string> PurchaseCheck::FindMissing() {
  std::vector<std::string> problems;
  for (const Database::Row& row : LocalBackend::Instance().Tables().Run(
           "SELECT id FROM purchases WHERE user = ? AND is_finished",
           {AuthManager::Instance().UserId()})) {
    bool isInRecord = ThePlayer().WasPaid(PlayerLedger::Purchases, row[0].ToText());
    if (!isInRecord) problems.push_back("The player has paid for a purchase and does not have it");
  }
  const std::set<std::string> former = std::exchange(_unfinished, {});
  for (const PurchaseKit::Product& product : LocalBackend::Instance().Store().Products()) {
    if (product.transactionId.empty()) continue;
    _unfinished.insert(product.transactionId);
    if (former.contains(product.transactionId))
      problems.push_back("A start has not finished the purchase of " + product.definition.id);
  }
  return problems;
}
