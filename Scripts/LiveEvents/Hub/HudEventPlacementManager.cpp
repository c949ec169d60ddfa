#include "Scripts/LiveEvents/Hub/HudEventPlacementManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Hub/AnnouncementRules.h"
#include "Scripts/LiveEvents/Hub/EventNotices.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(HudEventPlacementManager)

namespace {

/// Lives that an advertisement pays for are offered only when there is one to watch.
bool WhileLivesCanBeHad(const EventFamily& family) {
  const auto& manager = static_cast<const UnlimitedEventManager&>(family);
  return manager.IsEventActive() && (manager.GetAdsCurrentlyDisabledForSpender() ||
                                     !manager.CurrentEvent()->IsAdReward || manager.IsAdReady);
}

bool WhileOrdersAreLeft(const EventFamily& family) {
  const auto& manager = static_cast<const TeamEventManager&>(family);
  const TeamManager& teams = TeamManager::Instance();
  return teams.HasTeam() && manager.IsEventActive() &&
         (TeamEventDataExtensions::GetRemainingTaskCount(teams.TeamEventData().get()) > 0 ||
          manager.CurrentEvent()->ActiveTask);
}

template <class Manager>
Ref<EventFamily> ManagerOf() {
  return PlayerEventManager::Get<Manager>();
}

struct AnnouncedFamily {
  EventManagerEvent type;
  Ref<EventFamily> (*manager)();
  bool (*isEnabled)(const EventFamily&);
};

const auto AnnouncedFamilies = [] {
  using enum EventManagerEvent;
  using namespace AnnouncementRules;
  return std::to_array<AnnouncedFamily>({
      {CupcakeLeague, ManagerOf<LeagueEventManager>, WhileActive},
      {Ladder, ManagerOf<LadderEventManager>, UntilCompleted},
      {TenLayerLadder, ManagerOf<TenLayerLadderEventManager>, UntilCompleted},
      {Progress, ManagerOf<ProgressEventManager>, UntilCompleted},
      {Hotstreak, ManagerOf<HotStreakEventManager>, FromPreviewOn},
      {Unlimited, ManagerOf<UnlimitedEventManager>, WhileLivesCanBeHad},
      {BakeOffLeague, ManagerOf<SinglePlayerLeagueEventManager>, UntilRewardClaimed},
      {Team, ManagerOf<TeamEventManager>, WhileOrdersAreLeft},
      {BakingPass, ManagerOf<SeasonPassEventManager>, UntilCompleted},
      {FirstTryTreasures, ManagerOf<FirstTryTreasuresEventManager>, UntilCompleted},
      {InfiniteStreakLeague, ManagerOf<InfiniteStreakLeagueEventManager>, UntilRewardClaimed},
  });
}();

}  // namespace

template <class Update, EventManagerEvent Type>
void HudEventPlacementManager::Follow() {
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnUpdate<Update, Type>);
}

template <class Update, EventManagerEvent Type>
void HudEventPlacementManager::OnUpdate(const Update& update) {
  Place(Type, {.config = update.RelatedEventConfig.get()});
}

void HudEventPlacementManager::OnActivated() {
  using enum EventManagerEvent;
  Follow<LeagueEventUpdate, CupcakeLeague>();
  Follow<LadderEventUpdate, Ladder>();
  Follow<TenLayerLadderEventUpdate, TenLayerLadder>();
  Follow<ProgressEventUpdate, Progress>();
  Follow<HotStreakEventUpdate, Hotstreak>();
  Follow<UnlimitedEventUpdate, Unlimited>();
  Follow<SinglePlayerLeagueEventUpdate, BakeOffLeague>();
  Follow<SeasonPassEventUpdate, BakingPass>();
  Follow<FirstTryTreasuresEventUpdate, FirstTryTreasures>();
  Follow<InfiniteStreakLeagueEventUpdate, InfiniteStreakLeague>();
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnGuildEvent);
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnTeamEventDataUpdate);
  Events::AddListenerWhileActive(this, &HudEventPlacementManager::OnCakeDecoratorEvent);
}

void HudEventPlacementManager::Init() {
  for (const AnnouncedFamily& family : AnnouncedFamilies) Place(family.type, {});
  OnCakeDecoratorEvent({});
}

void HudEventPlacementManager::Place(EventManagerEvent type, Told told) {
  const AnnouncedFamily& family =
      *std::ranges::find(AnnouncedFamilies, type, &AnnouncedFamily::type);
  Ref<EventFamily> manager = family.manager();
  if (!manager) return;
  auto cardFactory = [manager] { return manager ? manager->GetCardInfo() : nullptr; };
  const BaseEventConfig* config = told.config.value_or(manager->BaseCurrentEvent().get());
  bool isEnabled = told.isEnabled ? *told.isEnabled : family.isEnabled(*manager);
  for (const auto& announcement : AnnouncementRules::AnnouncementsOf(type, config, isEnabled))
    UpdateEvt(announcement.noticeClass, *manager, type, announcement.isEnabled, cardFactory);
}

void HudEventPlacementManager::UpdateEvt(const std::string& noticeClass, const EventFamily& manager,
                                         EventManagerEvent type, bool isEnabled,
                                         const GlobalEventManager::CardFactory& cardFactory,
                                         bool forceRefresh) {
  NoticePlacement placement = manager.GetOverridingNoticePlacement();
  if (placement == NoticePlacement::Undefined) placement = manager.GetNoticePlacement();
  auto places = AnnouncementRules::PlacesOf(placement, IsEventManagerEnabled());
  if (places.notice) {
    _noticesController->TryInitAndTransitionNotice(
        noticeClass, type, {.enable = isEnabled, .forceRefreshExisting = forceRefresh});
  }
  GlobalEventManager& hub = GlobalEventManager::Instance();
  if (places.eventCard) hub.UpdateEvent(type, isEnabled, cardFactory);
  if (places.powerUpCard) hub.UpdatePowerUp(type, isEnabled, cardFactory);
  // An event may begin while the player is on the map.
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->UpdateNewEventManagerIcon();
}

void HudEventPlacementManager::OnGuildEvent(const GuildNoticeEvent& event) {
  Place(EventManagerEvent::Team, {.isEnabled = event.Enable});
}

void HudEventPlacementManager::OnTeamEventDataUpdate(const TeamEventDataUpdate&) {
  Place(EventManagerEvent::Team, {});
}

// It has no card, and no remote setting moves it.
void HudEventPlacementManager::OnCakeDecoratorEvent(const CakeDecoratorEventUpdate&) {
  if (!GameManager::Exists()) return;
  const CakeDecoratorEventManager& manager = GameManager::Instance()->CakeDecoratorEventManager();
  if (manager.GetNoticePlacement() != NoticePlacement::HUD && IsEventManagerEnabled()) return;
  constexpr auto Type = EventManagerEvent::CakeDecorator;
  _noticesController->TryInitAndTransitionNotice(
      EventNotices::ClassesOf(Type).front(), Type,
      {.enable = manager.HasConfig() && manager.IsCurrentEventUnlocked()});
}
