#pragma once

#include <functional>
#include <optional>

#include "Scripts/App/Core/Events.h"

/// One row of the inbox.
struct InboxItem {
  int Lives = 0;
};

struct MailUpdatedEvent : GameEvent {};
/// The map's display lights its badge for new mail.
struct NewMailHUDEvent : GameEvent {
  bool Enable = false;
};

/// The player's inbox. The application root owns it. No mail comes yet, but that which tests and
/// tools deliver.
class MailManager : public Counted {
 public:
  /// The first row whose lives fit into those that the player lacks.
  std::optional<InboxItem> GetAvailableMailWithLives() const;
  int GetInboxLivesCount() const { return GetAvailableMailWithLives() ? 1 : 0; }
  void FetchMail() {}
  void ConsumeItem(const InboxItem& item, const std::function<void(bool)>& onResult);

  void Deliver(InboxItem item);

 private:
  std::optional<InboxItem> _mail;
};
