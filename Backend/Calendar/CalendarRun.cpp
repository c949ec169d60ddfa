#include "Backend/Calendar/CalendarRun.h"

#include <charconv>
#include <map>
#include <stdexcept>
#include <utility>

#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

const ContentUse lengths("length", [](const Value& text) { ParseLength(text.ToText()); });

struct WrittenTemplate {
  std::string name, family, into = "events", listedAfterEnd;
  Value config, prizes, remote;
  RECORD(name, family, into, listedAfterEnd, config, prizes, remote)
};

RunTemplate::Outlet OutletNamed(const std::string& name) {
  using enum RunTemplate::Outlet;
  if (name == "events") return Events;
  if (name == "remote") return Remote;
  if (name == "backend") return Backend;
  throw std::runtime_error("nothing goes into " + name);
}

/// Reads "", "+5d" or "-12h".
std::int64_t ParseShift(std::string_view text) {
  if (text.empty()) return 0;
  if (text[0] == '-') return -ParseLength(text.substr(1));
  return ParseLength(text[0] == '+' ? text.substr(1) : text);
}

}  // namespace

std::int64_t ParseLength(std::string_view text) {
  static const std::map<char, TimeSpan> units{{'w', TimeSpan::Days(7)},
                                              {'d', TimeSpan::Days(1)},
                                              {'h', TimeSpan::Hours(1)},
                                              {'m', TimeSpan::Minutes(1)}};
  std::int64_t length = 0;
  const char *at = text.data(), *end = at + text.size();
  do {
    std::uint16_t count = 0;
    auto [unit, error] = std::from_chars(at, end, count);
    if (error != std::errc() || unit == end || !units.contains(*unit))
      throw std::runtime_error(Format("\"{0}\" is no length like 1d12h", text));
    length += count * units.at(*unit).milliseconds;
    at = unit + 1;
  } while (at != end);
  return length;
}

RunTemplate::RunTemplate(const Value& written) {
  Value brief = written.IsText() ? Value(ValueMap{{"extends", written}}) : written;
  Value full = Shipped::Extended("Data", brief);
  const auto described = ToRecord<WrittenTemplate>(full);
  name = described.name.empty() ? std::as_const(brief)["extends"].ToText() : described.name;
  family = described.family;
  if (name.empty() || family.empty()) throw std::runtime_error("a turn needs a name and a family");
  brief["name"] = full["name"] = name;  // stays when the file's "name" changes
  turn = WriteJson(brief);
  whole = WriteJson(full);
  outlet = OutletNamed(described.into);
  config = outlet == Outlet::Remote
               ? ValueMap()
               : ValueMap{{"Id", "$id"}, {"StartTimeUtc", "$start"}, {"EndTimeUtc", "$end"}};
  Shipped::LayOver(config, described.config.Entries());
  Shipped::LayOver(config, described.prizes.Entries());
  config.WrittenAt(described.config.Origin());
  remote = described.remote.Entries();
  listedAfterEnd = described.listedAfterEnd.empty() ? described.config["EventDataLifetime"].ToLong()
                                                    : ParseLength(described.listedAfterEnd);
}

/// New prizes are for later runs, and removed ones are still paid.
RunTemplate RunTemplate::WithPrizesOf(const RunTemplate& begun) const {
  Value full = ParseJson(whole);
  const Value before = ParseJson(begun.whole);
  if (std::as_const(full)["prizes"].IsNone() && before["prizes"].IsNone()) return *this;
  Value paid = ValueMap();
  // Older templates have their prizes in "config".
  for (const Value& named : {std::as_const(full)["prizes"], before["prizes"]}) {
    for (const auto& [key, prize] : named.Entries()) {
      if (const Value& own = begun.config[key]; !own.IsNone()) paid[key] = own;
    }
  }
  full["prizes"] = std::move(paid);
  RunTemplate mixed(full);
  mixed.turn = turn;
  return mixed;
}

std::string CalendarRun::Id() const { return source->name + "_" + Dates::DayOf(start); }

Value CalendarRun::Dated(Value value) const {
  if (value.IsText()) return DatedText(value.ToText()).WrittenAt(value.Origin());
  if (value.IsList()) {
    for (Value& item : value.Items()) item = Dated(std::move(item));
  } else if (value.IsMap()) {
    for (auto& [key, member] : value.Entries()) member = Dated(std::move(member));
  }
  return value;
}

Value CalendarRun::DatedText(std::string text) const {
  constexpr std::string_view StartMark = "$start", EndMark = "$end", IdMark = "$id";
  if (text.starts_with(StartMark)) return start + ParseShift(text.substr(StartMark.size()));
  if (text.starts_with(EndMark)) return end + ParseShift(text.substr(EndMark.size()));
  if (text.starts_with(IdMark)) return Id() + text.substr(IdMark.size());
  return text;
}
