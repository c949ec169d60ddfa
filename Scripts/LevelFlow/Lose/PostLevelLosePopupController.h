#pragma once

#include "Scripts/LevelFlow/PreLevel/LevelStartPopup.h"

struct SingleLevelProfile;

/// A level is lost: try it again for a life, or go back to the map.
class PostLevelLosePopupController : public LevelStartPopup {
  FIELDS(LevelStartPopup, _heart, _wholeHeart)
  METHODS(OnRetry)

 public:
  /// The slot of `preSelectedBooster` is selected, unless that is `INVALID`.
  void Init(const SingleLevelProfile& level, MetaGameMode metaGameMode, bool quit,
            BoosterType preSelectedBooster);
  void OnRetry();
  void OnCancel() override;

 private:
  Task<> SetUp(BoosterType preSelectedBooster);
  void OnLevelRetry();

  Ref<Image> _heart;          // broken
  Asset<Sprite> _wholeHeart;  // in its place when the level has cost no life
};
