#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Backend/Server/Domain.h"

/// What neighbours do for a player while he is away: they befriend him, one by one, answer his
/// lives and send some of their own.
namespace Neighbourliness {

/// Who has enough lives waiting gets no more from them, nor from Diz.
bool HasRoom(const Request& request);

/// A way for lives, through the functions that players use too.
struct Route {
  struct Friend {
    std::string userId, address;  ///< by which lives reach him
  };

  std::string name;
  std::vector<Friend> friends;
  /// What one of them has from the player, by ids, and how he takes it.
  std::function<Value(const Friend&)> waiting;
  std::function<FunctionCall(const Friend&, const Value& ids)> take;
  std::function<FunctionCall(bool isAnswer)> send;
};
void CatchUp(const Request& request, const Route& route);

/// From level 15 on there is one, and about every third day another.
void MakeFriends(const Request& request);
/// The request's data is the player's record.
void MeetFirst(const Request& request);

void Forget(const Request& request);

}  // namespace Neighbourliness
