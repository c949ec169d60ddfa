#pragma once

#include <array>
#include <cmath>
#include <type_traits>

#include "Engine/Core/Format.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/App/Core/DebugLog.h"

// Numbers that designers type into the editor's panels. Other texts never stop an edit.

inline bool ParseTyped(const Ref<TextField>& field, int& into) {
  return ParseNumber(field->GetText(), into);
}
inline bool ParseTyped(const Ref<TextField>& field, float& into) {
  float number = 0;
  bool isNumber = ParseNumber(field->GetText(), number) && std::isfinite(number);
  if (isNumber) into = number;
  return isNumber;
}

/// Returns the numbers in the fields. If one is no number, logs `problem`, and all are `fallback`:
///   auto [rows, columns] = TypedNumbers("Please input digits only", 9, _rowInput, _colInput);
template <class Number, class... Fields>
std::array<Number, sizeof...(Fields)> TypedNumbers(const char* problem, Number fallback,
                                                   const Fields&... fields) {
  std::array<Number, sizeof...(Fields)> numbers{};
  Number* number = numbers.data();
  if (!(ParseTyped(fields, *number++) && ...)) {
    DebugLog::LogError(problem);
    numbers.fill(fallback);
  }
  return numbers;
}

/// Shows a stored value, without counting as an edit.
template <class Number>
void ShowNumber(const Ref<TextField>& field, Number number) {
  field->SetText(ToText(number), false);
}
