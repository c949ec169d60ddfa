#pragma once

#include "Engine/Data/Types.h"

// Converts records from and to values, for the .cpp files that store, send or receive them.

/// Sets the members that `from` has. Problems are logged with `place`.
void ReadRecord(const FieldTable& fields, const Value& from, void* into, std::string_view place);

template <Record T>
void ReadRecord(const Value& from, T& into, std::string_view place = "record") {
  ReadRecord(FieldsOf<T>(), from, &into, place);
}
template <Record T>
T ToRecord(const Value& from, std::string_view place = "record") {
  T record;
  ReadRecord(from, record, place);
  return record;
}
template <class T>
Value ToValue(const T& from, const Writing& writing = {}) {
  return TypeOf<T>().Write(&from, writing);
}
