#pragma once

#include <string>

/// A new id in the usual form, as "1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed". It takes nothing from the
/// sources of chance that the game plays with.
std::string NewGuid();
