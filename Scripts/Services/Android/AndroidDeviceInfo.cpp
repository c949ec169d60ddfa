#include "Scripts/Services/Android/AndroidDeviceInfo.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Hosted/PhoneServices.h"

int AndroidDeviceInfo::SDK_INT() {
  try {
    return PhoneServices::Instance().ApiLevel();
  } catch (const std::exception& error) {
    DebugLog::LogWarning(Format("Failed to get property: {0} of class {1}, reason: {2}", "SDK_INT",
                                "android.os.Build$VERSION", error.what()));
    return 0;
  }
}
