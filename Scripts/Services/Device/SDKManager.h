#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Services/Device/DeepLinkPath.h"

class AbstractCommand;
class SupportKit;
struct Attribution;
struct AuthEvent;
struct NetworkStatusChangedEvent;
struct NewIntentCallback;
struct StartupCompleteEvent;

ENUM(BackendStatus, Initializing, Invalid, Ready)

struct BackendStatusUpdate : GameEvent {
  BackendStatus status = BackendStatus::Initializing;
};

/// Starts the mobile services, follows links that lead into the game, and makes those that invite
/// others.
class SDKManager : public SceneSingleton<SDKManager> {
  FIELDS(SceneSingleton<SDKManager>)

 public:
  using Texts = std::vector<std::string>;

  /// Whether the services work on this device, even without a connection.
  ::BackendStatus BackendStatus() const { return _backendStatus; }
  /// Checks whether the services work, and then raises `BackendStatusUpdate`.
  void InitBackend();
  static bool IsBackendReady();
  /// A fixed value of `Data/ServiceSettings.json`.
  static std::string Setting(const char* name);

  bool IsAttributionEnabled() const { return true; }
  /// Called once the advertisements have started.
  void InitAttribution();
  /// Tells the attribution kit the device's push token.
  void SetAttributionPushToken(const std::string& token);

  // Links into the game (SDKDeepLinks.cpp)

  /// Follows every part of a link that names a path: bwk://inbox, https://host/invite/ID.
  void TryParseLink(const std::string& link);
  /// Follows the link of an opened notification.
  void DeepLinkNotification(const std::string& json);
  /// Follows the link of a push message.
  void DeepLinkNotification(const std::map<std::string, std::string>& data);
  void HandleDeepLink(DeepLinkPath path, const Texts& args);

  // Invitations and the store's page (SDKSharing.cpp)

  /// The store's page if nobody is signed in.
  std::string GetInviteUrl() const;
  /// Empty if the player has no invite code.
  std::string GetTeamInviteUrl() const;
  void NativeShare();
  void NativeShareViaEmail();
  void NativeShareViaSMS();
  void GuildInviteNativeShare();
  void GuildInviteNativeShareViaEmail();
  void GuildInviteNativeShareViaSMS();
  /// Opens the game's page in the store.
  void RateApp();

  // Support, whose screens need the permission to attach pictures (SDKSupport.cpp)

  bool SupportAvailable() const { return true; }
  void ShowFaq() { RequestPermissions(FAQ, true); }
  void ContactSupport() { RequestPermissions(CONVERSATION, true); }

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  static constexpr const char* FAQ = "FAQ";
  static constexpr const char* CONVERSATION = "CONVERSATION";

  void OnDependenciesChecked(bool areAvailable);
  void OnAttributionChanged(const Attribution& attribution);
  void HandleStartupComplete(const StartupCompleteEvent&);
  void HandleAuthEvent(const AuthEvent& event);
  void HandleNetworkStatus(const NetworkStatusChangedEvent& event);

  void AddCommand(Owner<AbstractCommand> command);
  void AcceptFriendInvite(const Texts& args);
  void TryRegisterFriendInstall();

  /// `path` is followed by the placeholder `token`.
  static std::string BuiltInInviteLink(DeepLinkPath path, const char* token,
                                       const char* trackerSetting);

  void InitSupport();
  void LogInToSupport();
  void RequestPermissions(const std::string& feature, bool showIntro);
  void RequestPermissionFromOS(const std::string& feature, const Texts& nonGrantedPermissions);
  void OnPermissionRequestLost(const NewIntentCallback&);
  void OfferToAskAgain(const std::string& feature);
  void ShowFeature(const std::string& feature);

  ::BackendStatus _backendStatus = ::BackendStatus::Initializing;
  SupportKit* _support = nullptr;
  std::string _awaitedFeature;  // for which the system is asking
};
