// The part of the Jelly Bean League's manager for ranks: the one that handing in would bring, the
// prizes at the end, and the analytics.

#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

using enum InfiniteStreakLeagueAnalyticsEvent::EventType;

const SubmitRows::Rows& RowsOf(const std::optional<CommonLeagueData>& league) {
  static const SubmitRows::Rows None;
  return league ? league->Leaderboard : None;
}

}  // namespace

int InfiniteStreakLeagueEventManager::GetActualRank() const {
  const CommonLeagueLeaderboardEntry* own = LocalUserData();
  return own ? own->Rank : -1;
}

int InfiniteStreakLeagueEventManager::GetPotentialRank() const {
  return SubmitRows::PotentialRank(RowsOf(LeagueData()), AuthManager::Instance().UserId(),
                                   GetPendingScore());
}

SubmitRows::Rows InfiniteStreakLeagueEventManager::GetCustomEntriesForSubmitPurposes() const {
  return SubmitRows::Make(RowsOf(LeagueData()), AuthManager::Instance().UserId(),
                          GetPendingScore());
}

RewardBoxType InfiniteStreakLeagueEventManager::TierToBoxType(int rank) {
  switch (rank) {
    case 1:
      return RewardBoxType::InfiniteStreakLeagueChest1;
    case 2:
      return RewardBoxType::InfiniteStreakLeagueChest2;
    case 3:
      return RewardBoxType::InfiniteStreakLeagueChest3;
    default:
      return RewardBoxType::InfiniteStreakLeagueChest4;
  }
}

Owner<AbstractCommand> InfiniteStreakLeagueEventManager::MakeRewardCommand(
    const RewardMap& rewards, const LeagueResult& result) {
  RewardPresentation presentation{
      .occasion = {RewardType::Custom, 0, Localize("Msg_Infinite_Streak_League_Reward")},
      .rewardBox = TierToBoxType(result.rank),
      .skipTweens = true,
      .callback = [record = RecordOfEnd(reward_claimed, result)] {
        AnalyticsManager::RecordInfiniteStreakLeagueEvent(record);
      }};
  return Make<OpenProgressionBonusPopupCommand>(
      CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY, rewards, presentation);
}

void InfiniteStreakLeagueEventManager::OnResultKnown(const LeagueResult& result) {
  AnalyticsManager::RecordInfiniteStreakLeagueEvent(RecordOfEnd(complete_league, result));
}

// Analytics.

void InfiniteStreakLeagueEventManager::Record(
    InfiniteStreakLeagueAnalyticsEvent::EventType type) const {
  if (!BaseCurrentEvent()) return;  // the event ended while its popup was open
  InfiniteStreakLeagueAnalyticsEvent record{
      .Type = type,
      .LeagueId = BaseCurrentEvent()->Id,
      .PlayerTier = PlayerEventManager::Instance()->LeagueTier};
  if (const PlayerEventData* data = CurrentEventData()) {
    record.PartitionId = data->partitionId.value_or("");
    record.LevelsPlayed = data->maxEventLevel;
  }
  if (type != event_start && type != enter_league) {
    record.RankActual = GetActualRank();
    record.RankPotential = GetPotentialRank();
    record.MovesMultiplier = GetMultiplier(0);
    record.SubmittedScore = GetSubmittedScore();
    record.PendingScore = GetPendingScore();
  }
  AnalyticsManager::RecordInfiniteStreakLeagueEvent(record);
}

InfiniteStreakLeagueAnalyticsEvent InfiniteStreakLeagueEventManager::RecordOfEnd(
    InfiniteStreakLeagueAnalyticsEvent::EventType type, const LeagueResult& result) const {
  InfiniteStreakLeagueAnalyticsEvent record{.Type = type,
                                            .LeagueId = result.eventId,
                                            .PartitionId = result.partitionId,
                                            .PlayerTier = result.newTier,
                                            .RankActual = result.rank,
                                            .RankPotential = result.rank,
                                            .MovesMultiplier = GetMultiplier(0)};
  if (!PlayerEventData::IsInitialized(result.eventId)) return record;
  const PlayerEventData& data = PlayerEventData::GetEventData(result.eventId);
  record.LevelsPlayed = data.maxEventLevel;
  if (auto score = data.progress.find(PROGRESS_KEY); score != data.progress.end())
    record.SubmittedScore = score->second;
  return record;
}
