#pragma once

#include <string>
#include <string_view>

/// The version of a file that the site sent when `wanted` was requested. Versions of the content
/// build are the beginning of the file's checksum, so they show if the site, or a cache before it,
/// still had another file. Other versions are simply trusted.
std::string VersionOfFile(std::string_view bytes, const std::string& wanted);
