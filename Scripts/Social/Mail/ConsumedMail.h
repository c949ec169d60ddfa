#pragma once

#include <set>
#include <string>
#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Social/Mail/InGameMessage.h"

/// Mail that never lies in the inbox: what it brings is paid or shown as soon as it comes.
namespace ConsumedMail {

using Messages = std::vector<InGameMessage>;

/// What live events bring at their end (EventMail.cpp, TeamEventMail.cpp).
void TakeEventRewards(Messages& messages);
void TakeTeamEventRewards(Messages& messages);
/// Queues popups for what the makers give to make up for something, or for taking part
/// (MakersMail.cpp). `shown` are the ids for which that has been done.
void QueuePresents(const Messages& messages, std::set<std::string>& shown);

/// For when the player is free.
void Queue(Owner<AbstractCommand> command);
/// Saves the record first: what is marked has been paid, and is claimed after the next sync.
void MarkAsPaid(const std::vector<std::string>& mailIds);

}  // namespace ConsumedMail
