#pragma once

#include <memory>
#include <string>

#include "Engine/Scene/SceneObject.h"

class Image;
class TitleBackground;
struct Sprite;

/// Takes a picture of the kitchen without the display, saves it for the player, and lets it fly
/// into an album. Must be on the display's object.
class CakePicture : public Component {
  FIELDS(Component, _screenshotTween, _screenshotImage, _screenshotTarget, _screenshotTargetScale,
         _screenshotLogo)

 public:
  void Take(const std::string& fileName);

 private:
  void RunScreenshotAnimation(std::shared_ptr<const Sprite> picture);
  /// Shows or hides all but the picture and the logo.
  void ShowDisplay(bool shown);

  Ref<SceneObject> _screenshotTween;  // flies
  Ref<Image> _screenshotImage;
  Ref<SceneObject> _screenshotTarget;
  float _screenshotTargetScale = 0.12f;
  Ref<TitleBackground> _screenshotLogo;  // lies on the picture
};
