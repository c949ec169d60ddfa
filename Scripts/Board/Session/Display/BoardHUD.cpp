#include "Scripts/Board/Session/Display/BoardHUD.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterSetWidget.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardMascot.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/LevelFlow/PausePopupController.h"
#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToCoins.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToMoves.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(BoardHUD)

constexpr int MovesWithoutConcern = 4;

Task<> BoardHUD::InitUI() {
  CleanUpUI();
  Ref<BoardManager> manager = BoardManager::Instance();
  _session = manager->CurrentSession();
  bool isEditing = _session->LevelEditingEnabled;

  ShowToolBar(true);
  EnableDebugHUD(false);
  ShowMoves(_session->Moves());
  _plusMoveVfxPlaying = false;
  _pauseBtn->SetInteractable(false);
  _pauseBtn->Object()->SetActive(!isEditing);
  if (_session->Mode() != GameMode::None) InitObjectives();
  SetUpSeasonPassCounters();
  _mascot->Hide();

  _sessionStartedListener =
      manager->BoardSessionStarted.Add(Bind([this, isEditing] { EnableDebugHUD(isEditing); }));
  SetListening(true);
  return _boosterSet->Init(manager->GetAllowedBoosters());
}

void BoardHUD::CleanUpUI() {
  if (std::exchange(_session, nullptr) == Ref<BoardSessionManager>()) return;
  SetListening(false);
  if (BoardManager::Exists())
    BoardManager::Instance()->BoardSessionStarted.Remove(_sessionStartedListener);
  ReleaseObjectives();
  _boosterSet->ButtonCleanup();
  ClearTutorial();
  StopTwoBlocksHint();
}

void BoardHUD::SetListening(bool listens) {
  auto listen = [&](auto... methods) {
    ((listens ? Events::AddListener(this, methods) : Events::RemoveListener(this, methods)), ...);
  };
  listen(&BoardHUD::UpdateHUD, &BoardHUD::OnBackButton, &BoardHUD::UpdateSkeletonStates,
         &BoardHUD::OnBoosterUIEvent, &BoardHUD::OnMatch, &BoardHUD::OnBannerFinished,
         &BoardHUD::OnDoubleBadgeEnd);
}

void BoardHUD::UpdateHUD(const BoardHUDUpdateEvent& event) {
  using enum BoardHUDUpdateEvent::UpdateEvent;
  switch (event.Event) {
    case UPDATE_MOVES:
      return UpdateMoves(event.Moves);
    case DECREASE_TARGET_COUNT:
      return ChangeTargetCount(event.Name, -1);
    case INCREASE_TARGET_COUNT:
      return ChangeTargetCount(event.Name, 1);
    case ENABLE_PAUSE_BUTTON:
      return _pauseBtn->SetInteractable(true);
    case DISABLE_PAUSE_BUTTON:
      ClosePausePopup();
      return _pauseBtn->SetInteractable(false);
    default:
      return;  // the booster buttons listen themselves
  }
}

void BoardHUD::ShowToolBar(bool show) {
  Motions::StopAllOf(_toolBar);
  Motions::FadeTo(_toolBar, show ? 1 : 0, 0.2f);
}

Ref<BoosterButtonComponent> BoardHUD::GetBoosterButtonComponent(BoosterType type) const {
  return _boosterSet->GetBoosterButtonComponent(type);
}

Vector3 BoardHUD::GetBoosterWidgetPosition() const { return _boosterSet->Object()->Position(); }
Vector3 BoardHUD::GetQuitButtonPosition() const { return _pauseBtn->Object()->Position(); }
Ref<SceneObject> BoardHUD::MovesCounter() const { return _movesLabel->Object(); }
Vector3 BoardHUD::GetMovesHUDPosition() const { return MovesCounter()->Position(); }

// Moves.

void BoardHUD::UpdateMoves(int moves) {
  if (moves == -1) return;
  if (_mascot->State() == JoyState::Concern && moves >= MovesWithoutConcern && _shownMoves < moves)
    StartJoyHUDState(JoyState::Refill);
  SetMoveCount(moves);
}

void BoardHUD::SetMoveCount(int moves) {
  ShowMoves(moves);
  _movesLabel->Get<ClipAnimation>()->PlayUnlessPlaying("NumberChange");
}

void BoardHUD::ShowMoves(int moves) {
  _shownMoves = moves;
  _movesLabel->SetText(ToText(moves));
}

void BoardHUD::PlayPlusMoveVfx() {
  if (_plusMoveVfxPlaying) return;
  Ref<PooledItem> burst = BoardPoolingManager::Instance()->GetObjectFromPool(
      Constants::PlusMovesTweenBurstEffect, GetMovesHUDPosition());
  if (!burst) return;
  _plusMoveVfxPlaying = true;
  burst->OnNextReturn(Bind([this] { _plusMoveVfxPlaying = false; }));
}

// The mascot.

void BoardHUD::StartJoyHUDState(JoyState state) { _mascot->Start(state); }

void BoardHUD::OnBannerFinished(const GameModeBannerFinishedEvent&) {
  Get<Animator>()->Play("Enter");
}

void BoardHUD::UpdateSkeletonStates(const BoardHUDSkeletonEvent& event) {
  using enum BoardHUDSkeletonEvent::BoardHUDSkeletonState;
  if (event.SkeletonState == EnterHUD || event.SkeletonState == StopSlider)
    StartJoyHUDState(JoyState::Intro);
  else if (event.SkeletonState == ExitHUD)
    StartJoyHUDState(JoyState::Outro);
}

// Pause.

void BoardHUD::OnPauseBtnClicked() {
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  if (_pausePopup) return ClosePausePopup();
  if (std::exchange(_isPausePopupLoading, true)) return;
  UIManager::Instance()->OpenPopup<PausePopupController>(
      Bind([this](Ref<PausePopupController> popup) {
        _isPausePopupLoading = false;
        if (!popup) return;
        popup->Init();
        _pausePopup = popup;
        ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(_pauseBtn->Object());
        if (!_pauseBtn->IsInteractable()) ClosePausePopup();  // a move was made while it loaded
      }));
}

void BoardHUD::ClosePausePopup() {
  Ref<PausePopupController> popup = std::exchange(_pausePopup, nullptr);
  if (!popup) return;
  ScrimController::Instance()->RemoveSceneObjectFromScrim(_pauseBtn->Object());
  popup->OnCancel();
}

void BoardHUD::OnBackButton(const AndroidBackButtonEvent&) {
  if (UIManager::Instance()->BlockingInput()) return;
  Ref<ScrimController> scrim = ScrimController::Instance();
  if (scrim->ScrimEnabled() && !scrim->IsSceneObjectInActiveScrimLayer(_pauseBtn->Object())) return;
  if (_pauseBtn->IsActive() && _pauseBtn->IsInteractable() &&
      UIManager::Instance()->PopupCount() == 0)
    OnPauseBtnClicked();
}
