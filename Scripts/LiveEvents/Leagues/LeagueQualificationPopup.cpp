#include "Scripts/LiveEvents/Leagues/LeagueQualificationPopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"
#include "Scripts/LiveEvents/Leagues/LeagueProgressBar.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(LeagueQualificationPopup)

void LeagueQualificationPopup::Init(bool qualified) {
  if (!IsWanted(qualified)) return ClosePopup();
  _qualified = qualified;
  _qualifying->SetActive(!qualified);
  _qualifiedContent->SetActive(qualified);
  PopupController::Init();
  if (!qualified) {
    _progressBar->Init(*League(), GetObjective());
    StartTimer();
  } else if (_secondsToClose > 0) {
    StartRoutine(&LeagueQualificationPopup::CloseByItself);
  }
}

/// While the popup was in the queue, the player may have qualified, or another device's record may
/// have come, which has not.
bool LeagueQualificationPopup::IsWanted(bool qualified) const {
  Ref<CommonLeaderboard> league = League();
  if (!league || !league->CurrentEventData() || league->HasClaimedQualificationReward())
    return false;
  return qualified == league->IsQualifiedForEvent();
}

void LeagueQualificationPopup::StartTimer() {
  _timer->Init({.isExpiredCheck = [this] { return !League() || !League()->IsEventActive(); },
                .timeRemainingAction = [this] { return League()->BaseCurrentEvent()->EndTimeUtc; },
                .onExpired = [this] { ClosePopup(); },
                .expiredTextKey = "Ended"});
  _timer->StartTimer();
}

Task<> LeagueQualificationPopup::CloseByItself() {
  co_await PicturesArrive(Object());
  co_await Seconds(_secondsToClose);
  if (!IsClosing()) OnContinueButtonPressed();
}

void LeagueQualificationPopup::OnContinueButtonPressed() {
  if (!_qualified) MetaGameModeUtils::OnPlayButton();
  if (_qualified && GameManager::IsGameOffline())
    GameManager::Instance()->OpenOnlineRequiredPopup();
  OnClosePressed();
}

void LeagueQualificationPopup::OnClosePressed() {
  if (!_qualified) return ClosePopup();
  if (GameManager::IsGameOffline()) {
    League()->ShowQualificationPopupWithCommand(true, CommandQueue::ExclusivityType::KeepNewOnly);
    return ClosePopup();
  }
  const StoreItem* bundle = League()->ClaimQualificationReward();
  if (!bundle) return ClosePopup();
  RewardPresentation presentation{
      .occasion = {RewardType::Custom, 0, Localize(League()->QualificationTitle())},
      .callback = AfterReward()};
  ClosePopup([rewards = bundle->Reward, presentation] {
    ShowPopup<ProgressionBonusPopup>(rewards, presentation);
  });
}
