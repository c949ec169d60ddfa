#include "Backend/Neighbours/Neighbours.h"

#include <algorithm>

#include "Backend/Server/Database.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

constexpr std::int64_t LongestCatchUpMs = TimeSpan::Days(7).milliseconds;

std::int64_t NewestNumber(std::int64_t now) { return now / Neighbour::ArrivalGapMs; }

}  // namespace

Neighbours::Neighbours(Database& database) : _database(database) {
  _database.Migrate("neighbours",
                    {"CREATE TABLE caught_up (subject TEXT PRIMARY KEY, time INTEGER)"});
}

void Neighbours::MoveIn() { _village = Shipped::Read("Data", "Neighbours"); }

std::vector<Neighbour> Neighbours::All(std::int64_t now) const {
  std::vector<Neighbour> all;
  std::int64_t oldest =
      std::max<std::int64_t>(NewestNumber(now) + 1 - _village["count"].ToInt(), 0);
  for (std::int64_t number = oldest; number <= NewestNumber(now); ++number)
    all.emplace_back(_village, number);
  return all;
}

std::optional<Neighbour> Neighbours::Find(const std::string& userId, std::int64_t now) const {
  long long number = -1;
  if (userId.starts_with(Neighbour::IdPrefix))
    ParseNumber(userId.substr(Neighbour::IdPrefix.size()), number);
  if (_village.IsNone() || number < 0 || number > NewestNumber(now)) return std::nullopt;
  Neighbour neighbour(_village, number);
  if (neighbour.Id() != userId) return std::nullopt;  // "007" is not a second name of 7
  return neighbour;
}

std::vector<Sitting> Neighbours::CatchUp(const std::string& subject,
                                         const std::vector<Neighbour>& those, std::int64_t now) {
  std::int64_t last =
      _database.First("SELECT time FROM caught_up WHERE subject = ?", {subject}).ToLong(now);
  if (now < last) return {};  // a clock that was turned back
  _database.Run("INSERT OR REPLACE INTO caught_up VALUES (?, ?)", {subject, now});
  std::vector<Sitting> sittings;
  for (const Neighbour& neighbour : those) {
    std::ranges::move(neighbour.Sittings(std::max(last, now - LongestCatchUpMs), now),
                      std::back_inserter(sittings));
  }
  std::ranges::stable_sort(sittings, {}, &Sitting::time);
  return sittings;
}

void Neighbours::Forget(const std::string& subject) {
  _database.Run("DELETE FROM caught_up WHERE subject = ?", {subject});
}
