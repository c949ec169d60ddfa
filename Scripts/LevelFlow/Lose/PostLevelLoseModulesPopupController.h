#pragma once

#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"

/// Modules that show what a loss costs in the live events, before the level can be tried again.
class PostLevelLoseModulesPopupController : public PostLevelWinPopupControllerV2 {
  FIELDS(PostLevelWinPopupControllerV2)

 public:
  /// Calls back when the last module has ended and the popup has closed.
  void Init(std::function<void()> onComplete);

 protected:
  void OnPopupClosed() override;

 private:
  std::function<void()> _onComplete;
};
