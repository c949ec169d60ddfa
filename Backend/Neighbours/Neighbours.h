#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Neighbours/Neighbour.h"

class Database;

/// The made-up players whom a real player meets. The village is the latest few thousand to have
/// arrived, so on any date it has beginners and veterans. Older ones still play, and can be found
/// by id.
class Neighbours {
 public:
  explicit Neighbours(Database& database);

  /// There are no neighbours before this call.
  void MoveIn();
  bool IsEmpty() const { return _village.IsNone(); }

  /// In the order of their arrival.
  std::vector<Neighbour> All(std::int64_t now) const;
  /// None for a real player's id.
  std::optional<Neighbour> Find(const std::string& userId, std::int64_t now) const;

  /// The sittings of `those` since the last call for this subject, such as one team's chat, oldest
  /// first. The first call returns none, and one after a long absence only those of the last week.
  std::vector<Sitting> CatchUp(const std::string& subject, const std::vector<Neighbour>& those,
                               std::int64_t now);
  /// For a subject that has ended.
  void Forget(const std::string& subject);

 private:
  Database& _database;
  Value _village;
};
