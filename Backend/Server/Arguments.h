#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Backend/Server/Domain.h"

/// Reads the data of a call. Refuses the call if a value is of another kind, or if a required one
/// is missing.
class Arguments {
 public:
  explicit Arguments(const Request& request) : _data(request.data) {}

  std::string Text(std::string_view key) const;
  int Number(std::string_view key) const;
  bool Flag(std::string_view key) const;

  std::optional<std::string> TextIfAny(std::string_view key) const;
  std::optional<std::int64_t> NumberIfAny(std::string_view key) const;
  std::optional<bool> FlagIfAny(std::string_view key) const;
  std::optional<std::vector<std::string>> TextsIfAny(std::string_view key) const;

 private:
  /// Null if it is missing.
  const Value* Find(std::string_view key) const;

  const Value& _data;
};
