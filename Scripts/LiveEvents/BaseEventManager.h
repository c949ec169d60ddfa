#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

struct BaseEventCardData;

ENUM(LiveOpsEventType, League, Ladder, Progress, BonusRocket, BonusLava, BonusSprinkle,
     BonusHoliday, HotStreak, Team, SinglePlayerLeague, TenLayerLadder, Unlimited, BakingPass,
     GlobalTeamLeaderboard, FirstTryTreasures, CakeDecorator)

/// When and how one timed event runs.
struct BaseEventConfig {
  std::string Id;
  std::int64_t StartTimeUtc = 0, EndTimeUtc = 0;  ///< in milliseconds since 1970
  int EventVariant = 0;

  bool IsExpired() const;
};

/// What the managers of all families of events have in common.
class EventFamily : public Counted {
 public:
  /// Names the family in remote settings.
  virtual std::string ConfigKey() const { return {}; }
  virtual NoticePlacement GetNoticePlacement() const { return NoticePlacement::Undefined; }
  /// What remote settings put in its place; `Undefined` when they do not.
  NoticePlacement GetOverridingNoticePlacement() const;
  virtual std::shared_ptr<BaseEventCardData> GetCardInfo() const { return nullptr; }

  /// None when no event of the family concerns the player.
  virtual const BaseEventConfig* BaseCurrentEvent() const = 0;
  /// The first that has not begun; none when none is known.
  virtual const BaseEventConfig* GetEventAfterCurrent() const = 0;
  /// The running one, or else the one to come.
  const BaseEventConfig* BaseNextEvent() const {
    return IsEventActive() ? BaseCurrentEvent() : GetEventAfterCurrent();
  }
  virtual bool IsPlayerEligible(const BaseEventConfig* event) const { return event != nullptr; }
  virtual bool IsEventActive() const = 0;
  /// The event is shown to a player who cannot take part yet.
  virtual bool IsPreviewActive() const { return false; }
  virtual bool HasPlayerCompletedEvent() const = 0;

  /// What giving up the running level would cost. No family counts that yet: it is what tests and
  /// tools have put at stake.
  virtual RewardMap GetItemsLost() const { return _atStake; }
  void PutAtStake(RewardMap items) { _atStake = std::move(items); }

 protected:
  int AmountAtStake() const { return _atStake.empty() ? 0 : _atStake.begin()->second; }

 private:
  RewardMap _atStake;
};

/// Runs the events of one family, one at a time.
template <class Config>
class BaseEventManager : public EventFamily {
 public:
  const std::shared_ptr<const Config>& CurrentEvent() const { return _currentEvent; }
  void SetCurrentEvent(std::shared_ptr<const Config> event) { _currentEvent = std::move(event); }
  const BaseEventConfig* BaseCurrentEvent() const override { return _currentEvent.get(); }
  void SetEventAfterCurrent(std::shared_ptr<const Config> event) {
    _eventAfterCurrent = std::move(event);
  }
  const Config* GetEventAfterCurrent() const override { return _eventAfterCurrent.get(); }
  bool IsEventActive() const override { return _currentEvent && !_currentEvent->IsExpired(); }
  bool HasPlayerCompletedEvent() const override { return false; }

 private:
  std::shared_ptr<const Config> _currentEvent, _eventAfterCurrent;
};
