#include "Backend/Calendar/CalendarRow.h"

#include <algorithm>
#include <stdexcept>

#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"

CalendarRow::CalendarRow(const Value& written) : _length(ParseLength(written["length"].ToText())) {
  std::optional<std::int64_t> first = Dates::Parse(written["first"].ToText());
  if (!first) throw std::runtime_error("\"first\" is no date like 2023-01-03T20:00");
  _first = *first;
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

std::vector<CalendarRun> CalendarRow::Between(std::int64_t from, std::int64_t to) const {
  std::vector<CalendarRun> runs;
  for (auto number = CountStartedBy(from - _length); StartOf(number) <= to; ++number)
    runs.push_back(Run(number));
  return runs;
}

std::vector<CalendarRun> CalendarRow::Current(std::int64_t now) const {
  std::int64_t longest = 0;
  for (const auto& turn : _turns) longest = std::max(longest, turn->listedAfterEnd);
  std::vector<CalendarRun> runs = Between(now - longest, now);
  std::erase_if(
      runs, [&](const CalendarRun& run) { return run.end + run.source->listedAfterEnd <= now; });
  return runs;
}

std::vector<CalendarRun> CalendarRow::Coming(std::int64_t now) const {
  std::vector<CalendarRun> runs;
  for (auto number = CountStartedBy(now); runs.size() < _turns.size(); ++number)
    runs.push_back(Run(number));
  return runs;
}

CalendarRun CalendarRow::Run(std::int64_t number) const {
  std::int64_t start = StartOf(number);
  return {_turns[number % _turns.size()], start, start + _length};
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
