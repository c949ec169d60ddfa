#pragma once

#include <fstream>
#include <map>
#include <vector>

#include "Scripts/Services/Hosted/AnalyticsService.h"

/// Stores analytics on the device, in a file with one event per line or in a list. The file shows
/// no secrets, and of the player only the user id.
class LocalAnalytics : public AnalyticsService {
 public:
  struct Event {
    std::string Name;
    ValueMap Parameters;
  };

  /// Uses the list if `path` is empty.
  explicit LocalAnalytics(std::string path);

  void SetCollectionEnabled(bool enabled) override { _isCollecting = enabled; }
  void LogEvent(const std::string& name, const ValueMap& parameters) override;
  void SetUserId(const std::string& userId) override { SetUserProperty("user_id", userId); }
  void SetUserProperty(const std::string& name, const std::string& value) override;
  void SetCurrentScreen(const std::string& screenName) override;
  void GetInstanceId(Completion<std::string> done) override;
  /// Adds a line of another service, which has no file of its own.
  void Note(const std::string& name, const ValueMap& parameters);

  const std::vector<Event>& Events() const { return _events; }
  const std::vector<Event>& Notes() const { return _notes; }
  /// Includes "user_id" and "screen".
  const std::map<std::string, std::string>& UserProperties() const { return _userProperties; }

 private:
  void WriteLine(const std::string& name, ValueMap parameters);

  std::string _path;
  std::ofstream _file;
  bool _isCollecting = false;
  std::vector<Event> _events, _notes;
  std::map<std::string, std::string> _userProperties;
};
