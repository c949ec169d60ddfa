#pragma once

#include <optional>
#include <string>

#include "Engine/Math/Decimal.h"

/// Amounts as people write them in the device's region.
namespace Money {

/// The region's currency, such as "BRL"; "USD" if it has none.
std::string Currency();
/// "R$ 4,99", with as many places as the currency has.
std::string Write(Decimal amount, const std::string& currency = Currency());
/// Reads an amount with or without the region's currency sign. None if the text has anything else.
std::optional<Decimal> Read(const std::string& text);

}  // namespace Money
