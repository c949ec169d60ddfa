#pragma once

#include <string>
#include <string_view>

/// A colour with straight alpha; its text form is #RRGGBB or #RRGGBBAA.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  /// White if the text is not a colour; `ok` is then false.
  static Color Parse(std::string_view text, bool* ok = nullptr);
  static constexpr Color Hex(unsigned rrggbb, float alpha = 1) {
    return {static_cast<float>(rrggbb >> 16 & 255) / 255,
            static_cast<float>(rrggbb >> 8 & 255) / 255, static_cast<float>(rrggbb & 255) / 255,
            alpha};
  }
  std::string ToText() const;

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

  friend constexpr bool operator==(const Color&, const Color&) = default;
  friend constexpr Color operator+(const Color& p, const Color& q) {
    return {p.r + q.r, p.g + q.g, p.b + q.b, p.a + q.a};
  }
  friend constexpr Color operator-(const Color& p, const Color& q) {
    return {p.r - q.r, p.g - q.g, p.b - q.b, p.a - q.a};
  }
  friend constexpr Color operator*(const Color& p, float k) {
    return {p.r * k, p.g * k, p.b * k, p.a * k};
  }
  friend constexpr Color operator*(const Color& p, const Color& q) {
    return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a};
  }
};
