#include "Scripts/Store/Ads/AdsManager.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Scripts/Analytics/Store/AdAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/AdvertisementKit.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

const ContentForm<AdsManager::Configs> rulesForm("remote/ads_cap");

constexpr AdPlacement Interstitial = AdPlacement::POSTWIN_INTERSTITIAL;

void StartAttribution() {
  if (SDKManager::Exists() && SDKManager::Instance()->IsAttributionEnabled())
    SDKManager::Instance()->InitAttribution();
}

bool AreAdsDisabled() { return !IsFeatureOn(FeatureGates::FeatureType::ADS); }

int CountOf(const std::map<AdPlacement, int>& seen, AdPlacement placement) {
  auto count = seen.find(placement);
  return count == seen.end() ? 0 : count->second;
}

bool DoesPlayerQualify(AdPlacement placement, const AdConfig& config) {
  if (!PlayerPersistenceManager::Exists()) return false;
  const PlayerData& record = PlayerRecord();
  bool isPayer = record.maxSpend > 0;
  return !(isPayer && (config.BlockAdsToPayers || placement == Interstitial)) &&
         ThePlayer().HighestCompletedLevelId() >= config.MinLevel &&
         (config.MinQuest.empty() || IsQuestCompleted(config.MinQuest)) &&
         (config.DaysSinceInstall <= 0 || record.DaysSinceInstall() >= config.DaysSinceInstall);
}

const char* AnalyticsTypeOf(AdStatusEvent::Status status) {
  using enum AdStatusEvent::Status;
  switch (status) {
    case READY:
      return "ad_request_successful";
    case OPENED:
      return "ad_opened";
    case CLICKED:
      return "ad_clicked";
    case CLOSED:
      return "ad_closed";
    case REWARD_EARNED:
      return "ad_reward_earned";
    case ERROR_LOAD:
      return "ad_error_load";
    case ERROR_DISPLAY:
      return "ad_error_display";
    default:
      return nullptr;
  }
}

AdsManagerUpdateEvent::Status UpdateFor(AdStatusEvent::Status status) {
  using enum AdsManagerUpdateEvent::Status;
  switch (status) {
    case AdStatusEvent::Status::READY:
      return READY;
    case AdStatusEvent::Status::OPENED:
      return OPENED;
    case AdStatusEvent::Status::CLOSED:
      return CLOSED;
    case AdStatusEvent::Status::REWARD_EARNED:
      return REWARDED;
    case AdStatusEvent::Status::ERROR_LOAD:
      return ERROR_LOAD;
    case AdStatusEvent::Status::ERROR_DISPLAY:
      return ERROR_DISPLAY;
    default:
      return NONE;
  }
}

/// The makers may leave the amount out. The win's coins need none: they are paid again.
bool PaysNothing(const AdsManagerUpdateEvent& event) {
  return event.AdPlacement != Interstitial &&
         event.AdPlacement != AdPlacement::POST_LEVEL_SEQUENCE &&
         std::ranges::none_of(event.rewardMap, [](const auto& item) { return item.second > 0; });
}

MusicPlayer* Music() {
  return AudioManager::Exists() ? AudioManager::Instance()->GlobalMusicPlayer().OrNull() : nullptr;
}

}  // namespace

// Starting.

AdsManager& AdsManager::Instance() { return GameManager::Instance()->AdsManager(); }

AdsManager::AdsManager() {
  ExperimentManager::Instance().Subscribe(this, "ads_cap",
                                          [this](const RemoteValue& value) { OnAdsCap(value); });
}

/// An empty value keeps the earlier rules.
void AdsManager::OnAdsCap(const RemoteValue& value) {
  const Value rulesByPlacement = value.ToJson();
  if (rulesByPlacement.Entries().IsEmpty()) return;
  Configs configs;
  for (const auto& [placement, rules] : rulesByPlacement.Entries()) {
    try {
      configs[RemoteValue::Convert<AdPlacement>(placement)] =
          RemoteValue::Convert<std::optional<AdConfig>>(rules);
    } catch (const std::exception& error) {
      DebugLog::LogWarning(Format("Remote Config Parsing error: {0}", error.what()));
    }
  }
  SetAdsConfig(std::move(configs));
}

