#pragma once

#include <string>
#include <string_view>

/// The SHA-256 of some bytes, as 64 hexadecimal digits.
std::string ChecksumOf(std::string_view bytes);
