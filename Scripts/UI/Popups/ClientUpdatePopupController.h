#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Sends the player to the store for a newer version of the game. With `force`, the popup cannot be
/// closed.
class ClientUpdatePopupController : public PopupController {
  FIELDS(PopupController, _message, _closeBtn, _portraitImage, _portraitSprite)
  METHODS(OnConfirm)

 public:
  void Init(const std::string& appStoreLink, const std::string& googlePlayLink, bool force = true);
  /// The popup stays open.
  void OnConfirm();

 private:
  Ref<Text> _message;
  Ref<Button> _closeBtn;
  Ref<Image> _portraitImage;
  Asset<Sprite> _portraitSprite;
  std::string _appLink;
};
