#pragma once

#include <map>
#include <string_view>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"

struct ApplicationRestartEvent;

/// Switches that turn whole features off. A feature without one is on. `GameManager` owns it.
class FeatureGates : public Counted {
 public:
  /// Remote configuration names them: "feature_enabled_ADS".
  INNER_ENUM(FeatureType, EVENTS = 4, ADS, FREE_LIFE_REFILL, INCENTIVIZED_FB_CONNECT, SOCIAL_HUB,
             DAILY_CALENDAR, HARD_LEVEL_FLAG = 11, INCENTIVIZED_FB_LIKE = 13, USE_HTTP_CLIENT = 15,
             SORT_STORE_INVERSE, DISPLAY_HOLIDAY_BUNDLES_IN_STORE, ITEM_SELECT_FTUE = 20,
             LADDER_LEVEL_LOGGING = 22, IAP_SALE_EVENT, IAP_SALE_EVENT_NOTIFICATIONS, TEAM,
             EVENT_MANAGER, STARTER_BUNDLE_V2 = 31, LEAGUE_NEW_FTUE, TRACK_FB_REVENUE,
             EXTRA_MOVES_FTUE, EXTRA_MOVES_FTUE_REPEAT, TAP_TO_VIEW_BOARD, PRE_FAIL_X,
             PROGRESS_EVENT = 39, BONUS_EVENT, HOT_STREAK_EVENT, UNLIMITED_EVENT, LADDER_EVENT,
             TEN_LAYER_LADDER_EVENT, LEAGUE_EVENT, SINGLE_PLAYER_LEAGUE_EVENT, TEAM_EVENT,
             PROGRESS_NOTIFICATIONS, BONUS_NOTIFICATIONS, HOT_STREAK_NOTIFICATIONS,
             UNLIMITED_NOTIFICATIONS, LADDER_NOTIFICATIONS, TEN_LAYER_LADDER_NOTIFICATIONS,
             LEAGUE_NOTIFICATIONS, SINGLE_PLAYER_LEAGUE_NOTIFICATIONS, TEAM_EVENT_NOTIFICATIONS,
             WELCOME_BACK, OUT_OF_COINS_DEAL, EASY_LEVELS_AFTER_PURCHASE, PLAYER_PROFILE_PIC,
             CUPCAKE_REWARD_MAIL, BAKING_PASS_EVENT, BAKING_PASS_NOTIFICATIONS, LAPSED_PAYER_SALE,
             GLOBAL_LEADERBOARD_EVENT, GLOBAL_LEADERBOARD_NOTIFICATIONS, OUT_OF_MOVES_BONUS,
             FORCE_ENROLL_IN_TEAM, FIRST_TRY_TREASURES_EVENT, FIRST_TRY_TREASURES_NOTIFICATIONS,
             POST_LEVEL_NEXT_BUTTON, POST_LEVEL_2X_AD, LANDSCAPE_MODE, INFINITE_STREAK_LEAGUE_EVENT,
             INFINITE_STREAK_LEAGUE_NOTIFICATIONS, TEXT_CRM_POPUP, CAKE_DECORATOR_EVENT,
             CAKE_DECORATOR_EVENT_NOTIFICATIONS)

  static FeatureGates& Instance();

  FeatureGates();
  ~FeatureGates() override;

  bool IsFeatureDisabled(FeatureType feature) const;
  void SetFeatureEnabled(FeatureType feature, bool enabled);
  /// Takes the feature's exact name or its number. Logs any other text.
  void SetExperimentFeatureGate(std::string_view featureStr, bool isEnabled);

  /// Whether remote configuration has set any switch.
  bool IsLoaded() const { return !_experimentFeatureGates.empty(); }
  void Clear() { _experimentFeatureGates.clear(); }

 private:
  void HandleAppRestart(const ApplicationRestartEvent&) { Clear(); }

  std::map<FeatureType, bool> _experimentFeatureGates;
};
