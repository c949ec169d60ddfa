#include "Scripts/Social/Inbox/MailListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Social/Inbox/MailCard.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Lists/ListAddon.h"

REGISTER(MailListItemComponent)

namespace {

/// The prize of an event's reward. Null for other mail, whose contents are not shown.
const StoreItem* PrizeIn(const InboxItem& item) {
  const auto* mail = item.First<InGameMailInboxMessage>();
  if (!mail || mail->Type != InGameMessageType::EventReward) return nullptr;
  const Value& bundle = mail->Payload[MailPayload::BundleId];
  return bundle.IsText() ? EconomyManager::Instance().GetBundleInfo(bundle.ToText()) : nullptr;
}

/// Shows a paid prize and closes the list.
void ShowPrize(const RewardMap& prize) {
  constexpr float Delay = 0.5;
  ShowPopup<ProgressionBonusPopup>(
      prize, RewardPresentation{.occasion = {RewardType::Event}, .skipTweens = true});
  Events::Raise(CloseTaskManagerPopupEvent{.delay = Delay});
}

}  // namespace

void MailListItemComponent::Init(const SharedInboxItem& item) {
  SetComponentState(ListComponentState::Expanded);
  if (!item || item->Messages.empty()) return DebugLog::LogError("Empty inbox messages");
  _item = item;
  _card->Show(*item);
  ListItemComponent::Init();
}

void MailListItemComponent::OnButtonClicked() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  if (!CanClaimLivesMessages()) return Events::Raise(ListToolTipEvent{.TextKey = "Msg_Lives_Full"});
  SetInteractablesEnabled(false);
  DelayCollapse([item = _item] { Events::Raise(MailListItemPressedEvent{.Item = item}); });
  const StoreItem* prize = PrizeIn(*_item);
  MailManager::Instance().ConsumeItem(_item,
                                      [prize = prize ? prize->Reward : RewardMap()](bool isTaken) {
                                        if (isTaken && !prize.empty())
                                          CommandQueueHelpers::CallOnMap([=] { ShowPrize(prize); });
                                      });
}

bool MailListItemComponent::CanClaimLivesMessages() const {
  bool isFacebookLife = _item->messageType() == InboxItem::MessageType::Facebook;
  if (!isFacebookLife && _item->GetMaxLives() < 1) return true;
  if (ThePlayer().HasMaxLives() || ThePlayer().HasInfiniteLives()) return false;
  return isFacebookLife || MailManager::Instance().CanClaimLivesFromInboxItem(*_item);
}
