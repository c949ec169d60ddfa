#include "Scripts/Map/Hud/MapHUD.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/LiveEvents/Hub/HudEventPlacementManager.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/Map/Hud/PlayButton.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(MapHUD)

namespace {

/// Whether there are cakes to look at.
bool HasKitchen() {
  return GameManager::Exists() && CakeDecoratorEventManager::Instance().HasKitchen();
}

}  // namespace

void MapHUD::OnActivated() {
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerDataLoaded);
  Events::AddListenerWhileActive(this, &MapHUD::OnInventoryUpdated);
  Events::AddListenerWhileActive(this, &MapHUD::OnToggleArrow);
  Events::AddListenerWhileActive(this, &MapHUD::OnPopupEvent);
  Events::AddListenerWhileActive(this, &MapHUD::OnLeagueUpdate);
  Events::AddListenerWhileActive(this, &MapHUD::OnStartupComplete);
  Events::AddListenerWhileActive(this, &MapHUD::OnNewMailItems);
  Events::AddListenerWhileActive(this, &MapHUD::OnTeamMessageUpdated);
  Events::AddListenerWhileActive(this, &MapHUD::OnAuthEvent);
  Events::AddListenerWhileActive(this, &MapHUD::OnCakeUpdate);
  Events::AddListenerWhileActive(this, &MapHUD::OnTurned);
  // Also while hidden: the last level is won on a board.
  Events::AddListener(this, &MapHUD::ReachedEndOfContent);
  RefreshGuildButton();
  RefreshMapButton(false);
  RefreshEventManager();
  EnableInventoryUpdates(true);
  UpdateHUD(true);
  _noticesController->Init();
  _hudPlacementManager->Init();
}

void MapHUD::UpdateHUD(bool updateBadges) {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  RefreshGuildButton();
  RefreshPlayButton();
  RefreshFTUEArrows();
  UpdateCounters();
  if (updateBadges) RefreshBadges();
  RefreshCakeDecoratorElements();
}

void MapHUD::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  UpdateNewTaskIcon(false);
  UpdateNewGuildIcon(false);
  RefreshGuildButton();
  RefreshMapButton(false);
  RefreshEventManager();
}

// Buttons that come and go.

void MapHUD::RefreshGuildButton() {
  using enum FeatureGates::FeatureType;
  bool mayJoin =
      !IsFeatureOn(FORCE_ENROLL_IN_TEAM) ||
      (PlayerPersistenceManager::IsPlayerLoaded() && PlayerRecord().AutoJoinTeamAttempted);
  _guildButton->Object()->SetActive(IsFeatureOn(TEAM) && TeamManager::Instance().IsTeamUnlocked() &&
                                    mayJoin);
}

void MapHUD::RefreshMapButton(bool forceEnable) {
  bool hasLeftHome = PlayerPersistenceManager::IsPlayerLoaded() &&
                     IsQuestCompleted(WorldMapPopupController::MAP1_LAST_QUEST);
  _worldMapButton->Object()->SetActive(forceEnable || hasLeftHome || HasKitchen());
}

void MapHUD::RefreshEventManager() {
  bool hasHub = GlobalEventManager::Instance().IsUserElegible();
  _eventManager->SetActive(hasHub);
  _powerUps->SetActive(hasHub);
}

bool MapHUD::CanShowCakeDecoratorIcon() const {
  if (!PlayerPersistenceManager::IsPlayerLoaded() || !GameManager::Exists()) return false;
  const CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
  return !IsFtueCompleted("FTUE_CakeDecorator_WorldMap") && cakes.IsCurrentEventUnlocked() &&
         cakes.HasKitchen() && cakes.CurrentEpisodeExists();
}

void MapHUD::RefreshCakeDecoratorElements() {
  if (_cakeIconOnWorldMapButton)
    _cakeIconOnWorldMapButton->SetActive(CanShowCakeDecoratorIcon() && !_cakeDecoratorIconClicked);
}

// Showing and hiding.

void MapHUD::ShowMapHUDUI(bool enabled) {
  ShowBottomUI(enabled);
  ShowTopUI(enabled, true);
  ShowNoticesUI(enabled);
}

void MapHUD::ShowTopUI(bool enabled, bool isInteractable) {
  _topHUDAnimator->SetBool("active", enabled);
  SetTopBarButtonsInteractable(isInteractable);
}

void MapHUD::ShowBottomUI(bool enabled) {
  _bottomHUDAnimator->SetBool("active", enabled);
  if (enabled) {
    RefreshFTUEArrows();
    if (PlayerPersistenceManager::IsPlayerLoaded()) RefreshBadges();
    return;
  }
  HideArrows();
  UpdateNewTaskIcon(false);
  UpdateNewGuildIcon(false);
}

void MapHUD::ShowNoticesUI(bool enabled) {
  if (_noticesAnimator->IsActive()) _noticesAnimator->SetBool("active", enabled);
  if (!enabled) return;
  _hudPlacementManager->Init();
  _noticesController->RegisterAllNotices();
}

bool MapHUD::TopUIVisible() const { return IsActive() && _topHUDAnimator->IsIn("Idle"); }

void MapHUD::ScrimTopBar(bool scrim, bool leftGroup, bool rightGroup, bool isInteractable,
                         const Ref<SceneObject>& objectToAttachTo) {
  Ref<SceneObject> part = leftGroup && rightGroup ? _topHUDAnimator->Object()
                          : leftGroup             ? _topLeftHUDGroup
                                                  : _topRightHUDGroup;
  Scrim(part, scrim, isInteractable, objectToAttachTo);
}

void MapHUD::ScrimStarsButton(bool scrim, bool isInteractable,
                              const Ref<SceneObject>& objectToAttachTo) {
  Scrim(_starsButton->Object(), scrim, isInteractable, objectToAttachTo);
}

void MapHUD::Scrim(const Ref<SceneObject>& part, bool scrim, bool isInteractable,
                   const Ref<SceneObject>& objectToAttachTo) {
  ScrimController::Instance()->SetLifted(part, scrim, objectToAttachTo);
  if (isInteractable)
    _topBar.WakeLate(Bind([this] { EnableTopBarButtons(); }));
  else
    SetTopBarButtonsInteractable(false);
}
