#pragma once

#include <algorithm>

#include "Backend/LocalBackend.h"
#include "Scripts/Services/Hosted/AttributionKit.h"

/// How often attribution got this milestone. It keeps events back until it is started.
inline int Attributed(const std::string& token) {
  return static_cast<int>(std::ranges::count_if(
      LocalBackend::Instance().Analytics().Notes(), [&](const LocalAnalytics::Event& note) {
        const Value* event = note.Parameters.Find("event");
        return event && *event == Value(token);
      }));
}
