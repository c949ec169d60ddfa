#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitConfirmationPopupController.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitModule.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/CardboardBoxComponentController.h"
#include "Scripts/UI/Tweens/TweenController.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"

REGISTER(InfiniteStreakLeagueSubmitPopupController)

void InfiniteStreakLeagueSubmitPopupController::Init(std::function<void()> onClose) {
  _onClose = std::move(onClose);
  bool hasList = Manager()->LeagueData() && !Manager()->LeagueData()->Leaderboard.empty();
  _noList->SetActive(!hasList);
  if (hasList)
    InitWithCustomEntries(Manager()->GetCustomEntriesForSubmitPurposes());
  else
    PopupController::Init();
  _submitModule->Init(
      Manager()->GetPendingScore(), [this] { OnSubmit(); }, [this] { OnContinue(); });
  StartRoutine(&InfiniteStreakLeagueSubmitPopupController::CloseWithLeague);
}

/// Beans that are handed in later do not count.
Task<> InfiniteStreakLeagueSubmitPopupController::CloseWithLeague() {
  co_await Until([this] { return _isHandedIn || !Manager() || !Manager()->IsEventActive(); });
  if (_isHandedIn) co_return;
  UIManager::Instance()->ClosePopupsOfType<InfiniteStreakLeagueSubmitConfirmationPopupController>();
  OnCancel();
}

void InfiniteStreakLeagueSubmitPopupController::OnDestroyed() {
  if (Manager()) Manager()->ForgetClimb();
  InfiniteStreakLeaguePopupController::OnDestroyed();
  if (auto onClose = std::exchange(_onClose, nullptr)) onClose();
}

// Rows.

void InfiniteStreakLeagueSubmitPopupController::OnLeagueLeaderboardUpdated() {
  // A climb that waits to be shown on the map must not play here.
  bool isClimbing = std::exchange(Manager()->ShouldAnimateToNewPosition, false);
  InfiniteStreakLeaguePopupController::OnLeagueLeaderboardUpdated();
  Manager()->ShouldAnimateToNewPosition = isClimbing;
}

void InfiniteStreakLeagueSubmitPopupController::GenerateNewEntry(const Entry& entry,
                                                                 const Ref<SceneObject>& zone,
                                                                 const std::string& collectionPiece,
                                                                 bool enableRewardIcon) {
  const std::string& userId = AuthManager::Instance().UserId();
  if (entry.UserId == userId) {
    QueueRow(LocalRowClass(), zone, [=, this](const Row& row) {
      _localRow = row;
      _ownRow = row->Get<LocalRow>();
      _ownRow->Init(entry, collectionPiece, enableRewardIcon);
      _ownRow->ForcePlayAnim("UI_Popup_ISL_Chevrons");
    });
  } else if (entry.UserId == SubmitRows::PotentialUserId(userId)) {
    const Class& type = Class::Of<InfiniteStreakPotentialLocalRankComponentController>();
    QueueRow(type, zone, [=, this](const Row& row) {
      _potentialRow = row->Get<LocalRow>();
      row->Init(entry, collectionPiece, enableRewardIcon);
      FlyingRow()->Init(entry, collectionPiece, enableRewardIcon);
    });
  } else {
    InfiniteStreakLeaguePopupController::GenerateNewEntry(entry, zone, collectionPiece,
                                                          enableRewardIcon);
  }
}

// The choice.

void InfiniteStreakLeagueSubmitPopupController::OnContinue() {
  SetInteractablesEnabled(false);
  Manager()->Record(InfiniteStreakLeagueAnalyticsEvent::EventType::continue_progress);
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::moves_league,
                                                        WinAction::continue_progress);
  OnCancel();
}

void InfiniteStreakLeagueSubmitPopupController::OnSubmit() {
  using Confirmation = InfiniteStreakLeagueSubmitConfirmationPopupController;
  UIManager::Instance()->OpenPopup<Confirmation>(Bind([this](Ref<Confirmation> popup) {
    if (popup) popup->Init(Bind([this] { PackBeans(); }), {});
  }));
}

// Handing in.

void InfiniteStreakLeagueSubmitPopupController::PackBeans() {
  constexpr float SecondsOfFading = 0.2f;
  _isHandedIn = true;
  SetInteractablesEnabled(false);
  TweenHelpers::FadeOut(_submitModule->Object(), SecondsOfFading);
  _cardboardBoxComponentController->Init(Bind([this] { SendBox(); }));
  _cardboardBoxAnimator->SetTrigger("Box");
  AudioManager::TryPlaySound(AudioIdentifier::BEAN_MACHINE_SHIP);
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::moves_league,
                                                        WinAction::submit_score);
  Manager()->SubmitScore();
}

void InfiniteStreakLeagueSubmitPopupController::SendBox() {
  constexpr float SecondsOfFlight = 0.75f, SecondsOfVanishing = 0.5f;
  if (_ownRow) {
    for (const Ref<SceneObject>& target : {_target_P, _target_LS})
      target->SetPosition(_ownRow->GetScoreComponentPosition()->Position());
  }
  Ref<Tween::TweenController> box = _cardboardBox->Get<Tween::TweenController>();
  bool isWide = GameCanvas::Instance()->IsLandscape();
  box->OverrideMoveTarget(isWide ? _boxPath_LS : _boxPath_P, nullptr, {}, "Move");
  box->Play("Move", true, {}, Bind([this] {
              if (_ownRow) _ownRow->PlayExplodePfx();
            }));
  Motions::ScaleTo(_cardboardBox, {}, SecondsOfVanishing).Delay(SecondsOfFlight).OnEnd([this] {
    StartRoutine(&InfiniteStreakLeagueSubmitPopupController::MoveUp);
  });
}

Task<> InfiniteStreakLeagueSubmitPopupController::MoveUp() {
  constexpr double SecondsOfResult = 2;
  if (_ownRow && _potentialRow) {
    co_await LiftFlyingRow(_localRow);
    co_await FlyTo(Row(_potentialRow.Get()));
    co_await LandFlyingRow();
    co_await Seconds(SecondsOfResult);
  }
  OnCancel();
}
