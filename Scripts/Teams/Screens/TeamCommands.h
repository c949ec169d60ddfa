#pragma once

#include <memory>

#include "Scripts/App/Commands/AbstractCommand.h"

struct TeamInviteData;

/// What the team service queues for when the player is free.
namespace TeamCommands {

Owner<AbstractCommand> OpenGuildInvite(std::shared_ptr<TeamInviteData> invite);
Owner<AbstractCommand> OpenGuildResurfacing();

}  // namespace TeamCommands
