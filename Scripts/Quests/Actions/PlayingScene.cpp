#include "Scripts/Quests/Actions/PlayingScene.h"

#include <algorithm>

#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/HidesMapDisplay.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

Ref<Graph> playingScene;

void GiveMapBack() {
  if (DialogPanelController::Exists())
    DialogPanelController::Instance()->ClosePanel();
  else
    DebugLog::LogError("Null Reference  - Dialog Panel Controller instance not found.");
  if (UIManager::Exists())
    UIManager::Instance()->UnBlockMapControlInput();
  else
    DebugLog::LogError("Null Reference - UI Manager instance not found.");
  if (CharacterManager::Exists())
    CharacterManager::Instance()->ShowCharacters(true, 0.5f);
  else
    DebugLog::LogError("Null Reference - Character Manager instance not found.");
  if (MapGeometryManager::Exists() && MapGeometryManager::Instance()->CinematicCamera())
    MapGeometryManager::Instance()->CinematicCamera()->Object()->SetActive(false);
  if (UIManager::Exists()) PlayingScene::GiveDisplayBack();
}

}  // namespace

void PlayingScene::Begin(const Ref<Graph>& scene) { playingScene = scene; }

void PlayingScene::End(const Ref<Graph>& scene) {
  if (playingScene == scene) playingScene = nullptr;
}

bool PlayingScene::IsOn() { return static_cast<bool>(playingScene); }

void PlayingScene::GiveDisplayBack() {
  auto isHiding = [](const UIManager::ActivePopupInfo& popup) {
    const auto* hider = dynamic_cast<const HidesMapDisplay*>(popup.Controller.IfAny());
    return hider && hider->IsHidingMapDisplay();
  };
  if (std::ranges::none_of(UIManager::Instance()->ActivePopups(), isHiding))
    MetaGameModeUtils::ShowMapHUDInCurrentGameMode(true);
}

void PlayingScene::GiveUp(const Ref<Graph>& scene) {
  End(scene);
  GiveMapBack();
  const std::string name = scene->Object()->Name();
  if (QuestManager::Instance().IsPlaying(name)) QuestManager::Instance().DropOngoingQuest();
  if (FTUEManager::Exists() && FTUEManager::Instance()->IsFtueRunning(name))
    FTUEManager::Instance()->CancelFtue(name);
  // For everybody who waits for the end of the scene.
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete,
                                    .Sequence = name});
  scene->Stop();
  scene->Object()->Destroy();
}

bool PlayingScene::GiveUp() {
  Ref<Graph> scene = playingScene;
  if (scene) GiveUp(scene);
  return static_cast<bool>(scene);
}

bool PlayingScene::GiveUp(const std::string& sequence) {
  return playingScene && playingScene->Object()->Name() == sequence && GiveUp();
}
