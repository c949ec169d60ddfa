#include "Scripts/App/Root/GameManager.h"

#include <cmath>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/ErrorReporter.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlaySessions.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Device/OfflineManager.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/PhoneServices.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Services/Popups/TextMessageCrmManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/Store/SubscriptionsManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GameManager)

namespace {

bool gameManagerLoaded = false;
std::optional<std::int64_t> startByServer;  // when the program began, by the server's clock
double timeAskedFor = 0;  // as in `Clock::SinceStart`: older requests are overtaken
const Reset resetGameManager([] {
  gameManagerLoaded = false;
  startByServer.reset();
  timeAskedFor = 0;
});

void SavePlayerData() {
  if (PlayerPersistenceManager::Exists()) ThePlayer().SavePlayerData();
}

std::int64_t MsSinceStart() { return std::llround(Clock::SinceStart() * 1000); }

}  // namespace

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

bool GameManager::GameManagerLoaded() { return gameManagerLoaded; }
void GameManager::SetGameManagerLoaded() { gameManagerLoaded = true; }
std::string GameManager::GetAppBundleId() { return "com.quorvanegames.brindlewick"; }

void GameManager::OnCreated() {
  PersistentSceneSingleton::OnCreated();
  SetOffline(!HostedServices::Instance().HasConnection());
  _errorReporter = Make<ErrorReporter>();
  CreateManagers();
  InAppPurchaseManager::Init();
  QuestManager::Instance().Init();
  TeamManager::Instance().Init();
  if (StarterBundleV2Manager::Exists()) StarterBundleV2Manager::Instance()->Init();
  _adsManager->Init();
  LoadClientVersion();
}

void GameManager::CreateManagers() {
  _authManager = Make<::AuthManager>();
  _regionDataManager = Make<::RegionDataManager>();
  _levelDataManager = Make<::LevelDataManager>();
  _mailManager = Make<::MailManager>();
  _featureGates = Make<::FeatureGates>();
  _contentManager = Make<::ContentManager>();
  _commands = Make<CommandQueue>();
  _dailyLoginManager = Make<::DailyLoginManager>();
  _subscriptionsManager = Make<::SubscriptionsManager>();
  _offlineManager = Make<::OfflineManager>();
  _adsManager = Make<::AdsManager>();
  _welcomeBackFeature = Make<::WelcomeBackFeature>();
  _textMessageCrmManager = Make<::TextMessageCrmManager>();
  _cakeDecoratorEventManager = Make<::CakeDecoratorEventManager>();
}

/// The build's number stands before its source revision: "9030217(4f2c9a1)".
void GameManager::LoadClientVersion() {
  auto file = ContentFiles::Read("Data", "build_version");
  std::string number = file ? file->bytes.substr(0, file->bytes.find_first_of("(). \n")) : "";
  if (ParseNumber(number, _clientBuildNumber)) {
    _clientDisplayVersion = ToText(_clientBuildNumber);
    return;
  }
  _clientBuildNumber =
      Constants::CLIENT_MAJOR_VERSION * 1'000'000 + Constants::CLIENT_MINOR_VERSION * 10'000;
  _clientDisplayVersion = ToText(_clientBuildNumber) + "(ad-hoc)";
}

void GameManager::OnStarted() {
  AnalyticsManager::Initialize();
  PhoneServices::Instance().Initialize({
      .onPermissionsResult = Bind([this](std::string json) { OnRequestPermissionsResult(json); }),
      .onLocalNotification = Bind([this](std::string json) { OnLocalNotification(json); }),
      .onDeepLink = Bind([this](std::string url) { OnDeepLinkReceived(url); }),
      .onNewIntent = Bind([this] { TryNewIntentCallback(); }),
  });
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Start});
  Events::AddListener(this, &GameManager::OnStartupCompleted);
  Input::BackPressed().Add(Bind([] {
    if (!PhoneServices::Instance().Activities().IsGameCovered())
      Events::Raise(AndroidBackButtonEvent());
  }));
  PlaySessions::CalculateSessionInfo(PlaySessions::SinceLastPlayed());
  AnalyticsManager::RecordDeviceStatsEvent();
  _audioLoad = LoadAudioManager();
  if (GameSceneManager::Exists()) GameSceneManager::Instance()->LoadStartupContent();
}

Task<> GameManager::LoadAudioManager() {
  auto audio = co_await Assets::Load<Template>("AudioManager");
  if (audio)
    Templates::Make(audio, Object());
  else
    DebugLog::LogError("There is no AudioManager; the game goes on without sound");
  _isAudioManagerLoaded = true;
}

