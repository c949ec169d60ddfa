#pragma once

#include <string>

#include "Engine/Math/Decimal.h"

/// Amounts as people write them in the device's region.
namespace Money {

/// The region's currency, such as "BRL"; "USD" if it has none.
std::string Currency();
/// "R$ 4,99", with as many places as the currency has.
std::string Write(Decimal amount, const std::string& currency = Currency());

}  // namespace Money
