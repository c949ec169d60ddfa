// The soft restart: back to the title and through start-up again, while `GameManager` lives on.

#include "Engine/Scene/Scenes.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Framework/ScreenFader.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

using Step = std::function<Task<>()>;

/// Events that began or ended while the player was away wait until start-up is over. Under the
/// cover, the player would miss them.
Task<> HoldEvents() {
  if (PlayerEventManager::Exists()) PlayerEventManager::Instance()->StopRoutines();
  co_return;
}

Task<> CoverScreen() {
  if (ScreenFader::Exists()) co_await ScreenFader::Instance()->FadeOutToOpaqueTask(0.75f);
}

Task<> ClearNotices() {
  if (!UIManager::Exists()) co_return;
  if (Ref<MapHUD> mapHUD = UIManager::Instance()->MapHUD()) mapHUD->ClearAllNotices();
}

Task<> RemoveCharacters() {
  if (CharacterManager::Exists()) CharacterManager::Instance()->RemoveAllCharacters();
  co_return;
}

Task<> FlushCommands() {
  CommandQueue& commands = CommandQueue::Instance();
  commands.FlushCommandQueue();
  commands.ResetCommandsExecutedThisMapLoad();
  MailManager::Instance().ForgetQueuedPresents();
  co_return;
}

Task<> ResetStarterBundles() {
  if (StarterBundleV2Manager::Exists()) StarterBundleV2Manager::Instance()->Reset();
  co_return;
}

Task<> UnloadMap() {
  std::string map = ToText(SceneType::MapScene);
  if (Scenes::IsLoaded(map)) co_await Scenes::Unload(map);
}

Task<> LeaveLevel() {
  if (BoardManager::Exists()) co_await BoardManager::Instance()->HandleApplicationRestart();
}

Task<> LoadStartup() {
  if (GameSceneManager::Exists()) GameSceneManager::Instance()->LoadScene(SceneType::Startup);
  co_return;
}

Task<> TellAll() {
  Events::Raise(ApplicationRestartEvent());
  co_return;
}

Task<> UncoverScreen() {
  if (ScreenFader::Exists()) co_await ScreenFader::Instance()->FadeInToTransparentTask(0.25f);
}

}  // namespace

void GameManager::RestartApplication() {
  if (LevelEditorManager::IsEditMode) return;  // what is edited would be lost
  if (_restartTask.IsRunning()) {
    DebugLog::LogError("Attempting application restart before restart task is finished");
    return;
  }
  _restartTask = Restart();
}

/// Errors in one step are logged and do not stop the next ones, or the screen would stay black.
Task<> GameManager::Restart() {
  Step beginStartup = [this] {
    _lastStartupTime = Clock::SinceStart();
    _isStartUpCompleted = false;
    return DoneTask();
  };
  const std::vector<Step> steps{HoldEvents,    CoverScreen,         ClearNotices, RemoveCharacters,
                                FlushCommands, ResetStarterBundles, beginStartup, UnloadMap,
                                LeaveLevel,    LoadStartup,         TellAll,      UncoverScreen};
  for (const Step& step : steps) {
    TaskOutcome outcome = co_await Outcome(step());
    if (outcome.error) DebugLog::LogError(outcome.What());
  }
  if (!_isAudioManagerLoaded && !_audioLoad.IsRunning()) _audioLoad = LoadAudioManager();
}
