#include "Scripts/Data/Record/PlayerEventData.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/ThePlayer.h"

bool PlayerEventData::IsInitialized(const std::string& eventId) {
  if (eventId.empty()) {
    DebugLog::LogWarning("[PlayerEventData] eventId is null/empty");
    return false;
  }
  if (!PlayerPersistenceManager::IsPlayerLoaded()) {
    DebugLog::LogWarning("[PlayerEventData] PlayerData is not initialized yet");
    return false;
  }
  return PlayerRecord().activeEvents.contains(eventId);
}

PlayerEventData& PlayerEventData::GetEventData(const std::string& eventId, bool autoCreate) {
  auto& events = PlayerRecord().activeEvents;
  if (autoCreate || events.contains(eventId)) return events[eventId];
  DebugLog::LogWarning("[PlayerEventData] Failed to find event data: " + eventId);
  static PlayerEventData blank;
  return blank = {};
}

void PlayerEventData::AddLives(int delta) {
  int wanted = eventLives + delta;
  eventLives = std::max(0, std::min(wanted, maxEventLives));
  if (eventLives != wanted)
    DebugLog::LogError(Format("[PlayerEventData] Event lives out of bounds: {0}", wanted));
  Events::Raise(PlayerLivesUpdatedEvent());
}

std::string PlayerEventData::ToString() const {
  return Format("maxEventLevel: {0} rewardClaimed: {1} nextEventLifeMs:{2}", maxEventLevel,
                rewardClaimed, nextEventLifeMs);
}
