#pragma once

#include <functional>

#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The panorama of a region at the end of a chapter.
class ChapterEndPopupController : public PopupController {
  FIELDS(PopupController, _zoneImage)
  METHODS(OnConfirm)

 public:
  /// Runs the callback when the popup is destroyed, for whatever reason.
  void Init(int zoneId, std::function<void()> callback);
  void OnConfirm() { ClosePopup(); }

 protected:
  void OnDestroyed() override;

 private:
  Ref<Image> _zoneImage;
  std::function<void()> _callback;
};
