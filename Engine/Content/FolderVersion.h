#pragma once

#include <string_view>

namespace ContentFiles {

/// Like `Version`, for those who keep what they have read from one folder only: most bundles bring
/// nothing for it.
unsigned Version(std::string_view folder);

}  // namespace ContentFiles
