/*
 * Shows a line of speech in a bubble and, if it has a speaker, keeps it beside that speaker on the
 * canvas. Setup must come first: it stores the anchor and limits, sets the text and places the
 * bubble. Tick then counts down and follows the anchor. The button, the end of the time and a lost
 * speaker all close it the same way, with the stored callback.
 */
#include "Scripts/Map/Characters/ChatBubblePopupController.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(ChatBubblePopupController)

namespace {

/// The area of an upright element in the points of `object`.
Rect Within(const SceneObject& object, const Rectangle& element) {
  // Two opposite corners describe the whole area only because the element is not rotated.
  auto corners = element.WorldCorners();
  return Rect::Between(object.ToLocal(corners[0]).Flat(), object.ToLocal(corners[2]).Flat());
}

/// `from` counts if the limits leave no room.
float Held(float value, float from, float to) { return std::max(std::min(value, to), from); }

}  // namespace

std::vector<Ref<Control>> ChatBubblePopupController::GetPopupInteractableElements() {
  return {_closeButton};
}

void ChatBubblePopupController::OnStarted() {
  PopupController::OnStarted();
  if (_canvasGroup) _canvasGroup->SetAlpha(0);
}

void ChatBubblePopupController::Setup(const std::string& speechLocalizeTerm,
                                      const Ref<SceneObject>& dialogAnchor, Vector2 canvasPosition,
                                      float destroyDelay, float maxWidth,
                                      bool disableRaycastBlocker, bool hideTail,
                                      std::function<void()> exitDialogCallback) {
  _exitDialogCallback = std::move(exitDialogCallback);
  _worldAnchor = dialogAnchor;
  // Remembered separately, so that Tick can tell a speaker that has vanished from a bubble that
  // never had one.
  _isAnchored = static_cast<bool>(dialogAnchor);
  // UpdateSpeech measures the text against this width, so it must be set before that call.
  _maxBubbleWidth = maxWidth;
  // A delay of 0 keeps the time already set in `_timerDelay`.
  if (destroyDelay != 0) _timerDelay = destroyDelay;
  UpdateSpeech(speechLocalizeTerm);
  if (disableRaycastBlocker && _invisibleRect) _invisibleRect->SetActive(false);
  if (_isAnchored)
    UpdateCanvasPosition();
  else
    _moverRoot->Object()->SetLocalPosition(Vector3(canvasPosition));
  if (hideTail) _tailRoot->Object()->SetActive(false);
  PopupController::Init();
}

// An empty term keeps the present text and width. The new text must be set before UpdateBubble
// measures it.
void ChatBubblePopupController::UpdateSpeech(const std::string& speechLocalizeTerm) {
  if (!_speechText || speechLocalizeTerm.empty()) return;
  _speechText->SetText(Localize(speechLocalizeTerm));
  UpdateBubble();
}

/// As wide as the lines, within the limits.
void ChatBubblePopupController::UpdateBubble() {
  float width = _speechText->PreferredSize(_maxBubbleWidth).x;
  // With limits of 100 and 300, a text 40 wide gets 100 and one 250 wide keeps 250. If the maximum
  // is below the minimum, the minimum wins.
  _speechLayout->SetPreferred({Held(width, _minBubbleWidth, _maxBubbleWidth), -1});
}

void ChatBubblePopupController::OnButtonPressed() { ClosePopup(_exitDialogCallback); }

void ChatBubblePopupController::Tick() {
  // Without an anchor there is no countdown, and the bubble stays where Setup put it. While
  // closing, this keeps the callback from being passed on a second time.
  if (!_isAnchored || IsClosing()) return;
  _timerDelay -= Clock::Delta();
  if (_timerDelay <= 0 || !_worldAnchor) return OnButtonPressed();
  UpdateCanvasPosition();
}

const char* ChatBubblePopupController::MissingPart() const {
  return !_worldAnchor ? "_worldAnchor"
         : !_moverRoot ? "_moverRoot"
         : !_tailRoot  ? "_tailRoot"
                       : nullptr;
}

void ChatBubblePopupController::UpdateCanvasPosition() {
  if (const char* missing = MissingPart())
    return DebugLog::LogWarning(Format("ChatBubblePopupController: {0} is null", missing));
  SceneObject &mover = *_moverRoot->Object(), &tail = *_tailRoot->Object();
  // Speaker, limits and bubble are all measured in the mover's parent, because that is what its
  // local position refers to.
  const SceneObject& canvas = *mover.Parent();
  Vector2 speaker =
      canvas.ToLocal(GameCanvas::Instance()->WorldToCanvasPosition(_worldAnchor->Position()))
          .Flat();

  // Above the speaker, as far as there is room.
  Vector2 size = _bubbleRect->Size();
  // `tip` is how far the tail sticks out of the bubble: a height of 30 with an offset of 5 gives
  // 25.
  float half = size.x / 2, tip = _tailRoot->Height() - _tailOffset.y;
  Rect room = Within(canvas, *_boundryRect).Grown(-_edgePadding);
  Vector2 place = speaker + _bubbleOffset;
  // In a room from 0 to 400, a bubble 200 wide keeps its centre between 100 and 300, so for a
  // speaker at 380 and no offset it stops at 300.
  place.x = Held(place.x, room.x + half, room.Right() - half);
  // Room for the tail is kept below and above, since it can sit on either edge.
  place.y = Held(place.y, room.y + tip, room.Top() - size.y - tip);
  mover.SetLocalPosition(Vector3(place));

  // The tail points at the speaker, from the nearest side.
  bool isBeyondRight = speaker.x > place.x + half, isAbove = speaker.y > place.y + tip + size.y / 2;
  // Keeps the tail off the bubble's ends. With the bubble at 300, half 100 and a tail offset of
  // 20, a speaker at 380 gives 80 + 20 = 100, held at 80.
  float inset = half - _tailOffset.x, shift = _tailOffset.x + _bubbleOffset.x;
  float x = speaker.x - place.x + (isBeyondRight ? -shift : shift);
  tail.SetLocalPosition({Held(x, -inset, inset), isAbove ? size.y - _tailOffset.y : _tailOffset.y});
  // Negative scales mirror the tail, which is why `shift` changes its sign on the right and the
  // tail moves to the top edge for a speaker above.
  tail.SetLocalScale({isBeyondRight ? -1.f : 1.f, isAbove ? -1.f : 1.f, 1});
}
