#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

class Image;

/// Regions that use the background of another one.
struct GameBoardBackgroundOverride {
  Vector2 regionRange;  ///< the first and the last
  int overrideRegion = 0;
  RECORD(regionRange, overrideRegion)
};

/// Shows the player's region of the map behind the board.
class GameBoardBackground : public Component {
  FIELDS(Component, _backgroundImage, _overrides)

 public:
  static constexpr const char* DEFAULT_BACKGROUND_ID = "BOARD_BACKGROUND_1";

  void SetGameboardBackground();
  /// The first override for the region counts.
  std::string BackgroundOf(int regionId) const;

 protected:
  void OnActivated() override { SetGameboardBackground(); }

 private:
  Ref<Image> _backgroundImage;
  std::vector<GameBoardBackgroundOverride> _overrides;
};
