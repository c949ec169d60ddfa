#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "Engine/Data/Enum.h"
#include "Engine/Tasks/Completion.h"

/// Texts under keys that the game's makers set at the back end, laid over the game's defaults.
class RemoteConfigService {
 public:
  using Values = std::map<std::string, std::string>;
  struct Settings {
    std::int64_t FetchTimeOutMs = 0, MinFetchIntervalMs = 0;
  };

  /// `StaticValue` is the source of a key that is set nowhere.
  INNER_ENUM(ValueSource, StaticValue, RemoteValue, DefaultValue)
  INNER_ENUM(FetchStatus, Success, Failure, Pending)
  INNER_ENUM(FetchFailure, Invalid, Throttled, Error)

  struct LastFetch {
    FetchStatus Status = FetchStatus::Pending;  ///< until the first has ended
    FetchFailure Reason = FetchFailure::Invalid;
    std::string Problem;  ///< in words; empty unless it has failed
  };

  virtual ~RemoteConfigService() = default;

  virtual void EnsureInitialized(Completion<bool> done) = 0;
  virtual void SetSettings(Settings settings, Completion<bool> done) = 0;
  virtual void SetDefaults(Values defaults, Completion<bool> done) = 0;

  /// Does not fetch again what was fetched less than `cacheExpirationMs` ago.
  virtual void Fetch(std::int64_t cacheExpirationMs, Completion<bool> done) = 0;
  /// Puts the fetched values in force. True even if none of them is new.
  virtual void Activate(Completion<bool> done) = 0;
  virtual LastFetch GetLastFetch() const = 0;

  virtual Values AllValues() const = 0;
  virtual ValueSource SourceOf(const std::string& key) const = 0;
};
