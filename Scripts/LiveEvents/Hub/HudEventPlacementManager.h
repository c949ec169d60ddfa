#pragma once

#include <optional>

#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Hub/AnnouncementRules.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

class EventFamily;
class NoticesController;
struct BaseEventConfig;
struct CakeDecoratorEventUpdate;
struct EventFamilyUpdate;
struct TeamEventDataUpdate;

/// Keeps the announcements of all families of live events up to date: the notices of the map's
/// head-up display and the cards of the events hub.
class HudEventPlacementManager : public Component {
  FIELDS(Component, _noticesController)

 public:
  using NoticePlacement = ::NoticePlacement;

  /// Shows or hides the team event, whatever its family says.
  struct GuildNoticeEvent : GameEvent {
    bool Enable = false;
  };

  /// Updates the announcements of all families.
  void Init();
  static bool IsEventManagerEnabled() { return GlobalEventManager::Instance().IsUserElegible(); }
  /// Shows or removes a family's notices and its card, wherever its placement puts them.
  void UpdateEvt(const EventFamily& manager, const AnnouncementRules::Announcement& announcement);

 protected:
  void OnActivated() override;

 private:
  /// What an update says about an event. Overrides what the family's manager says.
  struct Told {
    std::optional<const BaseEventConfig*> config;
    std::optional<bool> isEnabled;
  };
  void Place(const EventFamily& family, Told told);

  void OnFamilyUpdate(const EventFamilyUpdate& update);
  void OnGuildEvent(const GuildNoticeEvent& event);
  void OnTeamEventDataUpdate(const TeamEventDataUpdate& update);
  void OnCakeDecoratorEvent(const CakeDecoratorEventUpdate& update);

  Ref<NoticesController> _noticesController;
};
