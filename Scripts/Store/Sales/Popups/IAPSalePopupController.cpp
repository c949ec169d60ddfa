#include "Scripts/Store/Sales/Popups/IAPSalePopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Decorations/PropUtils.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/Store/Sales/SalesCommands.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(IAPSalePopupController)

void IAPSalePopupController::Init() {
  if (!BeginSale()) return;
  MarkIntroPlayed();
  if (IsPlayersSale())
    ShowSale();
  else if (_iapPreviewRoot)
    ShowPreview();
  else
    return ClosePopup();
  PopupController::Init();
  StartRoutine(&IAPSalePopupController::CloseWithSale);
}

/// What is being bought, or has been, is still shown to its end.
Task<> IAPSalePopupController::CloseWithSale() {
  co_await Until([this] { return !Sale().IsRunning() && !IsPurchasing(); });
  ClosePopup();
}

void IAPSalePopupController::ShowSale() {
  if (_iapPreviewRoot) _iapPreviewRoot->SetActive(false);
  _iapSaleRoot->SetActive(true);
  _headerText->SetText(TextOf("title_iap_"));
  _headerTextCompleted->SetText(TextOf("title_iap_", "_completed"));
  _footerText->SetText(TextOf("msg_iap_"));
  _footerTextCompleted->SetText(TextOf("msg_iap_", "_completed"));
  ShowBundles();
  if (Sale().IsSalesCompletedByPlayer()) {
    _fullPanoAnimator->SetTrigger("Completed");
    HideBundles();
    _continueTextRoot->SetActive(false);
  } else if (!SaleBundles().front()->IsPurchased()) {
    Events::Raise(FTUETriggerEvent(FTUETriggerData(FTUETrigger::Sale_Popup)));
  }
}

void IAPSalePopupController::ShowPreview() {
  _iapSaleRoot->SetActive(false);
  _iapPreviewRoot->SetActive(true);
  _headerText->SetText(TextOf("title_iap_"));
}

void IAPSalePopupController::HideBundles() {
  for (const Ref<SaleItemComponent>& cell : SaleBundles())
    cell->SetSaleItemState(SaleItemComponent::StoreItemState::Hidden);
  _rewardPreviewButton->SetInteractable(false);
}

// After a purchase.

void IAPSalePopupController::StorePopupPurchaseSucceeded() {
  _canvasGroup->SetInteractable(false);
  _bundlePurchased = true;
}

void IAPSalePopupController::EnableContinue() {
  _canvasGroup->SetInteractable(true);
  _bigContinueButtonInput->Object()->SetActive(true);
  _continueTextRoot->SetActive(_bundlePurchased);
}

void IAPSalePopupController::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "Completed") return HideBundles();
  if (state != "Purchased" || !_bundlePurchased) return;
  if (AreAllBought()) {
    _fullPanoAnimator->SetTrigger("Transition");
    _fullPanoAnimator->SetTrigger("Continue");
  } else {
    EnableContinue();
    _fullPanoAnimator->SetTrigger("Continue_Low");
  }
}

void IAPSalePopupController::StateBehaviorOnExit(const std::string& state, Animator&) {
  if (state == "Completed") EnableContinue();
}

void IAPSalePopupController::OnClaimVanity() {
  CloseAndPlay(RewardSequenceKey(),
               [bundle = HighestOwnedBundle(), sale = SaleId](const auto& sequence) {
                 return Make<SaleRewardSequenceCommand>(sequence, bundle, sale);
               });
}

int IAPSalePopupController::HighestOwnedBundle() const {
  int highest = 0;
  for (int i = 0; i < std::ssize(SaleBundles()); ++i) {
    if (SaleBundles()[i]->IsPurchased() || OwnsDecorationOf(i)) highest = i;
  }
  return highest;
}

bool IAPSalePopupController::OwnsDecorationOf(int bundle) const {
  const auto& extras = Sale().FreeAdditionalBundles;
  if (bundle >= std::ssize(extras) || extras[bundle].empty()) return false;
  const StoreItem* extra = EconomyManager::Instance().GetBundleInfo(extras[bundle]);
  return extra && std::ranges::any_of(extra->Reward, [](const auto& item) {
           return PropUtils::IsItemProp(item.first) && ThePlayer().GetItemBalance(item.first) > 0;
         });
}

void IAPSalePopupController::HandleBackSoftButton() {
  if (_bundlePurchased)
    OnClaimVanity();
  else
    BaseIAPSalePopupController::HandleBackSoftButton();
}

// The preview.

void IAPSalePopupController::OnPreviewReward() {
  if (!Assets::Has<Template>(PreviewSequenceKey())) return;
  CloseAndPlay(PreviewSequenceKey(), [sale = SaleId](const auto& sequence) {
    return Make<SaleSequenceCommand>(sequence, sale,
                                     CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);
  });
}

void IAPSalePopupController::OnPreviewContinue() {
  ClosePopup([] {
    if (UIManager::Instance()->PopupCount() > 0) return;
    ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Quest);
  });
}
