#pragma once

/// How deep lists and maps may nest in data that is read or stored. A hostile text could otherwise
/// exhaust the stack.
constexpr int DeepestNesting = 200;
