#pragma once

#include "Backend/Server/Domain.h"

/// Where a player's devices can be reached: one user and token for each device.
namespace PushTokens {

Domain Describe();

/// Sends a push message to all devices of a user, of which only this machine's can be reached.
/// Answers whether that one took it.
bool Send(Database& tables, const std::string& userId,
          const std::map<std::string, std::string>& data);

}  // namespace PushTokens
