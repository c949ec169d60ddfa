#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Root/AppEvents.h"

class AdsManager;
class AuthManager;
class CakeDecoratorEventManager;
class CommandQueue;
class ContentManager;
class DailyLoginManager;
class ErrorReporter;
class FeatureGates;
class LevelDataManager;
class MailManager;
class OfflineManager;
class RegionDataManager;
class SubscriptionsManager;
class TextMessageCrmManager;
class WelcomeBackFeature;
struct StartupCompleteEvent;

/// The application's root. Survives every change of scene, owns the plain managers, turns the
/// device's signals (start, pause, resume, back key, end) into events and saving, and restarts the
/// game after a long absence.
class GameManager : public PersistentSceneSingleton<GameManager> {
  FIELDS(PersistentSceneSingleton<GameManager>)

 public:
  /// The remote value "gameboard_speed".
  struct GameBoardSpeedConfig {
    float gravityMultiplier = 1, timeScale = 1;
    RECORD(gravityMultiplier, timeScale)
  };

  GameManager();
  ~GameManager() override;

  // The managers, from the root's creation on.
  ::AuthManager& AuthManager() const { return *_authManager; }
  ::RegionDataManager& RegionDataManager() const { return *_regionDataManager; }
  ::LevelDataManager& LevelDataManager() const { return *_levelDataManager; }
  ::MailManager& MailManager() const { return *_mailManager; }
  ::FeatureGates& FeatureGates() const { return *_featureGates; }
  ::ContentManager& ContentManager() const { return *_contentManager; }
  CommandQueue& Commands() const { return *_commands; }
  ::DailyLoginManager& DailyLoginManager() const { return *_dailyLoginManager; }
  ::SubscriptionsManager& SubscriptionsManager() const { return *_subscriptionsManager; }
  ::OfflineManager& OfflineManager() const { return *_offlineManager; }
  ::AdsManager& AdsManager() const { return *_adsManager; }
  ::WelcomeBackFeature& WelcomeBackFeature() const { return *_welcomeBackFeature; }
  ::TextMessageCrmManager& TextMessageCrmManager() const { return *_textMessageCrmManager; }
  ::CakeDecoratorEventManager& CakeDecoratorEventManager() const {
    return *_cakeDecoratorEventManager;
  }

  const std::string& ClientDisplayVersion() const { return _clientDisplayVersion; }
  int ClientBuildNumber() const { return _clientBuildNumber; }
  static std::string GetAppBundleId();

  bool IsStartUpCompleted() const { return _isStartUpCompleted; }
  bool IsUIManagerLoaded() const { return _isUIManagerLoaded; }
  void SetUIManagerLoaded() { _isUIManagerLoaded = true; }
  /// Whether sound is loaded, or known to be missing.
  bool IsAudioManagerLoaded() const { return _isAudioManagerLoaded; }
  /// Whether the root scene has been loaded since the program began.
  static bool GameManagerLoaded();
  static void SetGameManagerLoaded();
  /// When the current start-up began, in seconds since the program did.
  double LastStartupTime() const { return _lastStartupTime; }
  bool IsPlayerFirstSession() const;

  MetaGameMode CurrentMetaGameMode() const { return _currentMetaGameMode; }
  /// Raises `MetaGameModeUpdatedEvent`, even if the mode stays the same.
  void SetCurrentMetaGameMode(MetaGameMode mode);

  void SetSpeedConfig(std::optional<GameBoardSpeedConfig> config) { _speedConfig = config; }
  float GameBoardGravityMultiplier() const;
  void SetGameBoardGravityMultiplier(float multiplier) { _gameboardGravityMultiplier = multiplier; }
  float GameBoardTimeScale() const;
  void SetGameBoardTimeScale(float scale) { _gameboardTimeScale = scale; }

  /// Restarts the game within the running program, unless it is doing so.
  void RestartApplication();
  bool IsRestarting() const { return _restartTask.IsRunning(); }

  bool IsOffline() const { return _isOffline; }
  /// Like `IsOffline`, but false if there is no `GameManager`.
  static bool IsGameOffline() { return Exists() && Instance()->IsOffline(); }
  void SetOffline(bool offline);
  /// Checks whether the back end can be reached, sets `IsOffline`, and calls back.
  void AssertInternetReachability(std::function<void(bool)> reachabilityCallback = {},
                                  bool startOfflineSessionTimer = false);
  void FetchUpdatedServerTime(std::function<void(bool)> callback);

  // Standard messages. They wait until the interface exists.
  using PopupCallback = std::function<void(bool)>;
  void OpenOnlineRequiredPopup(PopupCallback callback = {});
  void OpenNetworkErrorPopup(PopupCallback callback = {});
  void OpenDownloadErrorPopup(PopupCallback callback = {});
  void OpenDownloadRetryPopup(PopupCallback callback = {});
  void OpenAccountDeletionNetworkError(PopupCallback callback = {});

  // Called by name from the game's Android side.
  void OnRequestPermissionsResult(std::string message);
  void TryNewIntentCallback();
  void OnDeepLinkReceived(std::string url);
  void OnLocalNotification(std::string json);

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnAppPause(bool paused) override;
  void OnAppQuit() override;

 private:
  void CreateManagers();
  void LoadClientVersion();
  void OnStartupCompleted(const StartupCompleteEvent& event);
  void Pause();
  void Resume();
  void MarkSessionStart();
  void MarkSessionEnd();
  Task<> LoadAudioManager();

  Task<> Restart();

  Task<> WatchNetworkStatus();

  struct StandardMessage {
    std::string text, title, confirm;
  };
  Task<> OpenMessage(StandardMessage message, PopupCallback callback);

  Owner<::AuthManager> _authManager;
  Owner<::RegionDataManager> _regionDataManager;
  Owner<::LevelDataManager> _levelDataManager;
  Owner<::MailManager> _mailManager;
  Owner<::FeatureGates> _featureGates;
  Owner<::ContentManager> _contentManager;
  Owner<CommandQueue> _commands;
  Owner<::DailyLoginManager> _dailyLoginManager;
  Owner<::SubscriptionsManager> _subscriptionsManager;
  Owner<::OfflineManager> _offlineManager;
  Owner<::AdsManager> _adsManager;
  Owner<::WelcomeBackFeature> _welcomeBackFeature;
  Owner<::TextMessageCrmManager> _textMessageCrmManager;
  Owner<::CakeDecoratorEventManager> _cakeDecoratorEventManager;

  Owner<ErrorReporter> _errorReporter;

  std::string _clientDisplayVersion;
  int _clientBuildNumber = 0;
  bool _isStartUpCompleted = false, _isUIManagerLoaded = false, _isAudioManagerLoaded = false;
  Task<> _audioLoad;
  double _lastStartupTime = 0;
  double _sessionStartTime = 0;
  std::int64_t _sessionStartFrames = 0;
  MetaGameMode _currentMetaGameMode{};
  std::optional<GameBoardSpeedConfig> _speedConfig;
  float _gameboardGravityMultiplier = 1, _gameboardTimeScale = 1;

  Task<> _restartTask;
  bool _isOffline = false;
  bool _hasReturnedUntold = false;  // the network came back while the game started
  Task<> _networkStatusWatchdog;
};
