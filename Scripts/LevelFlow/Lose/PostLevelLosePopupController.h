#pragma once

#include "Scripts/LevelFlow/PreLevel/LevelStartPopup.h"

struct SingleLevelProfile;

/// Lets the player try a lost level again for a life, or go back to the map.
class PostLevelLosePopupController : public LevelStartPopup {
  FIELDS(LevelStartPopup, _heart, _wholeHeart)
  METHODS(OnRetry)

 public:
  /// Selects the slot of `preSelectedBooster`, unless that is `INVALID`.
  void Init(const SingleLevelProfile& level, MetaGameMode metaGameMode, bool quit,
            BoosterType preSelectedBooster);
  void OnRetry();
  void OnCancel() override;

 private:
  Task<> SetUp(BoosterType preSelectedBooster);
  void OnLevelRetry();

  Ref<Image> _heart;          // broken
  Asset<Sprite> _wholeHeart;  // shown instead if the level cost no life
};
