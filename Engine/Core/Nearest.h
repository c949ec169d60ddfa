#pragma once

#include <span>
#include <string>
#include <string_view>

/// Finds the name that was probably meant, for messages about unknown names.
namespace Nearest {

/// Empty if none is similar.
std::string_view Find(std::string_view name, std::span<const std::string_view> among);
/// The end of a message, ". Is it NAME?", or nothing.
std::string Hint(std::string_view name, std::span<const std::string_view> among);

}  // namespace Nearest
