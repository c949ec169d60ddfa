#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"

/// What the player has reached in an event; none before he has joined it, and without one. Each
/// sync puts another in its place.
inline PlayerEventData* DataOfJoined(const EventConfig& event) {
  bool hasJoined = event && !event->Id.empty() && PlayerEventData::IsInitialized(event->Id);
  return hasJoined ? &PlayerEventData::GetEventData(event->Id) : nullptr;
}
