#pragma once

#include <functional>
#include <memory>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Levels/Level.h"

struct ApplicationRestartEvent;
struct RemoteValue;

/// Where the game gets a level by its id: as it is for showing, or adjusted for play.
class LevelManager : public SingletonObject<LevelManager> {
 public:
  using ProfileCallback = std::function<void(std::shared_ptr<LevelProfile>)>;
  using VariantCallback = std::function<void(std::shared_ptr<SingleLevelProfile>)>;

  LevelManager();

  // Both make the level the current one. The callback hears null when there is no such level.
  void GetLevelProfile(int levelId, ProfileCallback callback);
  /// With the adjustments that hold for this player now.
  void GenerateLevelProfile(int levelId, VariantCallback callback);

  /// The level fetched last, and its variant that is played or edited; null before the first.
  const std::shared_ptr<LevelProfile>& AllLevelInfos() const { return _allLevelInfos; }
  std::shared_ptr<SingleLevelProfile> CurrentLevelInfo() const;
  void SetCurrentLevel(std::shared_ptr<LevelProfile> level,
                       LevelVariant variant = LevelVariant::BASE);
  /// For tools. Throws `LevelFormatError`, and the current level then stays.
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
  std::map<int, std::optional<LevelCurve>> _levelCurveData;  ///< none: asked for, and it has none
};
