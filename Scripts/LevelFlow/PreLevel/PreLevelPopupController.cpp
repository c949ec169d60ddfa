#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardPoolingManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(PreLevelPopupController)

void PreLevelPopupController::OpenPopup(
    int levelId, MetaGameMode, const std::function<void(Ref<PreLevelPopupController>)>& callback) {
  LevelManager::Instance().GetLevelProfile(levelId, [=](std::shared_ptr<LevelProfile> level) {
    if (!level) {
      DebugLog::LogError(
          Format("[PreLevelPopupController] OpenPopup failed to load level: {0}", levelId));
      GameManager::Instance()->OpenDownloadErrorPopup();
      return callback(nullptr);
    }
    BoardPoolingManager::Instance()->PreAllocateLevel = level;
    UIManager::Instance()->OpenPopup<PreLevelPopupController>(
        [=](Ref<PreLevelPopupController> popup) {
          if (popup) popup->Init(levelId, *level);
          callback(popup);
        },
        {.forceLevelDownload = false});
  });
}

void PreLevelPopupController::Init(int levelId, const LevelProfile& level) {
  _levelId = levelId;
  _header->SetText(LevelTitle(levelId));
  _gameModeText->SetTerm(GetGameModeContentID(level.SingleLevelData));
  ShowGoals(level.SingleLevelData.GetTotalTargets(), _goals);
  PopupController::Init();
}

void PreLevelPopupController::OnPlay() {
  if (!MetaGameModeUtils::HasLivesForCurrentMode()) return MetaGameModeUtils::OpenLifeRefillPopup();
  SetInteractablesEnabled(false);
  PlayerPersistenceManager::Instance()->ConsumeLife(Bind([this](bool isSpent) {
    ClosePopup([isSpent, levelId = _levelId] {
      if (!isSpent) return;
      PlayerPersistenceManager::Instance()->LastPlayedLevel().SetPrelevelBoosters({});
      if (Ref<BoardHUD> display = UIManager::Instance()->BoardHUD())
        display->DebugLevelID = levelId;
      MetaGameModeUtils::LoadBoardScene(levelId);
    });
  }));
}
