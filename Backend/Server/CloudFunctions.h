#pragma once

#include <string>

#include "Scripts/Services/Hosted/FunctionsService.h"

class Accounts;
class Database;

/// What our back end does for each of its functions. Those that it lacks answer `Unimplemented`.
class CloudFunctions {
 public:
  CloudFunctions(Database& database, Accounts& accounts)
      : _database(database), _accounts(accounts) {}

  /// For whom the token stands; only the time is told without one.
  FunctionReply Answer(const FunctionCall& call, const std::string& token);

  /// Gives a new user what a description of `Content/Players` says.
  void SetUpPlayer(const std::string& userId, const Value& description);

  /// The reply of "turboStart": `Data/TurboStart.json` until it is set, and again when that
  /// changes.
  Value StartupRecord();
  void SetStartupRecord(const Value& record);
  /// Where the calls come from. The start-up record names it, unless it is empty.
  void SetPlayerCountry(std::string code) { _playerCountry = std::move(code); }

 private:
  struct Request {
    std::string userId;
    const Value data;
  };

  Value GetPlayerData(const Request& request);
  Value DataSync(const Request& request);
  Value FindPlayerData(const Request& request);
  Value TurboStart(const Request& request);
  Value ValidateReceipt(const Request& request);
  Value SetTermsAccepted(const Request& request);
  Value KeepClientErrors(const Request& request);

  Value RecordOf(const std::string& userId);

  Database& _database;
  Accounts& _accounts;
  std::string _playerCountry;
};
