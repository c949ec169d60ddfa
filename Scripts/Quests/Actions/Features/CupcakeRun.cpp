#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// The prize of the Cupcake Run, which was already paid by mail.

namespace {

class CheckEndOfContentRewards : public CheckAction {
  FIELDS(CheckAction, RewardBundleId, RewardsReceivedEvent)

  const std::string* FindEvent() override {
    std::string prize = PlayerEventManager::Get<LeagueEventManager>()->GetRewardBundleId();
    Store(RewardBundleId, prize);
    return prize.empty() ? nullptr : &RewardsReceivedEvent;
  }

  std::string RewardBundleId, RewardsReceivedEvent;
};
REGISTER(CheckEndOfContentRewards)

class ClaimEndOfContentRewards : public CheckAction {
  FIELDS(CheckAction, RewardBundleId, NoRewardsEvent, ClaimFailedEvent)

  const std::string* FindEvent() override {
    if (!PlayerEventManager::Get<LeagueEventManager>()->ClaimReward()) return &ClaimFailedEvent;
    return RewardBundleId.empty() ? &NoRewardsEvent : nullptr;
  }

  std::string RewardBundleId, NoRewardsEvent, ClaimFailedEvent;
};
REGISTER(ClaimEndOfContentRewards)

}  // namespace
