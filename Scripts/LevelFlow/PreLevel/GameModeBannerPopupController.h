#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class BoardSessionManager;
class Figure;
class Text;
struct BoardHUDSkeletonEvent;

/// The banner is gone, and play can begin.
struct GameModeBannerFinishedEvent : GameEvent {};

/// Slides over a new level and names its kind.
class GameModeBannerPopupController : public PopupController {
  FIELDS(PopupController, _text, _icon, _sliderAnimation)
  METHODS(OnSkip)

 public:
  void Init(const BoardSessionManager& session);
  void OnSkip();
  void OnCancel() override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 private:
  void UpdateSkeletonStates(const BoardHUDSkeletonEvent& event);

  Ref<Text> _text;
  Ref<Image> _icon;
  Ref<Figure> _sliderAnimation;
};
