#include "Scripts/SeasonPass/TeammateGift.h"

#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

namespace {

SeasonPassEventManager::Config RunningSeason() {
  auto season = SeasonPass() ? SeasonPass()->CurrentEvent() : nullptr;
  return season && season->IsRunning() ? season : nullptr;
}

}  // namespace

RewardMap TeammateGift::GetRewardMap() {
  auto season = RunningSeason();
  return season ? season->GuildMemberBattlePassUnlockRewards : RewardMap();
}

bool TeammateGift::CanReceiveReward(const std::string& buyerId) {
  const PlayerEventData* data = RunningSeason() ? SeasonPass()->CurrentEventData() : nullptr;
  return data && !buyerId.empty() && !GetRewardMap().empty() && !data->progress.contains(buyerId);
}

RewardMap TeammateGift::Collect(const std::string& buyerId) {
  if (!CanReceiveReward(buyerId)) {
    DebugLog::LogError("Shouldn't be allowed to receive reward on this message");
    return {};
  }
  RewardMap reward = GetRewardMap();
  auto coins = reward.find(Constants::HardCurrencyId);
  if (coins == reward.end()) return {};
  PlayerEventData::GetEventData(RunningSeason()->Id).progress[buyerId] = 1;
  ThePlayer().ApplyRewardFromMap({reward.begin(), reward.end()});
  AnalyticsManager::RecordTeamSeasonPassCoinCollect(coins->second, buyerId);
  return reward;
}
