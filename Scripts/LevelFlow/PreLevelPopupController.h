#pragma once

#include <functional>

#include "Scripts/App/MetaGameMode.h"
#include "Scripts/UI/PopupController.h"

/// Shows the next level's goals and lets the player take boosters along; its play button starts the
/// level.
class PreLevelPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// The only way to open it.
  static void OpenPopup(int levelId, MetaGameMode metaGameMode,
                        const std::function<void(Ref<PreLevelPopupController>)>& callback);
};
