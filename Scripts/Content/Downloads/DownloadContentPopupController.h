#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Shows how far downloads are.
class DownloadContentPopupController : public PopupController {
  FIELDS(PopupController)
};
