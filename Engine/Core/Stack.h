#pragma once

#include <string>

/// The functions that are running on this thread, one a line, innermost first.
std::string CallStack();
