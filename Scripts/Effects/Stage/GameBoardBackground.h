#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

class Image;

/// Regions that borrow the background of another one.
struct GameBoardBackgroundOverride {
  Vector2 regionRange;  ///< the first and the last of them
  int overrideRegion = 0;
  RECORD(regionRange, overrideRegion)
};

/// Shows behind the board the region of the map in which the player is.
class GameBoardBackground : public Component {
  FIELDS(Component, _backgroundImage, _overrides)

 public:
  static constexpr const char* DEFAULT_BACKGROUND_ID = "BOARD_BACKGROUND_1";

  void SetGameboardBackground();
  /// The first override that names the region decides.
  std::string BackgroundOf(int regionId) const;

 protected:
  void OnActivated() override { SetGameboardBackground(); }

 private:
  Ref<Image> _backgroundImage;
  std::vector<GameBoardBackgroundOverride> _overrides;
};
