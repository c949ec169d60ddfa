#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class LayoutElement;
class Rectangle;
class Text;

/// What a map character says. The bubble follows the character, points at it, stays on the screen
/// and closes by itself. It does not count as an open popup.
class ChatBubblePopupController : public PopupController {
  FIELDS(PopupController, _moverRoot, _canvasGroup, _closeButton, _boundryRect, _minBubbleWidth,
         _maxBubbleWidth, _bubbleRect, _bubbleOffset, _edgePadding, _tailRoot, _tailOffset,
         _speechText, _speechLayout, _invisibleRect, _timerDelay)
  METHODS(OnButtonPressed)

 public:
  static constexpr float DEFAULT_MIN_BUBBLE_WIDTH = 150, DEFAULT_MAX_BUBBLE_WIDTH = 450;

  /// Without an anchor, the bubble stays at `canvasPosition` until it is pressed or closed. With a
  /// delay of 0, it lasts as long as its template says.
  void Setup(const std::string& speechLocalizeTerm, const Ref<SceneObject>& dialogAnchor,
             Vector2 canvasPosition, float destroyDelay, float maxWidth, bool disableRaycastBlocker,
             bool hideTail, std::function<void()> exitDialogCallback);
  void UpdateSpeech(const std::string& speechLocalizeTerm);
  void OnButtonPressed();
  std::vector<Ref<Control>> GetPopupInteractableElements() override;

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  void UpdateBubble();
  void UpdateCanvasPosition();
  const char* MissingPart() const;

  Ref<Rectangle> _moverRoot;
  Ref<CanvasGroup> _canvasGroup;
  Ref<Button> _closeButton;
  Ref<Rectangle> _boundryRect;
  float _minBubbleWidth = DEFAULT_MIN_BUBBLE_WIDTH, _maxBubbleWidth = DEFAULT_MAX_BUBBLE_WIDTH;
  Ref<Rectangle> _bubbleRect;
  Vector2 _bubbleOffset;  // from the speaker
  float _edgePadding = 0;
  Ref<Rectangle> _tailRoot;
  Vector2 _tailOffset;  // from the bubble's side, and from its lower edge
  Ref<Text> _speechText;
  Ref<LayoutElement> _speechLayout;
  Ref<SceneObject> _invisibleRect;  // keeps touches from the map
  float _timerDelay = 3;

  Ref<SceneObject> _worldAnchor;
  bool _isAnchored = false;
  std::function<void()> _exitDialogCallback;
};
