#include "Backend/RemoteValues/LocalRemoteConfig.h"

#include "Backend/Calendar/Calendar.h"
#include "Backend/Server/Connection.h"
#include "Backend/Server/Database.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/LastDone.h"

LocalRemoteConfig::LocalRemoteConfig(const Connection& connection, Database& database,
                                     Calendar& calendar)
    : _connection(connection), _database(database), _calendar(calendar) {
  _database.Migrate(
      "remote values",
      {"CREATE TABLE IF NOT EXISTS remote_values (key TEXT PRIMARY KEY, value TEXT)"});
}

void LocalRemoteConfig::SetSettings(Settings settings, Completion<bool> done) {
  _settings = settings;
  done(true);
}

void LocalRemoteConfig::SetDefaults(Values defaults, Completion<bool> done) {
  _defaults = std::move(defaults);
  done(true);
}

void LocalRemoteConfig::Fetch(std::int64_t cacheExpirationMs, Completion<bool> done) {
  std::int64_t now = Clock::Utc();
  if (_fetchedAt && now - LastDone(*_fetchedAt, now) < cacheExpirationMs) return done(true);
  Connection way = _connection;
  way.DelaySeconds =
      std::min(way.DelaySeconds, static_cast<double>(_settings.FetchTimeOutMs) / 1000);
  try {
    _fetched = Download();
    _fetchedAt = Clock::Utc();
    _lastFetch = {.Status = FetchStatus::Success, .Reason = _lastFetch.Reason};
  } catch (const std::exception& error) {
    _lastFetch = {FetchStatus::Failure, FetchFailure::Error, error.what()};
  }
  way.Deliver(std::move(done), _lastFetch.Status == FetchStatus::Success);
}

RemoteConfigService::Values LocalRemoteConfig::Download() {
  if (_connection.IsOffline) throw std::runtime_error("There is no connection");
  if (_connection.DelaySeconds * 1000 > static_cast<double>(_settings.FetchTimeOutMs))
    throw std::runtime_error("It took too long");
  Values values = _calendar.RemoteValues(Clock::Utc());
  for (const auto& row : _database.Run("SELECT key, value FROM remote_values"))
    values[row[0].ToText()] = row[1].ToText();
  return values;
}

void LocalRemoteConfig::Activate(Completion<bool> done) {
  _active = _fetched;
  done(true);
}

RemoteConfigService::Values LocalRemoteConfig::AllValues() const {
  Values all = _active;
  all.insert(_defaults.begin(), _defaults.end());
  return all;
}

RemoteConfigService::ValueSource LocalRemoteConfig::SourceOf(const std::string& key) const {
  if (_active.contains(key)) return ValueSource::RemoteValue;
  return _defaults.contains(key) ? ValueSource::DefaultValue : ValueSource::StaticValue;
}

void LocalRemoteConfig::Set(const std::string& key, const std::string& value) {
  _database.Run("INSERT OR REPLACE INTO remote_values VALUES (?, ?)", {key, value});
}

void LocalRemoteConfig::Remove(const std::string& key) {
  _database.Run("DELETE FROM remote_values WHERE key = ?", {key});
}
