#pragma once

#include "Engine/Scene/Component.h"

/// Adds to its text which loss preventions test plays use.
class LevelVariationDisplay : public Component {
  FIELDS(Component)

 protected:
  void OnStarted() override;
};
