#pragma once

#include <string>

namespace Templates {

/// Looks up all classes, fields, paths and assets that a template or scene names, as making it
/// would. Mistakes are reported with file and place.
void Check(const std::string& key);

}  // namespace Templates
