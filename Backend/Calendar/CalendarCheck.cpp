#include <set>

#include "Backend/Calendar/CalendarRow.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"

namespace {

/// Has what the run brings checked by the code that will read it.
void HandOver(ContentCheck& check, const CalendarRun& run) {
  const Value config = run.Config();
  const std::string& family = run.Family();
  if (run.source->outlet == RunTemplate::Outlet::Remote) {
    check.Read("remote values", ValueMap{{family, Value::MakeList({config})}});
  } else {
    bool isKnown = EventFamily::Check(check, family, config);
    isKnown |= check.Read(family, config);
    if (!isKnown) check.Complain(config, Format("there is no family {0}", family));
  }
  check.Read("remote values", run.RemoteValues());
}

/// Complains if another row has a run with the same id: players' records know runs by it.
void ExpectOwnIds(ContentCheck& check, const CalendarRow& row, std::set<std::string>& known) {
  constexpr std::int64_t Years = 4;
  const std::int64_t first = row.Coming(0).front().start;
  for (const CalendarRun& run :
       row.Between(first, first + TimeSpan::Days(366 * Years).milliseconds)) {
    if (!known.insert(run.Id()).second)
      return check.Complain({}, Format("another row has a run {0} too", run.Id()));
  }
}

/// A row with only those of its turns that can be read, and a run of each.
struct ReadableTurns {
  Value row;
  std::vector<CalendarRun> runs;
};

ReadableTurns ReadTurns(ContentCheck& check, const Value& written) {
  ReadableTurns readable{written, {}};
  readable.row["turns"] = Value::List();
  for (const Value& turn : written["turns"].Items()) {
    auto read = [&] {
      const CalendarRun run{std::make_shared<RunTemplate>(turn), 0, TimeSpan::Days(1).milliseconds};
      run.Config();
      run.RemoteValues();
      readable.runs.push_back(run);
      readable.row["turns"].Items().push_back(turn);
    };
    check.Apart([&] { check.About(turn, read); });
  }
  return readable;
}

const ContentRule calendar("Calendar", [](ContentCheck& check) {
  const Value rows = Shipped::Read("Data", "Calendar");
  std::set<std::string> ids;
  for (const auto& [name, written] : rows.Entries()) {
    ReadableTurns readable = ReadTurns(check, written);
    const bool isWhole = readable.runs.size() == written["turns"].Items().size();
    check.About(written, [&] {
      if (readable.runs.empty() && !isWhole) return;
      const CalendarRow row(name, readable.row);
      check.ExpectRead(written);
      readable.runs = row.Coming(0);
      ExpectOwnIds(check, row, ids);
    });
    for (const CalendarRun& run : readable.runs)
      check.Apart([&] { check.About(written, [&] { HandOver(check, run); }); });
  }
});

}  // namespace
