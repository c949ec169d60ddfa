#include "Scripts/Map/Hud/MapHUD.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardPoolingManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/HudEventPlacementManager.h"
#include "Scripts/UI/Settings/SettingsPopupController.h"

REGISTER(MapHUD)

constexpr int LastLevelWithoutPopup = 10;

void MapHUD::OnActivated() {
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerChanged<PlayerLivesUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerChanged<PlayerInventoryUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerChanged<PlayerDataLoadedEvent>);
  _playButton->SetInteractable(true);
  StopWaitingForRewards();
  _noticesController->Init();
  _hudPlacementManager->Init();
}

void MapHUD::UpdateHUD() {
  if (!PlayerPersistenceManager::Exists()) return;
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  if (!player->HasPlayerData()) return;
  UpdateCounters();
  _levelNumberText->SetText(player->AllLevelsCompleted()
                                ? Localize("Btn_More_Soon")
                                : LevelTitle(player->NextIncompleteLevelId()));
}

void MapHUD::OnLivesClicked() {
  if (UIManager::Instance()->IsHUDClear()) MetaGameModeUtils::OpenLifeRefillPopup();
}

void MapHUD::OnSettingsButton() {
  if (!UIManager::Instance()->IsHUDClear()) return;
  UIManager::Instance()->OpenPopup<SettingsPopupController>([](Ref<SettingsPopupController> popup) {
    if (popup) popup->Init();
  });
}

void MapHUD::ShowNoticesUI(bool enabled) {
  if (_noticesAnimator->IsActive()) _noticesAnimator->SetBool("active", enabled);
  if (!enabled) return;
  _hudPlacementManager->Init();
  _noticesController->RegisterAllNotices();
}

void MapHUD::OnPlayButton() {
  if (!UIManager::Instance()->IsHUDClear() || GameCanvas::Instance()->TransitionScreen()->IsOn())
    return;
  MetaGameModeUtils::RefreshMetaGameMode();
  int levelId = PlayerPersistenceManager::Instance()->NextIncompleteLevelId();
  if (levelId > LastLevelWithoutPopup) return MetaGameModeUtils::OnPlayButton();
  _playButton->SetInteractable(false);
  LevelManager::Instance().GetLevelProfile(
      levelId, Bind([this, levelId](std::shared_ptr<LevelProfile> level) {
        _playButton->SetInteractable(true);
        if (!level) {
          DebugLog::LogError(Format("Cannot get level data for level {0}", levelId));
          return GameManager::Instance()->OpenDownloadErrorPopup();
        }
        if (!level->PrelevelBoosters.empty()) return MetaGameModeUtils::OnPlayButton();
        BoardPoolingManager::Instance()->PreAllocateLevel = level;
        FTUELoadBoardScene(levelId);
      }));
}

void MapHUD::FTUELoadBoardScene(int levelId) {
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) return MetaGameModeUtils::OpenLifeRefillPopup();
  PlayerPersistenceManager::Instance()->ConsumeLife([levelId](bool isSpent) {
    if (isSpent) MetaGameModeUtils::LoadBoardScene(levelId);
  });
}
