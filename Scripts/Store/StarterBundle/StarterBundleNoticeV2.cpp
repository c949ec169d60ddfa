#include "Scripts/Store/StarterBundle/StarterBundleNoticeV2.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/StarterBundle/StarterBundlePopupControllerV2.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(StarterBundleNoticeV2)

namespace {

StarterBundleV2Manager& StarterOffers() { return *StarterBundleV2Manager::Instance(); }

}  // namespace

void StarterBundleNoticeV2::Init(const StarterBundleV2Manager::Bundle& bundle) {
  IAPSaleNotice::Init();
  _selectedBundle = bundle;
  if (!IsNoticeValid()) return DebugLog::LogError("Unable to display notice for a null bundle.");
  _icon->SetSprite(ContentSprite(bundle.NoticeIcon));
  // This picture has the place for the time higher up.
  if (bundle.NoticeIcon.find("VIP") != std::string::npos)
    TimeLeftText()->Object()->Get<Rectangle>()->SetAnchoredPosition({0, 16});
  if (StarterOffers().IsOpen(bundle))
    StartTimer();
  else
    CloseNotice();
}

void StarterBundleNoticeV2::StartTimer() {
  if (IsNoticeValid()) IAPSaleNotice::StartTimer();
}

Task<> StarterBundleNoticeV2::UpdateEventPanel() {
  constexpr double SecondsBetweenUpdates = 0.5;
  for (CallAttention(false); !StarterOffers().BundleExpired(_selectedBundle);) {
    CallAttention(true);
    ShowTimeRemaining();
    co_await Seconds(SecondsBetweenUpdates);
  }
  co_await ShowEnd();
  if (!StarterOffers().IsLastChanceEnabled(_selectedBundle)) CloseNotice();
}

TimeSpan StarterBundleNoticeV2::GetTimeRemaining() const {
  const auto& ends = StarterOffers().BundleDisplayEndTimes;
  auto end = ends.find(_selectedBundle.PriceBundleId);
  return end == ends.end() ? TimeSpan() : PlayerClockManager::TimeLeftUntil(end->second);
}

void StarterBundleNoticeV2::CloseNotice() {
  Events::Raise(NoticesController::StarterBundleV2HUDEvent{
      .Enable = false, .BundleId = _selectedBundle.PriceBundleId, .Bundle = _selectedBundle});
}

void StarterBundleNoticeV2::OnButtonPressed() {
  if (!StarterOffers().IsOpen(_selectedBundle)) return CloseNotice();
  ShowPopup<StarterBundlePopupControllerV2>(_selectedBundle);
}
