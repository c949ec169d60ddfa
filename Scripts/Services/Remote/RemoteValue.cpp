#include "Scripts/Services/Remote/RemoteValue.h"

#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"

using StringExtensions::Trim;

namespace {

/// The most ids of a range: a slip of the makers could ask for billions.
constexpr std::int64_t MostIds = 200'000;

class StrictReading : public Reading {
 public:
  void Report(std::string_view problem) override {
    throw std::invalid_argument(std::string(problem));
  }
};

template <class Number>
Number WholeNumber(std::string_view text) {
  Number number = 0;
  if (!ParseNumber(Trim(text), number)) throw std::invalid_argument("expected a whole number");
  return number;
}

}  // namespace

bool RemoteValue::ToBool() const {
  Value text(Text);
  if (text.ToBool(true) != text.ToBool(false))
    throw std::invalid_argument("expected true or false");
  return text.ToBool();
}

int RemoteValue::ToInt() const { return WholeNumber<int>(Text); }
std::int64_t RemoteValue::ToLong() const { return WholeNumber<long long>(Text); }

Value RemoteValue::ToJson() const {
  if (Trim(Text).empty()) return {};
  JsonError error;
  Value json = ParseJson(Text, &error);
  if (error) throw std::invalid_argument(error.text);
  return json;
}

void RemoteValue::Read(const Value& json, const Type& type, void* into) {
  StrictReading reading;
  type.Read(json, into, reading);
}

const ValueMap& RemoteValue::Members(const Value& json) {
  if (!json.IsMap() && !json.IsNone()) throw std::invalid_argument("expected named members");
  return json.Entries();
}

std::vector<int> RemoteValue::ParseDataIds(std::string_view ids) {
  std::size_t hyphen = ids.find('-');
  std::string_view to = hyphen == ids.npos ? ids : ids.substr(hyphen + 1);
  int first = 0, last = 0;
  if (to.find('-') != to.npos || !ParseNumber(Trim(ids.substr(0, hyphen)), first) ||
      !ParseNumber(Trim(to), last) || std::int64_t{last} - first >= MostIds) {
    DebugLog::LogError(Format("[ExperimentManager] Cannot parse data ids {0}", ids));
    return {};
  }
  std::vector<int> all;
  for (std::int64_t id = first; id <= last; ++id) all.push_back(static_cast<int>(id));
  return all;
}
