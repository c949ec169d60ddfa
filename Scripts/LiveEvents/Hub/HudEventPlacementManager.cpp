#include "Scripts/LiveEvents/Hub/HudEventPlacementManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(HudEventPlacementManager)

void HudEventPlacementManager::OnActivated() {
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnFamilyUpdate);
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnGuildEvent);
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnTeamEventDataUpdate);
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnCakeDecoratorEvent);
}

void HudEventPlacementManager::Init() {
  for (const Ref<EventFamily>& family : PlayerEventManager::All(&FamilyPlaces::notice))
    Place(*family, {});
  OnCakeDecoratorEvent({});
}

void HudEventPlacementManager::OnFamilyUpdate(const EventFamilyUpdate& update) {
  Place(*update.Family, {.config = update.RelatedEventConfig.get()});
}

void HudEventPlacementManager::Place(const EventFamily& family, Told told) {
  if (!family.Traits().hubKind) return;
  const BaseEventConfig* config = told.config.value_or(family.BaseCurrentEvent().get());
  bool isEnabled = told.isEnabled ? *told.isEnabled : family.IsShown();
  UpdateEvt(family, AnnouncementRules::AnnouncementOf(family.Traits(), config, isEnabled));
}

void HudEventPlacementManager::UpdateEvt(const EventFamily& manager,
                                         const AnnouncementRules::Announcement& announcement) {
  NoticePlacement placement = manager.GetOverridingNoticePlacement();
  if (placement == NoticePlacement::Undefined) placement = manager.GetNoticePlacement();
  auto places = AnnouncementRules::PlacesOf(placement, IsEventManagerEnabled());
  const auto& [notices, isEnabled] = announcement;
  if (places.notice) {
    for (const auto& [noticeClass, kind] : notices)
      _noticesController->TryInitAndTransitionNotice(noticeClass, kind, {.enable = isEnabled});
  }
  GlobalEventManager& hub = GlobalEventManager::Instance();
  auto makeCard = [family = Ref(&manager)] { return family ? family->GetCardInfo() : nullptr; };
  EventManagerEvent kind = *manager.Traits().hubKind;
  if (places.eventCard) hub.UpdateEvent(kind, isEnabled, makeCard);
  if (places.powerUpCard) hub.UpdatePowerUp(kind, isEnabled, makeCard);
  // An event may begin while the player is on the map.
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->UpdateNewEventManagerIcon();
}

void HudEventPlacementManager::OnGuildEvent(const GuildNoticeEvent& event) {
  if (Ref<EventFamily> orders = PlayerEventManager::Get<TeamEventManager>())
    Place(*orders, {.isEnabled = event.Enable});
}

void HudEventPlacementManager::OnTeamEventDataUpdate(const TeamEventDataUpdate&) {
  if (Ref<EventFamily> orders = PlayerEventManager::Get<TeamEventManager>()) Place(*orders, {});
}

// The cake decorator has no card, and no remote placement.
void HudEventPlacementManager::OnCakeDecoratorEvent(const CakeDecoratorEventUpdate&) {
  if (!GameManager::Exists()) return;
  CakeDecoratorEventManager& manager = CakeDecoratorEventManager::Instance();
  // Also while the kitchen is still closed to the player, and has no notice.
  if (manager.HasConfig() && manager.EpisodeIndex() > 0) manager.DownloadAhead();
  if (manager.GetNoticePlacement() != NoticePlacement::HUD && IsEventManagerEnabled()) return;
  _noticesController->TryInitAndTransitionNotice(
      "CakeDecoratorEventNotice", NoticesController::EventType::CakeDecoratorNotice,
      {.enable = manager.HasConfig() && manager.IsCurrentEventUnlocked()});
}
