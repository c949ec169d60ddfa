#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

struct LevelProfile;

/// The text is no level. Says where and why: "LD: LB: RC: expected a whole number".
struct LevelFormatError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

/// Level files: JSON with the short names of the field lists, enumerations as numbers, and grids as
/// lists of rows from the bottom up. Unlike other content, a level with any fault is refused whole,
/// because levels are also downloaded.
namespace LevelDataParser {

/// Throws `LevelFormatError`.
LevelProfile ParseLevelString(std::string_view json);
/// Compact. Leaves out default values, unless a field is `Always` written.
std::string GetLevelString(const LevelProfile& profile);

}  // namespace LevelDataParser
