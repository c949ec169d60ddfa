#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"

/// The moments at which a tutorial may begin.
ENUM(FTUETrigger, Map_Load, Board_Load, Prelevel_Open, Manual_Trigger, Zone_Load, Level_Success,
     First_Time_No_Lives, Sale_Popup, Team_Joined, Team_Order_Complete, Baking_Pass_Intro,
     HFS_Intro)

/// Asks for the tutorial of this moment, if there is one.
struct FTUETriggerEvent : GameEvent {
  FTUETrigger Trigger = FTUETrigger::Board_Load;
  std::string LevelKey;  ///< the level's id with its variant
  int LevelId = -1;
  int RegionId = -1;
  std::vector<std::string> QuestIds;
};

/// No tutorial begins.
struct FTUETriggerFailedEvent : GameEvent {};
/// A tutorial has ended.
struct FtueCommandCompleteEvent : GameEvent {};
