#pragma once

#include <string>
#include <vector>

/// All finished purchases of the phone's store must be in the player's record.
namespace PurchaseCheck {

/// For a synchronised record.
std::vector<std::string> FindMissing();

}  // namespace PurchaseCheck
