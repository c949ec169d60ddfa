#pragma once

#include "Backend/Server/Domain.h"

/// How far each player is in the calendars of daily presents, which `Data/LoginCalendars.json`
/// lists. The first start-up record of a UTC day that asks for a calendar moves it on by one day
/// and tells of it; no other one of that day does.
namespace LoginCalendars {

Domain Describe();

}  // namespace LoginCalendars
