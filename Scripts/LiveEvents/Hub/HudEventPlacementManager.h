#pragma once

#include <optional>
#include <string>

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

class EventFamily;
class NoticesController;
struct BaseEventConfig;
struct CakeDecoratorEventUpdate;
struct TeamEventDataUpdate;

/// Keeps the announcements of all families of live events up to date: the notices of the map's
/// head-up display and the cards of the events hub.
class HudEventPlacementManager : public Component {
  FIELDS(Component, _noticesController)

 public:
  using NoticePlacement = ::NoticePlacement;

  /// Sets the announcement of the team event, whatever its rule says.
  struct GuildNoticeEvent : GameEvent {
    bool Enable = false;
  };

  /// Brings every family into line.
  void Init();
  static bool IsEventManagerEnabled() { return GlobalEventManager::Instance().IsUserElegible(); }
  /// Shows or removes one notice and its card, each where the family's placement has it.
  void UpdateEvt(const std::string& noticeClass, const EventFamily& manager, EventManagerEvent type,
                 bool isEnabled, const GlobalEventManager::CardFactory& cardFactory,
                 bool forceRefresh = false);

 protected:
  void OnActivated() override;

 private:
  /// What an update has told holds in place of what the family's manager says.
  struct Told {
    std::optional<const BaseEventConfig*> config;
    std::optional<bool> isEnabled;
  };
  void Place(EventManagerEvent type, Told told);

  template <class Update, EventManagerEvent Type>
  void Follow();
  template <class Update, EventManagerEvent Type>
  void OnUpdate(const Update& update);
  void OnGuildEvent(const GuildNoticeEvent& event);
  void OnTeamEventDataUpdate(const TeamEventDataUpdate& update);
  void OnCakeDecoratorEvent(const CakeDecoratorEventUpdate& update);

  Ref<NoticesController> _noticesController;
};
