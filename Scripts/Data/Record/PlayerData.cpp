#include "Scripts/Data/Record/PlayerData.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

using PlayerKeyValue::Key;

namespace {

std::string Line(const std::string& text) { return text; }
std::string Line(const PlayerEventData& event) { return event.ToString(); }
template <class T>
std::string Line(const std::pair<const std::string, T>& entry) {
  if constexpr (std::is_integral_v<T>)
    return Format("[{0}, {1}]", entry.first, entry.second);
  else
    return Format("[{0}, {1}]", entry.first, Line(entry.second));
}

template <class List>
std::string Lines(std::string_view heading, const List& list) {
  std::string text = Format("\n{0}:\n", heading);
  for (const auto& item : list) text += Line(item) + "\n";
  return text;
}

}  // namespace

int PlayerData::DaysSinceInstall() const {
  TimeSpan elapsed{PlayerClockManager::CurrentEpoch() - InstallTime};
  return InstallTime == 0 || elapsed < TimeSpan() ? -1 : elapsed.DaysPart();
}

void PlayerData::SetCurrentLevelAttempt(int attempt) {
  CurrentLevelAttempts = attempt;
  const auto& adjustment = ExperimentManager::Instance().LevelAdjustAfterNAttemptsConfig();
  if (!adjustment) return;

  if (attempt == 0) {
    PlayerKeyValue::SetIntValue(Key::LastPlayedLevelOverLevelAttemptThreshold, -1);
    PlayerKeyValue::SetStringValue(Key::LastPlayedLevelOverLevelAttemptTime, "");
    return;
  }
  int levelId = ThePlayer().LastPlayedLevel().LevelId;
  if (attempt < adjustment->LevelAttemptThreshold || levelId < 1) return;
  PlayerKeyValue::SetIntValue(Key::LastPlayedLevelOverLevelAttemptThreshold, levelId);
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  long long since = 0;
  ParseNumber(PlayerKeyValue::GetStringValue(Key::LastPlayedLevelOverLevelAttemptTime), since);
  if (LastDone(since, now) == 0)
    PlayerKeyValue::SetLongValue(Key::LastPlayedLevelOverLevelAttemptTime, now);
}

std::string PlayerData::ToString() const {
  std::string text = "[PlayerData] Current Player data:";
  auto add = [&](std::string_view label, const auto& value) {
    text += Format("\n{0}: {1}", label, value);
  };
  add("PlayerName", playerName);
  add("PlayerRank", playerRank);
  add("MaxLives", maxLives);
  add("CurrentLives", currentLives);
  add("BoosterLives", boosterLives);
  add("NextLifeMs", nextLifeMs);
  add("UnlimitedLivesMs", unlimitedLivesMs);
  add("MaxLevelId", maxLevelId);
  add("MaxRegionId", maxRegionId);
  add("MaxSpend", maxSpend);
  add("lastMaxSpendUpdateTime", lastMaxSpendUpdateTime);
  add("CurrentLevelAttempts", CurrentLevelAttempts);
  return text + Lines("CompletedQuests", completedQuests) +
         Lines("CompletedFTUEs", completedFtues) + Lines("OneTimeBundles", oneTimeBundles) +
         Lines("EquippedItems", equippedItems) + Lines("PlayerInventory", inventory) +
         Lines("UnlimitedBoosters", unlimitedBoostersMs) + Lines("ActiveEvents", activeEvents);
}
