#include "Backend/Calendar/CalendarRow.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <utility>

#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

constexpr std::int64_t Day = TimeSpan::Days(1).milliseconds;

}  // namespace

CalendarRow::CalendarRow(std::string name, const Value& written) : _name(std::move(name)) {
  ReadDates(written);
  for (const Value& turn : written["turns"].Items())
    _turns.push_back(std::make_shared<RunTemplate>(turn));
  if (_turns.empty()) throw std::runtime_error("it has no turns");
  if (ComesOnce() && _turns.size() > 1) throw std::runtime_error("what comes once has one turn");
  // Throws now if a date cannot be filled in, not only when its turn comes.
  for (const auto& turn : _turns) {
    const CalendarRun run{turn, _first, _first + _length};
    run.Config();
    run.RemoteValues();
  }
}

void CalendarRow::ReadDates(const Value& written) {
  _length = ParseLength(written["length"].ToText());
  const char* start = written["once"].IsNone() ? "first" : "once";
  std::optional<std::int64_t> first = Dates::Parse(written[start].ToText());
  if (!first) throw std::runtime_error(Format("\"{0}\" is no date like 2023-01-03T20:00", start));
  _first = *first;
  if (_length <= 0) throw std::runtime_error("a run without length never begins");
  if (!written["once"].IsNone()) {
    _period = Never;
  } else if (written["every"].IsNone()) {
    throw std::runtime_error("it needs \"every\", or \"once\" in place of \"first\"");
  } else if (written["every"] != "year") {
    _period = ParseLength(written["every"].ToText());
    if (*_period < Day) throw std::runtime_error("two runs of one day would have the same id");
  }
}

bool CalendarRow::Brings(const std::string& turn) const {
  return std::ranges::any_of(_turns, [&](const auto& each) { return each->name == turn; });
}

/// A run lasts into the next one's time only if its edited length exceeds the period.
void CalendarRow::Keep(BegunRun run) {
  if (HasNewLength(run)) {
    run.end = run.start + _length;
    if (_length <= Period()) run.end = std::min(run.end, StartOf(NumberOf(run) + 1));
  }
  FollowTurn(run);
  _begun.push_back(std::move(run));
}

std::vector<CalendarRun> CalendarRow::Between(std::int64_t from, std::int64_t to) const {
  std::vector<CalendarRun> runs;
  auto consider = [&](const CalendarRun& run) {
    if (run.start <= to && run.end > from) runs.push_back(run);
  };
  for (const BegunRun& run : _begun) consider(run);
  for (auto number = LatestBy(from); !_turns.empty() && StartOf(number) <= to; ++number) {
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
  // The latest run that is due may still wait for the end of the one before.
  for (auto number = LatestBy(now); runs.size() < _turns.size() && StartOf(number) < Never;
       ++number) {
    auto run = Run(number);
    if (run && run->start > now) runs.push_back(*run);
  }
  // If the clock was turned back, runs that have begun can lie in the future.
  std::ranges::copy_if(_begun, std::back_inserter(runs),
                       [=](const BegunRun& run) { return run.start > now; });
  return runs;
}

std::vector<BegunRun> CalendarRow::News(std::int64_t now, std::int64_t seen) const {
  std::vector<BegunRun> news;
  for (BegunRun run : _begun) {
    if (HasNewLength(run)) run.end = std::max(run.end, seen + 1);
    if (HasNewLength(run) || (!run.isOver && run.end <= now)) news.push_back(run);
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
  const std::int64_t due = StartOf(number), next = StartOf(number + 1);
  const std::int64_t usualEnd = std::min(due + _length, next);
  CalendarRun run{TurnOf(number), due, usualEnd};
  for (const BegunRun& begun : _begun) {
    const std::int64_t later = due - begun.start;
    bool isSameTurn = ComesOnce() ? due < std::max(begun.end, begun.start + Day)
                                  : -Period() <= 2 * later && 2 * later < Period();
    bool overlaps = begun.start < usualEnd && due < begun.end;
    if (isSameTurn || (overlaps && later < 0)) return std::nullopt;
    if (overlaps) run.start = std::max(run.start, begun.end);  // one at a time
  }
  if (2 * (run.start - due) > next - due) return std::nullopt;
  run.end = std::min(run.start + _length, next);
  return run;
}

/// Turns follow each other in the order of the list, even after it was edited.
const std::shared_ptr<const RunTemplate>& CalendarRow::TurnOf(std::int64_t number) const {
  const std::int64_t count = std::ssize(_turns);
  return _turns[((_nextTurn + number - _nextNumber) % count + count) % count];
}

/// The turn behind this run's in the list is next. A run whose turn has left the list uses up none.
void CalendarRow::FollowTurn(const BegunRun& run) {
  const std::int64_t number = _turns.empty() ? -1 : NumberOf(run);
  if (number < 0) return;
  for (auto trait : {&RunTemplate::whole, &RunTemplate::name}) {
    for (std::int64_t skipped = 0; skipped < std::ssize(_turns); ++skipped) {
      if ((*TurnOf(number + skipped)).*trait != (*run.source).*trait) continue;
      _nextTurn += number + skipped + 1 - _nextNumber;
      _nextNumber = number + 1;
      return;
    }
  }
  _nextNumber = number + 1;
}

bool CalendarRow::HasNewLength(const BegunRun& run) const {
  return !_turns.empty() && !run.isOver && run.rowLength != _length;
}

std::int64_t CalendarRow::Period() const {
  return _period.value_or(TimeSpan::Days(366).milliseconds);
}

std::int64_t CalendarRow::NumberOf(const BegunRun& run) const {
  return CountStartedBy(run.start + (Period() - 1) / 2) - 1;
}

std::int64_t CalendarRow::StartOf(std::int64_t number) const {
  return _period ? _first + number * *_period : Dates::AddYears(_first, static_cast<int>(number));
}

std::int64_t CalendarRow::LatestBy(std::int64_t time) const {
  return std::max<std::int64_t>(CountStartedBy(time) - 1, 0);
}

std::int64_t CalendarRow::CountStartedBy(std::int64_t time) const {
  if (time < _first) return 0;
  std::int64_t count = (time - _first) / Period();
  while (StartOf(count) <= time) ++count;
  return count;
}
