#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// A quest has been bought, and its sequence is about to play.
struct QuestStartedEvent : GameEvent {};

struct QuestCompletedEvent : GameEvent {
  std::string QuestId;
};

/// The player has pressed a tab of his quests, mail and friends.
struct TaskTabPressedEvent : GameEvent {};
