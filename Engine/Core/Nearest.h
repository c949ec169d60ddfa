#pragma once

#include <span>
#include <string>
#include <string_view>

/// For messages about names that there are not: the one that was probably meant.
namespace Nearest {

/// Empty when none is alike.
std::string_view Find(std::string_view name, std::span<const std::string_view> among);
/// The same as the end of a message, ". Is it NAME?"
std::string Hint(std::string_view name, std::span<const std::string_view> among);

}  // namespace Nearest
