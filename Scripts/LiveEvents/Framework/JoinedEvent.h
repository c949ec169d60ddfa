#pragma once

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

/// The player's data of an event they have joined, or null. Each sync replaces it: call this for
/// each use.
inline PlayerEventData* DataOfJoined(const std::string& eventId) {
  bool hasJoined = !eventId.empty() && PlayerEventData::IsInitialized(eventId);
  return hasJoined ? &PlayerEventData::GetEventData(eventId) : nullptr;
}
inline PlayerEventData* DataOfJoined(const EventConfig& event) {
  return event ? DataOfJoined(event->Id) : nullptr;
}
