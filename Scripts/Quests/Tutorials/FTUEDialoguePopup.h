#pragma once

#include <map>
#include <optional>

#include "Engine/Math/Rect.h"
#include "Scripts/UI/Framework/PopupController.h"

class Canvas;
class Image;
class Rectangle;
class Text;

/// What a tutorial says, in a box beside Diz. The box stands where the tutorial wants it, but never
/// over what is lifted above the darkness with it. It gives way to what stands there, not to what
/// moves: a star that flies past, or the land under a gliding camera.
class FTUEDialoguePopup : public PopupController {
  FIELDS(PopupController, _messageText, _fullScreenCloseBtn, _rootTransform, _smallSize, _backing,
         _portraitImage, _continueText, _continueArrow)

 public:
  /// The text of the key, with the argument in its place "{0}". A tap anywhere closes it if
  /// `clickToClose`; otherwise the player can press what is lifted.
  void Init(const std::string& msgKey, bool clickToClose, bool smallSize,
            const std::string& argument = "");
  /// From the middle of the screen.
  void SetPosition(Vector2 upright, Vector2 wide);
  void OffsetContinueText(Vector2 offset);
  void HideContinueArrow();
  /// Its order decides what of the lifted things the box covers.
  Ref<Canvas> GetCanvas() const;
  void OnCancel() override;

 protected:
  void LateTick() override;

 private:
  struct Lifted {
    Rect area;
    double since = 0;           // when it came there
    std::optional<Rect> stood;  // the last place at which it stood still
  };

  bool HasJustCome() const;
  std::vector<Rect> AreasToKeepClear();

  Ref<Text> _messageText;
  Ref<SceneObject> _fullScreenCloseBtn;
  Ref<Rectangle> _rootTransform;  // the box
  Vector2 _smallSize;             // also where there is little room
  Ref<Image> _backing, _portraitImage;
  Ref<Text> _continueText;
  Ref<SceneObject> _continueArrow;

  Vector2 _size, _upright, _wide;
  std::map<Ref<SceneObject>, Lifted> _lifted;
  Vector2 _screen, _place;  // the box's middle on a screen of that size
  double _cameAt = 0;       // to that screen
};

/// The same over a screen that is not darkened.
class FTUEDialogueNoScrimPopupController : public FTUEDialoguePopup {
  FIELDS(FTUEDialoguePopup)
};
