#include "Scripts/LevelFlow/PreLevelPopupController.h"

#include "Scripts/App/MetaGameModeUtils.h"

/// Until there is something to choose, the level begins at once.
void PreLevelPopupController::OpenPopup(
    int levelId, MetaGameMode, const std::function<void(Ref<PreLevelPopupController>)>& callback) {
  MetaGameModeUtils::LoadBoardScene(levelId);
  callback(nullptr);
}
