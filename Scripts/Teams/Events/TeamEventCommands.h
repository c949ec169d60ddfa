#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Teams/Events/TeamEventData.h"

class Template;

/// What the team event queues, to be shown when the player is free.
namespace TeamEventCommands {

/// At once, if nothing is in the way. The offer of an order and the count of coins have to wait.
void Queue(Owner<AbstractCommand> command);

/// The filled order is turned in. Also over the open team popup, which it closes.
Owner<AbstractCommand> OpenGuildOrderCompletePopup(TeamEventTask order);
/// The team has passed flags. The items have been paid.
Owner<AbstractCommand> OpenGuildMilestonePopup(RewardMap rewardMap);
/// Unfolds the menu of tiers over the weekly board.
Owner<AbstractCommand> OpenGuildDropdownMenu(int previousTier, int newTier);
Owner<AbstractCommand> TriggerTeamEventFtueCommand(Asset<Template> sequence,
                                                   CommandQueue::CommandType type);
/// Offers an order on the map, and waits for as long as the offer stands.
Owner<AbstractCommand> SuggestOrderCommand();
/// The notice shows the coins that have counted.
Owner<AbstractCommand> TallyCoinsCommand();

}  // namespace TeamEventCommands
