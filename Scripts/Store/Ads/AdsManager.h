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

/// Decides whether advertisements may be offered, loads and shows them, and counts those seen.
/// Raises `AdsManagerUpdateEvent`. `GameManager` owns it.
class AdsManager : public Counted {
 public:
  INNER_ENUM(RequestAdResult, Ok, Offline, Disabled, NotReady, NotEligible)
  /// None if the remote value has null there.
  using Configs = std::map<AdPlacement, std::optional<AdConfig>>;

  static AdsManager& Instance();

  AdsManager();

  /// If the game is offline or advertisements are switched off, there are none until the program
  /// starts again.
  void Init();
  /// Whether the kit has started.
  static bool IsReady();
  void SetAdsConfig(Configs configs) { _adsConfig = std::move(configs); }

  RequestAdResult CanRequestAd(AdPlacement placement);
  /// If one is already loaded, its event is raised before this returns.
  RequestAdResult RequestAd(AdPlacement placement);
  /// Unless `silent`, tells the player if a connection is needed.
  bool IsAdReady(AdPlacement placement, bool silent) const;
  using OnRewarded = std::function<void(const AdsManagerUpdateEvent&)>;
  /// If none is ready, because it has expired or another placement has shown it, tells so and
  /// requests the next one. `onRewarded` is called when the player has earned the reward, even if
  /// the screen that offered it is gone by then.
  void ShowAd(AdPlacement placement, OnRewarded onRewarded = {});
  /// Until the game has heard of its end.
  bool IsShowingAd() const { return _isShowingAd; }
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
  bool _isReady = false, _isShowingAd = false;
  std::unique_ptr<IAd> _rewardedAd, _interstitialAd;
  OnRewarded _onRewarded;  // for the running advertisement
  std::int64_t _lastInterstitialAdTimeMs = 0;
};
