#pragma once

#include <string>
#include <vector>

/// Checks that the player's record has all finished purchases of the phone's store.
namespace PurchaseCheck {

/// Call it when the player's record is synchronised.
std::vector<std::string> FindMissing();

}  // namespace PurchaseCheck
