#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Math/Color.h"
#include "Scripts/Services/Android/AndroidIntent.h"

/// Passes intents to the system. Logs those that cannot be started.
namespace AndroidUtils {

void StartActivity(const AndroidIntent& intent, const std::function<void()>& fallback = {});
void StartActivityWithChooser(AndroidIntent intent, const std::string& chooserTitle);
/// 0x00RRGGBB
int ToAndroidColor(const Color& color);

}  // namespace AndroidUtils

/// The game's own activity, which asks the system for permissions.
namespace AndroidActivityUtils {

constexpr const char* AndroidActivityClassSignature = "com.quorvanegames.AndroidQuorvaneActivity";
constexpr const char* EXTRAS_PICKER_TYPE = "EXTRAS_PICKER_TYPE";
constexpr const char* EXTRAS_PERMISSIONS = "EXTRAS_PERMISSIONS";
constexpr int REQ_CODE_PERMISSIONS = 444;

void RequestPermissions(const std::vector<std::string>& permissions);
void StartAndroidActivity(int pickerType, const std::function<void(AndroidIntent&)>& configurator);

}  // namespace AndroidActivityUtils
