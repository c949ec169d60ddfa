#pragma once

#include <string>
#include <vector>

/// Files of the project as inputs to begin with.
namespace Seeds {

/// One in `eachOf` of the files in these folders and below them.
std::vector<std::string> Some(const std::vector<std::string>& folders, std::size_t eachOf = 1);

}  // namespace Seeds
