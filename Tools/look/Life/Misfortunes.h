#pragma once

#include <span>
#include <string_view>

/// What happens to a player who has no luck, in the words of scripts.
std::span<const std::string_view> Misfortunes();
