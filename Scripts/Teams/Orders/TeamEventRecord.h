#pragma once

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

/// The back end's latest record of the team event; null if there is none. Each reply replaces it.
inline const std::shared_ptr<TeamEventData>& TeamEventRecord() {
  return TeamManager::Instance().TeamEventData();
}
