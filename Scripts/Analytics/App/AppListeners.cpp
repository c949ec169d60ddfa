#include "Scripts/Analytics/App/AppListeners.h"

#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Hosted/PhoneServices.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

namespace AnalyticsManager {
namespace {

bool isEconomyLoaded = false;
const Reset resetAppListeners([] { isEconomyLoaded = false; });

std::string NameOf(AppEvent::Type type) {
  constexpr const char* Names[] = {"start", "open", "close", "terminated"};
  return Names[static_cast<int>(type)];
}

std::string Orientation() {
  return GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape() ? "LandscapeLeft"
                                                                       : "Portrait";
}

/// None until the catalogue is loaded.
std::optional<Value> StarBalance() {
  if (!isEconomyLoaded || !PlayerPersistenceManager::IsPlayerLoaded()) return std::nullopt;
  return ThePlayer().EnergyBalance();
}

void OnAppEvent(const AppEvent& event) {
  bool isClosing = event.EventType == AppEvent::Type::Close;
  RecordEvent(app_event, {{"app_event_type", NameOf(event.EventType)},
                          {"orientation", Orientation()},
                          {"star_balance", isClosing ? StarBalance() : std::nullopt}});
  if (event.EventType == AppEvent::Type::Start) TrackAttributionEvent(NEW_SESSION_EVENT_TOKEN);
}

void OnAuthEvent(const AuthEvent& event) {
  bool isNewPlayer = event.NewPlayer.value_or(false);
  RecordEvent(auth_event, {{"auth_event_type", StringExtensions::ToLower(ToText(event.EventType))},
                           {"new_player", isNewPlayer},
                           {"advertising_id", PhoneServices::Instance().AdvertisingId()},
                           {"auth_context", event.AuthContext}});
  if (event.EventType == AuthEvent::Type::BackendAuthComplete && isNewPlayer)
    TrackAttributionEvent(FIRST_TIME_PLAYER_EVENT_TOKEN);
}

void OnOrientationChanged(const UIOrientationChangedEvent&) {
  RecordEvent(orientation_event, {{"orientation", Orientation()}});
}

void OnMusicSettingEvent(const PlayerMusicDisabledEvent& event) {
  RecordEvent(sound_event, {{"sound_event_type", event.Disabled ? "music_off" : "music_on"}});
}

void OnSfxSettingEvent(const PlayerSoundDisabledEvent& event) {
  RecordEvent(sound_event, {{"sound_event_type", event.Disabled ? "sfx_off" : "sfx_on"}});
}

void OnEconomyIsLoaded(const EconomyDataLoadedEvent&) { isEconomyLoaded = true; }

void OnDialogSequenceEvent(const DialogSequenceEvent& event) {
  if (event.DialogKey.empty()) return;
  RecordEvent(dialog_sequence, {{"sequence_type", ToText(event.Type)},
                                {"dialog_key", event.DialogKey},
                                {"quest_id", event.QuestId}});
}

}  // namespace

void ListenToApp() {
  Events::AddListener(OnAppEvent);
  Events::AddListener(OnAuthEvent);
  Events::AddListener(OnOrientationChanged);
  Events::AddListener(OnMusicSettingEvent);
  Events::AddListener(OnSfxSettingEvent);
  Events::AddListener(OnEconomyIsLoaded);
  Events::AddListener(OnDialogSequenceEvent);
}

}  // namespace AnalyticsManager
