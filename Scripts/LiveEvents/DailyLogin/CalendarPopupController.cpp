#include "Scripts/LiveEvents/DailyLogin/CalendarPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LevelFlow/Rewards/TweenItemsToHUD.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarTicket.h"
#include "Scripts/Store/Ads/AdAddon.h"
#include "Scripts/Store/Ads/AdOfferPanel.h"

REGISTER(CalendarPopupController)
REGISTER(SocialEngagementPopupController)

constexpr int DaysOfWeek = 7;

void CalendarPopupController::OnCreated() {
  LoginCalendarPopup::OnCreated();
  _adAddon->onAdReady.Add([this](const AdReward&) { ShowAdDropdown(); });
  _adAddon->onAdClosed.Add([this](const std::optional<AdReward>&) {
    if (_adScheduled) ClosePopup();
  });
  _adOffer->SetOnWatch([this] { OnWatchAds(); });
}

void CalendarPopupController::Init(std::function<void()> onClaim) {
  Open(Class::Of<CalendarTicketComponent>(), DaysOfWeek, std::move(onClaim));
}

void CalendarPopupController::InitTicket(CalendarTicket& ticket, int day) {
  static_cast<CalendarTicketComponent&>(ticket).Init(day, Today(), RewardsOf(day),
                                                     [this] { BecomeIdle(); });
}

// The claim.

void CalendarPopupController::OnClaimButton() {
  if (std::exchange(_doubleClickCheck, true) || IsClosing()) return;
  Claim();
  _adOffer->SlideIn();
  FlyReward(Bind([this] { EndClaim(); }));
}

void CalendarPopupController::EndClaim() {
  if (_adScheduled && _adAddon->IsReady())
    OnWatchAds();
  else
    ClosePopup();
}

void CalendarPopupController::FlyReward(std::function<void()> onComplete) {
  const RewardMap& rewards = RewardsOf(Today());
  Ref<CalendarTicketComponent> ticket =
      static_cast<CalendarTicketComponent*>(TodaysTicket().OrNull());
  Ref<SceneObject> parent = Object()->Parent();
  if (!ticket || rewards.empty()) return onComplete();
  if (ticket->TweenItemDisplay(parent, onComplete)) return;
  auto flight = Templates::Make<TweenItemsToHUD>(_tweenItemsTemplate.Key(), parent);
  if (!flight) return onComplete();
  const auto& [itemId, amount] = *rewards.begin();
  flight->Object()->SetPosition(ticket->Object()->Position());
  flight->onComplete.Add(onComplete);
  flight->TweenItems(itemId, amount, 0, 1, true, true);
}

// The advertisement, which pays only while the calendar is open.

void CalendarPopupController::ShowAdDropdown() {
  if (!_doubleClickCheck && !IsClosing()) _adOffer->SlideOut(Localize("Msg_Daily_Calendar_Ad"));
}

void CalendarPopupController::OnWatchAds() { _adAddon->OnWatchAdClick(); }

void CalendarPopupController::TransitionOut(PopupAnimationState state) {
  _adOffer->SlideIn();
  LoginCalendarPopup::TransitionOut(state);
}

// The calendar without a claim.

void SocialEngagementPopupController::Init() {
  if (std::exchange(_isFilled, true)) return LoginCalendarPopup::Init();
  Open(Class::Of<CalendarTicketComponent>(), DaysOfWeek, {});
}

void SocialEngagementPopupController::InitTicket(CalendarTicket& ticket, int day) {
  static_cast<CalendarTicketComponent&>(ticket).Init(day, Today(), RewardsOf(day),
                                                     [this] { BecomeIdle(); });
}
