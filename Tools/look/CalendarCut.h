#pragma once

#include <string>

/// The calendar's row of daily presents. It also stands for the welcome after a long absence.
constexpr const char* DailyPresents = "LoginCalendars";

/// Leaves only these rows of the calendar, separated by commas; none if `rows` is empty. A name
/// that is no row leaves all of another calendar, such as "SaleCalendar". Call it before the start.
void LeaveOfCalendar(const std::string& rows);
/// Replaces members of a row by those of a JSON text, as the makers would; "null" removes the row.
void ChangeInCalendar(const std::string& row, const std::string& change);
void RenameInCalendar(const std::string& row, const std::string& name);
