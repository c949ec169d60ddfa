#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"

class Value;

/// Asks the device's system for permissions.
namespace AndroidPermissions {

constexpr const char* PostNotifications = "android.permission.POST_NOTIFICATIONS";
constexpr const char* ReadMediaImages = "android.permission.READ_MEDIA_IMAGES";
constexpr const char* ReadMediaVideo = "android.permission.READ_MEDIA_VIDEO";
constexpr const char* WriteExternalStorage = "android.permission.WRITE_EXTERNAL_STORAGE";

enum class PermissionStatus { Granted = 0, Denied = -1 };

struct PermissionRequestResult {
  std::string Permission;
  PermissionStatus Status = PermissionStatus::Denied;
  bool ShouldShowRequestPermissionRationale = false;  ///< the system would ask once more

  static PermissionRequestResult FromJson(const Value& entry);
  std::string ToString() const;
};
using Listener = std::function<void(const std::vector<PermissionRequestResult>&)>;

/// Throws std::invalid_argument if the name is empty.
bool IsPermissionGranted(const std::string& permission);
/// Only the listener of the latest request is called, and none on a system that has no such
/// questions. Throws std::invalid_argument without permissions or a listener.
void RequestPermissions(const std::vector<std::string>& permissions,
                        Listener onRequestPermissionsResults);
bool IsPriorToMarshmellow();
/// Called with the system's answer to the waiting request.
void OnRequestPermissionsResult(const std::string& message);

}  // namespace AndroidPermissions
