/*
 * Reads one text as a number, a pair, a screen size or a span of time. Refusals end in `Refuse`,
 * which always throws, so the code after a check can rely on it.
 */
#include "Tools/look/Argument.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "Engine/Core/Format.h"

namespace {

Vector2 TwoNumbers(const Argument& argument, char between) {
  const std::string& text = argument.text;
  std::size_t at = text.find(between);
  if (at == text.npos) argument.Refuse(std::string("not two numbers, as in 300") + between + "400");
  // Each half is an argument of its own, so a refusal names just the bad half: "300,x" gives "x is
  // no number".
  return {Argument{text.substr(0, at)}.Number(), Argument{text.substr(at + 1)}.Number()};
}

}  // namespace

float Argument::Number() const {
  float number = 0;
  if (!ParseNumber(text, number)) Refuse("no number");
  return number;
}

Vector2 Argument::Pair() const { return TwoNumbers(*this, ','); }

Vector2 Argument::ScreenSize() const {
  constexpr float Largest = 8192;
  Vector2 size = TwoNumbers(*this, 'x');
  if (!(std::min(size.x, size.y) >= 1 && std::max(size.x, size.y) <= Largest))
    Refuse("no size of a screen");
  return size;
}

double Argument::Seconds() const {
  static const std::map<char, double> units{{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
  // The last character is the unit: "1.5h" gives 1.5 times 3600, which is 5400. Empty text must be
  // caught first, as it has no last character.
  auto unit = text.empty() ? units.end() : units.find(text.back());
  double count = 0;
  if (unit == units.end() || !ParseNumber(text.substr(0, text.size() - 1), count) || count < 0)
    Refuse("no span of time, as 90s, 30m, 1.5h and 7d are");
  return count * unit->second;
}

void Argument::Refuse(const std::string& verdict) const {
  throw std::runtime_error(text + " is " + verdict);
}
