#pragma once

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"

/// The team event as the back end has last told it; none without one. Each reply replaces it.
inline const std::shared_ptr<TeamEventData>& TeamEventRecord() {
  return TeamManager::Instance().TeamEventData();
}
