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

/// Lives without end for a while, once for each player and event. He claims them in the event's
/// popup, at once or by watching an advertisement; then the event is over for him.
class UnlimitedEventManager : public BaseEventManager<UnlimitedEventConfig> {
 public:
  static constexpr const char* FTUE_UNLIMITED_INTRO = "Ftue_Unlimited_Intro";

  UnlimitedEventManager();

  /// Who has ever paid gets them without an advertisement.
  bool GetAdsCurrentlyDisabledForSpender() const;
  bool IsPlayerEligible(const EventConfig& event) const override;
  std::string GetEventCardIcon() const override { return "UNLIMITED_LIVES"; }
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  /// Lives that an advertisement pays for are offered only when there is one to watch.
  bool IsShown() const override;
  MetaGameMode ActiveMode() const override;
  std::string AnalyticsContext() const override;

  /// Claims and shows them.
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

  /// Once for each event; false when he has had them.
  bool GiveLives(const Event& event);
  static void ShowLives(const Event& event);

  bool _isAdAnswered = false;  // whether one is to be had is known
  Event _watchedFor;  // while an advertisement is shown; the event may be over before it closes
};
