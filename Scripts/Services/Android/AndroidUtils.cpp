#include "Scripts/Services/Android/AndroidUtils.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Hosted/PhoneServices.h"

bool AndroidIntent::ResolveActivity() const {
  try {
    return PhoneServices::Instance().Activities().Resolves(*this);
  } catch (const std::exception&) {
    return false;
  }
}

void AndroidUtils::StartActivity(const AndroidIntent& intent,
                                 const std::function<void()>& fallback) {
  try {
    PhoneServices::Instance().Activities().Start(intent);
  } catch (const std::exception& error) {
    DebugLog::LogWarning(Format("Could not start the activity with {0}: {1}",
                                intent.action.empty() ? intent.activityClass : intent.action,
                                error.what()));
    if (fallback) fallback();
  }
}

void AndroidUtils::StartActivityWithChooser(AndroidIntent intent, const std::string& chooserTitle) {
  intent.chooserTitle = chooserTitle;
  StartActivity(intent);
}

int AndroidUtils::ToAndroidColor(const Color& color) {
  auto byte = [](float part) {
    return static_cast<int>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
  };
  return byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b);
}

void AndroidActivityUtils::RequestPermissions(const std::vector<std::string>& permissions) {
  StartAndroidActivity(REQ_CODE_PERMISSIONS, [&](AndroidIntent& intent) {
    intent.extras[EXTRAS_PERMISSIONS] = Value::List(permissions.begin(), permissions.end());
  });
}

void AndroidActivityUtils::StartAndroidActivity(
    int pickerType, const std::function<void(AndroidIntent&)>& configurator) {
  AndroidIntent intent{.activityClass = AndroidActivityClassSignature};
  intent.extras[EXTRAS_PICKER_TYPE] = pickerType;
  configurator(intent);
  AndroidUtils::StartActivity(intent);
}
