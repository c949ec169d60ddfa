#pragma once

#include <functional>

#include "Scripts/App/Root/MetaGameMode.h"
#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct LevelProfile;

/// Shows the next level's goals; its play button spends a life and starts the level.
class PreLevelPopupController : public PopupController {
  FIELDS(PopupController, _header, _gameModeText, _goals)
  METHODS(OnPlay)

 public:
  /// The only way to open it. The callback hears none when the level cannot be had.
  static void OpenPopup(int levelId, MetaGameMode metaGameMode,
                        const std::function<void(Ref<PreLevelPopupController>)>& callback);
  void OnPlay();

 private:
  void Init(int levelId, const LevelProfile& level);

  Ref<Text> _header, _gameModeText;
  Ref<SceneObject> _goals;
  int _levelId = 0;
};
