// Actions of scripted scenes for timed sales.

#include "Engine/Data/Register.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"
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

/// Also ends when the player closes the sale without buying, or the scene would never end.
class WaitForSalePurchaseEvent : public WaitForEvent<SalePurchaseEvent> {
  FIELDS(WaitForEvent<SalePurchaseEvent>)

 public:
  void OnEnter(const Finisher& finish) override {
    _finishUnsold = finish;
    Events::AddListener(this, &WaitForSalePurchaseEvent::OnPopup);
    WaitForEvent::OnEnter(finish);
  }

 private:
  void OnPopup(const PopupEvent& event) {
    if (event.Type != PopupEvent::EventType::ClosePopup) return;
    if (dynamic_cast<BaseIAPSalePopupController*>(event.PopupController.OrNull())) _finishUnsold();
  }

  Finisher _finishUnsold;
};
REGISTER(WaitForSalePurchaseEvent)

}  // namespace
