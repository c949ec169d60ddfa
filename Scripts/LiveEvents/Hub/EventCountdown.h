#pragma once

#include "Scripts/UI/Kit/CustomTimer.h"

class EventFamily;

/// Counts down to the end of a family's current event, or to `end` if given. `onEnded` is called
/// when the event is over, or at once if there is none.
void ShowTimeLeft(const Ref<CustomTimer>& timer, const Ref<EventFamily>& family,
                  CustomTimer::FormatTimeType form, std::function<void()> onEnded = {},
                  std::function<std::int64_t()> end = {});
