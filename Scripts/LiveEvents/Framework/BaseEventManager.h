#pragma once

#include "Scripts/LiveEvents/Framework/EventFamily.h"

/// Runs the events of one family, one at a time; `Config` is the family's own kind of
/// configuration.
///   HotStreakEventManager::HotStreakEventManager()
///       : BaseEventManager(EventTraitsOf<HotStreakEventConfig, HotStreakEventUpdate>(
///             "hotStreakEventConfig", HOT_STREAK_EVENT, NoticePlacement::EventManager)) {}
template <class Config>
class BaseEventManager : public EventFamily {
 public:
  using EventFamily::EventFamily;

  std::shared_ptr<const Config> CurrentEvent() const { return Typed(BaseCurrentEvent()); }
  std::shared_ptr<const Config> NextEvent() const { return Typed(BaseNextEvent()); }
  /// For tests and tools, in the place of an intake.
  void SetCurrentEvent(std::shared_ptr<const Config> event) {
    SetNextEvent(event);
    MakeCurrent(event);
  }

 protected:
  static std::shared_ptr<const Config> Typed(const EventConfig& event) {
    return std::static_pointer_cast<const Config>(event);
  }
};
