#pragma once

#include <string>

#include "Engine/Math/Decimal.h"

/// A bundle as the platform's store sells it here.
struct StoreProduct {
  std::string ProductId;
  std::string Title, Description;
  std::string Price;  ///< as the platform writes it, with the currency's sign
  std::string CurrencyCode;
  Decimal PriceDecimal;

  /// For the log.
  std::string ToString() const;
};
