#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/App/Commands/AbstractCommand.h"

class Template;

/// What the season pass queues, to be shown when the player is free.
namespace SeasonPassCommands {

void Queue(Owner<AbstractCommand> command, CommandQueue::ExclusivityType exclusivity);

/// `newTier` is the one to celebrate, or -1. With `useCachedData` only an ended season is shown.
Owner<AbstractCommand> OpenSeasonPassMainPopupController(int newTier, bool useCachedData);
/// 1 for the reminder of a level, 2 for the last chance.
Owner<AbstractCommand> OpenSeasonPassFomoPopupController(int triggerType);
/// Waits for a time of more badges, and shows itself once in each.
Owner<AbstractCommand> OpenDoubleBadgeSeasonPassPopupCommand();
/// Plays a tutorial over the open popup of the season pass.
Owner<AbstractCommand> TriggerSeasonPassEventFtueCommand(Asset<Template> sequence,
                                                         CommandQueue::CommandType type);

}  // namespace SeasonPassCommands