void GameManager::OnStartupCompleted(const StartupCompleteEvent&) {
  _isStartUpCompleted = true;
  // Repeats requests that failed while the game started.
  if (std::exchange(_hasReturnedUntold, false))
    MainThread::Post([] { Events::Raise(NetworkStatusChangedEvent{.IsOffline = false}); });
  MarkSessionStart();
}

// Pausing and resuming.

void GameManager::OnAppPause(bool paused) {
  if (paused)
    Pause();
  else
    Resume();
}

void GameManager::Pause() {
  _errorReporter->Flush();
  SavePlayerData();
  PlaySessions::StampLastPlayedInfo();
  MarkSessionEnd();
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Close});
}

void GameManager::Resume() {
  timeAskedFor = Clock::SinceStart();
  // Once the back end has told the time, changing the device's clock meanwhile gains nothing.
  if (startByServer) PlayerClockManager::UpdateTimestamp(*startByServer + MsSinceStart());
  // The player gets the lives of the absence at once, without waiting for the back end.
  if (PlayerPersistenceManager::IsPlayerLoaded()) ThePlayer().ReplayPlayerClocks();
  AssertInternetReachability(
      [](bool) { Events::Raise(AppEvent{.EventType = AppEvent::Type::Open}); });
  MarkSessionStart();
  PlaySessions::Absence absence = PlaySessions::SinceLastPlayed();
  bool wasLongAway =
      absence.Elapsed >= TimeSpan::Hours(Constants::ForceSoftResetAfterInactiveHours);
  if (wasLongAway && !IsRestarting()) RestartApplication();
  PlaySessions::CalculateSessionInfo(absence);
}

/// A reply that was overtaken by a newer one, or by a pause, tells an old time, and its failure
/// does not mean that the game is offline now.
void GameManager::FetchUpdatedServerTime(std::function<void(bool)> callback) {
  PlayerTransactionManager::FetchServerTime(
      Bind([this, callback, asked = Clock::SinceStart()](const TransactionResult& result) {
        const Value* serverTime = result.DataObject.Find("serverTime");
        bool isAnswered = result.Success && serverTime && serverTime->IsNumber();
        if (asked < timeAskedFor) return callback(isAnswered || !IsOffline());
        if (isAnswered) {
          timeAskedFor = asked;
          PlayerClockManager::UpdateTimestamp(serverTime->ToLong());
          startByServer = serverTime->ToLong() - MsSinceStart();
        } else {
          DebugLog::LogWarning("Fetch server time failed, we are probably offline");
        }
        callback(isAnswered);
      }));
}

void GameManager::OnAppQuit() {
  SavePlayerData();
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Terminated});
  _errorReporter->Stop();
  _commands->RemoveListeners();
}

void GameManager::MarkSessionStart() {
  _sessionStartTime = Clock::SinceStart();
  _sessionStartFrames = Clock::Pictures();
}

void GameManager::MarkSessionEnd() {
  if (double seconds = Clock::SinceStart() - _sessionStartTime; seconds > 0) {
    AnalyticsManager::RecordSessionFrameRate(
        static_cast<double>(Clock::Pictures() - _sessionStartFrames) / seconds);
  }
}

bool GameManager::IsPlayerFirstSession() const {
  return _authManager->IsNewPlayer() &&
         !PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::LastPlayedTime);
}

// What the board and the live events read.

void GameManager::SetCurrentMetaGameMode(MetaGameMode mode) {
  MetaGameMode old = std::exchange(_currentMetaGameMode, mode);
  Events::Raise(MetaGameModeUpdatedEvent{.Old = old, .New = mode});
}

float GameManager::GameBoardGravityMultiplier() const {
  if (_gameboardGravityMultiplier != 1) return _gameboardGravityMultiplier;
  return _speedConfig ? _speedConfig->gravityMultiplier : 1;
}

float GameManager::GameBoardTimeScale() const {
  if (_gameboardTimeScale != 1) return _gameboardTimeScale;
  return _speedConfig ? _speedConfig->timeScale : 1;
}

// Called from outside: nothing that arrives here may break the game.

void GameManager::OnRequestPermissionsResult(std::string message) {
  AndroidPermissions::OnRequestPermissionsResult(message);
}

void GameManager::TryNewIntentCallback() { Events::Raise(NewIntentCallback()); }

void GameManager::OnDeepLinkReceived(std::string url) { SDKManager::Instance()->TryParseLink(url); }

void GameManager::OnLocalNotification(std::string json) {
  JsonError error;
  Value notification = ParseJson(json, &error);
  if (!notification.IsMap()) {
    DebugLog::LogError(Format("A notification cannot be read: {0}", error.text));
    return;
  }
  SDKManager::Instance()->DeepLinkNotification(json);
  auto type = ParseEnum<LocalNotifType>(notification["Id"].ToText());
  NotificationHelpers::RecordLocalNotification(type.value_or(LocalNotifType::Invalid), "opened");
}
