#pragma once

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Root/MetaGameMode.h"
#include "Scripts/UI/Framework/PopupController.h"

class Text;
struct SingleLevelProfile;

/// A level is lost: try it again for a life, or go back to the map.
class PostLevelLosePopupController : public PopupController {
  FIELDS(PopupController, _header, _livesText)
  METHODS(OnRetry)

 public:
  /// The next attempt takes `preSelectedBooster` along, unless that is `INVALID`.
  void Init(const SingleLevelProfile& level, MetaGameMode metaGameMode, bool quit,
            BoosterType preSelectedBooster);
  void OnRetry();
  void OnCancel() override;

 protected:
  void Tick() override;

 private:
  Ref<Text> _header, _livesText;
  BoosterType _preSelectedBooster = BoosterType::INVALID;
};
