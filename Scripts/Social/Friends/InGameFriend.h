#pragma once

#include <string>

#include "Engine/Data/Fields.h"

/// A friend through an invitation to the game.
struct InGameFriend {
  std::string PlayerName;
  int PlayerIcon = 0;
  std::string PlayerIconId;
  RECORD(PlayerName, PlayerIcon, PlayerIconId, Unsaved(IsEligibleForRequest))

  bool IsEligibleForRequest = true;  ///< whether they can be sent a life now
};
