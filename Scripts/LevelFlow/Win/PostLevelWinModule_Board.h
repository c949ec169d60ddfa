#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

class BoardHUD;

/// The fanfare over the won board: the banner comes, the moves that are left become coins, and the
/// board is cleared.
class PostLevelWinModule_Board : public PostLevelWinModule {
  FIELDS(PostLevelWinModule, _logoBanner)

 public:
  void Init(std::function<void()> onComplete) override;
  void Run() override;
  void TrySkip() override;
  bool CanRunModule() const override { return true; }
  void StateBehaviorOnEnter(const std::string& stateName, Animator& animator) override;
  /// Started by the level when it has handled a win that is not being skipped.
  Task<> FinishedLevelSuccess();

 protected:
  void OnDeactivated() override;

 private:
  bool HasMovesToCount() const;
  Task<> SwapObjectivesForCoins();
  void CountMoves();
  void CancelFlights();
  void ClearBoard();
  void Explode();
  void PutDown();

  Ref<SceneObject> _logoBanner;

  Ref<BoardHUD> _display;
  bool isScrimOff = false, explosionStarted = false;
};