void AdsManager::Init() {
  if (GameManager::IsGameOffline() || AreAdsDisabled())
    return Events::AddListener(this, &AdsManager::StartWithoutAds);
  Events::AddListener(this, &AdsManager::OnAuthEvent);
  Events::AddListener(this, &AdsManager::HandleAdStatusEvent);
}

void AdsManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendAuthComplete && !_isReady) StartKit();
}

/// Attribution does not need advertisements.
void AdsManager::StartWithoutAds(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendAuthComplete) return;
  Events::RemoveListener(this, &AdsManager::StartWithoutAds);
  StartAttribution();
}

void AdsManager::StartKit() {
  try {
    AdvertisementKit::Instance().Initialize(SDKManager::Setting("advertisementKey"),
                                            AuthManager::Instance().UserId(),
                                            [self = Ref<AdsManager>(this)] {
                                              if (self) self->OnKitInitialized();
                                            });
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("[AdsManager] Ads Init exception: {0}", error.what()));
  }
}

void AdsManager::OnKitInitialized() {
  _isReady = true;
  AdvertisementKit::Instance().SetHasUserConsent(true);
  AdvertisementKit::Instance().SetMuted(true);
  HostedServices::Instance().Social().SetAdvertiserTracking(true);
  StartAttribution();
}

bool AdsManager::IsReady() { return GameManager::Exists() && AdsManager::Instance()._isReady; }

// Who may see advertisements.

AdsManager::RequestAdResult AdsManager::CanRequestAd(AdPlacement placement) {
  using enum RequestAdResult;
  if (GameManager::IsGameOffline()) return Offline;
  if (AreAdsDisabled()) return Disabled;
  if (!_isReady) return NotReady;
  return IsEligibleForAd(placement) ? Ok : NotEligible;
}

bool AdsManager::IsEligibleForAd(AdPlacement placement) {
  auto config = _adsConfig.find(placement);
  if (config == _adsConfig.end()) return false;
  if (!config->second) {
    DebugLog::LogError(Format("[AdsManager] Null ad config for placement {0}", placement));
    return false;
  }
  return DoesPlayerQualify(placement, *config->second) && IsBelowCaps(placement, *config->second);
}

/// Includes what the player has seen on other devices.
AdTracker AdsManager::AdTracking() { return AdTracker::Load(PlayerClockManager::CurrentEpoch()); }

bool AdsManager::IsBelowCaps(AdPlacement placement, const AdConfig& config) {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  AdTracker tracking = AdTracking();
  if (tracking.Reset < now) {
    tracking = AdTracker::StartedAt(now);
    tracking.Save();
  }
  int inSession = CountOf(_sessionTracking, placement);
  int today = CountOf(tracking.AdSeen, placement);
  if (inSession >= config.NumPerSession)
    AnalyticsManager::RecordAdCapEvent("session", inSession, config.NumPerSession, placement);
  else if (today >= config.NumPerDay)
    AnalyticsManager::RecordAdCapEvent("day", today, config.NumPerDay, placement);
  else
    return true;
  return false;
}

void AdsManager::UpdateAdSeen(AdPlacement placement) {
  ++_sessionTracking[placement];
  AdTracker tracking = AdTracking();
  ++tracking.AdSeen[placement];
  tracking.Save();
}

// Fetching and showing.

IAd* AdsManager::FindUnit(AdPlacement placement) const {
  return (placement == Interstitial ? _interstitialAd : _rewardedAd).get();
}

IAd& AdsManager::Unit(AdPlacement placement) {
  if (placement == Interstitial) {
    if (!_interstitialAd)
      _interstitialAd =
          std::make_unique<MediatedInterstitialAd>(SDKManager::Setting("interstitialAdUnit"));
  } else if (!_rewardedAd) {
    _rewardedAd = std::make_unique<MediatedRewardedAd>(SDKManager::Setting("rewardedAdUnit"));
  }
  return *FindUnit(placement);
}

