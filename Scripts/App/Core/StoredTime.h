#pragma once

#include <cstdint>
#include <optional>
#include <string>

/// How moments are stored as texts: a decimal number that holds 100 ns steps since the year 1 in
/// its low 62 bits, and has its top bit set for local time.
namespace StoredTime {

std::string Write(std::int64_t utcMillis);
/// None if the text is no such number.
std::optional<std::int64_t> Read(const std::string& text);

}  // namespace StoredTime
