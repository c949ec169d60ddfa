#pragma once

#include "Scripts/App/MetaGameMode.h"
#include "Scripts/Board/Pieces/BoosterType.h"
#include "Scripts/UI/PopupController.h"

struct SingleLevelProfile;

/// A level is lost: try it again for a life, or go back to the map.
class PostLevelLosePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const SingleLevelProfile& level, MetaGameMode metaGameMode, bool quit,
            BoosterType preSelectedBooster);
};
