#include "Backend/Players/StartingPlayers.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>
#include <utility>

#include "Backend/Domains/Startup.h"
#include "Backend/LocalBackend.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/StoredTime.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"

namespace StartingPlayers {
namespace {

/// Adds what the player has done: "hasWonAllLevels", and all up to "lastQuest" and "lastCake".
void AddProgress(Value& description) {
  if (std::as_const(description)["hasWonAllLevels"].ToBool())
    description["record"]["maxLevelId"] = Startup::LastLevel();
  constexpr std::pair<const char*, const char*> Tables[] = {{"lastQuest", "StoryProgress"},
                                                            {"lastCake", "CakeProgress"}};
  for (const auto& [word, table] : Tables) {
    const std::string last = std::as_const(description)[word].ToText();
    if (last.empty()) continue;
    const Value progress = Shipped::Read("Data", table)[last];
    if (progress.IsNone()) throw std::runtime_error(Format("There is no {0} {1}", word, last));
    Shipped::LayOver(description["record"], progress);
  }
}

/// Whether one of the tutorial's levels is won, or one of its quests done.
bool IsBehind(const Value& tutorial, const Value& record) {
  int won = record["maxLevelId"].ToInt();
  for (const Value& quest : tutorial["QuestIds"].Items()) {
    if (std::ranges::count(record["completedQuests"].Items(), quest) > 0) return true;
  }
  for (const Value& level : tutorial["Levels"].Items()) {
    if (std::atoi(level.ToText().c_str()) <= won) return true;
  }
  return tutorial["LevelId"].ToInt(won + 1) <= won;
}

/// Completes the tutorials that the player must know by now.
void AddTutorials(Value& record) {
  const Value tutorials = Shipped::Read("GameData", "ftue")["Ftues"];
  for (const auto& [name, tutorial] : tutorials.Entries()) {
    if (IsBehind(tutorial, std::as_const(record))) record["completedFtues"].Items().push_back(name);
  }
}

Value DescriptionOf(const std::string& name) {
  if (ContentFiles::Has("Players", name)) {
    Value description = Shipped::Extended("Players", ValueMap{{"extends", name}});
    AddProgress(description);
    if (!std::as_const(description)["record"].IsNone()) AddTutorials(description["record"]);
    return description;
  }
  std::string complaint = "There is no player " + name + "; there are:";
  for (const std::string& known : ContentFiles::Keys("Players")) complaint += " " + known;
  throw std::runtime_error(complaint);
}

const ContentRule players("Players", [](ContentCheck& check) {
  for (const std::string& name : ContentFiles::Keys("Players")) {
    const Value file = Shipped::Read("Players", name);
    check.About(file, [&] {
      const Value description = DescriptionOf(name);
      if (!description["record"].IsNone()) ToRecord<PlayerData>(description["record"]);
    });
  }
});

void SetUpDevice(const Value& description) {
  TimeSpan played = TimeSpan::Days(description["daysSinceInstall"].ToReal());
  PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::InstallTime,
                                 StoredTime::Write(Clock::Utc() - played.milliseconds));
  for (const auto& [key, value] : description["settings"].Entries()) Settings::Set(key, value);
}

}  // namespace

void SetUp(const std::string& name, LocalBackend& backend) {
  const Value description = DescriptionOf(name);
  bool hasPlayed = !description["record"].IsNone();
  if (!hasPlayed || backend.Auth().CurrentUser()) return;
  backend.Auth().SignInAs(backend.Cloud().CreatePlayer(description));
  SetUpDevice(description);
}

std::string Make(const std::string& name, LocalBackend& backend) {
  return backend.Cloud().CreatePlayer(DescriptionOf(name));
}

}  // namespace StartingPlayers
