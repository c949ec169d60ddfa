// What the map's buttons open.

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManagerPopupController.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Quests/Chapters/CoreLoopPopupController.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Screens/GuildPreviewPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Settings/SettingsPopupController.h"

namespace {

/// Whether the player is free for what a button opens.
bool IsClear() { return UIManager::Exists() && UIManager::Instance()->IsHUDClear(); }

template <class Popup, class... Args>
void Open(Args... args) {
  if (IsClear()) ShowPopup<Popup>(args...);
}

GuildTabType FirstTeamTab() {
  if (!TeamManager::Instance().HasTeam()) return GuildTabType::Search;
  bool isGuided =
      FTUEManager::Exists() && FTUEManager::Instance()->IsFtueRunning("FTUE_Team_Intro");
  bool joinsAnyway = IsFeatureOn(FeatureGates::FeatureType::FORCE_ENROLL_IN_TEAM);
  return isGuided && joinsAnyway ? GuildTabType::MyTeam : GuildTabType::Chat;
}

}  // namespace

void MapHUD::OnQuestPanelButton() {
  if (GameSceneManager::Exists() && GameSceneManager::Instance()->IsLoadingScene()) return;
  Open<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Quest);
}

void MapHUD::OnGuildsManagerButton() {
  if (!IsClear()) return;
  const TeamManager& team = TeamManager::Instance();
  if (team.IsTeamUnlocked()) {
    ThePlayer().PlayerSessionData().HasNewTeamMessage = false;
    Open<GuildManagerPopupController>(FirstTeamTab(), 0);
  } else if (team.IsTeamPreviewUnlocked()) {
    Open<GuildPreviewPopupController>();
  }
}

void MapHUD::OnEventManagerButton() {
  Open<GlobalEventManagerPopupController>(GlobalEventManager::Type::EventManager);
}

void MapHUD::OnPowerUpsButton() {
  Open<GlobalEventManagerPopupController>(GlobalEventManager::Type::PowerUps);
}

void MapHUD::OnMapButton() {
  if (!IsClear()) return;
  _cakeDecoratorIconClicked = _cakeDecoratorIconClicked || CanShowCakeDecoratorIcon();
  RefreshCakeDecoratorElements();
  Open<WorldMapPopupController>();
}

void MapHUD::OnSettingsButton() { Open<SettingsPopupController>(); }

void MapHUD::OnCurrencyClicked() { Open<StorePopupController>("menu", nullptr); }

void MapHUD::OnStarPanelClicked() { Open<CoreLoopPopupController>(nullptr); }

void MapHUD::OnLifePanelClicked() {
  if (IsClear()) MetaGameModeUtils::OpenLifeRefillPopup();
}

void MapHUD::EnableInteractables(bool enabled) {
  _areButtonsHeld = !enabled;
  for (const Ref<Button>& button :
       {_playButton, _questButton, _guildButton, _worldMapButton, _suggestOrderButton})
    button->SetHeld(!enabled);
  ShowTopBarButtons();
}

void MapHUD::SetTopBarButtonsInteractable(bool isInteractable) {
  _topBar.SetAwake(isInteractable);
  ShowTopBarButtons();
}

void MapHUD::ShowTopBarButtons() {
  for (const Ref<Button>& button : {_livesButton, _currencyButton, _starsButton, _settingsButton}) {
    button->SetInteractable(_topBar.IsAwake());
    if (_areButtonsHeld) button->SetHeld(true);
  }
}
