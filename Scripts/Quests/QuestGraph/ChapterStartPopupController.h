#pragma once

#include <functional>

#include "Scripts/UI/Framework/PopupController.h"

/// The title card of a chapter.
class ChapterStartPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// The callback comes when it closes.
  void Init(int chapter, std::function<void()> callback) { PopupController::Init(); }
};
