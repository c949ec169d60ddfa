#include "Backend/Calendar/CalendarRow.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"

namespace {

/// To those who will get it, each turn with the dates of its next run.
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

const ContentRule calendar("Calendar", [](ContentCheck& check) {
  const Value rows = Shipped::Read("Data", "Calendar");
  for (const auto& [name, written] : rows.Entries()) {
    check.About(written, [&, &name = name, &written = written] {
      const CalendarRow row(name, written);
      for (const CalendarRun& run : row.Coming(0)) HandOver(check, run);
    });
  }
});

}  // namespace
