#include "Scripts/Data/PlayerPersistenceManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/AudioManager.h"
#include "Scripts/App/MetaGameModeUtils.h"
#include "Scripts/Data/PlayerKeyValue.h"

REGISTER(PlayerPersistenceManager)

using PlayerKeyValue::Key;

void PlayerPersistenceManager::Init(const std::string&,
                                    const std::function<void(bool)>& onComplete) {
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

bool PlayerPersistenceManager::SoundDisabled() {
  return PlayerKeyValue::GetBoolValue(Key::SoundDisabled);
}
void PlayerPersistenceManager::SetSoundDisabled(bool disabled) {
  PlayerKeyValue::SetBoolValue(Key::SoundDisabled, disabled);
  Events::Raise(PlayerSoundDisabledEvent{.Disabled = disabled});
}
bool PlayerPersistenceManager::MusicDisabled() {
  return PlayerKeyValue::GetBoolValue(Key::MusicDisabled);
}
void PlayerPersistenceManager::SetMusicDisabled(bool disabled) {
  PlayerKeyValue::SetBoolValue(Key::MusicDisabled, disabled);
  Events::Raise(PlayerMusicDisabledEvent{.Disabled = disabled});
}
