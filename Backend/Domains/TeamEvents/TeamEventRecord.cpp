/*
 * Builds the record of a team event that calls about it are answered with, and decides which
 * members take part. Of combines the event's config with the team's group, scores and orders, then
 * adds the times of the next event. Enrolled and RealPlayers serve OrderDesk too: the first limits
 * who may claim orders, the second who gets rewards.
 */
#include "Backend/Domains/TeamEvents/TeamEventRecord.h"

#include <algorithm>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Domains/TeamEvents/Championship.h"
#include "Backend/Domains/TeamEvents/TeamEventRun.h"
#include "Backend/Domains/TeamEvents/TeamEventTables.h"
#include "Backend/Domains/TeamEvents/TeamGroup.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbour.h"

namespace TeamEventRecord {
namespace {

using namespace TeamEventTables;

Value Orders(const Request& request, const TeamEventRun& run, const Team& team) {
  Value tasks = run.config["Tasks"];
  for (const HeldOrder& held : HeldOrders(request, run.id, team.id)) {
    // An order is known by its place in the config's list, so reordering that list during an event
    // would attach held orders to other tasks.
    Value& task = tasks.Items().at(held.task);
    task["ClaimedByUserId"] = held.user;
    task["ExpirationTimeMillis"] = held.expires;
    // No progress is stored with a held order, so each objective is sent with 0, even one that
    // asks for 20. The final counts come from the caller when the order is turned in.
    Value progress = ValueMap();
    for (const auto& [key, count] : std::as_const(task)["Objectives"].Entries()) progress[key] = 0;
    task["CurrentProgress"] = std::move(progress);
  }
  return tasks;
}

Value Completed(const Request& request, const TeamEventRun& run, const Team& team) {
  Value::List completed;
  for (const FilledOrder& order : FilledOrders(request, run.id, team.id))
    completed.push_back(ValueMap{{"claimedByUserId", order.user}, {"taskIndex", order.task}});
  return completed;
}

void AddTeam(const Request& request, const TeamEventRun& run, const Team& team, const Entry& entry,
             Value& record) {
  std::vector<TeamPlace> places = TeamGroup::Places(request, run, entry.group);
  std::vector<std::string> enrolled = Enrolled(request, run, team);
  record["id"] = run.id;
  record["partitionId"] = entry.group;
  record["partitionSize"] = static_cast<int>(places.size());
  record["tier"] = entry.tier;
  record["leaderboard"] = Championship::Rows(request, places);
  record["enrolledUsers"] = Value::List(enrolled.begin(), enrolled.end());
  record["completedTasks"] = Completed(request, run, team);
  record["tasks"] = Orders(request, run, team);
  record["currentGlobalEventScore"] = Championship::ScoreOf(request, team.id);
}

}  // namespace

Value Of(const Request& request) {
  Value record = ValueMap();
  auto run = TeamEventRun::Latest(request);
  auto team = TeamTables::OfMember(request, request.userId);
  // Without an event, a team or an entry, the record holds nothing but the next event.
  auto entry = run && team ? FindEntry(request, run->id, team->id) : std::nullopt;
  if (entry) {
    record = run->config;
    // AddTeam writes `id` and `tasks` in lower case, so these two would remain beside them.
    for (const char* replaced : {"Id", "Tasks"}) record.Entries().Remove(replaced);
    AddTeam(request, *run, *team, *entry, record);
  }
  if (auto next = TeamEventRun::Next(request)) {
    record["nextEventStartTime"] = next->start;
    record["nextEventEndTime"] = next->end;
    record["nextEventUnlockLevelId"] = next->Config()["UnlockLevelId"];
  }
  return record;
}

std::vector<std::string> Enrolled(const Request& request, const TeamEventRun& run,
                                  const Team& team) {
  // Orders filled for another team are what bars a member; someone who has joined without filling
  // one is enrolled at once.
  std::vector<std::string> elsewhere = PlayedElsewhere(request, run.id, team.id), enrolled;
  for (const TeamMember& member : team.members) {
    if (std::ranges::count(elsewhere, member.userId) == 0) enrolled.push_back(member.userId);
  }
  return enrolled;
}

std::vector<std::string> RealPlayers(const Request& request, const TeamEventRun& run,
                                     const Team& team) {
  std::vector<std::string> players = Enrolled(request, run, team);
  std::erase_if(players, [&](const std::string& user) {
    // The prefix is tested first, so no player record is looked up for neighbours.
    return user.starts_with(Neighbour::IdPrefix) || !run.IsAtLevel(request, user);
  });
  return players;
}

}  // namespace TeamEventRecord
