#pragma once

#include "Engine/Scene/SceneObject.h"

/// Marks a popup that has opened by itself, while a tap may still be meant for what was there
/// before. Buttons that cost coins or the level are held back for a second, so that no such tap
/// pays.
class SelfOpened : public Component {
  FIELDS(Component)

 public:
  void HoldBack(const Ref<SceneObject>& button);

 protected:
  void OnActivated() override { StartRoutine(&SelfOpened::LetIn); }

 private:
  Task<> LetIn();
  bool HasEntered() const;

  std::vector<Ref<SceneObject>> _heldBack;
};
