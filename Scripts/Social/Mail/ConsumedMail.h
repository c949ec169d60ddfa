#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/Social/Mail/InGameMessage.h"

/// Mail that never appears in the inbox: its contents are paid or shown as soon as it comes.
namespace ConsumedMail {

using Messages = std::vector<InGameMessage>;

/// Rewards at the end of live events (EventMail.cpp, TeamEventMail.cpp).
void TakeEventRewards(Messages& messages);
void TakeTeamEventRewards(Messages& messages);
/// Queues popups for presents with which the makers apologise or say thanks (MakersMail.cpp).
/// `shown` are the ids already queued.
void QueuePresents(const Messages& messages, std::set<std::string>& shown);

/// Queues a command until the player is free.
void Queue(Owner<AbstractCommand> command);
/// Runs `pay` once for these mails, which are claimed after the next sync.
void Pay(const std::vector<std::string>& mailIds, const std::function<void()>& pay);
/// Removes paid mail, which the back end lists until it is claimed. The game may have ended before.
void TakeOutPaid(Messages& messages);

}  // namespace ConsumedMail
