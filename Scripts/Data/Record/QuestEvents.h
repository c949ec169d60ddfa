#pragma once

#include <string>

#include "Scripts/App/Core/Events.h"

/// A quest has been bought, and its sequence is about to play.
struct QuestStartedEvent : GameEvent {};

struct QuestCompletedEvent : GameEvent {
  std::string QuestId;
};

/// The player has pressed the tab of quests, mail or friends.
struct TaskTabPressedEvent : GameEvent {};
