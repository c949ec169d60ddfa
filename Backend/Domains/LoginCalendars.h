#pragma once

#include "Backend/Server/Domain.h"

/// How far players are in the calendars of daily presents, `Data/LoginCalendars.json`. The first
/// start-up record of a UTC day that asks for a calendar moves it on by one day. Later ones repeat
/// that day's present, which the game pays only once.
namespace LoginCalendars {

Domain Describe();

}  // namespace LoginCalendars
