#include "Engine/Time/Dates.h"

#include <algorithm>
#include <chrono>

#include "Engine/Core/Format.h"

namespace Dates {
namespace {

using Moment = std::chrono::sys_time<std::chrono::milliseconds>;

std::chrono::sys_days Midnight(std::int64_t utc) {
  return std::chrono::floor<std::chrono::days>(Moment(std::chrono::milliseconds(utc)));
}

std::int64_t UtcOf(Moment moment) { return moment.time_since_epoch().count(); }

/// In `form`, "0" stands for any digit.
bool HasForm(std::string_view text, std::string_view form) {
  return std::ranges::equal(text, form, [](char letter, char wanted) {
    return wanted == '0' ? letter >= '0' && letter <= '9' : letter == wanted;
  });
}

}  // namespace

std::optional<std::int64_t> Parse(std::string_view text) {
  using namespace std::chrono;
  bool hasTime = HasForm(text, "0000-00-00T00:00");
  if (!hasTime && !HasForm(text, "0000-00-00")) return std::nullopt;
  auto number = [&](std::size_t from, std::size_t digits) {
    return std::stoi(std::string(text.substr(from, digits)));
  };
  year_month_day date = year(number(0, 4)) / number(5, 2) / number(8, 2);
  hours hour(hasTime ? number(11, 2) : 0);
  minutes minute(hasTime ? number(14, 2) : 0);
  if (!date.ok() || hour >= days(1) || minute >= hours(1)) return std::nullopt;
  return UtcOf(sys_days(date) + hour + minute);
}

std::string DayOf(std::int64_t utc) {
  std::chrono::year_month_day date = Midnight(utc);
  return Format("{0:0000}-{1:00}-{2:00}", static_cast<int>(date.year()),
                static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()));
}

std::string SecondOf(std::int64_t utc) {
  std::int64_t seconds = (utc - UtcOf(Midnight(utc))) / 1000;
  return Format("{0}T{1:00}:{2:00}:{3:00}Z", DayOf(utc), seconds / 3600, seconds / 60 % 60,
                seconds % 60);
}

std::int64_t AddYears(std::int64_t utc, int years) {
  std::chrono::sys_days day = Midnight(utc);
  std::chrono::sys_days moved = std::chrono::year_month_day(day) + std::chrono::years(years);
  return utc + UtcOf(moved) - UtcOf(day);
}

}  // namespace Dates
