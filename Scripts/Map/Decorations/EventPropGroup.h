#pragma once

#include "Scripts/App/Commands/LiveOpsEventType.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"

struct TeamEventDataUpdate;

/// A place on the map that dresses up while the team event runs.
class EventPropGroup : public ProgressionPropGroup {
  FIELDS(ProgressionPropGroup, eventType, activeConfig)

 public:
  void Init() override;
  void Refresh(bool setupAnimation) override;

  LiveOpsEventType eventType = LiveOpsEventType::League;  ///< only `Team` shows anything
  int activeConfig = 1;

 private:
  bool IsEventActive() const;
  void OnTeamEventChanged(const TeamEventDataUpdate& event);

  bool _isDressedUp = false;
};
