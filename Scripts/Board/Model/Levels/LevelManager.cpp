#include "Scripts/Board/Model/Levels/LevelManager.h"

#include <algorithm>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Levels/LevelData.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"

namespace {

LevelDataManager& Levels() { return LevelDataManager::Instance(); }

int AttemptsAtCurrentLevel() { return PlayerRecord().CurrentLevelAttempts; }

/// Whether players are ranked. Then nobody gets an easier level for failing.
bool IsCompeting() {
  using enum MetaGameMode;
  return HasAny(GameManager::Instance()->CurrentMetaGameMode(), LEAGUE | LADDER | TLL);
}

void TryLevelAdjustmentAfterNAttempts(LevelProfile& level) {
  using PlayerKeyValue::Key;
  const auto& config = ExperimentManager::Instance().LevelAdjustAfterNAttemptsConfig();
  if (!config || IsCompeting() || AttemptsAtCurrentLevel() <= config->LevelAttemptThreshold) return;
  int stuckAt = PlayerKeyValue::GetIntValue(Key::LastPlayedLevelOverLevelAttemptThreshold, -1);
  auto stuckSince = PlayerKeyValue::GetLongValue(Key::LastPlayedLevelOverLevelAttemptTime);
  if (!stuckSince || stuckAt != level.SingleLevelData.LevelID) return;
  std::int64_t delay = std::int64_t{1000} * config->AdjustmentTriggerDelayInSec;
  if (*stuckSince <= PlayerClockManager::CurrentEpoch() - delay)
    level.ApplyLevelMoveAdjustment(config->MoveAdjustment);
}

std::optional<LevelCurve> CurveOf(const ValueMap& reply) {
  const Value* points = reply.Find("objectivesLeftByMovesRemaining");
  if (!points) return std::nullopt;
  const ValueMap& entries = points->Entries();
  if (!points->IsMap() ||
      !std::ranges::all_of(entries, &Value::IsNumber, &ValueMap::Entry::second)) {
    DebugLog::LogError("[DLT] Failed to parse level curve data. Expected numbers by moves left");
    return std::nullopt;
  }
  LevelCurve curve;
  for (const auto& [movesLeft, objectivesLeft] : entries)
    curve[movesLeft] = objectivesLeft.ToFloat();
  return curve;
}

}  // namespace

LevelManager::LevelManager() {
  Events::AddListener(this, &LevelManager::OnApplicationRestart);
  ExperimentManager::Instance().Subscribe(
      this, "level_adjustments",
      [this](const RemoteValue& value) { SetLevelAdjustmentData(value); });
}

void LevelManager::GetLevelProfile(int levelId, ProfileCallback callback) {
  Fetch(levelId, [this, levelId, callback](std::shared_ptr<LevelProfile> level) {
    if (callback) callback(level);
    if (level && IsDynamicTuningEnabled() && !_levelCurveData.contains(levelId))
      GetLevelCurveData(levelId, level->SingleLevelData);
  });
}

void LevelManager::GenerateLevelProfile(int levelId, VariantCallback callback) {
  Fetch(levelId, [this, levelId, callback](std::shared_ptr<LevelProfile> level) {
    if (level) Adjust(levelId, *level);
    if (callback) callback(level ? CurrentLevelInfo() : nullptr);
  });
}

void LevelManager::Fetch(int levelId, ProfileCallback callback) {
  if (levelId < 1) return callback(nullptr);
  Levels().GetDataById(levelId, [this, levelId, callback](std::shared_ptr<LevelData> data) {
    if (!data) {
      DebugLog::LogError("Could not find Level data with id: " + ToText(levelId));
      return callback(nullptr);
    }
    SetCurrentLevel({data, &data->LevelProfile});
    callback(_allLevelInfos);
  });
}

void LevelManager::Adjust(int levelId, LevelProfile& level) const {
  // The record may still hold the adjustments of an earlier attempt.
  level.ClearConfigAdjustment();
  level.ClearLevelMoveAdjustment();
  if (_levelAdjustments.contains(levelId))
    level.ApplyConfigAdjustment(_levelAdjustments.at(levelId));
  TryLevelAdjustmentAfterNAttempts(level);
  level.SingleLevelData.DLTLevelCurve =
      IsQualifiedForDLT(levelId) ? _levelCurveData.at(levelId) : std::nullopt;
}

std::shared_ptr<SingleLevelProfile> LevelManager::CurrentLevelInfo() const {
  if (!_allLevelInfos) return nullptr;
  return {_allLevelInfos, &(*_allLevelInfos)[_currentVariant]};
}

void LevelManager::SetCurrentLevel(std::shared_ptr<LevelProfile> level, LevelVariant variant) {
  _allLevelInfos = std::move(level);
  _currentVariant = variant;
}

void LevelManager::ParseLevelFromInput(std::string_view text) {
  SetCurrentLevel(std::make_shared<LevelProfile>(LevelDataParser::ParseLevelString(text)));
}

std::string LevelManager::ParseLevelToOutput() const {
  return _allLevelInfos ? LevelDataParser::GetLevelString(*_allLevelInfos) : "null";
}

bool LevelManager::IsHardLevel(int levelId) {
  return IsFeatureOn(FeatureGates::FeatureType::HARD_LEVEL_FLAG) && Levels().IsLevelHard(levelId);
}

bool LevelManager::IsExtremeLevel(int levelId) {
  return GameManager::Exists() && Levels().IsExtremeLevel(levelId);
}

bool LevelManager::IsDynamicTuningEnabled() {
  return ExperimentManager::Instance().DynamicTuningConfig().has_value();
}

bool LevelManager::IsQualifiedForDLT(int levelId) const {
  const auto& config = ExperimentManager::Instance().DynamicTuningConfig();
  return config && _levelCurveData.contains(levelId) && !IsCompeting() &&
         levelId <= config->MaxLevelId &&
         (config->FirstAttemptIntervene || AttemptsAtCurrentLevel() >= 2);
}

void LevelManager::GetLevelCurveData(int levelId, const SingleLevelProfile& level) {
  PlayerTransactionManager::GetLevelCurve(
      levelId, Levels().GetVariant(levelId), level.Moves, level.GetTotalTargets().Total(),
      [levelId](const TransactionResult& result) {
        if (result.Success) Instance()._levelCurveData[levelId] = CurveOf(result.DataObject);
      });
}

void LevelManager::SetLevelAdjustmentData(const RemoteValue& adjustments) {
  if (adjustments.Text.empty()) return;
  ClearLevelAdjustmentData();
  for (const auto& [levelId, delta] : RemoteValue::ById<LevelAdjustmentDelta>(adjustments.ToJson()))
    SetLevelAdjustment(levelId, delta);
}

void LevelManager::OnApplicationRestart(const ApplicationRestartEvent&) {
  _levelAdjustments.clear();
  _levelCurveData.clear();
}
