#include "Scripts/Analytics/EventParams.h"

void EventParams::Set(std::initializer_list<Param> params) {
  for (const auto& [name, value] : params) {
    if (value) (*this)[name] = *value;
  }
}

void EventParams::Set(const EventParams& params) {
  for (const auto& [name, value] : params) (*this)[name] = value;
}

void EventParams::Increment(std::string_view name, int count) {
  Value& sum = (*this)[name];
  sum = sum.ToInt() + count;
}

std::optional<Value> UnlessEmpty(const std::string& text) {
  return text.empty() ? std::nullopt : std::optional<Value>(text);
}

std::optional<Value> UnlessNegative(int number) {
  return number < 0 ? std::nullopt : std::optional<Value>(number);
}

std::string TrueOrFalse(bool value) { return value ? "True" : "False"; }
