#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Tasks/Completion.h"

/// Texts under keys that the game's makers set at the back end, laid over the game's defaults.
class RemoteConfigService {
 public:
  using Values = std::map<std::string, std::string>;
  struct Settings {
    std::int64_t FetchTimeOutMs = 0, MinFetchIntervalMs = 0;
  };

  virtual ~RemoteConfigService() = default;

  virtual void EnsureInitialized(Completion<bool> done) = 0;
  virtual void SetSettings(Settings settings, Completion<bool> done) = 0;
  virtual void SetDefaults(Values defaults, Completion<bool> done) = 0;

  /// What was fetched less than `cacheExpirationMs` ago is not asked for again.
  virtual void Fetch(std::int64_t cacheExpirationMs, Completion<bool> done) = 0;
  /// Puts what was fetched in force.
  virtual void Activate(Completion<bool> done) = 0;
  virtual std::string LastFetchFailureReason() const = 0;

  virtual Values AllValues() const = 0;
};
