#pragma once

#include <memory>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

struct TeamInviteData;

/// What the team service queues for when the player is free.
namespace TeamCommands {

Owner<AbstractCommand> OpenGuildInvite(std::shared_ptr<TeamInviteData> invite);
/// Tells why there is no team behind a link.
Owner<AbstractCommand> TellOfVoidInvite(TeamErrorCode reason);
Owner<AbstractCommand> OpenGuildResurfacing();

}  // namespace TeamCommands
