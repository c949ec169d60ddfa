#pragma once

#include <string>

#include "Backend/Server/Domain.h"

struct Team;

/// The chat of a team. Only members see it, and the back end notes there who joins and leaves.
namespace TeamChat {

std::map<std::string, Domain::Function> Functions();

struct Message {
  std::string type;    ///< a name of the game's `TeamMessageType`
  std::string userId;  ///< who wrote it, or whom it is about; may be empty
  std::string text;
  Value payload = ValueMap();
  std::int64_t listedUntil = 0;  ///< 0: for ever
};
void Add(const Request& request, const std::string& teamId, const Message& message);
/// `by` has kicked, promoted or invited the user.
void AddChange(const Request& request, const std::string& teamId, const char* type,
               const std::string& userId, const std::string& by = "");

/// Removes who the caller is from all chats. Of what they have done, only that somebody has left a
/// team stays. What others have written stays, too.
void Forget(const Request& request);
void ForgetLogin(const Request& request);

/// The newest messages and all open requests for lives: the reply of all chat functions.
Value Newest(const Request& request, const Team& team);

}  // namespace TeamChat
