#include "Engine/Core/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

template <class T>
std::string Shortest(T value) {
  if (std::isnan(value)) return "NaN";
  T size = std::abs(value);
  bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
  char text[64];
  auto end = std::to_chars(text, text + sizeof text, value,
                           plain ? std::chars_format::fixed : std::chars_format::scientific);
  return {text, end.ptr};
}

template <class T>
bool Parse(std::string_view text, T& into) {
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  T value{};
  const char* end = text.data() + text.size();
  auto [stop, problem] = std::from_chars(text.data(), end, value);
  if (problem != std::errc() || stop != end) return false;
  if constexpr (std::is_floating_point_v<T>) {
    if (!std::isfinite(value)) return false;
  }
  into = value;
  return true;
}

/// A number's decimal digits; `point` of them stand before the decimal point.
struct Decimal {
  std::string digits;
  int point = 0;
  bool negative = false;

  /// Reads texts like "-12.5" and "1.25e+20". False if the text is not a number.
  bool Read(std::string_view text) {
    negative = text.starts_with('-');
    if (negative) text.remove_prefix(1);
    std::size_t tail = std::min(text.find('e'), text.size());
    int exponent = 0;
    if (tail < text.size() && !Parse(text.substr(tail + 1), exponent)) return false;
    std::size_t dot = std::min(text.find('.'), tail);
    digits = text.substr(0, dot);
    point = static_cast<int>(dot) + exponent;
    if (dot < tail) digits += text.substr(dot + 1, tail - dot - 1);
    return std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; });
  }

  /// Rounds to `places` digits after the point, halves away from zero.
  void Round(int places) {
    int keep = point + places;
    if (keep >= static_cast<int>(digits.size())) return;
    bool up = keep >= 0 && digits[keep] >= '5';
    digits.resize(std::max(keep, 0));
    if (!up) return;
    auto i = digits.rbegin();
    while (i != digits.rend() && *i == '9') *i++ = '0';
    if (i != digits.rend()) {
      ++*i;
    } else {
      digits.insert(0, 1, '1');
      ++point;
    }
  }

  char At(int place) const {
    int index = point + place;
    return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] : '0';
  }
  bool IsZero() const { return digits.find_first_not_of('0') == std::string::npos; }
};

/// In `form`, '0' is a digit that is always shown, '#' one that is shown if needed, and ',' between
/// them separates thousands. Text around them is kept.
std::string InPattern(Decimal number, std::string_view form) {
  std::size_t start = form.find_first_of("0#");
  if (start == std::string_view::npos) return std::string(form);
  std::size_t stop = form.find_last_of("0#") + 1;
  std::string_view pattern = form.substr(start, stop - start);
  std::string_view whole = pattern.substr(0, pattern.find('.'));
  std::string_view part = pattern.substr(std::min(whole.size() + 1, pattern.size()));

  number.Round(static_cast<int>(part.size()));
  std::string result(form.substr(0, start));
  if (number.negative && !number.IsZero()) result.insert(0, 1, '-');

  std::size_t firstZero = std::min(whole.find('0'), whole.size());
  auto shown = static_cast<int>(std::count(whole.begin() + firstZero, whole.end(), '0') +
                                std::count(whole.begin() + firstZero, whole.end(), '#'));
  int first = -number.point;
  while (first < 0 && number.At(first) == '0') ++first;
  bool parted = whole.find(',') != std::string_view::npos;
  for (int place = std::min(first, -shown); place < 0; ++place) {
    result += number.At(place);
    if (parted && place < -1 && (place + 1) % 3 == 0) result += ',';
  }

  auto places = static_cast<int>(part.size());
  auto needed = static_cast<int>(part.rfind('0') + 1);  // 0 when there is none
  while (places > needed && number.At(places - 1) == '0') --places;
  if (places > 0) result += '.';
  for (int place = 0; place < places; ++place) result += number.At(place);
  return result.append(form.substr(stop));
}

/// At least `width` hexadecimal digits.
std::string InHex(long long number, int width) {
  char text[16];
  auto end = std::to_chars(text, text + sizeof text, static_cast<unsigned long long>(number), 16);
  std::string digits(text, end.ptr);
  return std::string(std::max<int>(width - static_cast<int>(digits.size()), 0), '0') + digits;
}

}  // namespace

std::string ToText(bool value) { return value ? "true" : "false"; }
std::string ToText(long long value) { return std::to_string(value); }
std::string ToText(unsigned long long value) { return std::to_string(value); }
std::string ToText(double value) { return Shortest(value); }
std::string ToText(float value) { return Shortest(value); }

bool ParseNumber(std::string_view text, long long& into) { return Parse(text, into); }
bool ParseNumber(std::string_view text, int& into) { return Parse(text, into); }
bool ParseNumber(std::string_view text, double& into) { return Parse(text, into); }
bool ParseNumber(std::string_view text, float& into) { return Parse(text, into); }

std::string FormatArg::InForm(std::string_view form) const {
  if (!_isNumber || form.empty()) return _text;
  if (form[0] == 'x') {
    int width = 0;
    long long whole = 0;
    bool good = form.size() == 1 || (ParseNumber(form.substr(1), width) && width <= 16);
    return good && ParseNumber(_text, whole) ? InHex(whole, width) : _text;
  }
  Decimal number;
  return number.Read(_text) ? InPattern(std::move(number), form) : _text;
}

std::string FormatAll(std::string_view text, const FormatArg* args, std::size_t count) {
  std::string result;
  result.reserve(text.size() + 16 * count);
  while (!text.empty()) {
    std::size_t plain = std::min(text.find_first_of("{}"), text.size());
    result += text.substr(0, plain);
    text.remove_prefix(plain);
    if (text.starts_with("{{") || text.starts_with("}}")) {
      result += text[0];
      text.remove_prefix(2);
      continue;
    }
    std::size_t end = text.find('}');
    if (text.starts_with('{') && end != std::string_view::npos) {
      std::string_view place = text.substr(1, end - 1);
      std::size_t colon = std::min(place.find(':'), place.size());
      unsigned index = 0;
      auto [stop, problem] = std::from_chars(place.data(), place.data() + colon, index);
      if (problem == std::errc() && stop == place.data() + colon && index < count) {
        result += args[index].InForm(place.substr(std::min(colon + 1, place.size())));
        text.remove_prefix(end + 1);
        continue;
      }
    }
    if (!text.empty()) {
      result += text[0];
      text.remove_prefix(1);
    }
  }
  return result;
}
