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

/// A call to a domain, within a transaction.
struct Request {
  CloudFunctions& cloud;
  Database& tables;
  const std::string userId;  ///< from the token, never from `data`
  const std::int64_t now;    ///< in the past for a neighbour's deed, so domains read no clock
  const Value data;

  Request With(Value otherData) const { return {cloud, tables, userId, now, std::move(otherData)}; }
};

/// Thrown to end a function and undo all that it has done.
struct Refusal {
  StatusCode status;
  Value reply;

  /// Refuses with an error code, in a reply that counts as a success. Use this only with codes that
  /// the game looks for: it takes most others for successes.
  static Refusal WithCode(const char* code) {
    return {StatusCode::Ok, ValueMap{{"errorCode", code}}};
  }
};

/// Ranks those who take part in an event. The game calls the same functions for all events, and the
/// event's family decides which competition replies.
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
  /// Functions that skip `catchUp`, because it does not change their replies and lists call them
  /// often.
  std::set<std::string> lookUps;
  /// By the calendar's family.
  std::map<std::string, Competition> competitions;

  /// Called before each function that is no look-up, while the caller's last visit is still the one
  /// before. Settles what is due, and has the neighbours near the caller do what they did
  /// meanwhile.
  Hook catchUp;
  /// Called when a run of the calendar has begun or ended, or its end has moved.
  std::function<void(const Request&, const CalendarRun&)> onRun;
  /// Called when the caller's record, the request's data, has been stored.
  Hook onSync;
  std::function<void(const Request&, Value& record)> addToStartupRecord;
  /// Gives a made-up player what their description, the request's data, says.
  Hook setUp;
  /// Removes what the domain stores of the caller.
  Hook forget;
  /// Removes the caller's id and photo of the social network from what others are shown.
  Hook forgetLogin;
};