AdsManager::RequestAdResult AdsManager::RequestAd(AdPlacement placement) {
  RequestAdResult result = CanRequestAd(placement);
  if (result != RequestAdResult::Ok) return result;
  IAd& unit = Unit(placement);
  bool isLoaded = unit.IsReady();
  unit.Load(placement);
  AnalyticsManager::RecordAdEvent("ad_requested", unit.GetAdType(), placement);
  if (isLoaded) Tell(placement, AdsManagerUpdateEvent::Status::READY);
  return result;
}

bool AdsManager::IsAdReady(AdPlacement placement, bool silent) const {
  if (GameManager::IsGameOffline()) {
    if (!silent) GameManager::Instance()->OpenOnlineRequiredPopup();
    return false;
  }
  if (AreAdsDisabled()) {
    if (!silent) DebugLog::LogWarning("[AdsManager] Ads Feature Gated!");
    return false;
  }
  if (!_isReady) return false;
  const IAd* unit = FindUnit(placement);
  bool isReady = unit && unit->IsReady();
  if (!isReady && !silent) {
    DebugLog::LogWarning(
        Format("[AdsManager] Trying to show ad that is not ready: {0}", placement));
  }
  return isReady;
}

void AdsManager::ShowAd(AdPlacement placement, OnRewarded onRewarded) {
  if (!IsAdReady(placement, false)) {
    if (GameManager::IsGameOffline()) return;  // the offer is good when the connection is back
    Tell(placement, AdsManagerUpdateEvent::Status::ERROR_LOAD);
    RequestAd(placement);
    return;
  }
  _onRewarded = std::move(onRewarded);
  if (placement == Interstitial) _lastInterstitialAdTimeMs = PlayerClockManager::CurrentEpoch();
  if (MusicPlayer* music = Music()) music->StopMusic();
  _isShowingAd = true;
  FindUnit(placement)->Show(placement);
}

bool AdsManager::IsInterstitialAdOnCooldown() const {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  return now < LastDone(_lastInterstitialAdTimeMs, now) +
                   ExperimentManager::Instance().DelayBetweenInterstitialAdsMs();
}

// Events from the kit.

void AdsManager::HandleAdStatusEvent(const AdStatusEvent& event) {
  using enum AdStatusEvent::Status;
  if (const char* type = AnalyticsTypeOf(event.AdStatus)) {
    AnalyticsManager::RecordAdEvent(type, event.AdType, event.AdPlacement,
                                    event.AdStatus == ERROR_LOAD ? "" : event.AdSource,
                                    event.ErrorCode);
  }
  bool isInterstitialSeen = event.AdStatus == CLOSED && event.AdPlacement == Interstitial;
  if (isInterstitialSeen || event.AdStatus == REWARD_EARNED) UpdateAdSeen(event.AdPlacement);
  if (MusicPlayer* music = Music()) {
    if (isInterstitialSeen) music->PlayMapMusic();
    if (event.AdStatus == ERROR_DISPLAY) music->PlayLastMusic();  // nothing else does then
  }
  const bool isOver = event.AdStatus == CLOSED || event.AdStatus == ERROR_DISPLAY;
  if (isOver) _isShowingAd = false;
  Tell(event.AdPlacement, UpdateFor(event.AdStatus));
  if (isOver) CommandQueueHelpers::RunIfIdle();
}

void AdsManager::Tell(AdPlacement placement, AdsManagerUpdateEvent::Status status) {
  AdsManagerUpdateEvent event{.AdPlacement = placement, .AdStatus = status};
  auto config = _adsConfig.find(placement);
  if (placement != Interstitial && config != _adsConfig.end() && config->second)
    event.rewardMap = config->second->GenerateAdReward();
  // While it was loading, the player may have watched the last one that is allowed.
  bool isReady = status == AdsManagerUpdateEvent::Status::READY;
  if (isReady && (PaysNothing(event) || !IsEligibleForAd(placement))) return;
  Events::Raise(event);
  if (status != AdsManagerUpdateEvent::Status::REWARDED) return;
  if (auto onRewarded = std::exchange(_onRewarded, nullptr)) onRewarded(event);
}
