#include "Scripts/Social/MailManager.h"

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

std::optional<InboxItem> MailManager::GetAvailableMailWithLives() const {
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  bool fits = _mail && !player->HasInfiniteLives() &&
              player->CurrentLives() + _mail->Lives <= player->FullLives();
  return fits ? _mail : std::nullopt;
}

void MailManager::ConsumeItem(const InboxItem& item, const std::function<void(bool)>& onResult) {
  bool isThere = std::exchange(_mail, std::nullopt).has_value();
  if (isThere) PlayerPersistenceManager::Instance()->IncreaseLife(item.Lives);
  Events::Raise(MailUpdatedEvent());
  if (onResult) onResult(isThere);
}

void MailManager::Deliver(InboxItem item) {
  _mail = item;
  Events::Raise(MailUpdatedEvent());
}
