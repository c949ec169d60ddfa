#include "Scripts/Board/Session/States/EndStates.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/Level/HeatMapProfile.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/Analytics/Store/PiggyBankAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Scripts/Board/Session/LevelPopups.h"
#include "Scripts/Board/Session/States/SettlingStates.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/LevelEditorEndPopup.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule_Board.h"
#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

namespace BoardStates {
namespace {

bool IsPlayedByAI() {
  return LevelTestManager::Exists() && LevelTestManager::Instance()->ShouldUseAI;
}

void SendMascotOff(const BoardManager& manager) {
  if (Ref<BoardHUD> display = manager.BoardHUD())
    display->StartJoyHUDState(BoardHUD::JoyState::Outro);
}

void EndFanfare(const PostLevelWinPopupControllerV2& popup) {
  auto* fanfare = dynamic_cast<PostLevelWinModule_Board*>(popup.GetCurrentModule().OrNull());
  if (fanfare && !fanfare->IsSkipping.Value())
    fanfare->StartRoutine(&PostLevelWinModule_Board::FinishedLevelSuccess);
}

void FillPiggyBank(const BoardSessionManager& session, MetaGameMode mode) {
  if (MetaGameModeUtils::IsLadderEventOnScene() || !PiggyBankUtils::IsPiggyBankUnlocked()) return;
  int required = PiggyBankUtils::GetPiggyBankRequiredCoins();
  int& coins = PlayerRecord().inventory[Constants::PiggyBankCoins];
  bool wasFull = coins >= required;
  coins +=
      PiggyBankUtils::GetPiggyBankRewardCoins(session.LevelId(), session.MovesRemaining(), mode);
  bool isFull = coins >= required;
  if (isFull) PiggyBankUtils::TryShowPiggyFullOnce();  // the game may have ended before showing it
  if (isFull && !wasFull) {
    PostLevelWinManager::Instance().PiggyTransitionToFullLevel = session.LevelId();
    AnalyticsManager::RecordPiggyBankFilledEvent();
  }
  Events::Raise(PlayerInventoryUpdatedEvent());
}

void BookWin(BoardSessionManager& session, BoardManager& manager) {
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  int levelId = session.LevelId();
  if (levelId == LevelDataManager::Instance().HighestAvailableLevelId() &&
      !HasAny(mode, MetaGameMode::LEAGUE))
    Events::Raise(EndOfContentReachedEvent());
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Success,
                           .LevelID = levelId,
                           .MovesMade = session.MovesMade(),
                           .MetaGameMode = mode});
  FillPiggyBank(session, mode);
  MetaGameModeUtils::HandleLevelSuccessInCurrentGameMode(session, manager, {});
  Events::Raise(LevelSuccessEvent{.levelId = levelId, .movesRemaining = session.MovesRemaining()});

  // Listeners to the win may already be sending a part of it.
  PlayerTransactionManager::AfterDataSync([] {
    if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
    ThePlayer().DataSync(
        [](bool success) { Events::Raise(LevelSuccessDataSyncCompleteEvent{.Success = success}); });
  });
}

}  // namespace

Task<> Success::Begin() {
  bool isReturn = std::exchange(_isReached, true);
  _isBoardCleared = false;
  if (isReturn || _levelSuccessHandled || _context->CurrentSession()->LevelEditingEnabled)
    HandleLevelSuccess();
  else
    _context->StartRoutine([this] { return Celebrate(); });
  return DoneTask();
}

Task<> Success::Reason() {
  if (_isBoardCleared) _machine->SetNextState<Stable>();
  return DoneTask();
}

Task<> Success::Celebrate() {
  SendMascotOff(*_context);
  Events::Raise(
      BoardHUDUpdateEvent{.Event = BoardHUDUpdateEvent::UpdateEvent::DISABLE_PAUSE_BUTTON});
  if (AudioManager::Exists()) AudioManager::Instance()->GlobalMusicPlayer()->StopMusic();

  _winPopup = co_await OpenLevelPopup<PostLevelWinPopupControllerV2>();
  if (_winPopup)
    _winPopup->Init();
  else
    _context->QuitBoard(false);
}

void Success::ExplodeAllPieces() {
  _context->PostWinEffects();
  _isBoardCleared = true;
}

void Success::HandleLevelSuccess() {
  if (!IsWon() || std::exchange(_levelSuccessHandled, true)) return;
  if (_context->CurrentSession()->LevelEditingEnabled) {
    Events::Raise(LevelStatEvent{.Type = LevelStatEvent::EventType::Win});
    if (!IsPlayedByAI()) LevelEditorEndPopup::Open("You win!");
    return;
  }
  Clock::SetScale(1);
  SecureWin();
  if (UIManager::Exists()) UIManager::Instance()->FadeCloseBoardHUD();
  if (_winPopup) EndFanfare(*_winPopup);
}

void Success::SecureWin() {
  Ref<BoardSessionManager> session = _context->CurrentSession();
  if (!IsWon() || session->LevelEditingEnabled || std::exchange(_isBooked, true)) return;
  _context->GameRecorder()->StopRecording(true);
  ReckonFigures();
  BookWin(*session, *_context);
  PostLevelWinManager::Instance().LevelSuccessDataSyncComplete = true;
}

/// Called before the win is recorded: the celebration counts up from the old figures.
void Success::ReckonFigures() {
  const Ref<Success> self = this;
  auto explodeBoardPieces = [self] {
    if (self) self->ExplodeAllPieces();
  };
  auto skip = [self] {
    if (self) self->HandleLevelSuccess();
  };
  Ref<BoardSessionManager> session = _context->CurrentSession();
  PostLevelWinManager::Instance().InitializePostLevelWin(
      session->MovesRemaining(), session->LevelId(), explodeBoardPieces, skip);
}

bool Success::IsWon() const {
  Ref<BoardSessionManager> session = _context->CurrentSession();
  return session && session->IsLevelSucceed();
}

Task<> Fail::Begin() {
  _showedLossPopup = false;
  AnalyticsManager::RecordHeatMapEvent(
      HeatMapProfile(*_context->CurrentBoard(), _context->CurrentSession()->TotalTargets()));
  return DoneTask();
}

Task<> Fail::Reason() {
  if (std::exchange(_showedLossPopup, true)) co_return;
  if (_context->CurrentSession()->LevelEditingEnabled) {
    Events::Raise(LevelStatEvent{.Type = LevelStatEvent::EventType::Lose});
    if (!IsPlayedByAI()) _context->HandleLevelLoss(false);
  } else if (_context->InSolvable()) {
    _context->HandleLevelLoss(false);
  } else {
    _context->StartRoutine([this] { return OfferMoreMoves(); });
  }
}

Task<> Fail::OfferMoreMoves() {
  SendMascotOff(*_context);
  if (auto offer = co_await OpenLevelPopup<PreFailPopupController>())
    offer->Init({}, false);
  else
    _context->HandleLevelLoss(false);
}

}  // namespace BoardStates
