#pragma once

#include <string>

#include "Engine/Math/Decimal.h"

struct StorePrice {
  /// In the device's currency if the store knows its rate, else in dollars.
  static StorePrice Of(int usCents);

  Decimal amount;
  std::string currency;
};
