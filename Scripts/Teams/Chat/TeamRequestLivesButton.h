#pragma once

#include "Engine/Scene/Component.h"

/// Asks the player's team for lives, and tells when that can be done again.
class TeamRequestLivesButton : public Component {
  FIELDS(Component)

 public:
  void Refresh() {}
};
