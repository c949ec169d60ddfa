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

  /// The one that is on.
  static std::shared_ptr<const TeamEventRun> Running(const Request& request);
  /// In the pause, the one that has just ended.
  static std::shared_ptr<const TeamEventRun> Latest(const Request& request);
  static std::shared_ptr<const TeamEventRun> Find(const Request& request, const std::string& id);
  /// The next to start.
  static std::optional<CalendarRun> Next(const Request& request);
  /// All that are on at some moment of a span.
  static std::vector<std::shared_ptr<const TeamEventRun>> Between(const Request& request,
                                                                  std::int64_t from,
                                                                  std::int64_t to);

  int PointsOf(std::size_t task) const;
  bool IsAtLevel(const Request& request, const std::string& userId) const;

  std::string id;
  std::int64_t start, end;
  Value config;        ///< as the calendar has dated it
  TeamEventData data;  ///< the same
};
