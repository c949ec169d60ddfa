#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace PathExtensions {

/// Joins the parts with slashes.
inline std::string Combine(std::initializer_list<std::string_view> parts) {
  std::string path;
  for (const std::string_view& part : parts) {
    if (&part != parts.begin()) path += '/';
    path += part;
  }
  return path;
}

}  // namespace PathExtensions
