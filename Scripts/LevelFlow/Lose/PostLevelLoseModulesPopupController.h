#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"

/// Shows in modules what a loss costs in the live events, before the level may be tried again.
class PostLevelLoseModulesPopupController : public PostLevelWinPopupControllerV2 {
  FIELDS(PostLevelWinPopupControllerV2)

 public:
  /// The callback comes when the last module is over and the popup has gone.
  void Init(std::function<void()> onComplete);

 protected:
  void OnPopupClosed() override;

 private:
  std::function<void()> _onComplete;
};
