#pragma once

#include <optional>
#include <string>

#include "Engine/Data/Fields.h"

class Class;

/// The templates of a timed sale's theme. The content build makes them from the rows of
/// Data/SaleThemes.json.
struct SaleTheme {
  std::string popup, notice;
  std::string unlocked;  ///< says that the sale has opened; most themes have none

  /// `type` may be in letters of any case. None if it is unknown.
  static std::optional<SaleTheme> Find(const std::string& type);
  /// A template is named after its class: "IAPSaleNotice_Donut". Null if either is missing.
  static const Class* ClassOf(const std::string& templateKey);

  RECORD(popup, notice, unlocked)
};
