#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Offers the next level to a player who has too few stars for a quest.
class NotEnoughStarsPopupController : public PopupController {
  FIELDS(PopupController, _portraitImage, _portraitSprite)
  METHODS(OnConfirm)

 public:
  /// `parentPopupController` closes when the player goes to the level.
  virtual void Init(const Ref<PopupController>& parentPopupController);
  void OnConfirm();

 private:
  Ref<PopupController> _parentPopupController;
  Ref<Image> _portraitImage;
  Asset<Sprite> _portraitSprite;
};
