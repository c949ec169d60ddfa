#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class BoardSessionManager;
class Text;

/// The banner has gone, and play may begin.
struct GameModeBannerFinishedEvent : GameEvent {};

/// Slides over a level that has just been built and says what it asks for.
class GameModeBannerPopupController : public PopupController {
  FIELDS(PopupController, _title, _text, _goals, _seconds)

 public:
  void Init(const BoardSessionManager& session);
  void OnCancel() override;

 private:
  Ref<Text> _title, _text;
  Ref<SceneObject> _goals;
  float _seconds = 1.5f;  // until it leaves by itself; a tap sends it sooner
};
