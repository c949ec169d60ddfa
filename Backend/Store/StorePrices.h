#pragma once

#include <string>

#include "Engine/Math/Decimal.h"

/// What the store asks for something.
struct StorePrice {
  /// In the device's currency where the store knows its rate, else in dollars.
  static StorePrice Of(int usCents);

  Decimal amount;
  std::string currency;
};
