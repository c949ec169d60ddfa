#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"

/// A player's row in the Jelly Bean League.
class InfiniteStreakRankComponentController : public SinglePlayerRankComponentController {
  FIELDS(SinglePlayerRankComponentController)

 protected:
  Ref<CommonLeaderboard> League() const override;
};

/// The player's own row.
class InfiniteStreakLocalRankComponentController : public InfiniteStreakRankComponentController {
  FIELDS(InfiniteStreakRankComponentController, _playerAnimator, _scoreExplodePfx)

 public:
  void ForcePlayAnim(std::string_view state) {
    if (_playerAnimator) _playerAnimator->Play(state);
  }
  /// Called when beans arrive.
  void PlayExplodePfx() {
    if (_scoreExplodePfx) _scoreExplodePfx->SetActive(true);
  }

 private:
  Ref<Animator> _playerAnimator;
  Ref<SceneObject> _scoreExplodePfx;
};

/// The player's row after handing in the beans.
class InfiniteStreakPotentialLocalRankComponentController
    : public InfiniteStreakLocalRankComponentController {
  FIELDS(InfiniteStreakLocalRankComponentController)
};
