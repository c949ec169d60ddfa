#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A number with six exact decimal places, for money; products and quotients are rounded to them.
class Decimal {
 public:
  constexpr Decimal() = default;
  template <std::integral T>
  constexpr Decimal(T whole) : _millionths(static_cast<std::int64_t>(whole) * One) {}
  static constexpr Decimal OfCents(std::int64_t cents) { return OfMillionths(cents * One / 100); }
  /// Reads a text like "-1234.5", in every locale. None for other texts and for more than six
  /// places.
  static std::optional<Decimal> Parse(std::string_view text);

  std::string ToText() const;  ///< "-1234.5"
  double ToDouble() const { return static_cast<double>(_millionths) / One; }
  /// Rounds to a whole number, halves away from 0.
  Decimal Rounded() const;

  friend Decimal operator+(Decimal a, Decimal b) {
    return OfMillionths(a._millionths + b._millionths);
  }
  friend Decimal operator-(Decimal a, Decimal b) {
    return OfMillionths(a._millionths - b._millionths);
  }
  friend Decimal operator*(Decimal a, Decimal b);
  /// `b` must not be 0.
  friend Decimal operator/(Decimal a, Decimal b);
  friend auto operator<=>(Decimal, Decimal) = default;

 private:
  static constexpr std::int64_t One = 1'000'000;
  static constexpr Decimal OfMillionths(std::int64_t millionths) {
    Decimal decimal;
    decimal._millionths = millionths;
    return decimal;
  }

  std::int64_t _millionths = 0;
};
