#pragma once

#include "Engine/Interface/Canvas.h"
#include "Scripts/Quests/TaskManager/StarFlight.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Base of the popups in which quests are bought. Meanwhile the map's characters are out of the
/// way, and the player's stars stand above the darkness, to fly to the quest. That plays when the
/// popup has gone.
class QuestPurchasePopup : public PopupController {
  FIELDS(PopupController, _canvasGroup, _starFlight)

 public:
  void Init() override;
  void OnCancel() override;

 protected:
  /// Closes when all stars have landed. The button tells what is still to pay.
  void Pay(const Asset<Template>& questTemplate, int cost, const Ref<SceneObject>& starTarget,
           const Ref<Tween::TweenController>& button);
  /// Lifts the counter of the map's display above the darkness, or puts it back.
  virtual void LiftStars(bool lift) = 0;
  const Ref<CanvasGroup>& Group() const { return _canvasGroup; }

  void TransitionIn(PopupAnimationState state) override;
  void OnDestroyed() override;

  /// Calls back when the popup has closed. Can be set while the popup is closing.
  void WhenClosed(std::function<void()> callback) { *_onCloseComplete = std::move(callback); }

 private:
  Ref<CanvasGroup> _canvasGroup;
  Ref<StarFlight> _starFlight;
  Asset<Template> _questTemplate;  // of the quest that was bought, until it plays
  std::shared_ptr<std::function<void()>> _onCloseComplete =
      std::make_shared<std::function<void()>>();
};
