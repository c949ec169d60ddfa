#pragma once

#include "Engine/Data/Fields.h"
#include "Scripts/Content/Versions/AsyncDataVersionManager.h"

struct LevelData;

/// Finds the current file of each level and its entry in the table of versions. `GameManager` owns
/// this manager.
class LevelDataManager final : public AsyncDataVersionManager<LevelData> {
 public:
  /// One level in a table of versions. Keys are variants as `GetVariant` gives them.
  struct LevelPropertyJson {
    bool isHard = false;
    int overallDifficulty = 0;
    std::map<std::string, std::string> variantHash;
    std::map<std::string, bool> experimentHard;
    std::map<std::string, int> experimentDifficulty;

    RECORD(isHard, overallDifficulty, variantHash, experimentHard, experimentDifficulty)
  };

  static LevelDataManager& Instance();

  LevelDataManager();

  /// Uses the packaged levels, for tools and tests without a start-up record.
  void UsePackagedVersions();

  /// Whether the table of current versions has arrived.
  bool IsInitialized() const { return _levelProperties.has_value(); }
  int HighestAvailableLevelId() const;
  bool IsLevelHard(int levelId) const;
  bool IsExtremeLevel(int levelId) const;
  std::string GetLevelHash(int levelId) const;

  void SetLocalVersionData(const std::string& json) override;
  void SetRemoteVersionData(const std::string& json) override;
  /// First the levels from the next one on, then the past ones, from the latest back.
  int GetDownloadPriority(int a, int b) const override;

 protected:
  std::string DataName() const override { return "Level"; }
  std::string DataPath() const override { return "Levels/"; }
  std::shared_ptr<AsyncData> DeserializeData(int id, const std::string& json) const override;
  void OnVersionDataLoaded() override;
  void DropVariant(int id) override;

 private:
  using Properties = std::map<int, LevelPropertyJson>;

  static Properties ParseTable(const std::string& json);
  std::string VersionOf(int levelId, const LevelPropertyJson& level) const;
  const LevelPropertyJson* FindProperties(int levelId) const;
  template <class T>
  T OfVariant(int levelId, const std::map<std::string, T>& byVariant, T ofBase) const;

  int _highestAvailableLevelInData = 0;
  std::optional<Properties> _levelProperties;
};
