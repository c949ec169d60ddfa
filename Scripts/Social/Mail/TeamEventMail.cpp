// Rewards for a team's orders: one for each flag that the team passes, and one for its place among
// the teams. What was paid is known by event; the rewards in one list of mail are shown together.

#include <algorithm>
#include <limits>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Social/Mail/ConsumedMail.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

namespace {

/// The rewards for one event's flags. `highest` is the last flag.
struct Flags {
  int highest = -1;
  RewardMap rewards;
};

/// How the team has ended, in all events of the list.
struct Results {
  std::vector<std::string> eventIds;
  RewardMap rewards;
  bool isRankedWinner = false;
  int previousTier = -1, newTier = -1;
};

std::string Joined(const std::vector<std::string>& texts) {
  std::string joined;
  for (const std::string& text : texts) joined += (joined.empty() ? "" : ",") + text;
  return joined;
}

void Add(const RewardMap& more, int times, RewardMap& rewards) {
  for (const auto& [item, count] : more) rewards[item] += count * times;
}

// Reading. Errors in mail do not spoil the rest of it.

void AddRewards(const Value& payload, RewardMap& rewards) {
  if (payload[MailPayload::BundleId].IsText()) {
    std::string id = payload[MailPayload::BundleId].ToText();
    if (const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(id)) {
      int quantity = MailPayload::IntegerIn(payload, MailPayload::BundleQty).value_or(1);
      Add(bundle->Reward, quantity, rewards);
    } else {
      DebugLog::LogError("Failed to find store item for milestone reward: " + id);
    }
  }
  try {
    Add(MailPayload::RewardsOf(payload), 1, rewards);
  } catch (const std::exception& error) {
    DebugLog::LogError(std::string("AggregateRankedRewards failed: ") + error.what());
  }
}

/// A missing tier is the lowest. `into` stays unchanged if the tier is not a number.
void ReadTier(const Value& tier, const char* which, int& into) {
  constexpr int None = std::numeric_limits<int>::min();
  int read = tier.IsNone() ? 0 : tier.ToInt(None);
  if (read == None)
    DebugLog::LogError(Format("unable to convert {0} tier for team event reward: {1}", which,
                              tier.ToText("Null")));
  else
    into = read;
}

void Add(const Value& payload, const std::string& eventId, Results& results) {
  results.eventIds.push_back(eventId);
  AddRewards(payload, results.rewards);
  results.isRankedWinner |= payload.Entries().Find(MailPayload::RankedEventWinner) != nullptr;
  ReadTier(payload[MailPayload::NewTier], "new", results.newTier);
  ReadTier(payload[MailPayload::PreviousTier], "prev", results.previousTier);
}

// Rewards that were paid before, perhaps on another device, are not paid again with new ones.

bool IsFlagPaid(const std::string& eventId, int flag) {
  const PlayerEventData* data = DataOfJoined(eventId);
  return data && std::ranges::any_of(data->claimedMilestones,
                                     [flag](const auto& claimed) { return claimed.first >= flag; });
}

bool IsResultPaid(const std::string& eventId) {
  const PlayerEventData* data = DataOfJoined(eventId);
  return data && data->rewardClaimed;
}

// Paying.

void PayFlags(const std::map<std::string, Flags>& flagsByEvent) {
  std::vector<std::string> sources;
  RewardMap rewards;
  for (const auto& [eventId, flags] : flagsByEvent) {
    if (PlayerEventData* data = DataOfJoined(eventId))
      data->claimedMilestones[flags.highest] = true;
    sources.push_back("milestone_" + eventId);
    Add(flags.rewards, 1, rewards);
  }
  if (rewards.empty()) return;
  MailManager::ApplyRewardMap(rewards, Joined(sources), false);
  UnseenPrizes::Note(rewards, "Reward_Event_Food_Truck_Team_Event_Milestone");
  TeamEventCommands::Queue(TeamEventCommands::OpenGuildMilestonePopup(rewards));
}

void PayResults(const Results& results) {
  if (results.eventIds.empty()) return;
  if (!results.rewards.empty()) {
    MailManager::ApplyRewardMap(results.rewards, Joined(results.eventIds), false);
    UnseenPrizes::Note(results.rewards, "Reward_Event_Food_Truck_Team_Event");
  }
  PlayerEventManager::Get<TeamEventManager>()->PlayRewardSequence(
      results.rewards, results.eventIds, results.isRankedWinner, results.previousTier,
      results.newTier);
}

}  // namespace

void ConsumedMail::TakeTeamEventRewards(Messages& messages) {
  if (!PlayerEventManager::Get<TeamEventManager>()) return;
  std::map<std::string, Flags> flags;
  Results results;
  std::vector<std::string> mailIds;
  std::erase_if(messages, [&](const InGameMessage& mail) {
    if (mail.Type != InGameMessageType::TeamEventReward) return false;
    mailIds.push_back(mail.Id);
    if (!mail.Payload[MailPayload::EventId].IsText())
      return true;  // nobody can tell whether it has been paid
    std::string event = mail.Payload[MailPayload::EventId].ToText();
    auto flag = MailPayload::IntegerIn(mail.Payload, MailPayload::MilestoneReward);
    if (flag && !IsFlagPaid(event, *flag)) {
      Flags& own = flags[event];
      own.highest = std::max(own.highest, *flag);
      AddRewards(mail.Payload, own.rewards);
    } else if (!flag && !IsResultPaid(event)) {
      Add(mail.Payload, event, results);
    }
    return true;
  });
  if (mailIds.empty()) return;
  Pay(mailIds, [&] {
    PayFlags(flags);
    PayResults(results);
  });
}
