#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/Quests/TaskManager/StarFlight.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Base of the popups that sell quests. Hides the map's characters, and lifts the star counter
/// above the scrim, because the stars fly from there. The quest plays when the popup has closed.
class QuestPurchasePopup : public PopupController {
  FIELDS(PopupController, _canvasGroup, _starFlight)

 public:
  void Init() override;
  void OnCancel() override;

 protected:
  /// Flies the stars to `starTarget`, then closes. The button shows what is left to pay.
  void Pay(const Asset<Template>& questTemplate, int cost, const Ref<SceneObject>& starTarget,
           const Ref<Tween::TweenController>& button);
  /// Lifts the map's star counter above the scrim, or puts it back.
  virtual void LiftStars(bool lift) = 0;
  const Ref<CanvasGroup>& Group() const { return _canvasGroup; }

  void TransitionIn(PopupAnimationState state) override;
  void OnDestroyed() override;

  /// Calls back when the popup has closed. Can be set while the popup is closing.
  void WhenClosed(std::function<void()> callback) { *_onCloseComplete = std::move(callback); }

 private:
  Ref<CanvasGroup> _canvasGroup;
  Ref<StarFlight> _starFlight;
  Asset<Template> _questTemplate;  // the bought quest's sequence, until it plays
  std::shared_ptr<std::function<void()>> _onCloseComplete =
      std::make_shared<std::function<void()>>();
};
