#include "Scripts/Store/Sales/Popups/IAPSalePopupController.h"

#include <algorithm>
#include <ranges>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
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

/// Closes when the sale ends, but not during a purchase.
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
  LeaveOutWhatHasGrown();
  if (Sale().IsSalesCompletedByPlayer()) {
    _fullPanoAnimator->SetTrigger("Completed");
    HideBundles();
    _continueTextRoot->SetActive(false);
  } else if (CountGrown() == 0) {
    Events::Raise(FTUETriggerEvent(FTUETriggerData(FTUETrigger::Sale_Popup)));
  }
}

void IAPSalePopupController::LeaveOutWhatHasGrown() {
  const std::size_t count = CountGrown();
  auto grown = SaleBundles() | std::views::take(count);
  if (std::ranges::all_of(grown, [](const auto& cell) { return cell->IsPurchased(); })) return;
  bool isFullGrown = count == SaleBundles().size();
  ShowPacks(count);
  _rewardPreviewButton->Object()->SetActive(!isFullGrown);
  _footerText->SetText(Localize(isFullGrown ? "Msg_Sale_Grown" : "Msg_Sale_Grows_On"));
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
  _continueTextRoot->SetActive(HasGrownUnseen());
}

void IAPSalePopupController::GoOnSelling() {
  _bundlePurchased = false;
  _canvasGroup->SetInteractable(true);
  ForgetPurchase();  // may close the popup
}

void IAPSalePopupController::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "Completed") return HideBundles();
  if (state != "Purchased" || !_bundlePurchased) return;
  if (AreAllBought()) {
    _fullPanoAnimator->SetTrigger("Transition");
    _fullPanoAnimator->SetTrigger("Continue");
  } else if (HasGrownUnseen()) {
    EnableContinue();
    _fullPanoAnimator->SetTrigger("Continue_Low");
  } else {
    GoOnSelling();
  }
}

void IAPSalePopupController::StateBehaviorOnExit(const std::string& state, Animator&) {
  if (state == "Completed") EnableContinue();
}

void IAPSalePopupController::OnClaimVanity() {
  if (_bundlePurchased && !HasGrownUnseen()) return ClosePopup();
  int bundle = std::max(static_cast<int>(CountGrown()) - 1, 0);
  CloseAndPlay(RewardSequenceKey(), [bundle, sale = SaleId](const auto& sequence) {
    return Make<SaleRewardSequenceCommand>(sequence, bundle, sale);
  });
}

std::size_t IAPSalePopupController::CountGrown() const {
  std::size_t grown = 0;
  for (std::size_t i = 0; i < SaleBundles().size(); ++i) {
    if (SaleBundles()[i]->IsPurchased() || Sale().OwnsDecorationOf(i)) grown = i + 1;
  }
  return grown;
}

bool IAPSalePopupController::HasGrownUnseen() const {
  const std::size_t grown = CountGrown();
  return grown > 0 && SaleBundles()[grown - 1]->IsPurchased() &&
         !Sale().ShowsDecorationOf(grown - 1);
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
