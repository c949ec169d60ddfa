#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/AdReward.h"
#include "Scripts/App/Core/Events.h"

/// Places where an advertisement can be shown. All but the interstitial pay a reward.
ENUM(AdPlacement, NONE, LIVES, MOVES, QUEST, PREGAME, POSTGAME, POSTWIN_INTERSTITIAL,
     PLAYER_ACTIVATED_UNLIMITED_LIVES_EVENT, DAILY_CALENDAR, GAMEBOARD_BOOSTERS,
     POST_LEVEL_SEQUENCE, PLAY_BUTTON, STORE_ITEM)

/// An advertisement's state from the kit, for `AdsManager`.
struct AdStatusEvent : GameEvent {
  INNER_ENUM(Status, NONE, READY, OPENED, CLICKED, CLOSED, REWARD_EARNED, ERROR_LOAD, ERROR_DISPLAY)
  std::string AdType;
  Status AdStatus = Status::NONE;
  std::string AdSource;  ///< the network that served it
  ::AdPlacement AdPlacement = ::AdPlacement::NONE;
  int ErrorCode = 0;  ///< from the kit
};

/// The new state of a placement's advertisement, for the interface.
struct AdsManagerUpdateEvent : GameEvent {
  INNER_ENUM(Status, NONE, READY, OPENED, REWARDED, CLOSED, ERROR_LOAD, ERROR_DISPLAY)
  ::AdPlacement AdPlacement = ::AdPlacement::NONE;
  Status AdStatus = Status::NONE;
  /// A random reward is drawn for each event. Only that of the `REWARDED` event is paid.
  AdReward rewardMap;

  /// 0 if the reward has none of it.
  int RewardAmount(const std::string& key) const;
  std::string ToString() const;
};
