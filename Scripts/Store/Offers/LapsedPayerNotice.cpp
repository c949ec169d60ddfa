#include "Scripts/Store/Offers/LapsedPayerNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/Offers/LapsedPayerLockedOfferPopupController.h"
#include "Scripts/Store/Offers/LapsedPayerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(LapsedPayerNotice)
REGISTER(LockedOfferNotice)

void LapsedPayerNotice::Init(const LapsedPayerSaleManager::Bundle& bundle) {
  Notice::Init();
  _selectedBundle = bundle;
  if (!IsNoticeValid())
    DebugLog::LogError("Unable to display notice for a null bundle.");
  else if (LapsedPayerSaleManager::BundleExpired(bundle))
    CloseNotice();
  else
    StartTimer();
}

TimeSpan LapsedPayerNotice::GetTimeRemaining() const {
  return IsNoticeValid() ? LapsedPayerSaleManager::TimeRemaining(_selectedBundle) : TimeSpan();
}

Task<> LapsedPayerNotice::UpdateEventPanel() {
  constexpr double SecondsBetweenUpdates = 0.5;
  if (!IsNoticeValid()) {
    CloseNotice();
    co_return;
  }
  while (!LapsedPayerSaleManager::BundleExpired(_selectedBundle)) {
    CallAttention(true);
    ShowTimeRemaining();
    co_await Seconds(SecondsBetweenUpdates);
  }
  SetTimerText(LanguageManager::GetLocalizedText("Ended"));
}

void LapsedPayerNotice::CloseNotice() {
  Events::Raise(NoticesController::LapsedPayerHUDEvent{.Enable = false});
}

void LapsedPayerNotice::OnButtonPressed() {
  if (LapsedPayerSaleManager::BundleExpired(_selectedBundle)) CloseNotice();
  if (_selectedBundle.IsLockedOffer)
    ShowPopup<LapsedPayerLockedOfferPopupController>(_selectedBundle);
  else
    ShowPopup<LapsedPayerPopupController>(_selectedBundle);
}
