#include "Scripts/LiveEvents/HotStreak/HotStreakPopups.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Kit/GrowingStack.h"

REGISTER(HotStreakPopup)
REGISTER(HotStreakEventPopupController)
REGISTER(HotStreak5LevelsEventPopupController)
REGISTER(HotStreakRulesPopupController)

namespace {

void OpenQuests() {
  ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Quest);
}

}  // namespace

Ref<HotStreakEventManager> HotStreakPopup::Streak() {
  return PlayerEventManager::Get<HotStreakEventManager>();
}

void HotStreakPopup::ShowMessage() {
  _messageText->SetText(
      Streak()->IsPreviewActive()
          ? Localize("Msg_Hot_Streak_Preview", Streak()->CurrentEvent()->UnlockLevelId)
          : Localize("Msg_Hot_Streak_Rules"));
}

void HotStreakPopup::StartTimer() {
  ShowTimeLeft(_timer, Streak(), CustomTimer::FormatTimeType::EVENTPOPUP, [this] { ClosePopup(); });
}

void HotStreakPopup::ShowTier(int tier, bool isOpen) {
  for (int i = 0; i < std::ssize(_stageHighlights); ++i)
    _stageHighlights[i]->SetActive(i == tier - 1);
  _stack->Show(isOpen ? tier : tier - 1);
}

void HotStreakPopup::OnContinue() {
  Ref<HotStreakEventManager> streak = Streak();
  bool isOnMap = GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  if (!isOnMap || !(streak->IsEventActive() || streak->IsPreviewActive())) return ClosePopup();
  bool needsQuest = !streak->IsEventActive() && !streak->CurrentEvent()->UnlockQuestId.empty();
  ClosePopup(needsQuest ? OpenQuests : [] { MetaGameModeUtils::OnPlayButton(); });
}

void HotStreakPopup::OpenRules() { ShowPopup<HotStreakRulesPopupController>(); }

// Three tiers.

void HotStreakEventPopupController::Init() {
  auto event = Streak()->CurrentEvent();
  if (!event || event->Tiers.empty()) return ClosePopup();
  PopupController::Init();
  HotStreakEventManager::SetRewardRows(_rewardStages, *event);
  ShowMessage();
  ShowTier(Streak()->GetCurrentEventLevel(), true);
  ShowProgress(Streak()->GetCurrentEventLevel());
  StartTimer();
}

/// Tiers beyond the last place are shown as the last.
void HotStreakEventPopupController::ShowProgress(int tier) {
  if (tier < 1) return;
  auto place = static_cast<std::size_t>(tier - 1);
  _progressFill->SetFillAmount(
      _progressFillPositions[std::min(place, _progressFillPositions.size() - 1)]);
  _progressArrowRectTrans->SetAnchoredPosition(
      {_progressArrowRectTrans->AnchoredPosition().x,
       _progressArrowYPositions[std::min(place, _progressArrowYPositions.size() - 1)]});
}

// Five tiers.

Task<> HotStreak5LevelsEventPopupController::SetUp() {
  constexpr float LayoutScale = 0.95f;
  if (!Streak()->CurrentEvent()) {
    ClosePopup();
    co_return;
  }
  co_await HotStreakEventManager::SetRewardStageImages5Levels(*Streak()->CurrentEvent(),
                                                              layoutHolders, LayoutScale);
  if (IsClosing() || !Streak()->CurrentEvent()) {
    ClosePopup();
    co_return;
  }
  ShowMessage();
  bool isOpen =
      Streak()->PreviousTier() == Streak()->CurrentTier() || Streak()->CurrentTierAnimationPlayed();
  int tier = Streak()->GetCurrentEventLevel();
  ShowTier(tier, isOpen);
  _stagesAnimator->SetInt("stage", tier);
  _stagesAnimator->SetBool("started", true);
  _stagesAnimator->SetBool("wasCurrentTierAnimationPlayed", isOpen);
  StartTimer();
  PopupController::Init();
}
