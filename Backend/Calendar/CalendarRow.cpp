#include "Backend/Calendar/CalendarRow.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <utility>

#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"

CalendarRow::CalendarRow(std::string name, const Value& written)
    : _name(std::move(name)), _length(ParseLength(written["length"].ToText())) {
  std::optional<std::int64_t> first = Dates::Parse(written["first"].ToText());
  if (!first) throw std::runtime_error("\"first\" is no date like 2023-01-03T20:00");
  _first = *first;
  if (_length <= 0) throw std::runtime_error("a run without length never begins");
  if (written["every"] != "year") _period = ParseLength(written["every"].ToText());
  if (_period && *_period < TimeSpan::Days(1).milliseconds)
    throw std::runtime_error("two runs of one day would have the same id");
  for (const Value& turn : written["turns"].Items())
    _turns.push_back(std::make_shared<RunTemplate>(turn));
  if (_turns.empty()) throw std::runtime_error("it has no turns");
  // A date that cannot be filled in shows now, not when its turn has come.
  for (const CalendarRun& run : Coming(_first)) {
    run.Config();
    run.RemoteValues();
  }
}

void CalendarRow::Keep(BegunRun run) {
  if (!run.isOver && !_turns.empty()) run.end += _length - run.rowLength;
  _begun.push_back(std::move(run));
}

std::vector<CalendarRun> CalendarRow::Between(std::int64_t from, std::int64_t to) const {
  std::vector<CalendarRun> runs;
  auto consider = [&](const CalendarRun& run) {
    if (run.start <= to && run.end > from) runs.push_back(run);
  };
  for (const BegunRun& run : _begun) consider(run);
  for (auto number = CountStartedBy(from - _length); !_turns.empty() && StartOf(number) <= to;
       ++number) {
    if (auto run = Run(number)) consider(*run);
  }
  return runs;
}

std::vector<CalendarRun> CalendarRow::Current(std::int64_t now) const {
  std::int64_t longest = 0;
  for (const auto& turn : _turns) longest = std::max(longest, turn->listedAfterEnd);
  for (const BegunRun& run : _begun) longest = std::max(longest, run.source->listedAfterEnd);
  std::vector<CalendarRun> runs = Between(now - longest, now);
  std::erase_if(runs, [=](const CalendarRun& run) { return !run.IsListed(now); });
  return runs;
}

std::vector<CalendarRun> CalendarRow::Coming(std::int64_t now) const {
  std::vector<CalendarRun> runs;
  // The latest may still wait for the end of the one before.
  for (auto number = std::max<std::int64_t>(CountStartedBy(now) - 1, 0);
       runs.size() < _turns.size(); ++number) {
    auto run = Run(number);
    if (run && run->start > now) runs.push_back(*run);
  }
  // Some have begun already for a player who has turned his clock back since.
  std::ranges::copy_if(_begun, std::back_inserter(runs),
                       [=](const BegunRun& run) { return run.start > now; });
  return runs;
}

std::vector<BegunRun> CalendarRow::News(std::int64_t now) const {
  std::vector<BegunRun> news;
  for (const BegunRun& run : _begun) {
    bool hasNewEnd = !_turns.empty() && run.rowLength != _length;
    if (!run.isOver && (hasNewEnd || run.end <= now)) news.push_back(run);
  }
  for (const CalendarRun& run : Current(now)) {
    if (std::ranges::count(_begun, run.start, &BegunRun::start) == 0) news.push_back({run});
  }
  for (BegunRun& run : news) {
    if (!_turns.empty()) run.rowLength = _length;
    run.isOver = run.end <= now;
  }
  return news;
}

std::optional<CalendarRun> CalendarRow::Run(std::int64_t number) const {
  const std::int64_t start = StartOf(number);
  const std::int64_t period = _period.value_or(TimeSpan::Days(366).milliseconds);
  CalendarRun run{_turns[number % _turns.size()], start, start + _length};
  for (const BegunRun& begun : _begun) {
    std::int64_t later = start - begun.start;
    bool isSameTurn = -period <= 2 * later && 2 * later < period;
    bool overlaps = begun.start < run.end && run.start < begun.end;
    if (isSameTurn || (overlaps && later < 0)) return std::nullopt;
    if (overlaps) run.start = begun.end;  // one at a time
  }
  return run.start < run.end ? std::optional(run) : std::nullopt;
}

std::int64_t CalendarRow::StartOf(std::int64_t number) const {
  return _period ? _first + number * *_period : Dates::AddYears(_first, static_cast<int>(number));
}

std::int64_t CalendarRow::CountStartedBy(std::int64_t time) const {
  if (time < _first) return 0;
  std::int64_t count = (time - _first) / _period.value_or(TimeSpan::Days(366).milliseconds);
  while (StartOf(count) <= time) ++count;
  return count;
}
