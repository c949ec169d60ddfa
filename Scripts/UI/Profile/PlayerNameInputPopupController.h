#pragma once

#include "Scripts/UI/Profile/NamePopupController.h"

/// Asks only for the player's name.
class PlayerNameInputPopupController : public NamePopupController {
  FIELDS(NamePopupController, _newFtueMessage, _renameMessage, _confirmButton)
  METHODS(OnConfirm)

 public:
  void Init() override;
  void OnValueChanged() override;
  /// Stays open until the name is accepted.
  void OnConfirm();

 private:
  Ref<SceneObject> _newFtueMessage, _renameMessage;
  Ref<Button> _confirmButton;
};
