#pragma once

#include <string>

#include "Backend/Server/Domain.h"

struct Team;

/// The chat of a team, which only its members see, and in which the back end notes who comes and
/// goes.
namespace TeamChat {

std::map<std::string, Domain::Function> Functions();

struct Message {
  std::string type;    ///< a name of the game's `TeamMessageType`
  std::string userId;  ///< who has written it, or whom it is about, if anybody
  std::string text;
  Value payload = ValueMap();
  std::int64_t listedUntil = 0;  ///< 0 for ever
};
void Add(const Request& request, const std::string& teamId, const Message& message);
/// "by" has kicked, promoted or invited the other.
void AddChange(const Request& request, const std::string& teamId, const char* type,
               const std::string& userId, const std::string& by = "");

/// The newest messages and all open requests for lives, as each function of the chat answers them.
Value Newest(const Request& request, const Team& team);

}  // namespace TeamChat
