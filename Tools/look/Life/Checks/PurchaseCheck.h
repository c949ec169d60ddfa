#pragma once

#include <string>
#include <vector>

/// All finished purchases of the phone's store must be in the player's record.
namespace PurchaseCheck {

/// Call it when the record is synchronised.
std::vector<std::string> FindMissing();

}  // namespace PurchaseCheck
