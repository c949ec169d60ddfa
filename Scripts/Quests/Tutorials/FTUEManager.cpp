#include "Scripts/Quests/Tutorials/FTUEManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/Versions/GameDataManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(FTUEManager)

namespace {

void Complete(const std::string& name) { ThePlayer().RequestCompleteFTUE(name, false); }

}  // namespace

void FTUEManager::OnCreated() {
  Events::AddListener(this, &FTUEManager::OnRestart);
  Events::AddListener(this, &FTUEManager::OnSceneEvent);
  ExperimentManager::Instance().Subscribe(
      this, "ftue_overrides", RemoteValue::Taker(this, &FTUEManager::SetFtueOverrideData));
}

// The definitions.

void FTUEManager::Init() {
  Events::AddListener(this, &FTUEManager::OnReceiveTriggerEvent);
  Events::AddListener(this, &FTUEManager::OnReceiveManualTriggerEvent);
  Events::AddListener(this, &FTUEManager::OnFTUEComplete);
  GameDataManager::Instance().LoadData("ftue", Bind([this](const GameDataManager::Text& text) {
                                         ParseFTUEJson(text.value_or(""));
                                       }));
}

void FTUEManager::ParseFTUEJson(const std::string& text) {
  auto data = FTUEData::ParseFTUEData(text);
  if (!data) DebugLog::LogError("FTUEData parse returns null.");
  _ftueData = data.value_or(FTUEData());
  _ftueData.Merge(_ftueOverrideData);
  Events::Raise(FTUEDataLoadedEvent());
}

void FTUEManager::SetFtueOverrideData(const FTUEData::Definitions& overrides) {
  for (const auto& [name, definition] : overrides) _ftueOverrideData[name] = definition;
  _ftueData.Merge(_ftueOverrideData);
}

std::string FTUEManager::GetExplicitFtueByBoosterType(BoosterType booster) {
  const BoosterTraits* traits = BoosterTraits::Find(booster);
  return traits ? traits->giftLesson : "";
}

// Beginning.

bool FTUEManager::IsFtueRunning(const std::string& name) const {
  return std::ranges::find(_currentRunningFtues, name) != _currentRunningFtues.end();
}

bool FTUEManager::IsShown(const std::string& name) const {
  return std::ranges::any_of(Object()->Children(),
                             [&](const auto& child) { return child->Name() == name; });
}

bool FTUEManager::WillFtueBeTriggered(const FTUETriggerEvent& event) const {
  std::string name = _ftueData.GetFTUEbyTrigger(event.TriggerData);
  return !name.empty() && !IsFtueCompleted(name);
}

void FTUEManager::OnReceiveTriggerEvent(const FTUETriggerEvent& event) {
  TriggerFTUE(_ftueData.GetFTUEbyTrigger(event.TriggerData), event.TriggerData.StillRunIfCompleted);
}

void FTUEManager::OnReceiveManualTriggerEvent(const FTUEManualTriggerEvent& event) {
  TriggerFTUE(event.FTUEName, event.StillRunIfCompleted);
}

void FTUEManager::TriggerFTUE(const std::string& name, bool stillRunIfCompleted) {
  if (name.empty() || (!stillRunIfCompleted && IsFtueCompleted(name)) || IsFtueRunning(name))
    return Events::Raise(FTUETriggerFailedEvent());
  Asset<Template> sequence = ContentManager::Instance()->GetAsset(name);
  if (!sequence) {
    Events::Raise(FTUETriggerFailedEvent());
    return DebugLog::LogError(Format("Cannot find FTUE sequence template {0}", name));
  }
  // Listed first, because the tutorial's first steps can already end it.
  _currentRunningFtues.push_back(name);
  Templates::Make(sequence, Object());
}

void FTUEManager::FtueTriggeredManually(const std::string& name) {
  if (!name.empty()) _currentRunningFtues.push_back(name);
}

void FTUEManager::DebugFTUE(const std::string& name) {
  if (auto sequence = ContentManager::Instance()->GetAsset(name))
    Templates::Make(sequence, Object());
}

// Ending.

void FTUEManager::OnFTUEComplete(const FTUECompleteEvent& event) {
  const std::string& name = event.FTUEName;
  if (!InFtueSequence()) return;
  if (name.empty())
    return DebugLog::LogError(
        "Received FTUE complete signal, but no FTUE is defined in the event.");
  if (!event.DontCheckFTUEData && !_ftueData.Find(name))
    return DebugLog::LogError(Format("Unrecognized FTUE name for completion - {0}", name));
  if (!IsFtueRunning(name))
    return DebugLog::LogWarning(Format("Completed FTUE not tracked - {0}", name));
  std::erase(_currentRunningFtues, name);
  Complete(name);
  Events::Raise(FtueCommandCompleteEvent{.FTUEName = name});
}

void FTUEManager::CancelFtue(const std::string& name) {
  std::erase(_currentRunningFtues, name);
  Events::Raise(FtueCommandCompleteEvent{.FTUEName = name});
}

void FTUEManager::FinishFtue(int levelId, bool success, BoosterType booster) {
  if (!success) return CleanUpFTUEObjects();
  if (booster == BoosterType::INVALID) return FinishFtueOfLevel(levelId);
  const BoosterTraits* traits = BoosterTraits::Find(booster);
  if (traits && *traits->useLesson) Complete(traits->useLesson);
}

void FTUEManager::FinishFtueOfLevel(int levelId) {
  std::string levelKey = ToText(levelId) + LevelDataManager::Instance().GetVariant(levelId);
  auto belongs = [&](const std::string& name) {
    const FTUETriggerData* definition = _ftueData.Find(name);
    return definition && (definition->LevelId == levelId ||
                          (definition->Levels && std::ranges::find(*definition->Levels, levelKey) !=
                                                     definition->Levels->end()));
  };
  auto found = std::ranges::find_if(_currentRunningFtues, belongs);
  if (found == _currentRunningFtues.end()) {
    return DebugLog::LogError(
        Format("No active FTUEs found with levelId - {0}. Running FTUES - {1}.  Booster - {2}",
               levelId, _currentRunningFtues.size(), BoosterType::INVALID));
  }
  std::string name = *found;
  _currentRunningFtues.erase(found);
  Complete(name);
}

void FTUEManager::CleanUpFTUEObjects() {
  // Hidden at once, because the next scene can bring its own tutorial.
  for (const Ref<SceneObject>& child : Object()->Children()) {
    child->SetActive(false);
    child->Destroy();
  }
  if (!InFtueSequence()) return;
  const std::vector<std::string> dropped = std::exchange(_currentRunningFtues, {});
  if (UIManager::Exists()) {
    UIManager::Instance()->ClosePopupsOfType<FTUEDialoguePopup>();
    if (!QuestManager::Instance().InQuestSequence())
      UIManager::Instance()->UnBlockMapControlInput();
  }
  if (DialogPanelController::Exists()) DialogPanelController::Instance()->ClosePanel();
  for (const std::string& name : dropped) Events::Raise(FtueCommandCompleteEvent{.FTUEName = name});
}
