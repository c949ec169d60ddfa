#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

class BeanMachine;
class CanvasGroup;
class InfiniteStreakLeagueMultiplierTween;
class InfiniteStreakLeagueScoreCounter;
class Text;

/// The moves that were left fall into the streak's machine, which makes beans of them; a longer
/// streak has a grander one. Then the player may hand the beans in.
class PostLevelWinModule_InfiniteStreakLeague : public PostLevelWinModule {
  FIELDS(PostLevelWinModule, _ftue1, _ftue2, _regular, _effect, _scoreCounter, _movesIcon,
         _movesText, _upgradedLabel, _multiplier, _upgradeArrow, _moveTweenCanvas, _machines,
         _machinesRoot, _smokePfx)

 public:
  /// The win that qualified, the first one of a streak that the player ever sees, or any other.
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

  // Of moves, beans.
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
  std::vector<Ref<BeanMachine>> _machines;  // one for each place in the streak
  Ref<SceneObject> _machinesRoot, _smokePfx;

  Mode _mode = Mode::NONE;
  Ref<BeanMachine> _currentMachine;
  bool haveBeansFlown = false, finishedCountingSequence = false;
  bool awaitingSubmitDisplay = false, submitDisplayed = false;
};
