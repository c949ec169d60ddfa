#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/Teams/Events/TeamEventData.h"

struct CalendarRun;
struct Request;

/// One week's event, in which teams fill orders.
struct TeamEventRun {
  static constexpr const char* Family = "teamEventConfig";

  explicit TeamEventRun(const CalendarRun& run);

  /// Null if none is on.
  static std::shared_ptr<const TeamEventRun> Running(const Request& request);
  /// The event that is on or, between events, the last one.
  static std::shared_ptr<const TeamEventRun> Latest(const Request& request);
  static std::shared_ptr<const TeamEventRun> Find(const Request& request, const std::string& id);
  static std::optional<CalendarRun> Next(const Request& request);
  /// All events that are on at some moment from `from` to `to`.
  static std::vector<std::shared_ptr<const TeamEventRun>> Between(const Request& request,
                                                                  std::int64_t from,
                                                                  std::int64_t to);

  int PointsOf(std::size_t task) const;
  bool IsAtLevel(const Request& request, const std::string& userId) const;

  std::string id;
  std::int64_t start, end;
  Value config;        ///< with its dates filled in
  TeamEventData data;  ///< `config` as a record
};
