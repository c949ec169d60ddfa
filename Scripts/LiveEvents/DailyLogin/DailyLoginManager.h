#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Data/Record/OwedPresent.h"
#include "Scripts/LiveEvents/DailyLogin/DailyCalendarStatus.h"

struct AppEvent;
struct ApplicationRestartEvent;
struct AuthEvent;
struct EconomyDataLoadedEvent;
struct StartupCompleteEvent;

/// Gives a present for each day on which the player plays, by a calendar that the back end keeps.
/// The reply to a start brings its status and opens the popup, once a day. If a session goes past
/// midnight, the manager asks for the next present. `GameManager` owns it.
class DailyLoginManager : public Counted {
 public:
  static DailyLoginManager& Instance();

  DailyLoginManager();

  /// The latest status of this session, if any.
  const std::optional<DailyCalendarStatus>& CalendarLoginStatus() const { return _status; }
  /// The calendar that the player is in. They finish it even if another type has been set.
  DailyCalendarType CurrentCalendaryType() const;

  void SetDailyCalendarType(const std::string& text);
  /// Sets other presents for single days, as JSON. Throws if the text is no JSON.
  void SetRewardsOverride(const std::string& json);
  void OnDailyCalendarRewardReceived(const Value& status);
  /// Queues the calendar's popup.
  void ClaimDailyLoginReward();
  void ResetDailyCalendarData() { Take({}); }

 private:
  using RewardsOverride = std::map<std::string, RewardMap>;

  void Take(const Value& status);
  void TryApplyRewardsOverrides();
  bool HasRewards() const;
  void Offer();
  void OnEconomyLoaded(const EconomyDataLoadedEvent& event);
  void OnClaim();
  Task<> AskOnNewDays();
  void OnStartupComplete(const StartupCompleteEvent& event);
  void OnAppEvent(const AppEvent& event);
  void OnRestart(const ApplicationRestartEvent& event);
  void OnAuthEvent(const AuthEvent& event);

  std::optional<DailyCalendarStatus> _status;
  bool _isOwed = false;  // today's present is not paid yet
  OwedPresent _present{"UnpaidLogin"};
  Task<> _asking;
  DailyCalendarType _wantedType = DailyCalendarType::SEVENDAY;
  RewardsOverride _dailyRewardsOverride;  // by the day's number
};
