#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Image;
struct CakeDecoratorEventUpdate;

/// Shows the five cakes of a finished episode, and pays its prize.
class CakeDecoratorEpisodeEndPopupController : public PopupController {
  FIELDS(PopupController, cakeIcons)
  METHODS(OnContinue)

 public:
  void Init() override;
  void OnContinue();
  /// Queues the popup again, because something else replaces it.
  void OnCancel() override;

 protected:
  void HandleBackSoftButton() override { OnContinue(); }

 private:
  void OnUpdate(const CakeDecoratorEventUpdate& event);
  void RefreshIcons();

  std::vector<Ref<Image>> cakeIcons;
};
