#include "Backend/Store/StorePrices.h"

#include <algorithm>
#include <iterator>

#include "Engine/Text/Money.h"

namespace {

struct StoreRate {
  const char* currency;
  Decimal perDollar;
  Decimal step;   ///< prices are multiples of this...
  Decimal below;  ///< ...less this: 4.49, 4.99
};
constexpr Decimal Half = Decimal::OfCents(50), Cent = Decimal::OfCents(1);
constexpr StoreRate StoreRates[] = {
    {"EUR", Decimal::OfCents(95), Half, Cent},
    {"GBP", Decimal::OfCents(80), Half, Cent},
    {"CHF", Decimal::OfCents(90), Half, {}},
    {"PLN", 4, Half, Cent},
    {"CAD", Decimal::OfCents(140), Half, Cent},
    {"AUD", Decimal::OfCents(155), Half, Cent},
    {"BRL", Decimal::OfCents(550), Half, Cent},
    {"MXN", 18, 1, {}},
    {"EGP", 50, Half, Cent},
    {"INR", 85, 10, 1},
    {"JPY", 150, 10, {}},
    {"KRW", 1400, 100, {}},
};

}  // namespace

StorePrice StorePrice::Of(int usCents) {
  const std::string currency = Money::Currency();
  const Decimal dollars = Decimal::OfCents(usCents);
  auto rate = std::ranges::find(StoreRates, currency, &StoreRate::currency);
  if (rate == std::end(StoreRates)) return {dollars, "USD"};
  return {(dollars * rate->perDollar / rate->step).Rounded() * rate->step - rate->below, currency};
}
