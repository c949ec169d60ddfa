// Presents with which the makers apologise or say thanks. Each is paid when the player closes its
// popup. Until then the mail stays at the back end.

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/Services/Popups/OpenApologyMessagePopupCommand.h"
#include "Scripts/Social/Mail/ConsumedMail.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/Popups/OpenSocialEngagementRewardPopupCommand.h"

namespace {

/// Empty if the present cannot be read: the message is still worth showing.
RewardMap PresentOf(const InGameMessage& mail) {
  try {
    return MailPayload::RewardsOf(mail.Payload);
  } catch (const std::exception& error) {
    DebugLog::LogError(
        Format("[MailManager] The rewards of mail {0} cannot be read: {1}", mail.Id, error.what()));
    return {};
  }
}

/// Rewards by mail id.
using Presents = std::map<std::string, RewardMap>;

/// Leaves out what another device has paid meanwhile.
RewardMap SumOf(const Presents& presents) {
  RewardMap sum;
  for (const auto& [mailId, rewards] : presents) {
    if (ThePlayer().WasPaid(MailManager::Paid, mailId)) continue;
    for (const auto& [item, count] : rewards) sum[item] += count;
  }
  return sum;
}

/// Pays, shows what was paid, and tells the command that it has been shown.
template <class Shown>
std::function<void()> Payment(Presents presents, const char* source) {
  return [=] {
    auto onShown = [] { Events::Raise(Shown()); };
    std::vector<std::string> mailIds;
    for (const auto& [mailId, rewards] : presents) mailIds.push_back(mailId);
    RewardMap rewards = SumOf(presents);
    ConsumedMail::Pay(mailIds, [&] {
      if (!rewards.empty()) MailManager::ApplyRewardMap(rewards, source, false);
    });
    ThePlayer().DataSync();
    if (rewards.empty()) return onShown();
    ShowReward(rewards,
               {.occasion = {.type = RewardType::NoText}, .skipTweens = true, .callback = onShown});
  };
}

}  // namespace

void ConsumedMail::Queue(Owner<AbstractCommand> command) {
  CommandQueue::Instance().AddCommand(std::move(command));
}

void ConsumedMail::QueuePresents(const Messages& messages, std::set<std::string>& shown) {
  Presents thanks;
  for (const InGameMessage& mail : messages) {
    bool isApology = mail.Type == InGameMessageType::CustomerServiceApology;
    bool isThanks = mail.Type == InGameMessageType::SocialEngagementReward;
    if ((!isApology && !isThanks) || !shown.insert(mail.Id).second) continue;
    RewardMap rewards = PresentOf(mail);
    if (isThanks) {
      thanks[mail.Id] = rewards;
      continue;
    }
    Queue(
        Make<OpenApologyMessagePopupCommand>(mail.SubTitle, mail.Title, rewards, nullptr,
                                             Payment<ApologyMessagePopupCommandCompletedEvent>(
                                                 {{mail.Id, rewards}}, "CustomerServiceApology")));
  }
  if (thanks.empty()) return;
  Queue(Make<OpenSocialEngagementRewardPopupCommand>(
      SumOf(thanks), nullptr,
      Payment<SocialEngagementPopupCommandCompletedEvent>(thanks, "SocialEngagementReward")));
}
