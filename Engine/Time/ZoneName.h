#pragma once

#include <string>

/// The usual name of the device's time zone, in the device's language and without summer time:
/// "Central European Standard Time".
std::string ZoneName();
