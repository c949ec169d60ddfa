#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Completion.h"

struct InboxItem;
struct InboxMessage;
struct Sprite;

/// How rows of the inbox show who has sent lives.
namespace Senders {

/// "Ada and 2 friends sent you lives!", with what players have written made harmless. Empty for
/// other mail.
std::string TitleOf(const InboxItem& item);
/// None when it cannot be had.
void GetPicture(const InboxMessage& message, Completion<Asset<Sprite>> callback);

}  // namespace Senders
