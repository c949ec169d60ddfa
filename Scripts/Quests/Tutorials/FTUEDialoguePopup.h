#pragma once

#include <map>
#include <optional>

#include "Engine/Math/Rect.h"
#include "Scripts/UI/Framework/PopupController.h"

class Canvas;
class Image;
class Rectangle;
class Text;

/// A tutorial's message, in a box beside Diz. The box stands where the tutorial wants it, but not
/// over what is lifted above the scrim. It does not give way to what moves, such as a flying star
/// or the land under the camera.
class FTUEDialoguePopup : public PopupController {
  FIELDS(PopupController, _messageText, _fullScreenCloseBtn, _rootTransform, _smallSize, _backing,
         _portraitImage, _continueText, _continueArrow)

 public:
  /// `argument` replaces "{0}" in the text. If `clickToClose`, a tap anywhere closes the popup;
  /// otherwise the player can press what is lifted.
  void Init(const std::string& msgKey, bool clickToClose, bool smallSize,
            const std::string& argument = "");
  bool ClosesOnTap() const;
  /// Relative to the middle of upright and wide screens.
  void SetPosition(Vector2 upright, Vector2 wide);
  void OffsetContinueText(Vector2 offset);
  void HideContinueArrow();
  /// The canvas whose order decides which lifted things the box covers.
  Ref<Canvas> GetCanvas() const;
  void OnCancel() override;

 protected:
  void LateTick() override;

 private:
  struct Lifted {
    Rect area;
    double since = 0;           // when the object came to this area
    std::optional<Rect> stood;  // the last area in which the object stood still
  };

  bool HasJustCome() const;
  std::vector<Rect> AreasToKeepClear();

  Ref<Text> _messageText;
  Ref<SceneObject> _fullScreenCloseBtn;
  Ref<Rectangle> _rootTransform;  // the box
  Vector2 _smallSize;             // also used where there is little room
  Ref<Image> _backing, _portraitImage;
  Ref<Text> _continueText;
  Ref<SceneObject> _continueArrow;

  Vector2 _size, _upright, _wide;
  std::map<Ref<SceneObject>, Lifted> _lifted;
  Vector2 _screen, _place;  // the screen's size, and the box's middle on it
  double _cameAt = 0;       // when the screen got this size
};

/// Does not darken the screen.
class FTUEDialogueNoScrimPopupController : public FTUEDialoguePopup {
  FIELDS(FTUEDialoguePopup)
};
