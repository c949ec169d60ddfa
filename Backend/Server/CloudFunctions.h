#pragma once

#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

class Accounts;
class Calendar;
class Neighbours;
class SocialNetwork;

/// Runs the functions of all domains, each call as one transaction. Those that no domain has answer
/// `Unimplemented`.
class CloudFunctions {
 public:
  CloudFunctions(Database& database, Accounts& accounts, Calendar& calendar, Neighbours& neighbours,
                 SocialNetwork& network);

  /// Brings its tables up to date and enters its functions.
  void Add(Domain domain);

  /// For whom the token stands; only the time is told without one.
  FunctionReply Answer(const FunctionCall& call, const std::string& token);
  /// What a neighbour did at some moment, under the rules for all. A refusal undoes only this.
  FunctionReply AnswerAs(const std::string& userId, std::int64_t time, const FunctionCall& call);
  /// What tools and tests do for a user where there is no function:
  ///   cloud.Do(userId, [&](const Request& request) { Mail::Send(request, userId, mail); });
  void Do(const std::string& userId, const Domain::Hook& deed);
  /// The id of a new user who has what a description of `Content/Players` says.
  std::string CreatePlayer(const Value& description);

  /// The reply of "turboStart" is `Data/TurboStart.json` until it is set, and again when that
  /// changes.
  void SetStartupRecord(const Value& record);
  /// Where the calls come from. The start-up record names it, unless it is empty.
  void SetPlayerCountry(std::string code) { _playerCountry = std::move(code); }

  // For the domains.
  const std::vector<Domain>& Domains() const { return _domains; }
  /// Runs one hook of each domain that has it.
  void Tell(Domain::Hook Domain::* hook, const Request& request) const;
  /// Removes all that is held of the caller: the latest domain begins, for it builds on the others.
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
