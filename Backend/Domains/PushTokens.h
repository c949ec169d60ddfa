#pragma once

#include "Backend/Server/Domain.h"

/// Where a player's devices can be reached: one user and token for each device.
namespace PushTokens {

Domain Describe();

/// Sends a push message to a user's devices, of which only this machine can be reached. Returns
/// whether it took the message.
bool Send(Database& tables, const std::string& userId,
          const std::map<std::string, std::string>& data);

}  // namespace PushTokens
