// The ways out of a level, which all run through one clean-up.

#include "Engine/Scene/Scenes.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/Level/LevelAnalytics.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorHandler.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSceneLoader.h"
#include "Scripts/Board/Session/Display/BoardFrameController.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Board/Session/States/BoardStateMachine.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ScreenFader.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

constexpr float RestartFadeSeconds = 0.75f;

}  // namespace

void BoardManager::RestartBoard() { Restart(); }

Task<> BoardManager::RefreshBoard() {
  PostLevelWinManager::Instance().PostLevelWinAnalytics(
      PostLevelWinAnalyticsEvent::Module::rewards,
      PostLevelWinAnalyticsEvent::Action::next_level_start);
  return Restart();
}

Task<> BoardManager::Restart() {
  co_await CleanUpBoardScene();
  // Of two calls that waited for the same clean-up, the first has set the level up or left it.
  if (!_boardStateMachine->IsRunning() && IsActive()) {
    SetupBoardScene();
    Events::Raise(RestartEvent());
  }
  // In any case, because a retry has darkened the screen.
  if (ScreenFader::Exists()) ScreenFader::Instance()->FadeInToTransparent({}, RestartFadeSeconds);
}

void BoardManager::QuitBoard(bool isAdReady) {
  _userCanMatch = false;
  _boardStateMachine->HandlePendingWin();
  if (LevelEditorManager::IsEditMode) {
    ReturnToEditor();
    return;
  }
  GameCanvas::Instance()->TransitionScreen()->ShowTransitionScreen(
      Bind([this] { ReturnToMap(); }), TransitionScreen::TransitionType::Casual, isAdReady);
  AnalyticsManager::ClearLevelParams();
}

Task<> BoardManager::ReturnToMap() {
  Events::Raise(ExitBoardSceneEvent());
  co_await CleanUpBoardScene();
  BoardSceneLoader::Instance()->UnloadBoard();
  ContentManager::Instance()->ReleaseContentHandles();
  GameSceneManager::Instance()->LoadScene(SceneType::MapScene);
}

Task<> BoardManager::ReturnToEditor() {
  co_await CleanUpBoardScene();
  if (LevelTestManager::Exists()) LevelTestManager::Instance()->Reset();
  if (UIManager::Exists()) UIManager::Instance()->CloseBoardHUD();
  Scenes::Unload(ToText(SceneType::BoardScene));
  Events::Raise(LevelEditorBoardUnloadEvent());
}

Task<> BoardManager::HandleApplicationRestart() { return CleanUpBoardScene(); }

void BoardManager::OnChangeSession(const SessionEvent& event) {
  if (event.EventType == SessionEvent::SessionEventType::EndLevel) {
    if (!_currentSession->IsLevelSucceed()) StartRoutine(&BoardManager::GiveUp);
    return;
  }
  _currentSession->SetMoves(_currentSession->Moves() + event.AddedMoves);
  if (IsBoardInState<BoardStates::Fail>()) _boardStateMachine->SetNextState<BoardStates::Stable>();
}

Task<> BoardManager::GiveUp() {
  co_await EndStateMachine();
  HandleLevelLoss(true);
}

Task<> BoardManager::EndStateMachine() {
  // A tutorial that has paused the board must not block the way out.
  Events::RemoveListener(this, &BoardManager::OnBoardStatePaused);
  _boardStateMachine->Paused = false;
  return _boardStateMachine->End();
}

Task<> BoardManager::CleanUpBoardScene() {
  _setUp.Stop();
  _boardStateMachine->HandlePendingWin();
  if (_currentSession && !_currentSession->IsLevelSucceed()) _gameRecorder->StopRecording(false);
  if (ScrimController::Exists()) ScrimController::Instance()->ClearScrimLayers();
  co_await EndStateMachine();
  if (!_boardStateMachine->IsRunning()) TearDown();
}

void BoardManager::TearDown() {
  StopRoutines();
  StopListening();
  Clock::SetScale(1);
  if (!_currentSession) return;

  if (VFXManager::Exists()) VFXManager::Instance()->CleanUp();
  _currentBoard->DestroyBoard();
  if (_BoardFrameController) _BoardFrameController->DestroyBoardFrames();
  BoardPoolingManager::Instance()->ReturnAll();
  _boardObject->SetPosition(BoardCenterPosition);
  if (Ref<::BoardHUD> display = BoardHUD()) display->CleanUpUI();
  MarkSessionEnd();

  CurrentMatches.reset();
  PendingMatches.clear();
  ObjectiveSeekers.clear();
  CollectedPieces.clear();
  _currentSession.Reset();
  _gameRecorder.Reset();
  _gemCollectorHandler.Reset();
  _objectCreatorManager.Reset();
}

void BoardManager::PostWinEffects() {
  _currentSession->ResetMoves();
  if (VFXManager::Exists()) {
    VFXManager::Instance()->CleanUp();
    VFXManager::Instance()->ShakeCameraEffect(0);
  }
  _currentBoard->DestroyBoard();
}
