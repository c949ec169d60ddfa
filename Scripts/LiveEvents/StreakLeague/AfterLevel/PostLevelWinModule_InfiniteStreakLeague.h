#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

class BeanMachine;
class CanvasGroup;
class InfiniteStreakLeagueMultiplierTween;
class InfiniteStreakLeagueScoreCounter;
class Text;

/// Shows how the remaining moves fall into the streak's machine and become beans. Longer streaks
/// have better machines. Then the player can hand in the beans.
class PostLevelWinModule_InfiniteStreakLeague : public PostLevelWinModule {
  FIELDS(PostLevelWinModule, _ftue1, _ftue2, _regular, _effect, _scoreCounter, _movesIcon,
         _movesText, _upgradedLabel, _multiplier, _upgradeArrow, _moveTweenCanvas, _machines,
         _machinesRoot, _smokePfx)

 public:
  /// `FTUE1` is the win that qualified, `FTUE2` the first win of a streak that the player ever
  /// sees.
  INNER_ENUM(Mode, NONE, FTUE1, FTUE2, REGULAR)

  void Run() override;
  void TrySkip() override;
  bool CanRunModule() const override { return ModeOfWin() != Mode::NONE; }
  void StateBehaviorOnEnter(const std::string& stateName, Animator& animator) override;

 private:
  Mode ModeOfWin() const;
  void ShowQualified();
  void ShowStreak();
  Task<> Upgrade(int machine);

  int MachineAt(int levelOffset) const;
  void ShowMachine(int index);
  void ShowMultiplier();

  // Turning moves into beans.
  void BeginCounting();
  void DropMoves();
  void StartMachine();
  void FlyBeans();
  void FinishCounting();
  void Close();
  void OpenSubmitPopup();
  void StopMotions();

  Ref<SceneObject> _ftue1, _ftue2, _regular, _effect;
  Ref<InfiniteStreakLeagueScoreCounter> _scoreCounter;
  Ref<SceneObject> _movesIcon;
  Ref<Text> _movesText;
  Ref<SceneObject> _upgradedLabel;
  Ref<InfiniteStreakLeagueMultiplierTween> _multiplier;
  Ref<CanvasGroup> _upgradeArrow, _moveTweenCanvas;
  std::vector<Ref<BeanMachine>> _machines;  // one for each win in a streak
  Ref<SceneObject> _machinesRoot, _smokePfx;

  Mode _mode = Mode::NONE;
  Ref<BeanMachine> _currentMachine;
  bool haveBeansFlown = false, finishedCountingSequence = false;
  bool awaitingSubmitDisplay = false, submitDisplayed = false;
};
