#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/Events.h"

/// The moments at which a tutorial may begin.
ENUM(FTUETrigger, Map_Load, Board_Load, Prelevel_Open, Manual_Trigger, Zone_Load, Level_Success,
     First_Time_No_Lives, Sale_Popup, Team_Joined, Team_Order_Complete, Baking_Pass_Intro,
     HFS_Intro)

/// A moment for a tutorial, in a definition or when it comes.
struct FTUETriggerData {
  using Names = std::optional<std::vector<std::string>>;

  FTUETriggerData() = default;
  FTUETriggerData(FTUETrigger trigger, int levelId = -1, int regionId = -1, Names questIds = {})
      : Trigger(ToText(trigger)), LevelId(levelId), RegionId(regionId), QuestIds(questIds) {}
  FTUETriggerData(FTUETrigger trigger, std::string levelKey)
      : Trigger(ToText(trigger)), Levels({std::move(levelKey)}) {}

  std::string Trigger;  ///< the name of an `FTUETrigger`
  int LevelId = -1;
  int RegionId = -1;
  Names Levels;  ///< ids, each followed by the level's variant
  Names QuestIds;
  bool StillRunIfCompleted = false;  ///< counts when the moment comes, not in a definition
  RECORD(Trigger, LevelId, RegionId, Levels, QuestIds, StillRunIfCompleted)
};

/// Asks for the tutorial of this moment, if there is one.
struct FTUETriggerEvent : GameEvent {
  explicit FTUETriggerEvent(FTUETriggerData data) : TriggerData(std::move(data)) {}

  bool Is(FTUETrigger trigger) const { return TriggerData.Trigger == ToText(trigger); }

  FTUETriggerData TriggerData;
};

struct FTUEManualTriggerEvent : GameEvent {
  std::string FTUEName;
  bool StillRunIfCompleted = false;
};
/// A tutorial has reached its end.
struct FTUECompleteEvent : GameEvent {
  std::string FTUEName;
  bool DontCheckFTUEData = false;  ///< it needs no definition
};

/// No tutorial begins.
struct FTUETriggerFailedEvent : GameEvent {};
/// A tutorial has ended, however it did.
struct FtueCommandCompleteEvent : GameEvent {
  std::string FTUEName;
};
