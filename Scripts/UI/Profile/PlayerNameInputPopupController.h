#pragma once

#include "Scripts/UI/Profile/NamePopupController.h"

/// Asks for the player's name and nothing else.
class PlayerNameInputPopupController : public NamePopupController {
  FIELDS(NamePopupController, _newFtueMessage, _renameMessage, _confirmButton)
  METHODS(OnConfirm)

 public:
  void Init() override;
  void OnValueChanged() override;
  /// Stays open until there is a name that is not refused.
  void OnConfirm();

 private:
  Ref<SceneObject> _newFtueMessage, _renameMessage;
  Ref<Button> _confirmButton;
};
