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

/// From the back end.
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

/// The gift for who wanted to play before there was a game.
struct PreRegInboxMessage : InboxMessage {
  PreRegInboxMessage();
};

/// One row of the inbox: a message, or up to four lives of one kind. Rows share it, for each reply
/// makes new ones.
struct InboxItem {
  /// In the order in which they are shown.
  INNER_ENUM(MessageType, Invalid, Backend, Facebook, PreReg)

  std::vector<std::shared_ptr<const InboxMessage>> Messages;

  MessageType messageType() const;
  /// The most that one of its mails holds; 0 for other kinds.
  int GetMaxLives() const;

  /// Its messages as those of a kind; empty when they are of another one.
  template <class T>
  std::vector<const T*> All() const {
    std::vector<const T*> all;
    for (const auto& message : Messages)
      if (auto* own = dynamic_cast<const T*>(message.get())) all.push_back(own);
    return all;
  }
  /// Null when they are of another one.
  template <class T>
  const T* First() const {
    return Messages.empty() ? nullptr : dynamic_cast<const T*>(Messages.front().get());
  }
};
using SharedInboxItem = std::shared_ptr<const InboxItem>;

/// The inbox holds other items now.
struct MailUpdatedEvent : GameEvent {};
/// The map's display lights its badge for new mail.
struct NewMailHUDEvent : GameEvent {
  bool Enable = false;
};
/// A row of the inbox has given what was in it.
struct MailListItemPressedEvent : GameEvent {
  SharedInboxItem Item;
};
