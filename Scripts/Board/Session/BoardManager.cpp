#include "Scripts/Board/Session/BoardManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/GameSceneManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardSceneLoader.h"
#include "Scripts/Data/PlayerPersistenceManager.h"
#include "Scripts/UI/GameCanvas.h"
#include "Scripts/UI/TransitionScreen.h"

REGISTER(BoardManager)

void BoardManager::OnActivated() { SetupBoardScene(); }

void BoardManager::SetupBoardScene() {
  int level = PlayerPersistenceManager::Instance()->LastPlayedLevel().LevelId;
  _currentSession = Make<BoardSessionManager>(level);
  GameCanvas::Instance()->TransitionScreen()->CloseTransitionScreen();
}

void BoardManager::QuitBoard(bool isAdReady) {
  GameCanvas::Instance()->TransitionScreen()->ShowTransitionScreen(
      Bind([this] {
        Events::Raise(ExitBoardSceneEvent());
        CleanUpBoardScene();
        BoardSceneLoader::Instance()->UnloadBoard();
        GameSceneManager::Instance()->LoadScene(SceneType::MapScene);
      }),
      TransitionScreen::TransitionType::Casual, isAdReady);
}

Task<> BoardManager::RefreshBoard() {
  CleanUpBoardScene();
  SetupBoardScene();
  return DoneTask();
}

Task<> BoardManager::HandleApplicationRestart() {
  CleanUpBoardScene();
  return DoneTask();
}
