#pragma once

#include <map>
#include <optional>
#include <string>

#include "Scripts/Teams/Records/TeamRequests.h"

struct ClaimTaskRequest : ITeamRequest {
  std::optional<int> taskIndex;
  std::optional<bool> extraCostPaid;  ///< whether the order is bought

  bool IsValid() const override { return taskIndex.has_value(); }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::TeamMember;
  }
};

struct UpdateTaskProgressRequest : ITeamRequest {
  std::map<std::string, int> currentProgress;
  int TaskIndex = 0;

  bool IsValid() const override { return !currentProgress.empty(); }
  TeamRequestPermissions RequiredPermissions() const override {
    return TeamRequestPermissions::TeamMember;
  }
};
