#include "Scripts/Data/PlayerPersistenceManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/MetaGameModeUtils.h"

REGISTER(PlayerPersistenceManager)

void PlayerPersistenceManager::Init(const std::string&,
                                    const std::function<void(bool)>& onComplete) {
  _playerSessionData = {};
  onComplete(true);
  MetaGameModeUtils::RefreshMetaGameMode();
  Events::Raise(PlayerDataLoadedEvent());
}

void PlayerPersistenceManager::HandleLevelSuccess(int levelId, const std::string&, int, int,
                                                  std::function<void()> onSuccess) {
  _highestCompletedLevelId = std::max(_highestCompletedLevelId, levelId);
  _lastPlayedLevel.Success = true;
  if (onSuccess) onSuccess();
}
