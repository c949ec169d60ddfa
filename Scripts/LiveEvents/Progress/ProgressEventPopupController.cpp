#include "Scripts/LiveEvents/Progress/ProgressEventPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/LiveEvents/Progress/ProgressEventComponent.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressRewards.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(ProgressEventPopupController)
REGISTER(ProgressRepeatableEventPopupController)

namespace {

RewardOccasion Occasion() {
  auto event = PlayerEventManager::Get<ProgressEventManager>()->CurrentEvent();
  std::string title = event ? event->RewardTitle() : "";
  return {RewardType::ProgressEvent, 0,
          title.empty() ? std::nullopt : std::optional(Localize(title))};
}

/// Shows the rewards one after another, without the queue: other commands would come between.
void Present(std::vector<RewardMap> rewards, const RewardOccasion& occasion,
             std::function<void()> onSeen) {
  if (rewards.empty()) {
    if (onSeen) onSeen();
    return;
  }
  const RewardMap next = rewards.front();
  rewards.erase(rewards.begin());
  ShowPopup<ProgressionBonusPopup>(
      next, RewardPresentation{
                .occasion = occasion,
                .skipTweens = true,
                .callback = [rewards = std::move(rewards), occasion, onSeen = std::move(onSeen)] {
                  Present(rewards, occasion, onSeen);
                }});
}

}  // namespace

void ProgressEventPopupController::Init() {
  Ref<ProgressEventManager> progress = PlayerEventManager::Get<ProgressEventManager>();
  if (progress->IsEventActive()) {
    _messageText->SetText(Localize(_winxRulesKey));
    progress->InitEventComponent(
        _progressEventAnchor,
        Bind([this, stage = progress->GetCurrentEventLevel()](Ref<ProgressEventComponent> track) {
          _progressEventComp = track;
          if (track) track->Init(stage, this, true);
        }));
  } else if (progress->IsPreviewActive()) {
    _messageText->SetText(Localize("Msg_Start_event", progress->CurrentEvent()->UnlockLevelId));
  } else {
    return ClosePopup();
  }
  _rewards->Show(*progress->CurrentEvent(), progress->GetCurrentEventLevel());
  ShowTimeLeft(_timer, progress, CustomTimer::FormatTimeType::EVENTPOPUP, [this] { ClosePopup(); });
  PopupController::Init();
}

bool ProgressEventPopupController::LeaveForRewards(std::function<void()> onSeen) {
  if (_isLeavingForRewards) return true;
  std::vector<RewardMap> rewards = PlayerEventManager::Get<ProgressEventManager>()->CheckRewards();
  if (rewards.empty()) return false;
  _isLeavingForRewards = true;
  Present(std::move(rewards), Occasion(), std::move(onSeen));
  ClosePopup();
  return true;
}

void ProgressEventPopupController::OnContinue() {
  auto play = [] { MetaGameModeUtils::OnPlayButton(); };
  if (!LeaveForRewards(play)) ClosePopup(play);  // the player may be quicker than the track
}

void ProgressEventPopupController::TransitionOut(PopupAnimationState state) {
  if (_progressEventComp) _progressEventComp->TransitionOut();
  PopupController::TransitionOut(state);
}
