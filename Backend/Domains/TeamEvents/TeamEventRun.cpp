/*
 * Turns the calendar's runs of one family into events with their config parsed. The lookups differ
 * in the stretch of time, or the id, that they ask the schedule for. Those that return a whole
 * event go through Read, which shares one parsed copy among callers; Next hands out the bare
 * calendar run.
 */
#include "Backend/Domains/TeamEvents/TeamEventRun.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Players.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"

namespace {

const ContentForm<TeamEventData> teamEventForm(TeamEventRun::Family);

/// An order's name is its identity.
const ContentUse ownNames(TeamEventRun::Family, [](const Value& event) {
  std::set<std::string> names;
  for (const Value& order : event["Tasks"].Items()) {
    const std::string name = order["Name"].ToText();
    // `insert` reports false for a name it already holds, so the later of two orders with one name
    // gets the complaint.
    if (!names.insert(name).second)
      ContentCheck::Running()->Complain(order, "there is another order " + name);
  }
});

constexpr std::int64_t WeekMs = TimeSpan::Days(7).milliseconds;

using Run = std::shared_ptr<const TeamEventRun>;

std::vector<CalendarRun> Runs(const Request& request, std::int64_t from, std::int64_t to) {
  std::vector<CalendarRun> runs = request.cloud.Schedule().Between(from, to);
  std::erase_if(runs, [](const CalendarRun& run) { return run.Family() != TeamEventRun::Family; });
  return runs;
}

/// Remembers events, because neighbours ask for the same few all the time.
Run Read(const CalendarRun& run) {
  static std::map<std::tuple<unsigned, std::string, std::int64_t>, Run> known;
  constexpr std::size_t Many = 20;
  // Has to come before the reference below is taken, since clearing would invalidate it. Callers
  // that still hold an event keep it alive through their shared pointer.
  if (known.size() > Many) known.clear();
  // The content's version and the end are part of the key, so an event is parsed again when either
  // changes.
  Run& read = known[{ContentFiles::Version(), run.Id(), run.end}];
  if (!read) read = std::make_shared<TeamEventRun>(run);
  return read;
}

}  // namespace

// `data` is read from the member `config`, which therefore has to stay declared before it.
TeamEventRun::TeamEventRun(const CalendarRun& run)
    : id(run.Id()),
      start(run.start),
      end(run.end),
      config(run.Config()),
      data(ToRecord<TeamEventData>(config)) {}

Run TeamEventRun::Running(const Request& request) {
  Run latest = Latest(request);
  // The end is exclusive: at `now == end` the event is over.
  return latest && request.now < latest->end ? latest : nullptr;
}

Run TeamEventRun::Latest(const Request& request) {
  // An event that ended more than a week ago no longer counts as the latest.
  std::vector<CalendarRun> runs = Runs(request, request.now - WeekMs, request.now);
  return runs.empty() ? nullptr : Read(runs.back());
}

Run TeamEventRun::Find(const Request& request, const std::string& id) {
  auto run = request.cloud.Schedule().Find(id);
  return run && run->Family() == Family ? Read(*run) : nullptr;
}

std::optional<CalendarRun> TeamEventRun::Next(const Request& request) {
  for (const CalendarRun& run : Runs(request, request.now, request.now + 2 * WeekMs)) {
    // The event that is on now falls in this stretch too and has to be skipped.
    if (run.start > request.now) return run;
  }
  return std::nullopt;
}

std::vector<Run> TeamEventRun::Between(const Request& request, std::int64_t from, std::int64_t to) {
  std::vector<Run> runs;
  std::ranges::transform(Runs(request, from, to), std::back_inserter(runs), Read);
  return runs;
}

int TeamEventRun::PointsOf(std::size_t task) const {
  return TeamEventConfigExtensions::GetTaskObjectivePoints(data, data.Tasks.at(task));
}

bool TeamEventRun::IsAtLevel(const Request& request, const std::string& userId) const {
  return Players::RecordOf(request, userId)["maxLevelId"].ToInt() >= data.UnlockLevelId;
}
