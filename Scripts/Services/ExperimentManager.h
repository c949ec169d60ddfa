#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Scripts/App/Singletons.h"
#include "Scripts/Board/Model/DynamicTuningConfig.h"
#include "Scripts/Board/Model/LevelAdjustmentAfterNAttemptsConfig.h"

/// Moments to which remote configuration can attach popups.
ENUM(UIPlacementPoint, GameStart, LevelComplete, QuestComplete, FtueComplete)

/// Remote configuration: settings that the game's makers change without a new version.
class ExperimentManager : public SingletonObject<ExperimentManager> {
 public:
  /// Takes the settings that come with the game.
  void Init();
  void ReachUIPlacementPoint(UIPlacementPoint placementPoint, int levelId = 0,
                             const std::string& questId = "", const std::string& ftueName = "") {}

  /// Milliseconds after which a command counts as stuck, by its class.
  const std::optional<std::map<std::string, std::int64_t>>& CommandTimeouts() const {
    return _commandTimeouts;
  }
  /// Milliseconds between a popup and the next command; 0 when it is not set.
  int ExecuteCommandDelay() const { return _executeCommandDelay; }
  /// None when levels stay as they are.
  const std::optional<LevelAdjustmentAfterNAttemptsConfig>& LevelAdjustAfterNAttemptsConfig()
      const {
    return _levelAdjustAfterNAttemptsConfig;
  }
  const std::optional<::DynamicTuningConfig>& DynamicTuningConfig() const { return _dynamicTuningConfig; }
  int MaxAvailableLevel() const { return 0; }
  bool SideSortingDisabled() const { return false; }

 private:
  void SetCommandQueueConfig(const Value& settings);

  std::optional<std::map<std::string, std::int64_t>> _commandTimeouts;
  int _executeCommandDelay = 0;
  std::optional<LevelAdjustmentAfterNAttemptsConfig> _levelAdjustAfterNAttemptsConfig;
  std::optional<::DynamicTuningConfig> _dynamicTuningConfig;
};
