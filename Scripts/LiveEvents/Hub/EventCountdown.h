#pragma once

#include "Scripts/UI/Kit/CustomTimer.h"

class EventFamily;

/// Counts down to the end of a family's current event. `onEnded` is called when that has come, at
/// once without an event.
void ShowTimeLeft(const Ref<CustomTimer>& timer, const Ref<EventFamily>& family,
                  CustomTimer::FormatTimeType form, std::function<void()> onEnded = {});
