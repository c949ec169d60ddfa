#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Core/TimeSpan.h"

struct AppEvent;
struct ApplicationRestartEvent;

/// A clock that runs out. `TerminateClock` ends it early.
class PlayerClock {
 public:
  PlayerClock(std::function<void()> onClockEnds, TimeSpan duration, std::int64_t currentEpoch)
      : _onClockEnds(std::move(onClockEnds)), _endTime(currentEpoch + duration.milliseconds) {}

  bool IsEnded(std::int64_t currentEpoch) const { return currentEpoch >= _endTime; }
  void Ends() const {
    if (_onClockEnds) _onClockEnds();
  }

 private:
  std::function<void()> _onClockEnds;
  std::int64_t _endTime;
};

/// The game's time: the server's, so that changing the device's clock gains nothing. Instants are
/// milliseconds since 1970-01-01 UTC. Also runs clocks that call back, and writes remaining and
/// elapsed times as the interface shows them.
class PlayerClockManager : public SceneSingleton<PlayerClockManager> {
  FIELDS(SceneSingleton<PlayerClockManager>)

 public:
  /// Where a remaining time is shown, which decides its form.
  INNER_ENUM(FormatTimeType, SALEHUD, SALEPOPUP, EVENTHUD, EVENTPOPUP)

  static void UpdateTimestamp(std::int64_t millisFromEpoch);
  static std::int64_t CurrentEpoch();
  /// Negative if the instant has passed.
  static TimeSpan TimeLeftUntil(std::int64_t millisFromEpoch);

  static std::string FormatTimeRemaining(FormatTimeType type, TimeSpan remaining);
  /// The seconds for which the text of `FormatTimeRemaining` stays the same.
  static double GetNextUpdatePeriod(FormatTimeType type, TimeSpan remaining);
  /// Ends when the text of `FormatTimeRemaining` changes. Time in the background counts, too.
  static Task<> UntilTextChanges(FormatTimeType type, TimeSpan remaining);
  static std::string GetFormattedTimeLeftForLives(std::int64_t endTimeMillisFromEpoch);
  static std::string GetFormattedTimeLeftForBoosters(std::int64_t endTimeMillisFromEpoch);
  static std::string GetDaysRemainingInEvent(std::int64_t endTimeUtc);
  static std::string GetUnlimitedLivesRewardTime(std::int64_t unlimitedLivesMillis, bool shortMin);
  static std::string GetUnlimitedLivesRewardHours(std::int64_t unlimitedLivesMillis);
  static std::string GetFormattedTimeLapsedMessage(std::int64_t timeMillsFromEpoch);
  static std::string GetTimeRemainingUntil12NoonPSTNextTuesday();

  /// Calls back soon after the end, perhaps at once.
  std::shared_ptr<PlayerClock> CreateClock(TimeSpan duration, std::function<void()> onClockEnds);
  /// Ends a clock without calling back. Ignores clocks that have ended.
  void TerminateClock(const std::shared_ptr<PlayerClock>& clock);
  void TerminateAllClocks();

 protected:
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  Task<> Watch(std::shared_ptr<PlayerClock> clock);
  void OnAppEvent(const AppEvent& event);
  void OnApplicationRestart(const ApplicationRestartEvent& event);

  std::map<std::shared_ptr<PlayerClock>, Task<>> _playerClocks;
};
