#include "Scripts/Store/Sales/Popups/IAPSaleDecorationPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/Store/Sales/SalesCommands.h"
#include "Scripts/Store/Shop/OfferCountdown.h"

REGISTER(IAPSaleDecorationPopupController)

void IAPSaleDecorationPopupController::Init() {
  if (!BeginSale()) return;
  if (!Progress()) return ClosePopup();
  _headerText->SetText(TextOf("title_iap_"));
  bool isPlayers = IsPlayersSale();
  _outsideButtonsPreview->SetActive(!isPlayers);
  if (isPlayers) {
    MarkIntroPlayed();
    _messageText->SetText(TextOf("msg_iap_"));
    ShowBundles();
  } else {
    for (const Ref<SaleItemComponent>& cell : SaleBundles()) cell->Object()->SetActive(false);
    _continueButtonText->SetText(LanguageManager::GetLocalizedText("Btn_Okay"));
    _messageText->SetText(TextOf("msg_iap_", "_preview"));
  }
  _countdown->Init(
      {.TimeLeft = [end = Sale().EndTime] { return PlayerClockManager::TimeLeftUntil(end); },
       .IsOn = [sale = Sale()] { return !sale.IsExpired(); },
       .OnEnded = Bind([this] { ClosePopup(); })});
  PopupController::Init();
}

void IAPSaleDecorationPopupController::StorePopupPurchaseSucceeded() {
  PlaySequence(RewardSequenceKey());
}
void IAPSaleDecorationPopupController::OnPreviewButtonPressed() {
  PlaySequence(PreviewSequenceKey());
}

void IAPSaleDecorationPopupController::PlaySequence(const std::string& key) {
  CloseAndPlay(key, [sale = SaleId](const auto& sequence) {
    return Make<SaleSequenceCommand>(sequence, sale, CommandQueue::CommandType::IAP_SALES);
  });
}
