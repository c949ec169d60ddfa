#pragma once

#include <optional>

#include "Scripts/Services/Hosted/RemoteConfigService.h"

class Calendar;
class Database;
struct Connection;

/// The remote values of our back end: the calendar's, overridden by those that the makers have set.
/// Only fetching needs the connection; fetched values last as long as the program.
class LocalRemoteConfig : public RemoteConfigService {
 public:
  LocalRemoteConfig(const Connection& connection, Database& database, Calendar& calendar);

  void EnsureInitialized(Completion<bool> done) override { done(true); }
  void SetSettings(Settings settings, Completion<bool> done) override;
  void SetDefaults(Values defaults, Completion<bool> done) override;
  void Fetch(std::int64_t cacheExpirationMs, Completion<bool> done) override;
  void Activate(Completion<bool> done) override;
  LastFetch GetLastFetch() const override { return _lastFetch; }
  Values AllValues() const override;
  ValueSource SourceOf(const std::string& key) const override;

  // Changes by the makers at the back end. The game gets them with its next fetch.
  void Set(const std::string& key, const std::string& value);
  void Remove(const std::string& key);

 private:
  /// Throws the reason if the values cannot be fetched.
  Values Download();

  const Connection& _connection;
  Database& _database;
  Calendar& _calendar;
  Settings _settings;
  Values _defaults, _fetched, _active;
  std::optional<std::int64_t> _fetchedAt;
  LastFetch _lastFetch;
};
