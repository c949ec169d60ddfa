#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Lets the player choose a name and a picture.
class EditProfilePopupController : public PopupController {
  FIELDS(PopupController, _inputField, _contentRect)
  METHODS(OnConfirm)

 public:
  void Init() override;
  /// An empty name leaves the old one.
  void OnConfirm();
  /// A picture that was picked stays.
  void OnCancel() override;

 private:
  Ref<TextField> _inputField;
  Ref<SceneObject> _contentRect;
};
