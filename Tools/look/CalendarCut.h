#pragma once

#include <string>

/// The row of daily presents, which stands for the welcome after a long absence too.
constexpr const char* DailyPresents = "LoginCalendars";

/// Leaves only these rows of the calendar, with commas between them, or all of another calendar,
/// like that of sales; an empty name leaves none. For before the start.
void LeaveOfCalendar(const std::string& rows);
/// Lays a JSON text over a row, as its makers edit it; "null" takes the row out.
void ChangeInCalendar(const std::string& row, const std::string& change);
/// A row that goes on under another name.
void RenameInCalendar(const std::string& row, const std::string& name);
