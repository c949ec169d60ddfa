#pragma once

#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"

/// What the championship queues, to be shown when the player is free on the map.
namespace ChampionshipCommands {

/// Announces a championship, once.
Owner<AbstractCommand> GlobalTeamEventStartPopupCommand();
/// Shows how one has ended: the best teams, and the player's own.
Owner<AbstractCommand> GlobalTeamEventEndPopupCommand(
    std::vector<GlobalEventLeaderboardEntry> entries, GlobalEventLeaderboardEntry localUser);

}  // namespace ChampionshipCommands
