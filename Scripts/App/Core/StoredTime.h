#pragma once

#include <cstdint>
#include <optional>
#include <string>

/// How moments are kept in the stored values: a decimal number that holds 100 ns steps since the
/// year 1 in its low 62 bits and has its top bit set, for a moment in local time.
namespace StoredTime {

std::string Write(std::int64_t utcMillis);
/// None for a text that is no such number.
std::optional<std::int64_t> Read(const std::string& text);

}  // namespace StoredTime
