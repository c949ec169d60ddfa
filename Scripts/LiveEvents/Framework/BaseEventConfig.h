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
  std::int64_t EventDataLifetime = 0;             ///< for so long its results are still shown

  // By the highest level won; 0 sets no bound.
  int PreviewLevelId = 0;    ///< from here on it is shown to who cannot take part yet
  int UnlockLevelId = 0;     ///< from here on one can
  int MaxUnlockLevelId = 0;  ///< from here on nobody joins any more
  std::string UnlockQuestId;

  std::string EventStartNotificationKey, EventEndNotificationKey;  ///< only carried along
  int EventVariant = 0;                                            ///< how it looks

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

/// Shared, for popups, cards and commands keep theirs when new ones arrive.
using EventConfig = std::shared_ptr<const BaseEventConfig>;
