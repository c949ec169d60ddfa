#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Image;

/// Shows a picture of the village.
class PhotoPopupController : public PopupController {
  FIELDS(PopupController, _photoImage)

 public:
  /// `callback` is called when the popup is destroyed.
  void Init(const std::string& itemKey, std::function<void()> callback);

 protected:
  void OnDestroyed() override;

 private:
  Ref<Image> _photoImage;
  std::function<void()> _callback;
};
