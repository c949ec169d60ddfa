#include "Scripts/Data/Record/PlayerKeyValue.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Storage/Settings.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Hosted/AuthService.h"
#include "Scripts/Services/Hosted/HostedServices.h"

namespace PlayerKeyValue {
namespace {

constexpr Key OfTheUser[] = {
    // Progress
    Key::SentRequests, Key::LastSeenFriendsCount, Key::FirstTimeNoLivesTriggered,
    Key::FreeLifeRefillTriggered, Key::LastPlayedLevelOverLevelAttemptTime,
    Key::LastPlayedLevelOverLevelAttemptThreshold,
    // Offers and advertisements
    Key::PiggyBankTimer, Key::AdTracking, Key::StarterBundlesV2Data,
    Key::LastStarterBundleV2HCAutoSurfaceShowTime, Key::StarterBundlesV2LastChanceDeclined,
    Key::LapsedPayerLastChanceDeclined,
    // Live events
    Key::EventManagerEventSeenStates, Key::LastReceivedCalendarRewardTime,
    Key::LastWelcomeBackCheckTime, Key::LastWelcomeBackRewardClaimTime,
    Key::WelcomeBackRewardReadyToClaim, Key::SinglePlayerLeagueLastSeenLeaderboard,
    Key::SinglePlayerLeagueQualifiedConfigId, Key::InfiniteStreakLeagueLastSeenLeaderboard,
    Key::InfiniteStreakLeagueQualifiedConfigId, Key::InfiniteStreakLeagueResetBeansOnRestart,
    Key::BakingPassSessionData, Key::BakingPassCachedPrizeData, Key::BakingPrizeCachedConfig,
    // Team
    Key::TeamEventConfigs, Key::UnseenChatMessageCount, Key::LastSeenChatMessageTimestamp,
    Key::GuildOrderSuggestionDismissed, Key::GuildOrderSuggestionDismissedCount,
    Key::GlobalLeaderboardCachedEventId, Key::GlobalLeaderboardCachedScore};

/// The user's keys that all their devices share: what the player was told, offered and given. The
/// others copy what the back end knows or concern this device.
constexpr Key OfAllDevices[] = {
    Key::FirstTimeNoLivesTriggered, Key::FreeLifeRefillTriggered,
    Key::LastPlayedLevelOverLevelAttemptTime, Key::LastPlayedLevelOverLevelAttemptThreshold,
    Key::SentRequests, Key::LastSeenFriendsCount, Key::LastSeenChatMessageTimestamp,
    Key::GuildOrderSuggestionDismissed, Key::GuildOrderSuggestionDismissedCount,
    // Offers and advertisements
    Key::PiggyBankTimer, Key::AdTracking, Key::StarterBundlesV2Data,
    Key::LastStarterBundleV2HCAutoSurfaceShowTime, Key::StarterBundlesV2LastChanceDeclined,
    Key::LapsedPayerLastChanceDeclined,
    // Presents
    Key::LastReceivedCalendarRewardTime, Key::LastWelcomeBackRewardClaimTime};

/// The key in `Settings`.
std::string NameOf(Key key) {
  std::string name(ToText(key));
  if (std::ranges::count(OfTheUser, key) == 0) return name;
  const auto& user = HostedServices::Instance().Auth().CurrentUser();
  if (!user) return name;
  std::string own = name + user->UserId;
  // Values from before users were kept apart go to the first user.
  Settings::Rename(name, own);
  return own;
}

}  // namespace

bool HasDataForKey(Key key) { return HasDataForKey(NameOf(key)); }
bool HasDataForKey(std::string_view textKey) { return Settings::Has(textKey); }
void DeleteValue(Key key) { DeleteValue(NameOf(key)); }
void DeleteValue(std::string_view textKey) { Settings::Remove(textKey); }

std::string GetStringValue(Key key, std::string_view fallback) {
  return GetStringValue(NameOf(key), fallback);
}
std::string GetStringValue(std::string_view textKey, std::string_view fallback) {
  return Settings::GetText(textKey, fallback);
}
void SetStringValue(Key key, std::string_view value) { SetStringValue(NameOf(key), value); }
void SetStringValue(std::string_view textKey, std::string_view value) {
  Settings::Set(textKey, value);
}

int GetIntValue(Key key, int fallback) { return GetIntValue(NameOf(key), fallback); }
int GetIntValue(std::string_view textKey, int fallback) {
  return Settings::GetInt(textKey, fallback);
}
void SetIntValue(Key key, int value) { SetIntValue(NameOf(key), value); }
void SetIntValue(std::string_view textKey, int value) { Settings::Set(textKey, value); }

bool GetBoolValue(Key key) { return GetIntValue(key) == 1; }
void SetBoolValue(Key key, bool value) { SetIntValue(key, value ? 1 : 0); }

float GetFloatValue(Key key, float fallback) { return Settings::GetFloat(NameOf(key), fallback); }
void SetFloatValue(Key key, float value) { Settings::Set(NameOf(key), value); }

std::optional<std::int64_t> GetLongValue(Key key) {
  if (!HasDataForKey(key)) return std::nullopt;
  std::string text = GetStringValue(key);
  long long number = 0;
  if (ParseNumber(text, number)) return number;
  DebugLog::LogError("Unable to convert " + text + " to long: it is no whole number");
  return std::nullopt;
}
void SetLongValue(Key key, std::int64_t value) { SetStringValue(key, ToText(value)); }

Value NotesForOtherDevices() {
  Value notes = ValueMap();
  for (Key key : OfAllDevices) {
    if (const Value& value = Settings::Get(NameOf(key)); !value.IsNone())
      notes[ToText(key)] = value;
  }
  return notes;
}

void TakeNotes(const Value& notes) {
  if (notes.IsNone()) return;
  for (Key key : OfAllDevices) {
    if (const Value& value = notes[ToText(key)]; !value.IsNone())
      Settings::Set(NameOf(key), value);
    else
      DeleteValue(key);
  }
}

void Save() { Settings::Save(); }
void SaveNow() { Settings::SaveNow(); }

void Reset() {
  for (const EnumNames::Entry& key : NamesOf(Key()).All()) DeleteValue(key.name);
  Save();
}

void ResetUser() {
  const auto& user = HostedServices::Instance().Auth().CurrentUser();
  if (user && !user->UserId.empty()) Settings::RemoveAll(user->UserId);
  Save();
}

}  // namespace PlayerKeyValue
