#pragma once

#include <optional>
#include <string>

#include "Engine/Data/Fields.h"

class Class;

/// How a timed sale looks: the templates of its theme. They are made from the rows of
/// Data/SaleThemes.json, which also have the themes' colours and motifs.
struct SaleTheme {
  std::string popup, notice;
  std::string unlocked;  ///< tells that the sale has opened; most themes have none

  /// By a sale's type, in letters of any case; none for an unknown one.
  static std::optional<SaleTheme> Find(const std::string& type);
  /// A theme's template is named after its class: "IAPSaleNotice_Donut". None when there is
  /// neither.
  static const Class* ClassOf(const std::string& templateKey);

  RECORD(popup, notice, unlocked)
};
