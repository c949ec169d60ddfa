#pragma once

#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"

/// The championship's commands, which run when the player is free on the map.
namespace ChampionshipCommands {

/// Announces a championship, once.
Owner<AbstractCommand> GlobalTeamEventStartPopupCommand();
/// Shows the result: the best teams and the player's own.
Owner<AbstractCommand> GlobalTeamEventEndPopupCommand(
    std::vector<GlobalEventLeaderboardEntry> entries, GlobalEventLeaderboardEntry localUser);

}  // namespace ChampionshipCommands
