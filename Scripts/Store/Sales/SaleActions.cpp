// What scripted scenes ask of timed sales.

#include "Engine/Data/Register.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Store/Sales/SalePurchaseEvent.h"
#include "Scripts/Store/Sales/SalesManager.h"

namespace {

class CheckSaleCompletion : public CheckAction {
  FIELDS(CheckAction, saleId, saleComplete, SaleIncompleteEvent)

  const std::string* FindEvent() override {
    auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(saleId);
    bool isComplete = sale && sale->IsSalesCompletedByPlayer();
    Store(saleComplete, isComplete);
    return isComplete || SaleIncompleteEvent.empty() ? nullptr : &SaleIncompleteEvent;
  }

  std::string saleId;
  bool saleComplete = false;
  std::string SaleIncompleteEvent;
};
REGISTER(CheckSaleCompletion)

class WaitForSalePurchaseEvent : public WaitForEvent<SalePurchaseEvent> {
  FIELDS(WaitForEvent<SalePurchaseEvent>)
};
REGISTER(WaitForSalePurchaseEvent)

}  // namespace
