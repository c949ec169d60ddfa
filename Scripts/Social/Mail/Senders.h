#pragma once

#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Completion.h"

struct InboxItem;
struct InboxMessage;
struct Sprite;

/// How rows of the inbox show who has sent lives.
namespace Senders {

/// "Ada and 2 friends sent you lives!", with what players have written escaped. Empty for other
/// mail.
std::string TitleOf(const InboxItem& item);
/// The callback gets none if there is no picture.
void GetPicture(const InboxMessage& message, Completion<Asset<Sprite>> callback);

}  // namespace Senders
