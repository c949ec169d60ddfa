#pragma once

#include <optional>
#include <string>

#include "Engine/Math/Decimal.h"

/// Amounts as people write them in the device's region.
namespace Money {

/// The region's own, as in "BRL"; "USD" for one that has none.
std::string Currency();
/// "R$ 4,99", with as many places as the currency has.
std::string Write(Decimal amount, const std::string& currency = Currency());
/// Of a text with or without the region's currency sign; none for one that is more than an amount.
std::optional<Decimal> Read(const std::string& text);

}  // namespace Money
