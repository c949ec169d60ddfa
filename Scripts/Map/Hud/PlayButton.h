#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"

class Image;
class Text;
struct Sprite;

/// The face of a button that leads into the next level: it tells which, and of what kind.
class PlayButton : public Component {
  FIELDS(Component, _levelNumberText, _playButtonImage, _imgPlay, _imgPlayHard, _imgPlayCupcake,
         _underConstruction, _endOfContentCupcake, _endOfContentTrophy)

 public:
  void Refresh();

 private:
  void ShowLeague();
  void ShowNextLevel();

  Ref<Text> _levelNumberText;
  Ref<Image> _playButtonImage;
  Asset<Sprite> _imgPlay, _imgPlayHard, _imgPlayCupcake;
  Ref<SceneObject> _underConstruction, _endOfContentCupcake, _endOfContentTrophy;
};
