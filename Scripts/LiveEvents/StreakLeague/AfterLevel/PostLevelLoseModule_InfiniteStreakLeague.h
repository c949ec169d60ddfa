#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

class CanvasGroup;
class Image;
class InfiniteStreakLeagueScoreCounter;

/// Shows that a lost level ends the streak: the machine becomes the first one again, and the beans
/// that were not handed in are gone.
class PostLevelLoseModule_InfiniteStreakLeague : public PostLevelWinModule {
  FIELDS(PostLevelWinModule, _effect, _scoreCounter, _machineIcon, _machineUpgrades,
         _downgradeArrow)
  METHODS(SetMachineSprite)

 public:
  void Run() override;
  bool CanRunModule() const override;
  void StateBehaviorOnEnter(const std::string& stateName, Animator& animator) override;
  /// Called by clips.
  void SetMachineSprite(int index);

 private:
  int MachineIndex() const;
  Task<> Downgrade();

  Ref<SceneObject> _effect;
  Ref<InfiniteStreakLeagueScoreCounter> _scoreCounter;
  Ref<Image> _machineIcon;
  std::vector<Asset<Sprite>> _machineUpgrades;
  Ref<CanvasGroup> _downgradeArrow;
};
