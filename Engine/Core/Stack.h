#pragma once

#include <string>

/// The functions that are running on this thread, one a line, innermost first.
std::string CallStack();

/// A type's or function's name as it is written in the code.
std::string ReadableName(const char* symbol);
