#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Neighbours/Neighbour.h"

class Database;

/// The made-up players whom a lone one meets. The village is always the latest few thousand to have
/// come, so on any date it has beginners and veterans; who has dropped out of it still plays for
/// those who know his id.
class Neighbours {
 public:
  explicit Neighbours(Database& database);

  /// Until then there are none.
  void MoveIn();
  bool IsEmpty() const { return _village.IsNone(); }

  /// The longest-standing first.
  std::vector<Neighbour> All(std::int64_t now) const;
  /// None for a real player's id.
  std::optional<Neighbour> Find(const std::string& userId, std::int64_t now) const;

  /// The sittings that some have had since a subject, such as one team's chat, was last caught up,
  /// oldest first: each only once, whoever asks, and of a long absence only those of the last week.
  /// The first call for a subject begins the count.
  std::vector<Sitting> CatchUp(const std::string& subject, const std::vector<Neighbour>& those,
                               std::int64_t now);
  /// For a subject that has ended.
  void Forget(const std::string& subject);

 private:
  Database& _database;
  Value _village;
};
