#pragma once

#include <string>

/// Asks the device's system for permissions.
namespace AndroidPermissions {

/// The system's answer to the waiting request.
inline void OnRequestPermissionsResult(const std::string& message) {}

}  // namespace AndroidPermissions
