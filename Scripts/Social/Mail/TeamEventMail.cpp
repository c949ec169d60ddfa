// What a team's orders bring: a reward for each milestone, and one for the place among the teams.
// All mails of one list are paid together.

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Social/Mail/ConsumedMail.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

namespace {

using Texts = std::vector<std::string>;

/// One of the two kinds of reward.
struct Share {
  Texts mailIds, eventIds;
  RewardMap rewards;

  void Take(const InGameMessage& mail) {
    mailIds.push_back(mail.Id);
    const Value& event = mail.Payload[MailPayload::EventId];
    if (event.IsText()) eventIds.push_back(event.ToText());
  }
};

struct TeamRewards {
  Share milestones, ranking;
  int milestone = -1;
  bool isRankedWinner = false;
  int previousTier = -1, newTier = -1;
};

std::string Joined(const Texts& eventIds, const char* prefix) {
  std::string joined;
  for (const std::string& id : eventIds) joined += (joined.empty() ? "" : ",") + (prefix + id);
  return joined;
}

// Adding up. A mail that cannot be read brings what can be.

void AggregateMilestoneRewards(const Value& payload, RewardMap& rewards) {
  if (!payload[MailPayload::BundleId].IsText()) return;
  std::string id = payload[MailPayload::BundleId].ToText();
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(id);
  if (!bundle) return DebugLog::LogError("Failed to find store item for milestone reward: " + id);
  int quantity = MailPayload::IntegerIn(payload, MailPayload::BundleQty).value_or(1);
  for (const auto& [item, count] : bundle->Reward) rewards[item] += count * quantity;
}

void AggregateRankedRewards(const Value& payload, RewardMap& rewards) {
  try {
    for (const auto& [item, count] : MailPayload::RewardsOf(payload)) rewards[item] += count;
  } catch (const std::exception& error) {
    DebugLog::LogError(std::string("AggregateRankedRewards failed: ") + error.what());
  }
}

/// A tier that is not named is the lowest; one that is no number leaves what was there.
void ReadTier(const Value& tier, const char* which, int& into) {
  constexpr int None = std::numeric_limits<int>::min();
  int read = tier.IsNone() ? 0 : tier.ToInt(None);
  if (read == None)
    DebugLog::LogError(Format("unable to convert {0} tier for team event reward: {1}", which,
                              tier.ToText("Null")));
  else
    into = read;
}

void Add(const InGameMessage& mail, TeamRewards& all) {
  const Value& payload = mail.Payload;
  auto milestone = MailPayload::IntegerIn(payload, MailPayload::MilestoneReward);
  (milestone ? all.milestones : all.ranking).Take(mail);
  all.milestone = std::max(all.milestone, milestone.value_or(-1));
  AggregateMilestoneRewards(payload, all.milestones.rewards);
  AggregateRankedRewards(payload, all.ranking.rewards);
  all.isRankedWinner |= payload.Entries().Find(MailPayload::RankedEventWinner) != nullptr;
  ReadTier(payload[MailPayload::NewTier], "new", all.newTier);
  ReadTier(payload[MailPayload::PreviousTier], "prev", all.previousTier);
}

// Paying. What an event has paid already is claimed all the same.

bool TakeMilestone(const std::string& eventId, int milestone) {
  PlayerEventData* data = DataOfJoined(eventId);
  if (!data) return true;
  bool isNew = std::ranges::none_of(
      data->claimedMilestones, [&](const auto& claimed) { return claimed.first >= milestone; });
  data->claimedMilestones[milestone] = true;
  return isNew;
}

void PayMilestones(const Share& share, int milestone) {
  bool isNew = false;
  for (const std::string& id : share.eventIds) isNew |= TakeMilestone(id, milestone);
  if (!isNew || share.rewards.empty()) return;
  MailManager::ApplyRewardMap(share.rewards, Joined(share.eventIds, "milestone_"), false);
  TeamEventCommands::Queue(TeamEventCommands::OpenGuildMilestonePopup(share.rewards));
}

void PayRanking(const TeamRewards& all) {
  const Share& share = all.ranking;
  bool isNew = std::ranges::any_of(share.eventIds, [](const std::string& id) {
    const PlayerEventData* data = DataOfJoined(id);
    return !data || !data->rewardClaimed;
  });
  if (!isNew) return;
  if (!share.rewards.empty())
    MailManager::ApplyRewardMap(share.rewards, Joined(share.eventIds, ""), false);
  PlayerEventManager::Get<TeamEventManager>()->PlayRewardSequence(
      share.rewards, share.eventIds, all.isRankedWinner, all.previousTier, all.newTier);
}

}  // namespace

void ConsumedMail::TakeTeamEventRewards(Messages& messages) {
  if (!PlayerEventManager::Get<TeamEventManager>()) return;
  TeamRewards all;
  for (const InGameMessage& mail : messages) {
    if (mail.Type == InGameMessageType::TeamEventReward) Add(mail, all);
  }
  std::erase_if(messages, [](const InGameMessage& mail) {
    return mail.Type == InGameMessageType::TeamEventReward;
  });
  if (!all.milestones.mailIds.empty()) PayMilestones(all.milestones, all.milestone);
  if (!all.ranking.mailIds.empty()) PayRanking(all);
  for (const Share& share : {all.milestones, all.ranking}) {
    if (!share.mailIds.empty()) MarkAsPaid(share.mailIds);
  }
}
