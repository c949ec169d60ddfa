#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

/// Places where an advertisement can be shown. All but the interstitial pay a reward.
ENUM(AdPlacement, NONE, LIVES, MOVES, QUEST, PREGAME, POSTGAME, POSTWIN_INTERSTITIAL,
     PLAYER_ACTIVATED_UNLIMITED_LIVES_EVENT, DAILY_CALENDAR, GAMEBOARD_BOOSTERS,
     POST_LEVEL_SEQUENCE, PLAY_BUTTON, STORE_ITEM)

/// What an advertisement pays, as amounts by key.
using AdReward = std::map<std::string, std::int64_t>;

/// The advertisement of a placement is in another state.
struct AdsManagerUpdateEvent : GameEvent {
  INNER_ENUM(Status, NONE, READY, OPENED, REWARDED, CLOSED, ERROR_LOAD, ERROR_DISPLAY)
  ::AdPlacement AdPlacement = ::AdPlacement::NONE;
  Status AdStatus = Status::NONE;
  AdReward rewardMap;

  /// 0 of what it does not pay.
  int RewardAmount(const std::string& key) const;
};

/// A row that offers an advertisement has been pressed.
struct AdListItemPressedEvent : GameEvent {};

/// Loads and shows advertisements. The application root owns it. No service delivers any yet: it
/// has only those that tests and tools give it.
class AdsManager : public Counted {
 public:
  void Init() {}
  static bool IsReady();
  /// One that is loaded already is reported before this returns.
  void RequestAd(AdPlacement placement);
  bool IsAdReady(AdPlacement placement, bool silent) const { return _loaded.contains(placement); }
  /// Does nothing, and tells nothing, when none is ready.
  void ShowAd(AdPlacement placement);
  bool IsInterstitialAdOnCooldown() const { return false; }

  // In the service's place.
  /// Makes the manager ready, with one advertisement for the placement.
  void Supply(AdPlacement placement, AdReward reward);
  /// `NONE` while no advertisement runs.
  AdPlacement Showing() const { return _showing; }
  /// Tells of the running one; it is over when it has closed or failed.
  void Report(AdsManagerUpdateEvent::Status status);

 private:
  bool _isReady = false;
  std::map<AdPlacement, AdReward> _loaded;
  AdPlacement _showing = AdPlacement::NONE;
  AdReward _reward;  // of the running one
};
