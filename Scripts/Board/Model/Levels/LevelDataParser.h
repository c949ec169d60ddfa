#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

struct LevelProfile;

/// A text is no level; says where and why: "LD: LB: RC: expected a whole number".
struct LevelFormatError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

/// The level file: JSON under the short names of the records' field lists, with enumerations as
/// numbers and grids as lists of rows from the bottom one up. Levels are also downloaded, so,
/// unlike other content, one with any fault is refused whole.
namespace LevelDataParser {

/// Throws `LevelFormatError`.
LevelProfile ParseLevelString(std::string_view json);
/// Compact; leaves out what holds its default, unless its field is `Always` written.
std::string GetLevelString(const LevelProfile& profile);

}  // namespace LevelDataParser
