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

std::optional<std::string> RewardTitle() {
  auto event = PlayerEventManager::Get<ProgressEventManager>()->CurrentEvent();
  std::string title = event ? event->RewardTitle() : "";
  return title.empty() ? std::nullopt : std::optional(Localize(title));
}

void Present(const RewardMap& reward, const RewardPresentation& presentation) {
  ShowPopup<ProgressionBonusPopup>(reward, presentation);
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

void ProgressEventPopupController::LeaveForReward(RewardMap reward, std::function<void()> onSeen) {
  RewardPresentation presentation{.occasion = {RewardType::ProgressEvent, 0, RewardTitle()},
                                  .skipTweens = true,
                                  .callback = std::move(onSeen)};
  // At once, or what waits in the queue would come between.
  Present(reward, presentation);
  ClosePopup();
}

void ProgressEventPopupController::OnContinue() {
  auto play = [] { MetaGameModeUtils::OnPlayButton(); };
  // He may be quicker than the track.
  RewardMap reward = PlayerEventManager::Get<ProgressEventManager>()->CheckReward();
  if (reward.empty())
    ClosePopup(play);
  else
    LeaveForReward(std::move(reward), play);
}

void ProgressEventPopupController::TransitionOut(PopupAnimationState state) {
  if (_progressEventComp) _progressEventComp->TransitionOut();
  PopupController::TransitionOut(state);
}
