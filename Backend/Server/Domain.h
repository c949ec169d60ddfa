#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "Backend/Server/Database.h"
#include "Scripts/Services/Hosted/FunctionsService.h"

class CloudFunctions;
struct CalendarRun;

/// What a domain is asked, within a transaction.
struct Request {
  CloudFunctions& cloud;
  Database& tables;
  const std::string userId;  ///< of the token, never one that the data names
  const std::int64_t now;    ///< in the past for a neighbour's deed, so domains read no clock
  const Value data;

  Request With(Value otherData) const { return {cloud, tables, userId, now, std::move(otherData)}; }
};

/// Thrown to end a function and undo all that it has done.
struct Refusal {
  StatusCode status;
  Value reply;

  /// The call succeeds, and the game takes most such replies for successes: only for the codes that
  /// it looks for.
  static Refusal WithCode(const char* code) {
    return {StatusCode::Ok, ValueMap{{"errorCode", code}}};
  }
};

/// How those who take part in an event are ranked. The game calls one set of functions for all, and
/// the event's family decides who answers.
struct Competition {
  using Function = std::function<Value(const Request&, const CalendarRun&)>;

  Function getPartitionId, postScore, getLeaderboard;
};

/// One subject of the back end, such as players or purchases. All but the name may be left out.
struct Domain {
  using Function = std::function<Value(const Request&)>;
  using Hook = std::function<void(const Request&)>;

  std::string name;
  Database::Steps tables;
  std::map<std::string, Function> functions;
  /// Those of them whose answers catching up does not change: lists ask one for each row.
  std::set<std::string> lookUps;
  /// By the calendar's family.
  std::map<std::string, Competition> competitions;

  /// Before each call but a look-up, while the caller's last visit is still the one before: settles
  /// what has fallen due, and lets the neighbours near him do what they have done meanwhile.
  Hook catchUp;
  /// A run of the calendar has begun or ended, or it will end at another time than before.
  std::function<void(const Request&, const CalendarRun&)> onRun;
  /// The caller's record has been stored; it is the request's data.
  Hook onSync;
  std::function<void(const Request&, Value& record)> addToStartupRecord;
  /// Gives a made-up player what his description, the request's data, says.
  Hook setUp;
  /// Removes what the domain holds of the caller.
  Hook forget;
};
