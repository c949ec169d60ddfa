#include "Engine/Text/Money.h"

#include <unicode/numberformatter.h>
#include <unicode/ucurr.h>

#include "Engine/App/Device.h"
#include "Engine/Core/Log.h"

namespace {

icu::Locale Region() {
  std::string language = Device::Language();
  return {language.substr(0, language.find('-')).c_str(), Device::Country().c_str()};
}

std::string Utf8(const icu::UnicodeString& text) {
  std::string utf8;
  return text.toUTF8String(utf8);
}

}  // namespace

std::string Money::Currency() {
  UErrorCode error = U_ZERO_ERROR;
  char16_t code[4] = {};
  ucurr_forLocale(("und_" + Device::Country()).c_str(), code, std::size(code), &error);
  return U_SUCCESS(error) ? Utf8(code) : "USD";
}

std::string Money::Write(Decimal amount, const std::string& currency) {
  UErrorCode error = U_ZERO_ERROR;
  icu::CurrencyUnit unit(icu::StringPiece(currency), error);
  std::string text = Utf8(icu::number::NumberFormatter::withLocale(Region())
                              .unit(unit)
                              .formatDecimal(amount.ToText(), error)
                              .toString(error));
  if (U_SUCCESS(error)) return text;
  Log::Error("No amount in the currency " + currency + " can be written: " + u_errorName(error));
  return amount.ToText() + " " + currency;
}
