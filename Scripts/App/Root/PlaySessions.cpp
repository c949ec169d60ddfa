#include "Scripts/App/Root/PlaySessions.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Types.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Core/StoredTime.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"

using PlayerKeyValue::Key;

namespace {

std::int64_t LocalDay(std::int64_t utc) {
  return (utc + Clock::ZoneOffset(utc) * 60'000) / 86'400'000;
}

std::vector<int> StoredCounts() {
  std::vector<int> counts;
  std::string text = PlayerKeyValue::GetStringValue(Key::TotalLevelsPlayedPerSession);
  for (const Value& count : ParseJson(text).Items()) counts.push_back(count.ToInt());
  return counts;
}

}  // namespace

PlaySessions::Absence PlaySessions::SinceLastPlayed() {
  std::int64_t now = Clock::Utc();
  std::int64_t last = LastDone(
      StoredTime::Read(PlayerKeyValue::GetStringValue(Key::LastPlayedTime)).value_or(0), now);
  if (last == 0) last = now;
  return {.Elapsed = {now - last}, .IsNewDay = LocalDay(now) != LocalDay(last)};
}

void PlaySessions::CalculateSessionInfo(const Absence& absence) {
  std::vector<int> counts = StoredCounts();
  if (absence.IsNewDay) counts.clear();
  if (counts.empty() ||
      absence.Elapsed > TimeSpan::Minutes(Constants::NewPlaySessionAfterMinutes)) {
    counts.push_back(0);
  }
  if (PlayerPersistenceManager::Exists())
    ThePlayer().TotalLevelsPlayedPerSession() = std::move(counts);
}

void PlaySessions::StampLastPlayedInfo() {
  PlayerKeyValue::SetStringValue(Key::LastPlayedTime, StoredTime::Write(Clock::Utc()));
  if (!PlayerPersistenceManager::Exists()) return;
  if (const auto& counts = ThePlayer().TotalLevelsPlayedPerSession()) {
    PlayerKeyValue::SetStringValue(Key::TotalLevelsPlayedPerSession,
                                   WriteJson(Value::List(counts->begin(), counts->end())));
  }
}
