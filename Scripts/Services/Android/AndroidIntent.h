#pragma once

#include <string>

#include "Engine/Data/Value.h"

/// A request to the system or to another app, by an action or by the activity that should do it.
struct AndroidIntent {
  static constexpr const char* ActionSend = "android.intent.action.SEND";
  static constexpr const char* ActionView = "android.intent.action.VIEW";
  static constexpr const char* ExtraSubject = "android.intent.extra.SUBJECT";
  static constexpr const char* ExtraText = "android.intent.extra.TEXT";

  std::string action;
  std::string activityClass;
  std::string data;  ///< an address
  std::string type;  ///< "text/plain"
  ValueMap extras;
  std::string chooserTitle;  ///< over the apps from which the player picks one

  /// Whether anything on this phone takes it.
  bool ResolveActivity() const;
};
