#include "Scripts/Teams/Events/TeamEventData.h"

#include <algorithm>

#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

bool IsPlayer(const std::string& userId) {
  return !userId.empty() && userId == AuthManager::Instance().UserId();
}

}  // namespace

bool TeamEventTask::IsClaimedByPlayer() const { return IsPlayer(ClaimedByUserId); }

TeamEventTask::Status TeamEventTask::TaskStatus() const {
  if (ClaimedByUserId.empty()) return Status::Open;
  return IsClaimedByPlayer() ? Status::Player : Status::Friend;
}

int TeamEventTask::CompareTo(const TeamEventTask& other) const {
  return static_cast<int>(TaskStatus()) - static_cast<int>(other.TaskStatus());
}

bool TeamEventCompletedTask::IsClaimedByPlayer() const { return IsPlayer(ClaimedByUserId); }

bool TeamEventConfig::IsEnrolled(const std::string& userId) const {
  return std::ranges::count(EnrolledUsers, userId) > 0;
}
