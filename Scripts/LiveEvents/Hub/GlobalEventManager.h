#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

struct AuthEvent;
struct ResetPlayerEvent;

/// What the events hub lists: a card for each running event, on two tabs. It remembers which of
/// them the player has seen.
class GlobalEventManager : public SingletonObject<GlobalEventManager> {
 public:
  /// A card is made when the hub shows it; none for an event that has nothing to show just then.
  using CardFactory = std::function<std::shared_ptr<BaseEventCardData>()>;
  using Cards = std::map<EventManagerEvent, CardFactory>;
  using SeenStates = std::map<EventManagerEvent, bool>;
  /// The hub's tabs.
  INNER_ENUM(Type, EventManager, PowerUps)

  /// The remote setting "eventMgr".
  struct Config {
    int RequiredLevel = -1;  ///< the highest one won, from which on there is a hub
    std::map<std::string, NoticePlacement> OverridingNoticePlacements;  ///< by configuration key
    RECORD(RequiredLevel, OverridingNoticePlacements)
  };

  GlobalEventManager();

  void SetOverrides(Config config) { _config = std::move(config); }
  NoticePlacement OverridingNoticePlacement(const std::string& configKey) const;
  /// The player may use the hub.
  bool IsUserElegible() const;

  /// They add, replace or remove the card of one kind of event.
  void UpdateEvent(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  void UpdatePowerUp(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  const Cards& ActiveEvents() const { return _activeEvents; }
  const Cards& ActivePowerUps() const { return _activePowerUps; }

  /// The cards of a tab, made now, in their order.
  std::vector<std::shared_ptr<BaseEventCardData>> GenerateCardData(Type type) const;

  /// Whether the player has seen the kinds of cards that a tab has.
  SeenStates GetSeenStates(Type type) const;
  /// A kind that is new is unseen, whatever the caller says; one that has ended is forgotten.
  void UpdateSeenIconStates(EventManagerEvent type, bool eventActive, bool seenState);

 private:
  const Cards& CardsOf(Type type) const {
    return type == Type::EventManager ? _activeEvents : _activePowerUps;
  }
  void Update(Cards& cards, EventManagerEvent type, bool eventActive, const CardFactory& factory);
  void AddDailyCalendar();
  void OnAuthEvent(const AuthEvent& event);
  void OnPlayerReset(const ResetPlayerEvent& event);

  Config _config;
  Cards _activeEvents, _activePowerUps;
  SeenStates _seenStates;
};
