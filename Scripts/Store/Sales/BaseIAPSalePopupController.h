#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

/// Base of the popups in which timed sales are shown.
class BaseIAPSalePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  std::string SaleId;  ///< set before `Init`
};
