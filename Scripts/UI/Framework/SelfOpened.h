#pragma once

#include "Engine/Scene/SceneObject.h"

/// Stands on a popup that has opened by itself, as long as a tap may still be meant for what lay
/// there before. What costs coins or the level comes a second after the popup, so that no such tap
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
