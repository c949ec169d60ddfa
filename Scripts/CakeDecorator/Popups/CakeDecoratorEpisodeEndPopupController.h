#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Shows the five cakes of a finished episode, and pays its prize.
class CakeDecoratorEpisodeEndPopupController : public PopupController {
  FIELDS(PopupController, cakeIcons)
  METHODS(OnContinue)

 public:
  void Init() override;
  void OnCancel() override { ApplyPrize(); }
  void OnContinue() { ApplyPrize(); }

 protected:
  void OnDestroyed() override;

 private:
  void RefreshIcons();
  void ApplyPrize();

  std::vector<Ref<Image>> cakeIcons;
};
