#include "Backend/Analytics/LocalAnalytics.h"

#include <algorithm>
#include <filesystem>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/Guid.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"

namespace {

/// A larger file is renamed at the next start, and replaces the one renamed before.
constexpr std::uint64_t MaxFileSize = 4 << 20;

bool IsMasked(const std::string& event, const std::string& parameter) {
  constexpr std::string_view personal[] = {"player_name", "email", "birthday", "facebook_id"};
  constexpr std::string_view secrets[] = {"token",     "secret",  "password",
                                          "signature", "receipt", "credential"};
  std::string name = StringExtensions::ToLower(parameter);
  return (event == "auth_event" && std::ranges::count(personal, name) > 0) ||
         std::ranges::any_of(secrets, [&](auto word) { return name.find(word) != name.npos; });
}

}  // namespace

LocalAnalytics::LocalAnalytics(std::string path) : _path(std::move(path)) {
  if (_path.empty()) return;
  if (Files::Size(_path) > MaxFileSize) Files::Rename(_path, _path + ".old");
  std::error_code ignored;
  std::filesystem::create_directories(std::filesystem::path(_path).parent_path(), ignored);
  _file.open(_path, std::ios::app);
}

void LocalAnalytics::LogEvent(const std::string& name, const ValueMap& parameters) {
  if (!_isCollecting) return;
  if (_path.empty())
    _events.push_back({name, parameters});
  else
    WriteLine(name, parameters);
}

void LocalAnalytics::SetUserProperty(const std::string& name, const std::string& value) {
  if (std::exchange(_userProperties[name], value) != value && _isCollecting)
    WriteLine("user_property", {{name, value}});
}

void LocalAnalytics::SetCurrentScreen(const std::string& screenName) {
  SetUserProperty("screen", screenName);
}

void LocalAnalytics::GetInstanceId(Completion<std::string> done) {
  constexpr const char* Key = "Analytics.InstanceId";
  if (!Settings::Has(Key)) Settings::Set(Key, NewGuid());
  done(Settings::GetText(Key));
}

void LocalAnalytics::Note(const std::string& name, const ValueMap& parameters) {
  if (_path.empty())
    _notes.push_back({name, parameters});
  else
    WriteLine(name, parameters);
}

void LocalAnalytics::WriteLine(const std::string& name, ValueMap parameters) {
  if (!_file.is_open()) return;
  for (auto& [parameter, value] : parameters) {
    bool isTruth = value == "True" || value == "False";  // "push_token" tells whether one exists
    if (IsMasked(name, parameter) && !isTruth && value != "") value = "***";
  }
  _file << Dates::SecondOf(Clock::Utc()) << ' ' << name << ' ' << WriteJson(parameters)
        << std::endl;
}
