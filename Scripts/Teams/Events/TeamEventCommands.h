#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Teams/Events/TeamEventData.h"

class Template;

/// The team event's commands, which run when the player is free.
namespace TeamEventCommands {

/// Runs the command at once if nothing is in the way. Not for suggestions and the count of coins,
/// which have to wait.
void Queue(Owner<AbstractCommand> command);

/// Turns in a filled order, and closes the team popup for that.
Owner<AbstractCommand> OpenGuildOrderCompletePopup(TeamEventTask order);
/// Shows rewards for flags that the team has passed. The player already has them.
Owner<AbstractCommand> OpenGuildMilestonePopup(RewardMap rewardMap);
/// Opens the tier menu over the weekly board.
Owner<AbstractCommand> OpenGuildDropdownMenu(int previousTier, int newTier);
Owner<AbstractCommand> TriggerTeamEventFtueCommand(Asset<Template> sequence,
                                                   CommandQueue::CommandType type);
/// Suggests an order on the map, and lasts as long as the suggestion.
Owner<AbstractCommand> SuggestOrderCommand();
/// Makes the notice show the coins that have counted.
Owner<AbstractCommand> TallyCoinsCommand();

}  // namespace TeamEventCommands
