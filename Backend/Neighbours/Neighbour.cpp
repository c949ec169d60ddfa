#include "Backend/Neighbours/Neighbour.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

constexpr std::int64_t DayMs = TimeSpan::Days(1).milliseconds;
constexpr std::int64_t WakingMs = TimeSpan::Hours(16).milliseconds;
constexpr int DaysOfWeek = 7;

constexpr double FewestSittings = 0.4, MostSittings = 4;  // a day
/// The level that a neighbour approaches ever more slowly, as a share of the game's last level.
constexpr double LeastAmbition = 0.08, MostAmbition = 2;
constexpr double SittingsToHalfway = 80;
/// The share of neighbours who have paid for the season: their names are golden.
constexpr double ShareWithPass = 0.12;

/// Between 0 and 1, and more often low than high.
double LowShare(Dice& dice) { return std::pow(dice.Share(), 2); }

}  // namespace

Neighbour::Neighbour(const Value& village, std::int64_t number)
    : _village(&village), _number(number), _dice(Dice(village["seed"].ToLong()).For(number)) {
  Dice dice = _dice;
  _sittingsPerDay = std::lerp(FewestSittings, MostSittings, LowShare(dice));
  _ambition = std::lerp(LeastAmbition, MostAmbition, LowShare(dice));
  _risingTime = dice.Range(0, DayMs);
}

std::string Neighbour::Id() const { return Format("{0}{1}", IdPrefix, _number); }

std::string Neighbour::Name() const {
  Dice dice = DiceFor("name");
  auto pick = [&](const char* list) { return dice.Pick((*_village)[list]).ToText(); };
  std::string form = pick("nameForms"), given = pick("givenNames"), initial = pick("givenNames");
  std::string flavour = pick("flavours"), treat = pick("treats");
  return Format(form, given, initial.substr(0, 1), flavour, treat, dice.Range(2, 100));
}

int Neighbour::Level(std::int64_t now) const {
  double sittings = TimeSpan{LastSeen(now) - Arrival()}.TotalDays() * _sittingsPerDay;
  double share = _ambition * sittings / (sittings + SittingsToHalfway);
  return static_cast<int>(std::min(share, 1.0) * (*_village)["lastLevel"].ToInt());
}

Value Neighbour::Record(std::int64_t now) const {
  Dice dice = DiceFor("profile");
  int icon = static_cast<int>(dice.Range(0, Constants::PLAYER_ICON_COUNT));
  return ValueMap{{"playerName", Name()},
                  {"playerIcon", icon},
                  {"playerIconId", Format("{0}{1}", Constants::PLAYER_ICON_PREFIX, icon)},
                  {"playerLanguage", dice.Pick((*_village)["languages"])},
                  {"maxLevelId", Level(now)},
                  {"PremiumBakingPassExpirationTimeMs",
                   dice.Share() < ShareWithPass ? now + DayMs : std::int64_t{0}}};
}

// When a neighbour plays.

std::int64_t Neighbour::DayOf(std::int64_t time) const { return (time - _risingTime) / DayMs; }

std::vector<std::int64_t> Neighbour::SittingTimes(std::int64_t day) const {
  Dice dice = _dice.For(day);
  int count = static_cast<int>(_sittingsPerDay * 2 * dice.Share() + dice.Share());
  if (day % DaysOfWeek == _number % DaysOfWeek) count = std::max(count, 1);
  std::vector<std::int64_t> times(count);
  for (std::int64_t& time : times) time = day * DayMs + _risingTime + dice.Range(0, WakingMs);
  std::erase_if(times, [&](std::int64_t time) { return time < Arrival(); });
  std::ranges::sort(times);
  return times;
}

std::vector<Sitting> Neighbour::Sittings(std::int64_t from, std::int64_t to) const {
  std::vector<Sitting> sittings;
  for (std::int64_t day = DayOf(std::max(from, Arrival())); day <= DayOf(to); ++day) {
    for (std::int64_t time : SittingTimes(day)) {
      if (from < time && time <= to) sittings.push_back({Id(), time, _dice.For(time)});
    }
  }
  return sittings;
}

std::int64_t Neighbour::LastSeen(std::int64_t now) const {
  for (std::int64_t day = DayOf(now); day >= DayOf(Arrival()); --day) {
    std::vector<std::int64_t> times = SittingTimes(day);
    auto later = std::ranges::upper_bound(times, now);
    if (later != times.begin()) return later[-1];
  }
  return Arrival();
}
