#pragma once

#include <cstdlib>
#include <string>
#include <typeinfo>

/// Base of enumerations whose members are objects with a number and a display name. Members are
/// equal only within one class.
class Enumeration {
 public:
  Enumeration(int value, std::string displayName)
      : _value(value), _displayName(std::move(displayName)) {}
  virtual ~Enumeration() = default;

  int Value() const { return _value; }
  const std::string& DisplayName() const { return _displayName; }

  /// Compares only the numbers.
  int CompareTo(const Enumeration& other) const {
    return (_value > other._value) - (_value < other._value);
  }
  static int AbsoluteDifference(const Enumeration& first, const Enumeration& second) {
    return std::abs(first._value - second._value);
  }
  friend bool operator==(const Enumeration& a, const Enumeration& b) {
    return typeid(a) == typeid(b) && a._value == b._value;
  }

 private:
  int _value;
  std::string _displayName;
};
