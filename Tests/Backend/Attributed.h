#pragma once

#include <algorithm>

#include "Backend/LocalBackend.h"
#include "Scripts/Services/Hosted/AttributionKit.h"

/// How often attribution was told of a milestone. It tells only what it hears after its start.
inline int Attributed(const std::string& token) {
  return static_cast<int>(std::ranges::count_if(
      LocalBackend::Instance().Analytics().Notes(), [&](const LocalAnalytics::Event& note) {
        const Value* event = note.Parameters.Find("event");
        return event && *event == Value(token);
      }));
}
