#include "Scripts/Store/Offers/LapsedPayerLockedOfferPopupController.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Store/OfferAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"

REGISTER(LapsedPayerLockedOfferPopupController)

namespace {

constexpr Color Red{1, 0, 0, 1};
constexpr float FlashSeconds = 0.08f, SecondsInRed = 0.12f;

}  // namespace

void LapsedPayerLockedOfferPopupController::Init(const Bundle& bundle) {
  if (!InitWithBundle(bundle)) return;
  if (!FindStoreItems()) return ClosePopup();
  InitCells();
  bool isOver = IsEverythingBought();
  if (isOver) {
    _fullPanoAnimator->SetTrigger("Completed");
    HideCells();
  }
  InviteToContinue(isOver);
  StartTimer();
  _footerText->SetText(Localize("Locked_Offer_Instructions"));
  PopupController::Init();
}

bool LapsedPayerLockedOfferPopupController::FindStoreItems() {
  for (const std::string& id : OfferedBundle().PriceBundleIds) {
    const StoreItem* item = EconomyManager::Instance().GetBundleInfo(id);
    if (!item) {
      DebugLog::LogError(
          "[LapsedPayerLockedOfferPopupController] Missing StoreItem for bundleId = " + id);
      return false;
    }
    _storeItems.push_back(*item);
  }
  return true;
}

/// Bundles are bought one after another. Cells without a bundle are hidden.
void LapsedPayerLockedOfferPopupController::InitCells() {
  int unlocked = PlayerRecord().lapsedPayerLockedOfferUnlockedIndex;
  for (int i = 0; i < std::ssize(_saleBundles); ++i) {
    const Ref<SaleItemComponent>& cell = _saleBundles[static_cast<std::size_t>(i)];
    cell->Object()->SetActive(i < std::ssize(_storeItems));
    if (i >= std::ssize(_storeItems)) continue;
    cell->Init(_storeItems[static_cast<std::size_t>(i)], this,
               {.context = LapsedPayerSaleManager::Instance()->ContextId(),
                .offerId = LapsedPayerSaleManager::OfferId(),
                .isPurchased = (i < unlocked),
                .isLocked = (i > unlocked),
                .marksPurchase = false});
  }
}

bool LapsedPayerLockedOfferPopupController::IsEverythingBought() const {
  return std::ranges::all_of(_saleBundles, [](const Ref<SaleItemComponent>& cell) {
    return !cell->Object()->IsActive() || cell->IsPurchased();
  });
}

void LapsedPayerLockedOfferPopupController::HideCells() {
  for (const Ref<SaleItemComponent>& cell : _saleBundles)
    cell->SetSaleItemState(StoreItemComponent::StoreItemState::Hidden);
}

void LapsedPayerLockedOfferPopupController::InviteToContinue(bool invite) {
  _bigContinueButtonInput->SetActive(invite);
  _continueTextRoot->SetActive(invite);
}

// Buying.

void LapsedPayerLockedOfferPopupController::PurchaseSalesBundle(int index) {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  if (index < 0 || index >= std::ssize(_saleBundles)) {
    return DebugLog::LogError(
        Format("Try to purchase invalid locked offer bundle index {0}", index));
  }
  const Ref<SaleItemComponent>& cell = _saleBundles[static_cast<std::size_t>(index)];
  if (!cell->IsUnlocked()) return FlashFooter();
  _purchaseIsInProgress = true;
  _lastBundleIdx = index;
  cell->PurchaseSalesItem();
}

void LapsedPayerLockedOfferPopupController::FlashFooter() {
  _footerText->SetText(Localize("Locked_Offer_Feedback"));
  Ref<SceneObject> footer = _footerText->Object();
  if (Motions::AnyOf(footer)) return;
  Motions::ColorTo(footer, Red, FlashSeconds).OnEnd([footer, own = _footerText->GetColor()] {
    Motions::ColorTo(footer, own, FlashSeconds).Delay(SecondsInRed);
  });
}

void LapsedPayerLockedOfferPopupController::StorePopupPurchaseSucceeded() {
  _purchaseIsInProgress = false;
  PlayerRecord().lapsedPayerLockedOfferUnlockedIndex = _lastBundleIdx + 1;
  const StoreItem& bought = _storeItems[static_cast<std::size_t>(_lastBundleIdx)];
  AnalyticsManager::RecordLockedOfferSalePurchased(bought.Id,
                                                   LapsedPayerSaleManager::LockedOfferSaleId());
  Ref<SaleItemComponent> cell = _saleBundles[static_cast<std::size_t>(_lastBundleIdx)];
  auto onShown = [cell] {
    if (cell) cell->MarkSalePurchaseComplete();
  };
  ShowReward(
      bought.Reward,
      {.occasion = {.type = RewardType::LockedOffer}, .skipTweens = true, .callback = onShown});
}

void LapsedPayerLockedOfferPopupController::HandleBackSoftButton() {
  if (!_purchaseIsInProgress) PopupController::HandleBackSoftButton();
}

// States of the animators.

void LapsedPayerLockedOfferPopupController::StateBehaviorOnEnter(const std::string& stringValue,
                                                                 Animator&) {
  if (stringValue == "Completed") HideCells();
  if (stringValue != "Purchased") return;
  auto next = static_cast<std::size_t>(_lastBundleIdx) + 1;
  if (next < _saleBundles.size()) _saleBundles[next]->SetLocked(false);
  if (!IsEverythingBought()) return;
  _fullPanoAnimator->SetTrigger("Transition");
  _fullPanoAnimator->SetTrigger("Continue");
}

void LapsedPayerLockedOfferPopupController::StateBehaviorOnExit(const std::string& stringValue,
                                                                Animator&) {
  if (stringValue == "Completed") InviteToContinue(true);
}
