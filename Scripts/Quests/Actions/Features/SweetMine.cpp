#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerMapAnimationEvent.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// The scenes of the Sweet Mine.

namespace {

Ref<TenLayerLadderEventManager> Mine() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

/// Stores the prize of the layer that was played last.
class GetTenLayerLadderRewardId : public ImmediateAction {
  FIELDS(ImmediateAction, RewardBundleId)

  void Act() override {
    int layer = Mine()->GetLevelDisplayNumber(ThePlayer().LastPlayedLevel().LevelId);
    std::string bundle = Mine()->GetRewardBundleIdForLevelNumber(layer);
    if (!bundle.empty()) return Store(RewardBundleId, bundle);
    DebugLog::LogError(Format("Missing rewardBundleId for index: {0}", layer - 1));
  }

  std::string RewardBundleId;
};
REGISTER(GetTenLayerLadderRewardId)

/// Shows the prize of the milestone reached, even if the event has just ended.
class OpenTenLayerEventRewardPopup : public OpenPopupAction<ProgressionBonusPopup_TreasureChest> {
  FIELDS(OpenPopupAction<ProgressionBonusPopup_TreasureChest>, PopupRewardType, SkipTweens,
         PreOffsetCoins, CustomTitleKey)

 public:
  void OnEnter(const Finisher& finish) override {
    const StoreItem* bundle = Mine()->ClaimMilestone(Mine()->GetLevelDisplayNumber());
    if (!bundle) return Send("FAIL");
    _reward = bundle->Reward;
    OpenPopupAction::OnEnter(finish);
  }

 private:
  PopupOptions Options() const override { return {.forceVisibleScrim = true}; }
  End EndsWhen() const override { return End::Closed; }
  void SetUp(ProgressionBonusPopup_TreasureChest& popup) override {
    RewardPresentation presentation{.occasion = {PopupRewardType}, .skipTweens = SkipTweens};
    if (!CustomTitleKey.empty()) presentation.occasion.custom = Localize(CustomTitleKey);
    popup.Init(_reward, std::move(presentation));
  }

  RewardType PopupRewardType = RewardType::None;
  bool SkipTweens = false, PreOffsetCoins = false;
  std::string CustomTitleKey;
  RewardMap _reward;
};
REGISTER(OpenTenLayerEventRewardPopup)

class LoadTenLayerLadderEventSector : public ImmediateAction {
  FIELDS(ImmediateAction, enable)

  void Act() override {
    if (enable)
      Mine()->EnterScene();
    else
      Mine()->LeaveScene();
  }

  bool enable = false;
};
REGISTER(LoadTenLayerLadderEventSector)

class WaitForTenLayerSceneLoadEvent : public WaitForEvent<TenLayerSceneLoadEvent> {};
REGISTER(WaitForTenLayerSceneLoadEvent)

/// Moves the shaft, or the view of it.
class SendTenLayerAnimationEvent : public ImmediateAction {
  FIELDS(ImmediateAction, yOffset, duration, curveType, animType)

  void Act() override {
    Events::Raise(TenLayerMapAnimationEvent{.yOffset = yOffset,
                                            .duration = duration,
                                            .curveType = curveType,
                                            .animationType = animType});
  }

  float yOffset = 0, duration = 0;
  int curveType = 0;
  TenLayerMapAnimationType animType = TenLayerMapAnimationType::Scene;
};
REGISTER(SendTenLayerAnimationEvent)

}  // namespace
