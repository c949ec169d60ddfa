#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/App/Commands/AbstractCommand.h"

class Template;

/// What the season pass queues for when the player is free.
namespace SeasonPassCommands {

void Queue(Owner<AbstractCommand> command, CommandQueue::ExclusivityType exclusivity);

/// Whether a scene of the season pass waits or plays, for a beginning or an end.
bool IsSceneQueued(CommandQueue::CommandType type);
/// A farewell that plays goes on.
void DropWaitingFarewell();

/// `newTier` is the one to celebrate, or -1. With `useCachedData` only an ended season is shown.
Owner<AbstractCommand> OpenSeasonPassMainPopupController(int newTier, bool useCachedData);
/// After the purchase of the premium pass: opens the track, where its prizes wait.
void QueueBoughtTrack();
/// 1 for the reminder of a level, 2 for the last chance.
Owner<AbstractCommand> OpenSeasonPassFomoPopupController(int triggerType);
/// Waits for a time of extra badges, and shows each one only once.
Owner<AbstractCommand> OpenDoubleBadgeSeasonPassPopupCommand();
/// Plays a tutorial over the open popup of the season pass.
Owner<AbstractCommand> TriggerSeasonPassEventFtueCommand(Asset<Template> sequence,
                                                         CommandQueue::CommandType type);

}  // namespace SeasonPassCommands
