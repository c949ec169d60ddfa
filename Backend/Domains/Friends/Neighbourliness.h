#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

/// What neighbours do for a player who is away: they befriend the player, one by one, answer lives
/// and send some of their own.
namespace Neighbourliness {

/// False if enough lives are waiting: then neighbours and Diz send no more.
bool HasRoom(const Request& request);

/// A way for lives, through the functions that players use too.
struct Route {
  struct Friend {
    std::string userId, address;  ///< to which lives are sent
  };

  std::string name;
  std::vector<Friend> friends;
  /// The ids of what the friend has got from the player, and the call that takes it.
  std::function<Value(const Friend&)> waiting;
  std::function<FunctionCall(const Friend&, const Value& ids)> take;
  std::function<FunctionCall(bool isAnswer)> send;
};
void CatchUp(const Request& request, const Route& route);

/// Adds another neighbour about every third day, if there is one already.
void MakeFriends(const Request& request);
/// Adds the first one from level 15 on. The request's data is the player's record.
void MeetFirst(const Request& request);

void Forget(const Request& request);

}  // namespace Neighbourliness
