#pragma once

#include <string_view>

namespace Templates {

/// Resolves all that a template names, as its first making would: classes, fields, paths and
/// assets. What is wrong is logged with file and place.
void Check(std::string_view key);

}  // namespace Templates
