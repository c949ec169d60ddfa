#pragma once

#include <memory>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

struct TeamInviteData;

/// The team service's commands, which run when the player is free.
namespace TeamCommands {

Owner<AbstractCommand> OpenGuildInvite(std::shared_ptr<TeamInviteData> invite);
/// Explains why an invite is void.
Owner<AbstractCommand> TellOfVoidInvite(TeamErrorCode reason);
Owner<AbstractCommand> OpenGuildResurfacing();

}  // namespace TeamCommands
