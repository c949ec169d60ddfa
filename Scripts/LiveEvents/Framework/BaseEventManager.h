#pragma once

#include "Scripts/LiveEvents/Framework/EventFamily.h"

/// Runs the events of one family, one at a time; `Config` is the family's own kind of
/// configuration.
///   TeaPartyEventManager::TeaPartyEventManager()
///       : BaseEventManager(EventTraitsOf<TeaPartyEventConfig>(
///             {.configKey = "teaPartyEventConfig", .feature = TEA_PARTY_EVENT})) {}
/// `Family` is a base class that several families share, such as `ILadderEventManager`.
template <class Config, class Family = EventFamily>
class BaseEventManager : public Family {
 public:
  using Family::Family;

  std::shared_ptr<const Config> CurrentEvent() const { return Typed(this->BaseCurrentEvent()); }
  std::shared_ptr<const Config> NextEvent() const { return Typed(this->BaseNextEvent()); }
  /// For tests and tools.
  void SetCurrentEvent(std::shared_ptr<const Config> event) {
    this->SetNextEvent(event);
    this->MakeCurrent(event);
  }

 protected:
  static std::shared_ptr<const Config> Typed(const EventConfig& event) {
    return std::static_pointer_cast<const Config>(event);
  }
};
