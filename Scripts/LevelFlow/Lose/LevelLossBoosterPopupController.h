#pragma once

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// After several losses in a row, suggests a booster that the player owns.
class LevelLossBoosterPopupController : public PopupController {
  FIELDS(PopupController, _icon, _description)
  METHODS(OnUse)

 public:
  /// `onClose` gets whether the player wants to use it.
  void Init(BoosterType booster, std::function<void(bool)> onClose);
  void OnUse() { Answer(true); }
  void OnCancel() override { Answer(false); }

 private:
  void Answer(bool isWanted);

  Ref<Image> _icon;
  Ref<Text> _description;
  std::function<void(bool)> _onClose;
};
