#pragma once

#include <string>

/// A new random id in the usual form, as "1b9d6bcd-bbfd-4b2d-9b5d-ab8dfbbd4bed".
std::string NewGuid();
