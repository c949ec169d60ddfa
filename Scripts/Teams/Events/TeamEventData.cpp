#include "Scripts/Teams/Events/TeamEventData.h"

#include <algorithm>
#include <functional>
#include <numeric>

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

const ContentReferences theme("teamEventConfig", {{"Theme", "theme of the teams"}});

bool IsPlayer(const std::string& userId) {
  return !userId.empty() && userId == AuthManager::Instance().UserId();
}

}  // namespace

bool TeamEventTask::IsClaimedByPlayer() const { return IsPlayer(ClaimedByUserId); }

bool TeamEventTask::IsLate() const {
  return ExpirationTimeMillis > 0 && ExpirationTimeMillis < PlayerClockManager::CurrentEpoch();
}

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

// The record of the player's team.

std::shared_ptr<TeamEventData> TeamEventData::Of(const ValueMap& reply) {
  auto record = std::make_shared<TeamEventData>(DataConverter::ToObject<TeamEventData>(reply));
  auto held = std::ranges::find_if(record->Tasks, &TeamEventTask::IsClaimedByPlayer);
  record->ActiveTask.reset();
  if (held != record->Tasks.end()) record->ActiveTask = *held;
  record->_visible = record->ChooseVisible();
  return record;
}

std::vector<std::size_t> TeamEventData::ChooseVisible() const {
  std::vector<std::size_t> shown(Tasks.size());
  std::iota(shown.begin(), shown.end(), 0);
  std::ranges::stable_sort(shown, {}, [&](std::size_t place) { return Tasks[place].TaskStatus(); });

  // Open orders that the team has filled most often are left out first.
  std::vector<std::pair<std::size_t, int>> filled;
  for (const TeamEventCompletedTask& each : CompletedTasks) {
    if (each.TaskIndex < 0 || each.TaskIndex >= std::ssize(Tasks)) continue;
    auto place = static_cast<std::size_t>(each.TaskIndex);
    auto known = std::ranges::find(filled, place, &std::pair<std::size_t, int>::first);
    if (known == filled.end())
      filled.push_back({place, 1});
    else
      ++known->second;
  }
  std::ranges::stable_sort(filled, std::greater(), &std::pair<std::size_t, int>::second);
  auto room = static_cast<std::size_t>(std::max(VisibleTasks, 0));
  for (const auto& [place, times] : filled) {
    if (shown.size() <= room) break;
    if (Tasks[place].ClaimedByUserId.empty()) std::erase(shown, place);
  }
  if (shown.size() > room) shown.erase(shown.begin(), shown.end() - static_cast<long>(room));
  return shown;
}

std::vector<TeamEventTask> TeamEventData::AvailableTasks() const {
  std::vector<TeamEventTask> orders;
  for (std::size_t place : _visible) orders.push_back(Tasks[place]);
  return orders;
}

std::vector<TeamEventTask> TeamEventData::InvisibleTasks() const {
  std::vector<TeamEventTask> visible = AvailableTasks(), hidden;
  for (const TeamEventTask& order : Tasks) {
    bool isListed = std::ranges::count(visible, order) > 0 || std::ranges::count(hidden, order) > 0;
    if (order.ClaimedByUserId.empty() && !isListed) hidden.push_back(order);
  }
  return hidden;
}

std::optional<int> TeamEventData::IndexOf(const std::string& orderName) const {
  auto found = std::ranges::find(Tasks, orderName, &TeamEventTask::Name);
  if (found == Tasks.end()) return std::nullopt;
  return static_cast<int>(found - Tasks.begin());
}

void TeamEventData::ReleaseActiveTask() {
  if (!ActiveTask) return;
  ActiveTask->ClaimedByUserId.clear();
  if (auto place = IndexOf(ActiveTask->Name)) Tasks[*place].ClaimedByUserId.clear();
}
