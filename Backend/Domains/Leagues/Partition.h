#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Backend/Server/Database.h"

class Dice;
class LeagueKind;
class Neighbour;
struct CalendarRun;
struct Request;

struct Standing {
  std::string userId;
  int score = 0, rank = 0;  ///< equal scores share a rank
};

/// Players whom a league ranks together: real ones, and neighbours in the remaining places. It
/// outlasts the league, because some come back late.
class Partition {
 public:
  static Database::Steps Tables();

  /// The caller's partition; none before they have joined the event.
  static std::optional<Partition> Find(const Request& request, const std::string& event);
  /// Adds the caller to a partition, and returns it.
  static Partition Join(const Request& request, const CalendarRun& run, int tier);
  /// The caller's partitions in leagues that are on.
  static std::vector<Partition> Running(const Request& request);
  /// All partitions in leagues of this family that are on.
  static std::vector<Partition> Running(const Request& request, const std::string& family);
  /// The caller's partitions in ended leagues whose players have not been told.
  static std::vector<Partition> Unsettled(const Request& request);

  const std::string& Id() const { return _id; }
  const std::string& Event() const { return _event; }
  const LeagueKind& Kind() const { return *_kind; }
  const Value& Config() const { return _config; }
  int Tier() const { return _tier; }
  int Size() const;

  /// The best first, without players who have not qualified. After the league, as they were at its
  /// end.
  std::vector<Standing> Standings(const Request& request) const;
  /// In the form that the game reads.
  Value Leaderboard(const Request& request) const;
  std::vector<std::string> RealPlayers(const Request& request) const;
  void Remove(const Request& request, const std::string& userId) const;

  void SetScore(const Request& request, int score) const;
  void AddScore(const Request& request, int points) const;
  void MarkSettled(const Request& request) const;
  /// Called when a league is ended early or lengthened.
  static void MoveEnd(const Request& request, const CalendarRun& run);

 private:
  explicit Partition(const Database::Row& row);
  /// The caller's partitions that meet an SQL condition with one parameter.
  static std::vector<Partition> Where(const Request& request, const char* sql, Value parameter);
  static Partition Open(const Request& request, const CalendarRun& run, int tier);
  int WinsAtSitting(Dice& dice) const;
  int ScoreOf(const Neighbour& neighbour, std::int64_t now) const;
  bool IsRanked(const Request& request, const Standing& player) const;

  std::string _id, _event;
  const LeagueKind* _kind;
  int _tier;
  std::int64_t _since, _end;
  Value _config;      ///< as it was when the first player came: what was promised then holds
  Value _neighbours;  ///< their ids; real players take their places from the last on
};
