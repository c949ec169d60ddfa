#pragma once

#include <string>

/// How people call the device's time zone, in the device's language and without summer time:
/// "Central European Standard Time".
std::string ZoneName();
