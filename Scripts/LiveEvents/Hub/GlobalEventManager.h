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

/// The cards that the events hub lists, on two tabs, and which of them the player has seen.
class GlobalEventManager : public SingletonObject<GlobalEventManager> {
 public:
  /// Makes a card when the hub lists it. None if the event has nothing to show.
  using CardFactory = std::function<std::shared_ptr<BaseEventCardData>()>;
  using Cards = std::map<EventManagerEvent, CardFactory>;
  using SeenStates = std::map<EventManagerEvent, bool>;
  /// The hub's tabs.
  INNER_ENUM(Type, EventManager, PowerUps)

  /// The remote setting "eventMgr".
  struct Config {
    int RequiredLevel = -1;  ///< the hub exists once this level is won
    std::map<std::string, NoticePlacement> OverridingNoticePlacements;  ///< by configuration key
    RECORD(RequiredLevel, OverridingNoticePlacements)
  };

  GlobalEventManager();

  void SetOverrides(Config config) { _config = std::move(config); }
  NoticePlacement OverridingNoticePlacement(const std::string& configKey) const;
  /// Whether the player may use the hub.
  bool IsUserElegible() const;

  /// Adds, replaces or removes the card of one kind of event.
  void UpdateEvent(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  void UpdatePowerUp(EventManagerEvent type, bool eventActive, const CardFactory& cardFactory);
  const Cards& ActiveEvents() const { return _activeEvents; }
  const Cards& ActivePowerUps() const { return _activePowerUps; }

  /// Makes the cards of a tab, sorted.
  std::vector<std::shared_ptr<BaseEventCardData>> GenerateCardData(Type type) const;

  /// Whether the player has seen each kind of card on a tab.
  SeenStates GetSeenStates(Type type) const;
  /// A new kind is unseen, whatever `seenState` says. An ended one is forgotten.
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
