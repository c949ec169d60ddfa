#pragma once

#include "Engine/Scene/SceneObject.h"

/// Holds a button at the end of a popup's ribbon. If the popup is wider than the ribbon, the button
/// hangs lower, on the panel's corner.
class PanelCorner : public Component {
  FIELDS(Component)

 protected:
  void OnStarted() override { Hang(); }
  void LateTick() override { Hang(); }

 private:
  void Hang();

  bool _isLow = false;
};
