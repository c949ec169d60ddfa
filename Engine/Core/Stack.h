#pragma once

#include <string>

/// The functions that are running on this thread, one per line, innermost first.
std::string CallStack();
