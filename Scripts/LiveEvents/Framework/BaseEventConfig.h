#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Commands/LiveOpsEventType.h"

/// When, and for whom, one timed event runs. Each family adds what its own rules need.
struct BaseEventConfig {
  std::string Id;
  int MinClientVersion = 0;                       ///< the first build that can run it
  std::int64_t StartTimeUtc = 0, EndTimeUtc = 0;  ///< in milliseconds since 1970
  std::int64_t EventDataLifetime = 0;             ///< how long results stay after the end, in ms

  // Bounds for the highest level won; 0 for none.
  int PreviewLevelId = 0;    ///< from here on the event is announced
  int UnlockLevelId = 0;     ///< from here on the player can join
  int MaxUnlockLevelId = 0;  ///< from here on nobody can join any more
  std::string UnlockQuestId;

  std::string EventStartNotificationKey, EventEndNotificationKey;  ///< read but not used
  int EventVariant = 0;                                            ///< the event's look

  bool IsMinVersionMet() const;
  bool IsStarted() const;
  bool IsExpired() const;
  bool IsRunning() const { return IsStarted() && !IsExpired(); }
  bool IsDataExpired() const;
  std::string ToString() const;

  RECORD(Id, MinClientVersion, StartTimeUtc, EndTimeUtc, EventDataLifetime, PreviewLevelId,
         UnlockLevelId, MaxUnlockLevelId, UnlockQuestId, EventStartNotificationKey,
         EventEndNotificationKey, EventVariant)
};

/// Shared, because popups, cards and commands keep theirs when new ones arrive.
using EventConfig = std::shared_ptr<const BaseEventConfig>;
