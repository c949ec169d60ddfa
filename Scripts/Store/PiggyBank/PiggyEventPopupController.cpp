#include "Scripts/Store/PiggyBank/PiggyEventPopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Store/PiggyBankAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/PiggyBank/PiggyRewardsPopupController.h"
#include "Scripts/Store/PiggyBank/PiggyRulesPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"

REGISTER(PiggyEventPopupController)

namespace {

/// Frozen counters do not show the coins of a broken piggy bank until they are counted.
void FreezeCounters(bool frozen) {
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  if (!display) return;
  if (frozen)
    display->EnableInventoryUpdates(false);
  else
    display->StopWaitingForRewards();
}

std::string ProductId() {
  const auto& config = PiggyBankUtils::GetPiggyBankConfig();
  if (!config) {
    DebugLog::LogError("Piggy bank config not found");
    return "";
  }
  if (!EconomyManager::Instance().BundleExists(config->bundleId)) {
    DebugLog::LogError("Piggy bank bundle not found");
    return "";
  }
  return EconomyManager::Instance().GetBundleInfo(config->bundleId)->GetProductId();
}

}  // namespace

void PiggyEventPopupController::Init() {
  int coins = PiggyBankUtils::GetPiggyBankCurrentCoins();
  int capacity = PiggyBankUtils::GetPiggyBankRequiredCoins();
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(ProductId());
  bool isFull = coins >= capacity, isOffline = GameManager::IsGameOffline();
  if (isFull && (!product || isOffline)) {
    if (isOffline)
      GameManager::Instance()->OpenOnlineRequiredPopup();
    else
      InAppPurchaseManager::Instance().TellOfMissingProduct();
    return ClosePopup();
  }
  FreezeCounters(true);
  _continueButton->SetActive(!isFull);
  _purchaseButton->SetActive(isFull);
  if (isFull) _priceText->SetText(product->Price);
  ShowFilling(coins, capacity);
  Events::AddListener(this, &PiggyEventPopupController::OnLatePurchase);
  PopupController::Init();
  ShowTimer();
}

void PiggyEventPopupController::ShowFilling(int coins, int capacity) {
  bool isFull = coins >= capacity;
  _progressBarAddon->Init(capacity, std::min(coins, capacity));
  _progressText->SetText(isFull ? Localize("Full") : Format("{0}/{1}", coins, capacity));
  _messageText->SetText(isFull ? Localize("Msg_Piggy_Claim", capacity)
                               : Localize("Msg_Piggy_Event"));
}

void PiggyEventPopupController::ShowTimer() {
  const auto& config = PiggyBankUtils::GetPiggyBankConfig();
  if (!config) return DebugLog::LogError("PiggyBankConfig not found");
  constexpr float MessageHeightWithoutTimer = 118;
  bool isTimed = config->duration > 0;
  _timerRoot->SetActive(isTimed);
  if (!isTimed) return _messageRectTrans->SetHeight(MessageHeightWithoutTimer);
  _countdown->Init({.TimeLeft = [] {
    return PlayerClockManager::TimeLeftUntil(PiggyBankUtils::GetPiggyBankExpirationTime());
  }});
}

/// The piggy bank is empty then, and the popup would sell its coins again.
void PiggyEventPopupController::OnLatePurchase(const LatePurchaseEvent&) {
  if (_purchaseButton->IsActive() &&
      PiggyBankUtils::GetPiggyBankCurrentCoins() < PiggyBankUtils::GetPiggyBankRequiredCoins())
    Leave();
}

void PiggyEventPopupController::Leave(std::function<void()> callback) {
  Events::Raise(NoticesController::UpdatePiggyNotice());
  ClosePopup([callback = std::move(callback)] {
    FreezeCounters(false);
    if (callback) callback();
  });
}

void PiggyEventPopupController::OnCancel() { Leave(); }

void PiggyEventPopupController::OnDestroyed() {
  if (!IsClosing()) FreezeCounters(false);  // removed with its scene
  PopupController::OnDestroyed();
}

void PiggyEventPopupController::OnContinue() {
  MetaGameModeUtils::OnPlayButton();
  Leave();
}

void PiggyEventPopupController::OnInfo() { Leave(ShowPopup<PiggyRulesPopupController>); }

void PiggyEventPopupController::PurchasePiggyBank() {
  std::string productId = ProductId();
  if (productId.empty()) return;
  Sell(*this, productId, "PiggyEventPopupController");
  if (IsSelling()) ClosePopup();  // the counters stay frozen until the count
}

// The popup has closed by now.

void PiggyEventPopupController::OnPurchaseSuccess() {
  ProductSeller::OnPurchaseSuccess();
  int capacity = PiggyBankUtils::GetPiggyBankRequiredCoins();
  PiggyBankUtils::ResetPiggyBankData();
  ShowPopup<PiggyRewardsPopupController>(capacity);
  Events::Raise(NoticesController::UpdatePiggyNotice());
  AnalyticsManager::RecordPiggyBankPurchasedEvent();
}

void PiggyEventPopupController::OnNothingSold() { FreezeCounters(false); }
