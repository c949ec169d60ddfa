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

/// A present for each day on which the player looks in, along a calendar that the back end keeps:
/// the start-up record brings its status, and with it the popup in which he claims, once a day; who
/// plays on into the next one is told of it then.
/// `GameManager` owns it.
class DailyLoginManager : public Counted {
 public:
  DailyLoginManager();

  /// The last one of this run of the game; none when it has been forgotten.
  const std::optional<DailyCalendarStatus>& CalendarLoginStatus() const { return _status; }
  /// The one that the player is in: he finishes it, though another one may be wanted by now.
  DailyCalendarType CurrentCalendaryType() const;

  void SetDailyCalendarType(const std::string& text);
  /// Other presents for single days, as JSON. Throws for a text that is none.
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
  bool _isOwed = false;  // what the status pays
  OwedPresent _present{"UnpaidLogin"};
  Task<> _asking;
  DailyCalendarType _wantedType = DailyCalendarType::SEVENDAY;
  RewardsOverride _dailyRewardsOverride;  // by the day's number
};
