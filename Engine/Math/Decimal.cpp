#include "Engine/Math/Decimal.h"

#include <cassert>

#include <fmt/format.h>

#include "Engine/Core/Format.h"

namespace {

constexpr std::size_t DecimalPlaces = 6;
using Wide = __int128;

std::int64_t Quotient(Wide dividend, Wide divisor) {
  assert(divisor != 0);
  if (divisor < 0) return Quotient(-dividend, -divisor);
  Wide half = dividend < 0 ? -divisor / 2 : divisor / 2;
  return static_cast<std::int64_t>((dividend + half) / divisor);
}

}  // namespace

std::optional<Decimal> Decimal::Parse(std::string_view text) {
  std::size_t point = std::min(text.find('.'), text.size());
  std::string whole(text.substr(0, point));
  std::string places(text.substr(std::min(point + 1, text.size())));
  bool isPlain = places.find_first_not_of("0123456789") == places.npos;
  if (whole.empty() || places.size() > DecimalPlaces || !isPlain) return std::nullopt;
  places.resize(DecimalPlaces, '0');
  long long millionths = 0;
  if (!ParseNumber(whole + places, millionths)) return std::nullopt;
  return OfMillionths(millionths);
}

std::string Decimal::ToText() const {
  std::int64_t size = std::abs(_millionths);
  std::string text =
      fmt::format("{}{}.{:0{}}", _millionths < 0 ? "-" : "", size / One, size % One, DecimalPlaces);
  text.erase(text.find_last_not_of('0') + 1);
  if (text.ends_with('.')) text.pop_back();
  return text;
}

Decimal Decimal::Rounded() const { return Quotient(_millionths, One); }

Decimal operator*(Decimal a, Decimal b) {
  return Decimal::OfMillionths(Quotient(Wide(a._millionths) * b._millionths, Decimal::One));
}

Decimal operator/(Decimal a, Decimal b) {
  return Decimal::OfMillionths(Quotient(Wide(a._millionths) * Decimal::One, b._millionths));
}
