#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

/// A place on the map that dresses up while a live event runs.
class EventPropGroup : public ProgressionPropGroup {
  FIELDS(ProgressionPropGroup, eventType, activeConfig)

 public:
  void Refresh(bool setupAnimation) override;

  LiveOpsEventType eventType = LiveOpsEventType::League;  ///< only `Team` shows anything
  int activeConfig = 1;
};
