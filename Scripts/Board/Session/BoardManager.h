#pragma once

#include <string>

#include "Scripts/App/Singletons.h"
#include "Scripts/Board/Session/BoardSessionManager.h"

/// The running level, which everybody else asks. Exists only while the level scene is loaded.
class BoardManager : public SceneSingleton<BoardManager> {
  FIELDS(SceneSingleton<BoardManager>)
  METHODS(QuitBoard)

 public:
  /// None between two levels.
  Ref<BoardSessionManager> CurrentSession() const { return _currentSession; }
  /// The text of what has been played so far.
  std::string CurrentRecording() const { return ""; }

  /// Leaves the level for the map, behind the transition screen.
  void QuitBoard(bool isAdReady);
  /// Cleans up and sets up the next level.
  Task<> RefreshBoard();
  /// Leaves the level because the game starts over; ends when all is cleaned up.
  Task<> HandleApplicationRestart();

 protected:
  void OnActivated() override;

 private:
  void SetupBoardScene();
  void CleanUpBoardScene() { _currentSession.Reset(); }

  Owner<BoardSessionManager> _currentSession;
};
