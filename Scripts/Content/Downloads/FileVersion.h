#pragma once

#include <string>
#include <string_view>

/// The version of a file that the site gave when `wanted` was asked for. Those that the content
/// build makes are the beginning of the file's checksum: they tell when the site, or a cache before
/// it, still had another file. Versions of other forms tell nothing, and are taken at their word.
std::string VersionOfFile(std::string_view bytes, const std::string& wanted);
