#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"

class Image;
class Text;
struct Sprite;

/// The face of a button that leads into the next level. Shows which one, and of what kind.
class PlayButton : public Component {
  FIELDS(Component, _levelNumberText, _playButtonImage, _imgPlay, _imgPlayHard, _imgPlayCupcake,
         _underConstruction, _endOfContentCupcake, _endOfContentTrophy)

 public:
  /// Logs a failure with `error`, and leaves the face as far as it got.
  void Refresh(std::string_view error = "[PLW]Refreshing the play button threw an error: {0}");

 private:
  void ShowFace();
  void ShowLeague();
  void ShowNextLevel();

  Ref<Text> _levelNumberText;
  Ref<Image> _playButtonImage;
  Asset<Sprite> _imgPlay, _imgPlayHard, _imgPlayCupcake;
  Ref<SceneObject> _underConstruction, _endOfContentCupcake, _endOfContentTrophy;
};
