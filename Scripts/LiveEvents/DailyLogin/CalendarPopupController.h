#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/LiveEvents/DailyLogin/LoginCalendarPopup.h"
#include "Scripts/Store/Ads/AdEvents.h"

class AdAddon;
class AdOfferPanel;

/// The login calendar of seven days. The reward flies to the head-up display, and an advertisement
/// brings one more.
class CalendarPopupController : public LoginCalendarPopup {
  FIELDS(LoginCalendarPopup, _tweenItemsTemplate, _adAddon, _adOffer)
  METHODS(ShowAdDropdown, OnWatchAds, ScheduleAd)

 public:
  using LoginCalendarPopup::Init;
  void Init(std::function<void()> onClaim);
  void OnClaimButton() override;

  void ShowAdDropdown();
  void OnWatchAds();
  /// Shows the advertisement after the claim.
  void ScheduleAd() { _adScheduled = true; }

 protected:
  void OnCreated() override;
  void InitTicket(CalendarTicket& ticket, int day) override;
  void TransitionOut(PopupAnimationState state) override;

 private:
  void FlyReward(std::function<void()> onComplete);
  void EndClaim();

  Asset<Template> _tweenItemsTemplate;
  Ref<AdAddon> _adAddon;
  Ref<AdOfferPanel> _adOffer;
  bool _doubleClickCheck = false, _adScheduled = false;
};

/// Shows the same calendar, without a claim. Nothing opens it yet.
class SocialEngagementPopupController : public LoginCalendarPopup {
  FIELDS(LoginCalendarPopup)

 public:
  void Init() override;

 protected:
  void InitTicket(CalendarTicket& ticket, int day) override;

 private:
  bool _isFilled = false;
};
