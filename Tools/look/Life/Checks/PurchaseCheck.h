#pragma once

#include <string>
#include <vector>

/// What the phone's store has sold to a player, and has finished, is in his record for good.
namespace PurchaseCheck {

/// Of the player's present record, when it is synchronised.
std::vector<std::string> FindMissing();

}  // namespace PurchaseCheck
