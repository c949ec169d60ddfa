#include "Scripts/LevelFlow/PreLevel/LadderProgress.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(LadderProgress)
REGISTER(TenLayerProgress)

namespace {

Ref<TenLayerLadderEventManager> TenLayerLadder() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

/// How much of the bar is filled, from 0 to 1.
float ShareOfBar(int layersWon, const TenLayerLadderEventConfig& event) {
  return static_cast<float>(layersWon + 1) / static_cast<float>(event.LevelIds.size() + 1);
}

const char* SpriteOfStep(int step, int current) {
  return step < current ? "step_complete" : step == current ? "step_active" : "step_inactive";
}

}  // namespace

void LadderProgress::Show() {
  Object()->SetActive(true);
  Ref<LadderEventManager> ladder = PlayerEventManager::Get<LadderEventManager>();
  const auto& event = ladder->CurrentEvent();
  if (!event) return;
  for (int step = 1; step <= std::ssize(event->LevelIds); ++step) {
    if (Ref<SceneObject> rung = Templates::Make(_stepTemplate, _steps))
      rung->Get<Image>()->SetSprite(
          Asset<Sprite>(SpriteOfStep(step, ladder->GetLevelDisplayNumber())));
  }
  _tooltip->Init(true, "Msg_Ladder_Event_Rewards");
  _items->Init(event->RewardBundleId, true);
}

void LadderProgress::OnLadderBonusTip() { _tooltip->OnToolTipPressed(); }

void TenLayerProgress::Show() {
  Object()->SetActive(true);
  const auto& event = TenLayerLadder()->CurrentEvent();
  if (!event) return;
  const PlayerEventData& state = PlayerEventData::GetEventData(event->Id);
  _fill->SetFillAmount(ShareOfBar(state.maxEventLevel, *event));
  auto milestone = event->RewardBundleId.begin();
  for (const Ref<Rectangle>& present : _presents) {
    if (milestone == event->RewardBundleId.end()) break;
    Vector2 place{ShareOfBar((milestone++)->first, *event), 0.5f};
    present->SetAnchors(place, place);
    present->Object()->SetActive(true);
  }
  constexpr float AtOnce = 100;
  int claimed = TenLayerLadder()->GetClaimedMilestones();
  TickOffUpTo(state.lastWatchedMilestoneNumber < claimed ? claimed - 1 : claimed, AtOnce);
  _tooltip->Init(true);
}

void TenLayerProgress::CelebrateNewMilestone() {
  const auto& event = TenLayerLadder()->CurrentEvent();
  if (!event) return;
  int& watched = PlayerEventData::GetEventData(event->Id).lastWatchedMilestoneNumber;
  int claimed = TenLayerLadder()->GetClaimedMilestones();
  if (watched >= claimed) return;
  watched = claimed;
  TickOffUpTo(claimed, 1);
}

void TenLayerProgress::TickOffUpTo(int milestoneNumber, float speed) {
  if (milestoneNumber < 1) return;
  _progressAnimator->SetSpeed(speed);
  _progressAnimator->SetBool(Format("Present_{0:00}", milestoneNumber), true);
}

void TenLayerProgress::OnTenLayerLadderBonusTip(int milestoneNumber) {
  _tooltip->SetToolTipTextByKey(
      Format("Msg_Ten_Layer_Ladder_Event_Rewards_Tier{0}", milestoneNumber));
  _items->Init(TenLayerLadder()->GetRewardBundleIdForMilestoneNumber(milestoneNumber), true);
  // The bubble is a child of the present, and moves to another one without closing.
  _tooltip->Object()->SetParent(_presents.at(milestoneNumber - 1)->Object(), false);
  _tooltip->OnSharedToolTip(ToText(milestoneNumber));
}
