#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>

#include "Engine/Core/Counted.h"
#include "Scripts/Store/Ads/AdConfig.h"
#include "Scripts/Store/Ads/AdEvents.h"
#include "Scripts/Store/Ads/AdTracker.h"
#include "Scripts/Store/Ads/MediatedAd.h"

struct AuthEvent;
struct RemoteValue;

/// Decides whether an advertisement may be offered, fetches and shows it, and counts what the
/// player has seen. All that happens to one is told by `AdsManagerUpdateEvent`. The application
/// root owns it.
class AdsManager : public Counted {
 public:
  INNER_ENUM(RequestAdResult, Ok, Offline, Disabled, NotReady, NotEligible)
  /// An entry can be empty, by mistake.
  using Configs = std::map<AdPlacement, std::optional<AdConfig>>;

  AdsManager();

  /// Without a connection there are no advertisements until the program starts anew.
  void Init();
  /// The kit has started.
  static bool IsReady();
  void SetAdsConfig(Configs configs) { _adsConfig = std::move(configs); }

  RequestAdResult CanRequestAd(AdPlacement placement);
  /// One that is loaded already is reported before this returns.
  RequestAdResult RequestAd(AdPlacement placement);
  /// Tells the player that a connection is needed, unless it is to be silent.
  bool IsAdReady(AdPlacement placement, bool silent) const;
  using OnRewarded = std::function<void(const AdsManagerUpdateEvent&)>;
  /// Does nothing, and tells nothing, when none is ready. `onRewarded` hears that the player has
  /// earned his reward, also when whoever has offered it is gone by then.
  void ShowAd(AdPlacement placement, OnRewarded onRewarded = {});
  bool IsInterstitialAdOnCooldown() const;

  static AdTracker AdTracking();

 private:
  void OnAdsCap(const RemoteValue& value);
  void OnAuthEvent(const AuthEvent& event);
  void StartWithoutAds(const AuthEvent& event);
  void StartKit();
  void OnKitInitialized();

  bool IsEligibleForAd(AdPlacement placement);
  bool IsBelowCaps(AdPlacement placement, const AdConfig& config);
  void UpdateAdSeen(AdPlacement placement);

  IAd* FindUnit(AdPlacement placement) const;
  IAd& Unit(AdPlacement placement);
  void HandleAdStatusEvent(const AdStatusEvent& event);
  void Tell(AdPlacement placement, AdsManagerUpdateEvent::Status status);

  Configs _adsConfig;
  std::map<AdPlacement, int> _sessionTracking;  // seen since the program began
  bool _isReady = false;
  std::unique_ptr<IAd> _rewardedAd, _interstitialAd;
  OnRewarded _onRewarded;  // of the one that is shown
  std::int64_t _lastInterstitialAdTimeMs = 0;
};
