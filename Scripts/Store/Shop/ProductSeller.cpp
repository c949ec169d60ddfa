#include "Scripts/Store/Shop/ProductSeller.h"

#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"

void ProductSeller::Sell(InteractableUIElement& element, const std::string& productId,
                         const std::string& context, const std::string& offlineContext) {
  if (GameManager::IsGameOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    AnalyticsManager::RecordOfflineEvent(
        {.productId = productId, .context = offlineContext.empty() ? context : offlineContext});
    return OnNothingSold();
  }
  _element = &element;
  BlockInput(true);
  InAppPurchaseManager::Instance().PurchaseProduct(this, productId, context);
}

void ProductSeller::OnPurchaseSuccess() {
  AudioManager::TryPlaySound(AudioIdentifier::CASH_REGISTER);
  BlockInput(false);
}

void ProductSeller::EndWithoutPurchase() {
  BlockInput(false);
  OnNothingSold();
}

void ProductSeller::BlockInput(bool block) {
  _isSelling = block;
  if (_element) _element->SetInteractablesEnabled(!block);
  if (!UIManager::Exists()) return;
  if (!block) return UIManager::Instance()->ClosePopupsOfType<PendingActionController>();
  ShowPopup<PendingActionController>();
}
