#include "Tools/look/LogWatch.h"

#include <utility>

namespace {

bool Says(const Log::Entry& entry, std::string_view text) {
  return entry.text.find(text) != std::string::npos;
}

/// Missing texts, pictures, templates and classes are only warnings in the log, and so are sounds
/// without a row in their table. The sounds themselves are not built for the tour.
bool TellsOfMissingContent(const Log::Entry& entry) {
  if (entry.kind != Log::Kind::Warning) return false;
  return Says(entry, "Could not find sound") ||
         (Says(entry, ": there is no ") && !Says(entry, ": there is no sound/"));
}

}  // namespace

void LogWatch::Hear(const Log::Entry& entry) {
  bool isExpected = false;
  for (Expected& expected : _expected) {
    if (Says(entry, expected.text)) isExpected = expected.hasCome = true;
  }
  if (!isExpected && (entry.kind >= Log::Kind::Error || TellsOfMissingContent(entry)))
    _faults.push_back("The log says: " + entry.text);
}

std::vector<std::string> LogWatch::TakeFaults() { return std::exchange(_faults, {}); }

std::vector<std::string> LogWatch::Disappointments() const {
  std::vector<std::string> faults;
  for (const Expected& expected : _expected) {
    if (!expected.hasCome) faults.push_back("The log never said: " + expected.text);
  }
  return faults;
}
