#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LiveEvents/EventManagerEvent.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

struct BaseEventCardData;

/// What the events hub lists: a card for each running event, on two tabs.
class GlobalEventManager : public SingletonObject<GlobalEventManager> {
 public:
  /// A card is made when the hub shows it.
  using CardFactory = std::function<std::shared_ptr<BaseEventCardData>()>;
  using Cards = std::map<EventManagerEvent, CardFactory>;
  /// The hub's tabs.
  INNER_ENUM(Type, EventManager, PowerUps)

  struct Config {
    int RequiredLevel = -1;
    std::map<std::string, NoticePlacement> OverridingNoticePlacements;  ///< by configuration key
  };

  void SetOverrides(Config config) { _config = std::move(config); }
  NoticePlacement OverridingNoticePlacement(const std::string& configKey) const;
  /// The player may use the hub.
  bool IsUserElegible() const;

  void UpdateEvent(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  void UpdatePowerUp(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  /// Whether the player has seen each card of a tab; no hub shows them yet.
  std::map<EventManagerEvent, bool> GetSeenStates(Type type) const;
  const Cards& EventCards() const { return _eventCards; }
  const Cards& PowerUpCards() const { return _powerUpCards; }

 private:
  Config _config;
  Cards _eventCards, _powerUpCards;
};
