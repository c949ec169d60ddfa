#pragma once

#include <functional>
#include <memory>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Levels/Level.h"

struct ApplicationRestartEvent;
struct RemoteValue;

/// Loads levels by id: as they are, to show them, or adjusted for play.
class LevelManager : public SingletonObject<LevelManager> {
 public:
  using ProfileCallback = std::function<void(std::shared_ptr<LevelProfile>)>;
  using VariantCallback = std::function<void(std::shared_ptr<SingleLevelProfile>)>;

  LevelManager();

  // Both make the level the current one. The callback gets null if there is no such level.
  void GetLevelProfile(int levelId, ProfileCallback callback);
  /// Applies this player's current adjustments.
  void GenerateLevelProfile(int levelId, VariantCallback callback);

  /// The level loaded last, and its variant that is played or edited. Null before the first.
  const std::shared_ptr<LevelProfile>& AllLevelInfos() const { return _allLevelInfos; }
  std::shared_ptr<SingleLevelProfile> CurrentLevelInfo() const;
  void SetCurrentLevel(std::shared_ptr<LevelProfile> level,
                       LevelVariant variant = LevelVariant::BASE);
  /// For tools. If it throws `LevelFormatError`, the current level stays.
  void ParseLevelFromInput(std::string_view text);
  std::string ParseLevelToOutput() const;

  static bool IsHardLevel(int levelId);
  static bool IsExtremeLevel(int levelId);

  static bool IsDynamicTuningEnabled();
  void SetLevelAdjustment(int levelId, const LevelAdjustmentDelta& delta) {
    _levelAdjustments[levelId] = delta;
  }
  void ClearLevelAdjustmentData() { _levelAdjustments.clear(); }

 private:
  void Fetch(int levelId, ProfileCallback callback);
  void Adjust(int levelId, LevelProfile& level) const;
  void GetLevelCurveData(int levelId, const SingleLevelProfile& level);
  bool IsQualifiedForDLT(int levelId) const;
  void SetLevelAdjustmentData(const RemoteValue& adjustments);
  void OnApplicationRestart(const ApplicationRestartEvent&);

  std::shared_ptr<LevelProfile> _allLevelInfos;
  LevelVariant _currentVariant = LevelVariant::BASE;
  std::map<int, LevelAdjustmentDelta> _levelAdjustments;
  std::map<int, std::optional<LevelCurve>> _levelCurveData;  ///< none if the level has no curve
};
