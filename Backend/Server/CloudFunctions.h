#pragma once

#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

class Accounts;
class Calendar;
class Neighbours;
class SocialNetwork;

/// Runs the functions of all domains, each call as one transaction. Replies `Unimplemented` if no
/// domain has the function.
class CloudFunctions {
 public:
  CloudFunctions(Database& database, Accounts& accounts, Calendar& calendar, Neighbours& neighbours,
                 SocialNetwork& network);

  /// Brings the domain's tables up to date and adds its functions.
  void Add(Domain domain);

  /// Runs a call for the token's user. Only the time needs no token.
  FunctionReply Answer(const FunctionCall& call, const std::string& token);
  /// Runs what a neighbour did at `time`, under the rules for all. A refusal undoes only this call.
  FunctionReply AnswerAs(const std::string& userId, std::int64_t time, const FunctionCall& call);
  /// For tools and tests, to do for a user what has no function:
  ///   cloud.Do(userId, [&](const Request& request) { Mail::Send(request, userId, mail); });
  void Do(const std::string& userId, const Domain::Hook& deed);
  /// Makes a new user as a description of `Content/Players` says, and returns the id.
  std::string CreatePlayer(const Value& description);

  /// Replaces the reply of "turboStart", `Data/TurboStart.json`, until that file changes.
  void SetStartupRecord(const Value& record);
  /// Sets the country that the start-up record names; none if empty.
  void SetPlayerCountry(std::string code) { _playerCountry = std::move(code); }

  // Used by the domains.
  const std::vector<Domain>& Domains() const { return _domains; }
  /// Runs one hook of each domain that has it.
  void Tell(Domain::Hook Domain::* hook, const Request& request) const;
  /// Removes all that is stored of the caller, the latest domain first: it builds on the others.
  void ForgetCaller(const Request& request) const;
  Accounts& Users() const { return _accounts; }
  Calendar& Schedule() const { return _calendar; }
  Neighbours& Village() const { return _neighbours; }
  SocialNetwork& Network() const { return _network; }
  const std::string& PlayerCountry() const { return _playerCountry; }

 private:
  FunctionReply Transact(const std::string& name, const std::function<Value()>& work);
  void KeepCalendar(const Request& request);
  void CatchUp(const Request& request);

  Database& _database;
  Accounts& _accounts;
  Calendar& _calendar;
  Neighbours& _neighbours;
  SocialNetwork& _network;
  std::vector<Domain> _domains;
  std::map<std::string, Domain::Function> _functions;
  std::set<std::string> _lookUps;
  std::string _playerCountry;
};
