#include "Scripts/App/Commands/SequenceCommands.h"

#include <algorithm>

#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Actions/PlayingScene.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

void SequenceCommand::Execute() {
  Events::AddListener(this, &SequenceCommand::OnDialogSequenceEvent);
  Events::AddListener(this, &SequenceCommand::OnTutorialComplete);
  if (SpawnSequence()) return;
  DebugLog::LogError("[Commands] " + ClassName() +
                     " has no sequence to play: " + _sequenceAsset.Key());
  Complete();
}

void SequenceCommand::Terminate() {
  if (!PlayingScene::GiveUp(_sequenceAsset.Key())) Complete();
}

void SequenceCommand::Complete() {
  Events::RemoveListener(this, &SequenceCommand::OnDialogSequenceEvent);
  Events::RemoveListener(this, &SequenceCommand::OnTutorialComplete);
  TimedCommand::Complete();
}

void SequenceCommand::OnDialogSequenceEvent(const DialogSequenceEvent& event) {
  const std::string& name = _sequenceAsset.Key();
  if (event.Type != DialogSequenceEvent::EventType::SequenceComplete || event.Sequence != name)
    return;
  if (!FTUEManager::Exists() || !FTUEManager::Instance()->IsFtueRunning(name)) Complete();
}

void SequenceCommand::OnTutorialComplete(const FtueCommandCompleteEvent& event) {
  if (event.FTUEName == _sequenceAsset.Key()) Complete();
}

bool CommonSequenceCommand::SpawnSequence() {
  return static_cast<bool>(Templates::Make(SequenceAsset()));
}

void CommonSequenceCommand::Complete() {
  if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
  SequenceCommand::Complete();
}

namespace {

/// Sequences that play in the ladder events' own scenes.
constexpr std::string_view LadderSceneSequences[] = {
    "Event_SinglePlayer_Start", "Event_SinglePlayer_End", "Event_SinglePlayerTenLayer_Start",
    "Event_SinglePlayerTenLayer_End"};

bool IsOfLadderScene(const Asset<Template>& sequence) {
  return std::ranges::find(LadderSceneSequences, sequence.Key()) != std::end(LadderSceneSequences);
}

}  // namespace

EventSequenceCommand::EventSequenceCommand(Asset<Template> sequenceAsset, CommandType type,
                                           EventSequenceType eventType,
                                           std::function<void()> onComplete)
    : SequenceCommand(std::move(sequenceAsset)), _type(type), _eventType(eventType) {
  if (IsOfLadderScene(SequenceAsset())) _type = CommandType::LADDER_SCENE_SEQUENCE;
  if (eventType == EventSequenceType::CupcakeRun) _type = CommandType::FTUE;
  if (onComplete) OnCommandComplete(std::move(onComplete));
}

bool EventSequenceCommand::ExecuteOnlyInLadderMode() const {
  return IsOfLadderScene(SequenceAsset());
}

bool EventSequenceCommand::SpawnSequence() {
  return PlayerEventManager::SpawnEventSequence(SequenceAsset());
}

bool RefillLivesSequenceCommand::IsExpired() const {
  return SequenceCommand::IsExpired() || !MetaGameModeUtils::CanRefillForFree();
}

bool RefillLivesSequenceCommand::SpawnSequence() {
  return MapController::Exists() && MapController::Instance()->SpawnRefillLivesSequence();
}
