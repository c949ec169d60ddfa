#pragma once

#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Framework/PopupController.h"

class Image;

/// Shows after a lost level how one more lantern breaks.
class LanternsPopupController : public PopupController {
  FIELDS(PopupController, _icons, _spriteOn, _spriteOff)

 public:
  /// `onClosing` is called before the popup closes.
  void Init(std::function<void()> onClosing);
  void OnCancel() override;

 private:
  Task<> BreakLantern(int index);

  std::vector<Ref<Image>> _icons;  // one for each lantern
  Asset<Sprite> _spriteOn, _spriteOff;
  std::function<void()> _callback;
};
