#include "Scripts/Services/Android/AndroidPermissions.h"

#include <stdexcept>
#include <utility>

#include "Engine/Core/Format.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Android/AndroidDeviceInfo.h"
#include "Scripts/Services/Android/AndroidUtils.h"
#include "Scripts/Services/Hosted/PhoneServices.h"

namespace AndroidPermissions {
namespace {

Listener waitingListener;
const Reset resetWaitingListener([] { waitingListener = nullptr; });

}  // namespace

PermissionRequestResult PermissionRequestResult::FromJson(const Value& entry) {
  bool isGranted = !entry["result"].IsNone() && entry["result"].ToInt() == 0;
  return {entry["permission"].ToText(),
          isGranted ? PermissionStatus::Granted : PermissionStatus::Denied,
          entry["shouldShowRequestPermissionRationale"].ToBool()};
}

std::string PermissionRequestResult::ToString() const {
  return Format(
      "[PermissionRequestResult: Permission={0}, Status={1}, "
      "ShouldShowRequestPermissionRationale={2}]",
      Permission, Status == PermissionStatus::Granted ? "Granted" : "Denied",
      ShouldShowRequestPermissionRationale);
}

bool IsPermissionGranted(const std::string& permission) {
  if (permission.empty()) throw std::invalid_argument("Permission must not be null or empty");
  try {
    return PhoneServices::Instance().IsGranted(permission);
  } catch (const std::exception& error) {
    DebugLog::LogWarning(
        Format("Could not check if runtime permission is granted. Check if Android version is 6.0 "
               "(API level 23) or higher. {0}",
               error.what()));
    return false;
  }
}

void RequestPermissions(const std::vector<std::string>& permissions,
                        Listener onRequestPermissionsResults) {
  if (permissions.empty())
    throw std::invalid_argument("Requested permissions array must not be null or empty");
  if (!onRequestPermissionsResults) throw std::invalid_argument("Listener cannot be null");
  if (IsPriorToMarshmellow()) return;
  waitingListener = std::move(onRequestPermissionsResults);
  try {
    AndroidActivityUtils::RequestPermissions(permissions);
  } catch (const std::exception& error) {
    DebugLog::LogWarning(Format("Could not request runtime permissions. {0}", error.what()));
  }
}

bool IsPriorToMarshmellow() {
  return AndroidDeviceInfo::SDK_INT() < AndroidDeviceInfo::VersionCodes::M;
}

void OnRequestPermissionsResult(const std::string& message) {
  if (!waitingListener) return;
  const Value answer = ParseJson(message);
  std::vector<PermissionRequestResult> results;
  for (const Value& entry : answer["result"].Items())
    results.push_back(PermissionRequestResult::FromJson(entry));
  // An empty answer would count as a grant.
  if (results.empty()) return DebugLog::LogError("The answer about permissions cannot be read");
  std::exchange(waitingListener, nullptr)(results);  // cleared first, because it may ask again
}

}  // namespace AndroidPermissions
