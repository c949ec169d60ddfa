#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct AdsManagerUpdateEvent;
struct MapSceneLoadedEvent;
struct PlayerEventData;

struct UnlimitedEventConfig : BaseEventConfig {
  bool IsAdReward = false;  ///< given for watching an advertisement
  std::int64_t UnlimitedLivesMs = 0;
  bool DisableAdsForSpenders = false;
  RECORD_OF(BaseEventConfig, IsAdReward, UnlimitedLivesMs, DisableAdsForSpenders)
};

/// Unlimited lives for a while, once in each event. The player claims them in the event's popup, at
/// once or by watching an advertisement. Then the event is over for them.
class UnlimitedEventManager : public BaseEventManager<UnlimitedEventConfig> {
 public:
  static constexpr const char* FTUE_UNLIMITED_INTRO = "Ftue_Unlimited_Intro";

  UnlimitedEventManager();

  /// Players who have ever paid get the lives without an advertisement.
  bool GetAdsCurrentlyDisabledForSpender() const;
  bool IsPlayerEligible(const EventConfig& event) const override;
  std::string GetEventCardIcon() const override { return "UNLIMITED_LIVES"; }
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  /// Lives for an advertisement are offered only if there is one to watch.
  bool IsShown() const override;
  MetaGameMode ActiveMode() const override;
  std::string AnalyticsContext() const override;

  /// Claims and shows the lives.
  void ApplyUnlimitedLives();
  void OpenPopup() const;

  bool IsAdReady = false;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  using Event = std::shared_ptr<const UnlimitedEventConfig>;

  bool IsForAdvertisement() const;
  /// Offers the popup once.
  void TryShowFtue();

  void WaitForAd();
  void StopWaitingForAd();
  void OnMapLoaded(const MapSceneLoadedEvent& event);
  void OnAdUpdated(const AdsManagerUpdateEvent& event);
  void OnAdClosed();

  /// Gives the lives once for each event; false after that.
  bool GiveLives(const Event& event);
  static void ShowLives(const Event& event);

  bool _isAdAnswered = false;  // the request for an advertisement was answered
  Event _watchedFor;  // while an advertisement is shown; the event may end before that closes
};
