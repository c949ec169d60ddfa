#pragma once

#include "Engine/Scene/SceneObject.h"

/// Holds a button that hangs on the end of a popup's ribbon. Where the popup is wider than that, it
/// hangs lower, on the corner of the panel.
class PanelCorner : public Component {
  FIELDS(Component)

 protected:
  void OnStarted() override { Hang(); }
  void LateTick() override { Hang(); }

 private:
  void Hang();

  bool _isLow = false;
};
