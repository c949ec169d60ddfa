// The part of the service that concerns the team event.

#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Service/TeamManager.h"

void TeamManager::GetTeamEventData() {}
void TeamManager::ClaimTask(const ClaimTaskRequest&, Callback callback) { callback({}); }
void TeamManager::UpdateTaskProgress(const UpdateTaskProgressRequest&, Callback callback) {
  callback({});
}
void TeamManager::QuitTask(Callback callback) { callback({}); }

TeamErrorCode TeamManager::ParseTeamEventData(const ValueMap&) {
  _teamEventData = nullptr;
  return TeamErrorCode::NoError;
}
