#pragma once

#include <map>
#include <string>

#include "Scripts/App/Commands/OpenPopupCommand.h"

/// Shows the player items that have been paid already.
class OpenProgressionBonusPopupCommand : public OpenPopupCommand {
 public:
  OpenProgressionBonusPopupCommand(CommandType type, std::map<std::string, int> bonusItems);
};
