#pragma once

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

/// What the player has reached in an event; none before he has joined it, and without one. Each
/// sync puts another in its place.
inline PlayerEventData* DataOfJoined(const std::string& eventId) {
  bool hasJoined = !eventId.empty() && PlayerEventData::IsInitialized(eventId);
  return hasJoined ? &PlayerEventData::GetEventData(eventId) : nullptr;
}
inline PlayerEventData* DataOfJoined(const EventConfig& event) {
  return event ? DataOfJoined(event->Id) : nullptr;
}
