#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Singletons.h"

/// The configuration files that are neither levels nor regions, each named by a short code such as
/// "ftue". Start-up downloads those whose version has changed. Cached copies are preferred to
/// packaged ones.
class GameDataManager : public SingletonObject<GameDataManager> {
 public:
  using Text = std::optional<std::string>;

  GameDataManager();

  /// Brings every file up to date, unless the game is offline or `useLocalData` is set.
  void Initialize(std::function<void()> onInitializeComplete, bool useLocalData);
  /// Sets the current versions, which then need not be downloaded.
  void SetRemoteVersionStr(std::string versionStr) {
    _remoteVersionJsonStr = std::move(versionStr);
  }
  /// The callback gets none if the file is found nowhere. During initialisation, it waits for the
  /// end.
  void LoadData(const std::string& shortCode, Completion<Text> onLoadComplete);

  /// A file keeps the first experiment that it is given.
  void SetExperiment(const std::string& shortCode, const std::string& experiment);
  void ClearExperiments() { _experimentSuffixByFileName.clear(); }
  std::string GetShortCodeWithExperimentSuffix(const std::string& shortCode) const;

 private:
  using Versions = std::map<std::string, std::string>;

  Task<> RunInitialization(std::function<void()> onComplete, bool useLocalData);
  Task<Versions> LoadRemoteVersions();
  Task<> UpdateCache(Versions remote);
  Task<> DeliverWhenInitialized(std::string shortCode, Completion<Text> onLoadComplete);

  Versions _localVersionInfo;  ///< of the copies that the device holds
  std::map<std::string, std::string> _experimentSuffixByFileName;
  std::string _remoteVersionJsonStr;
  int _runningInitializations = 0;  ///< the game may start over in the middle of one
};
