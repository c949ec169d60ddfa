#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(IAPSaleNotice)

namespace {

constexpr double SecondsBetweenUpdates = 0.5, SecondsToReadTheEnd = 4;

SalesManager& AllSales() { return EconomyManager::Instance().SalesManager(); }

}  // namespace

std::optional<BackendHolidaySalesConfig> IAPSaleNotice::SaleConfig() const {
  return AllSales().GetActiveSaleConfig(SaleId);
}
bool IAPSaleNotice::IsNoticeValid() const { return SaleConfig().has_value(); }
TimeSpan IAPSaleNotice::GetTimeRemaining() const {
  auto sale = SaleConfig();
  return sale ? PlayerClockManager::TimeLeftUntil(sale->EndTime) : TimeSpan();
}

Task<> IAPSaleNotice::UpdateEventPanel() {
  while (auto sale = SaleConfig()) {
    bool isBoughtOut = sale->IsSalesCompletedByPlayer();
    if (isBoughtOut && sale->RemoveNoticeOnComplete) {
      CallAttention(false);
      CloseNotice();
      co_return;
    }
    if (sale->IsExpired()) break;
    CallAttention(!isBoughtOut);
    ShowTimeRemaining();
    co_await Seconds(SecondsBetweenUpdates);
  }
  co_await ShowEnd();
  CloseNotice();
}

void IAPSaleNotice::ShowTimeRemaining() {
  SetTimerText(PlayerClockManager::FormatTimeRemaining(PlayerClockManager::FormatTimeType::SALEHUD,
                                                       GetTimeRemaining()));
}

Task<> IAPSaleNotice::ShowEnd() {
  CallAttention(false);
  SetTimerText(LanguageManager::GetLocalizedText("Ended"));
  co_await Seconds(SecondsToReadTheEnd);
}

void IAPSaleNotice::CallAttention(bool isWanted) {
  if (!_noticeAttentionAnimator) return;
  if (isWanted)
    _noticeAttentionAnimator->SetTrigger("activate");
  else
    _noticeAttentionAnimator->ResetTrigger("activate");
}

void IAPSaleNotice::SetTimerText(const std::string& text) {
  if (_timeLeft) _timeLeft->SetText(text);
}

void IAPSaleNotice::EnableParticles() {
  if (_pfxObject) _pfxObject->SetActive(true);
  TimerNotice::EnableParticles();
}
void IAPSaleNotice::DisableParticles() {
  if (_pfxObject) _pfxObject->SetActive(false);
  TimerNotice::DisableParticles();
}

void IAPSaleNotice::CloseNotice() {
  Events::Raise(NoticesController::IAPSaleNoticeEvent{.Enable = false, .SalesId = SaleId});
}

void IAPSaleNotice::OnButtonPressed() {
  if (!UIManager::Instance()->IsHUDClear()) return;
  auto sale = SaleConfig();
  if (!sale || !sale->IsRunning()) return CloseNotice();
  if (sale->IsLastChanceEnabled()) CloseNotice();
  OpenSale();
}

Task<> IAPSaleNotice::OpenSale() {
  Ref<PopupController> popup = co_await AllSales().InitializeProperPopupController(SaleId, {});
  if (popup) popup->Init();
}
