#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Social/Friends/FacebookAppRequest.h"
#include "Scripts/Social/Mail/InGameMessage.h"

/// A message of the inbox, of one of the three kinds below.
struct InboxMessage {
  virtual ~InboxMessage() = default;

  std::string Id;
  std::string Message;  ///< what its row says
};

/// A mail from the back end.
struct InGameMailInboxMessage : InboxMessage {
  explicit InGameMailInboxMessage(InGameMessage mail);

  InGameMessageType Type;
  std::string From, Title;
  Value Payload;
  std::string FacebookId, PlayerName, PlayerIconId;
  int PlayerIcon;
};

/// A life from the social network.
struct FacebookInboxMessage : InboxMessage {
  explicit FacebookInboxMessage(const FacebookAppRequest& request);

  std::optional<FacebookProfile> From;
  FacebookAppRequestType Type = FacebookAppRequestType::Invite;
  int Lives = 0;
};

/// The gift for players who registered before the game came out.
struct PreRegInboxMessage : InboxMessage {
  PreRegInboxMessage();
};

/// One row of the inbox: a message, or up to four lives of one kind. Shared, because rows still use
/// items that a reply has replaced.
struct InboxItem {
  /// In the order in which they are shown.
  INNER_ENUM(MessageType, Invalid, Backend, Facebook, PreReg)

  std::vector<std::shared_ptr<const InboxMessage>> Messages;

  MessageType messageType() const;
  /// The most lives in one of its mails. 0 for other kinds.
  int GetMaxLives() const;

  /// The messages as `T`. Empty if they are of another kind.
  template <class T>
  std::vector<const T*> All() const {
    std::vector<const T*> all;
    for (const auto& message : Messages)
      if (auto* own = dynamic_cast<const T*>(message.get())) all.push_back(own);
    return all;
  }
  /// The first message as `T`. Null if it is of another kind.
  template <class T>
  const T* First() const {
    return Messages.empty() ? nullptr : dynamic_cast<const T*>(Messages.front().get());
  }
};
using SharedInboxItem = std::shared_ptr<const InboxItem>;

struct MailUpdatedEvent : GameEvent {};
/// Switches the badge for new mail on the map's display.
struct NewMailHUDEvent : GameEvent {
  bool Enable = false;
};
/// A row of the inbox was accepted, and has folded away.
struct MailListItemPressedEvent : GameEvent {
  SharedInboxItem Item;
};
