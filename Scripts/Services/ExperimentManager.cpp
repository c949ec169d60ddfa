#include "Scripts/Services/ExperimentManager.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/CommandQueue.h"
#include "Scripts/App/GameManager.h"

void ExperimentManager::Init() {
  auto settings = Assets::Get<Value>("remoteConfigDefaults");
  if (!settings) return;

  SetCommandQueueConfig((*settings)["sequenceManager"]);
  _executeCommandDelay = (*settings)["executeCommandDelay"].ToInt();
  if (const Value& timeouts = (*settings)["command_timeouts"]; timeouts.IsMap()) {
    _commandTimeouts.emplace();
    for (const auto& [command, milliseconds] : timeouts.Entries())
      _commandTimeouts->emplace(command, milliseconds.ToLong());
  }
  if (const Value& adjustment = (*settings)["levelAdjustmentAfterNAttempts"]; adjustment.IsMap()) {
    _levelAdjustAfterNAttemptsConfig =
        ToRecord<LevelAdjustmentAfterNAttemptsConfig>(adjustment, "levelAdjustmentAfterNAttempts");
  }
  if (const Value& tuning = (*settings)["dynamicTuning"]; tuning.IsMap())
    _dynamicTuningConfig = ToRecord<::DynamicTuningConfig>(tuning, "dynamicTuning");
  if (const Value& speed = (*settings)["gameboard_speed"]; speed.IsMap()) {
    GameManager::Instance()->SetSpeedConfig(
        ToRecord<GameManager::GameBoardSpeedConfig>(speed, "gameboard_speed"));
  }
}

void ExperimentManager::SetCommandQueueConfig(const Value& settings) {
  CommandQueue& commands = GameManager::Instance()->Commands();
  if (settings.IsMap())
    commands.SetConfig(ToRecord<CommandQueue::Config>(settings, "sequenceManager"));
  else
    commands.SetDefaultConfig();
}
