#include "Backend/Neighbours/Dice.h"

/// SplitMix64.
std::uint64_t Dice::Next() {
  std::uint64_t bits = _state += 0x9E3779B97F4A7C15;
  bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
  return bits ^ (bits >> 31);
}

Dice Dice::For(std::int64_t number) const {
  return Dice(Dice(Dice(*this).Next() ^ static_cast<std::uint64_t>(number)).Next());
}

Dice Dice::For(std::string_view subject) const {
  Dice dice = *this;
  for (unsigned char letter : subject) dice = dice.For(letter);
  return dice;
}

double Dice::Share() { return static_cast<double>(Next() >> 11) * 0x1p-53; }

std::int64_t Dice::Range(std::int64_t from, std::int64_t to) {
  return from + static_cast<std::int64_t>(Share() * static_cast<double>(to - from));
}

const Value& Dice::Pick(const Value& list) {
  return list[static_cast<std::size_t>(Range(0, std::ssize(list.Items())))];
}
