// Preferences that have accessors of their own.

#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

using namespace PlayerKeyValue;

bool PlayerPersistenceManager::SoundDisabled() { return GetBoolValue(Key::SoundDisabled); }
void PlayerPersistenceManager::SetSoundDisabled(bool disabled) {
  SetBoolValue(Key::SoundDisabled, disabled);
  Events::Raise(PlayerSoundDisabledEvent{.Disabled = disabled});
}

bool PlayerPersistenceManager::MusicDisabled() { return GetBoolValue(Key::MusicDisabled); }
void PlayerPersistenceManager::SetMusicDisabled(bool disabled) {
  SetBoolValue(Key::MusicDisabled, disabled);
  Events::Raise(PlayerMusicDisabledEvent{.Disabled = disabled});
}

std::string PlayerPersistenceManager::PushRegistrationData() {
  return GetStringValue(Key::PushRegistrationData);
}
void PlayerPersistenceManager::SetPushRegistrationData(const std::string& data) {
  SetStringValue(Key::PushRegistrationData, data);
}

bool PlayerPersistenceManager::HasRequestedPushPermissionOnIOS() {
  return GetBoolValue(Key::HasRequestedPushPermissionOnIOS);
}
void PlayerPersistenceManager::SetHasRequestedPushPermissionOnIOS(bool requested) {
  SetBoolValue(Key::HasRequestedPushPermissionOnIOS, requested);
}

bool PlayerPersistenceManager::HasRequestedPushPermissionOnAndroid() {
  return GetBoolValue(Key::HasRequestedPushPermissionOnAndroid);
}
void PlayerPersistenceManager::SetHasRequestedPushPermissionOnAndroid(bool requested) {
  SetBoolValue(Key::HasRequestedPushPermissionOnAndroid, requested);
}

bool PlayerPersistenceManager::IsFirstTimeOutOfLivesFtueTriggered() {
  return GetBoolValue(Key::FirstTimeNoLivesTriggered);
}
void PlayerPersistenceManager::SetIsFirstTimeOutOfLivesFtueTriggered(bool triggered) {
  SetBoolValue(Key::FirstTimeNoLivesTriggered, triggered);
}

bool PlayerPersistenceManager::IsFreeLifeRefillFtueTriggered() {
  return GetBoolValue(Key::FreeLifeRefillTriggered);
}
void PlayerPersistenceManager::SetIsFreeLifeRefillFtueTriggered(bool triggered) {
  SetBoolValue(Key::FreeLifeRefillTriggered, triggered);
}

bool PlayerPersistenceManager::HasSeenWrenfoldCrossPromo() {
  return GetBoolValue(Key::HasSeenWrenfoldPromo);
}
void PlayerPersistenceManager::SetHasSeenWrenfoldCrossPromo(bool seen) {
  SetBoolValue(Key::HasSeenWrenfoldPromo, seen);
}

// Only one count is stored, with the id of its event.

namespace {

/// Empty if no team event runs.
std::string RunningTeamEventId() {
  Ref<TeamEventManager> teamEvents = PlayerEventManager::Get<TeamEventManager>();
  return teamEvents && teamEvents->CurrentEvent() ? teamEvents->CurrentEvent()->Id : "";
}

}  // namespace

int PlayerPersistenceManager::SuggestionDismissed() {
  std::string eventId = RunningTeamEventId();
  if (eventId.empty() || GetStringValue(Key::GuildOrderSuggestionDismissed) != eventId) return 0;
  return GetIntValue(Key::GuildOrderSuggestionDismissedCount);
}
void PlayerPersistenceManager::SetSuggestionDismissed(int count) {
  std::string eventId = RunningTeamEventId();
  SetIntValue(Key::GuildOrderSuggestionDismissedCount, eventId.empty() ? 0 : count);
  SetStringValue(Key::GuildOrderSuggestionDismissed, eventId);
}
