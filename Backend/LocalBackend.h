#pragma once

#include "Backend/Analytics/LocalAnalytics.h"
#include "Backend/Calendar/Calendar.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/RemoteValues/LocalRemoteConfig.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Connection.h"
#include "Backend/Server/Database.h"
#include "Backend/Server/LocalFunctions.h"
#include "Backend/SignIn/Accounts.h"
#include "Backend/SignIn/LocalAuth.h"
#include "Backend/SocialNetwork/LocalSocialKit.h"
#include "Backend/SocialNetwork/SocialNetwork.h"
#include "Backend/Store/LocalStore.h"
#include "Scripts/Services/Hosted/HostedServices.h"

/// Our back end, which runs inside the program and lasts as long as the engine. The game sees it
/// only as `HostedServices`; the program's start, tools and tests steer it here:
///   LocalBackend::Instance().Functions().Refuse("dataSync", StatusCode::Unavailable);
class LocalBackend : public HostedServices {
 public:
  /// Keeps everything in memory, unless `OpenInPlayerFolder` was called first.
  static LocalBackend& Instance();
  /// Stores its files in the player's folder, but the tables in `tablesFile` if it is named. Must
  /// be called before `Instance`.
  static LocalBackend& OpenInPlayerFolder(const std::string& tablesFile = "");

  /// Keeps everything in memory if `folder` is empty.
  explicit LocalBackend(const std::string& folder, const std::string& tablesFile = "");
  ~LocalBackend() override = default;

  void CheckDependencies(Completion<bool> areAvailable) override;
  bool HasConnection() const override { return !_connection.IsOffline || _connection.IsDead; }
  LocalAuth& Auth() override { return _auth; }
  LocalFunctions& Functions() override { return _functions; }
  LocalRemoteConfig& RemoteConfig() override { return _remoteConfig; }
  LocalAnalytics& Analytics() override { return _analytics; }
  LocalSocialKit& Social() override { return _social; }

  // Parts that the game does not see.
  CloudFunctions& Cloud() { return _cloud; }
  Accounts& Users() { return _accounts; }
  Database& Tables() { return _database; }
  SocialNetwork& Network() { return _network; }
  LocalStore& Store() { return _store; }

  void SetOffline(bool isOffline) { _connection.IsOffline = isOffline; }
  /// Simulates a line on which nothing arrives, as in a tunnel: each request fails only after a
  /// minute.
  void SetDead(bool isDead) {
    _connection = {.IsOffline = isDead, .IsDead = isDead, .DelaySeconds = isDead ? 60. : 0.};
  }
  bool IsLineDead() const { return _connection.IsDead; }
  /// How long replies take from now on.
  void SetDelay(double seconds) { _connection.DelaySeconds = seconds; }
  /// Simulates a device on which the services cannot work at all.
  void SetUnavailable(bool isUnavailable) { _isUnavailable = isUnavailable; }

 private:
  bool _isUnavailable = false;
  Connection _connection;
  Database _database;
  Accounts _accounts{_database};
  Calendar _calendar{_database};
  Neighbours _neighbours{_database};
  SocialNetwork _network{_database, _accounts, _neighbours};
  CloudFunctions _cloud{_database, _accounts, _calendar, _neighbours, _network};

  LocalAnalytics _analytics;
  LocalSocialKit _social{_connection, _network, _analytics};
  LocalAuth _auth{_connection, _accounts, _social};
  LocalFunctions _functions{_connection, _auth, _cloud};
  LocalRemoteConfig _remoteConfig{_connection, _database, _calendar};
  LocalStore _store;
};
