#pragma once

#include <string>

/// The calendar's row of daily presents. Also stands for the welcome after a long absence.
constexpr const char* DailyPresents = "LoginCalendars";

/// Removes all rows of the calendar except these, separated by commas. A name that is no row keeps
/// another whole calendar, such as "SaleCalendar". Call it before the start.
void LeaveOfCalendar(const std::string& rows);
/// Replaces members of a row by those of a JSON text. "null" removes the row.
void ChangeInCalendar(const std::string& row, const std::string& change);
void RenameInCalendar(const std::string& row, const std::string& name);
