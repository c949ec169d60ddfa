#include "Scripts/Teams/Boards/DerbyTrack.h"

#include <algorithm>

#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

std::vector<int> DerbyTrack::GetSortedFlagPoints(const TeamEventData& event) {
  std::vector<int> points;
  for (const auto& [bundleId, threshold] : event.RewardsByThreshold) points.push_back(threshold);
  std::ranges::sort(points);
  return points;
}

RewardMap DerbyTrack::RewardsOf(const std::string& bundleId) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  return bundle ? bundle->Reward : RewardMap();
}

void DerbyTrack::ShowRewards(const Asset<Template>& tooltip, const Ref<Rectangle>& anchor,
                             const std::string& textKey, const RewardMap& rewards) {
  constexpr float TailOffset = 16;
  auto fill = [&](const Ref<SceneObject>& made) {
    if (auto items = made->GetBelow<ItemDisplayAddon>()) items->Init(rewards, true);
    auto bubble = made->Get<ToolTipAddon>();
    if (!bubble) return;
    bubble->Init(true, textKey);
    bubble->OnSharedToolTip("");
  };
  TooltipController::Instance()->ShowTooltipAtPlaceholderPosition(
      TooltipController::TooltipLocation::Right, tooltip, anchor, fill, TailOffset);
}
