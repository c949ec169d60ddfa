#pragma once

#include <functional>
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
/// Runs `pay` once for these mails, which are claimed after the next sync.
void Pay(const std::vector<std::string>& mailIds, const std::function<void()>& pay);
/// They are listed until their claim has come there, and the game may have ended before it.
void TakeOutPaid(Messages& messages);

}  // namespace ConsumedMail
