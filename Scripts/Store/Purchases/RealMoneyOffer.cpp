#include "Scripts/Store/Purchases/RealMoneyOffer.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"

void RealMoneyOffer::Purchase(const std::string& productId, const std::string& context,
                              const std::string& offlineContext) {
  if (GameManager::Instance()->IsOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    AnalyticsManager::RecordOfflineEvent({.productId = productId, .context = offlineContext});
    return OnNothingBought();
  }
  BlockInput(true);
  InAppPurchaseManager::Instance().PurchaseProduct(this, productId, context);
}

void RealMoneyOffer::BlockInput(bool block) {
  // It may have gone while the purchase ran.
  if (Ref<InteractableUIElement> element = dynamic_cast<InteractableUIElement*>(this))
    element->SetInteractablesEnabled(!block);
  if (!UIManager::Exists()) return;
  if (!block) return UIManager::Instance()->ClosePopupsOfType<PendingActionController>();
  UIManager::Instance()->OpenPopup<PendingActionController>([](Ref<PendingActionController> popup) {
    if (popup) popup->Init();
  });
}

void RealMoneyOffer::EndWithoutPurchase() {
  BlockInput(false);
  OnNothingBought();
}
