#pragma once

#include <string>

namespace Templates {

/// Resolves all that a template or scene names, as its first making would: classes, fields, paths
/// and assets. What is wrong is reported with file and place.
void Check(const std::string& key);

}  // namespace Templates
